/*
 * Lists a hero's seals of one kind, each with its level or with what would open it. `fresh_pop`
 * works out the cells, and a tap on one either opens the feeding popup or tells the condition,
 * depending on the `needs` found then.
 */
import type { fyin_type } from '#core/names/gear'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { SEAL_LINES, seal_ids } from '#hero/state/gear/seal_lines'
import type { Trainee } from '#hero/state/trainee'
import { widget } from '#ui/base/view'
import { type SealCell, SealRender } from './SealRender'
import skin from './SealsUI.skin.xml'
import { held_seal, seal_name, seal_picture } from './shown_seal'

/** The seals of one kind. */
export class SealsUI extends widget(skin) {
  constructor(private readonly type: fyin_type) {
    super()
  }

  override pre_init(): void {
    this.seal_list.renderer = SealRender
    this.oz_evter(this.seal_list, 'itemTap', ({ item }: ListEvent<SealCell>) => item && this.open(item))
  }

  fresh_pop(who?: Trainee): void {
    const { type } = this
    // Without a hero the list stays as it was.
    if (!who?.hero) return
    this.seal_list.data = seal_ids(SEAL_LINES[type], who.hero).map((id) => {
      const param = { type, item: { id } }
      const { level = 0, juexing = 0 } = held_seal(param)?.seal ?? {}
      // Only kinds without a table of their own read a condition from SOUL.
      const condition = SEAL_LINES[type].table ? 0 : Number(ApiTool.getAPINode('SOUL', { id })?.condition)
      // A seal with a level is open whatever its condition. Conditions count from 1 and the names
      // from 0, so 3 reads the name at index 2, and 0 finds none and leaves the seal open.
      const needs = level ? undefined : Lang.j0022[condition - 1]
      const text = needs ? Tools.format(Lang.fwp10, needs) : `${level}${Lang.ji}`
      return { id, picture: seal_picture(param), name: seal_name(param), text, needs, juexing }
    })
  }

  private open({ id, needs }: SealCell): void {
    if (needs) Tools.float(Tools.format(Lang.seal_from, needs))
    else Tools.pop_view('HeroFyinQHuaView', { type: this.type, item: { id } })
  }
}
