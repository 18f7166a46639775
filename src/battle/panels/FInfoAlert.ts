/*
 * Shows one side of a battle: its fighters in a list, and the health and effects of the chosen
 * one. Opening it sets up both lists, and `fresh_cview` then reads the cast anew each time it
 * runs. The choice is kept as a fighter's id and not as a row, so that it stays with her when the
 * rows shift.
 */
import { getAttrName } from '#core/battle/attr/display'
import type { Id } from '#core/battle/record'
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { unit_name } from '../common/names'
import type { Figure } from '../sim/picture'
import type { Battle } from '../sim/state'
import { ICON_TABLES, show_buffs } from '../state/buff_icons'
import { members } from '../state/Performance'
import { BuffRender } from './BuffRender'
import skin from './FInfoAlert.skin.xml'
import { FInfoRender } from './FInfoRender'

interface SideParam {
  id: Id
  cast: Readonly<Record<Id, Figure>>
  /** Does it fight against her? */
  foe?: boolean
  /** The running battle knows how much its effects do, and how long they last. */
  battle?: Pick<Battle, 'buffs'>
}

/** The side of the fighter `id`, as the scene's `cast` has it from moment to moment. */
export class FInfoAlert extends popup(skin)<SideParam> {
  static override readonly oz_support = () => ICON_TABLES.map((table) => `api.${table}`)

  private figures: Figure[] = []
  private hero_id = 0

  override init_view_by_type(): void {
    const { hero_list, buff_list, adata } = this
    this.hero_id = adata.id
    this.alert_title_t.text = Lang.battle_sides[adata.foe ? 1 : 0]
    hero_list.renderer = FInfoRender
    buff_list.renderer = BuffRender
    this.oz_evter(hero_list, 'change', () => {
      // When the selected row has no figure, the earlier choice stays.
      this.hero_id = this.figures[hero_list.selectedIndex]?.id ?? this.hero_id
      this.fresh_cview()
    })
    this.fresh_cview()
  }

  override fresh_cview(): void {
    // The sign of the id tells the side: above 0 is side 1, the rest side 2.
    this.figures = members(this.adata.cast, this.adata.id > 0 ? 1 : 2)
    // findIndex gives -1 when the chosen fighter is not in the cast, and the first row is taken
    // instead.
    const place = Math.max(
      0,
      this.figures.findIndex(({ id }) => id === this.hero_id),
    )
    // Shallow copies: the list gets new row objects with each refresh, while `bars` is still
    // shared with the scene.
    this.hero_list.data = this.figures.map((figure) => ({ ...figure }))
    this.hero_list.selectedIndex = place
    const chosen = this.figures[place]
    if (!chosen) return
    const { mid, bars } = chosen
    const running = this.adata.battle?.buffs ?? []
    // Icons and running effects are matched by `seq`. One without a match gets undefined, which
    // BuffRender takes as just ended.
    const buffs = show_buffs(chosen).map((shown) => ({ shown, buff: running.find(({ seq }) => seq === shown.seq) }))
    this.name_t.text = unit_name(mid)
    // Rounded up, so that a fighter with 0.4 left shows 1 and not 0 while she still stands.
    this.hp_t.text = `${getAttrName('HP')} ${amount_text(Math.ceil(bars.hp))} / ${amount_text(Math.ceil(bars.maxHp))}`
    this.buff_list.data = buffs
    this.tip_t.text = bars.hp <= 0 ? Lang.fight10 : buffs.length ? '' : Lang.fight09
  }
}
