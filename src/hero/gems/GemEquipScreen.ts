import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { gem_show } from '#core/names/gear'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type GemCell, GemRender } from '#hero/common/GemRender'
import { GEM_NEEDS } from '#hero/common/gem_needs'
import type { GemRecord } from '#hero/state/gems/record'
import { popup } from '#ui/base/view'
import skin from './GemEquipScreen.skin.xml'
import { MODES } from './gem_orders'

/** A slot, and the hero whose gem for it is chosen. */
interface GemPlace {
  type: number
  mid: number
  show_mode?: gem_show
}

export class GemEquipScreen extends popup(skin)<GemPlace> {
  static override readonly oz_support = () => [...GEM_NEEDS]

  override init_view_by_type(): void {
    this.paged.list.renderer = GemRender
    this.alert_title_t.text = Lang.gem023[gem_show.equip - 1]
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const hproxy = retrv('HeroProxy')
    const { type, mid } = this.adata
    const order = MODES[gem_show.equip].order
    const listed = hproxy.get_gem_by_info({ type }).sort(order)
    const worn = listed.find((gem) => gem.mid === mid)?.quality ?? 0
    this.paged.set_data(
      listed.map(
        (gem): GemCell => ({
          gem,
          word: Tools.get_gem_name(gem.equip_gem),
          dot: !gem.mid && gem.quality > worn,
          tapped: () => this.choose(gem),
          held: () => Tools.pop_view('GemXQ2Screen', { gem_info: gem, info: { type }, sort: order, equip: true }),
        }),
      ),
    )
  }

  /** A gem that has not changed its hero by now stays where it is: whoever takes it off later wants it free. */
  override on_remove(): void {
    super.on_remove()
    retrv('HeroProxy').up_info = undefined
  }

  /** What another hero wears is taken off first; the answer to that puts it on. */
  private choose({ id, mid: wearer }: GemRecord): void {
    const hproxy = retrv('HeroProxy')
    const { mid } = this.adata
    const name = hero_name(wearer)
    const take = (): void => {
      hproxy.up_info = { old_zl: hproxy.teamzl, id, mid }
      Tools.cs_data({ t: OZ_NETS.CS_GEM_DOWN, id })
    }
    if (!wearer) Tools.cs_data({ t: OZ_NETS.CS_GEM_EQUIP, mid, id })
    else if (wearer === mid) Tools.float(Tools.format(Lang.gem048, name))
    else Tools.ask_first(Tools.format(Lang.gem036, name), take)
  }
}
