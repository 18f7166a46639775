import { find_proxy } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { tween_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { write_upright } from '#ui/text/upright'
import { write_line } from '#ui/text/write_line'
import skin from './XXiuHeroAlert.skin.xml'

/** A hero; one of another `type` has come as so many fragments. */
export interface Arrival {
  id?: Id | undefined
  type?: number
  num?: number
}

interface HeroAlertParam extends Arrival {
  hero_arr?: readonly Arrival[]
  /** Sent when it closes, whoever closes it. */
  notice?: string
  senddata?: unknown
  ntype?: string
}

const RINGS = 'huode'

/** Announces a hero, or several in turn. */
export class XXiuHeroAlert extends popup(skin)<HeroAlertParam> {
  static override readonly oz_dragon = () => [RINGS]
  static override readonly oz_pictures = ({ hero_arr, id = hero_arr?.[0]?.id }: HeroAlertParam) =>
    id ? [Tools.get_mn_res(id, 'lh')] : []

  private coming: Arrival[] = []

  override init_view_by_type(): void {
    const rings = this.oz_dragon(RINGS)
    if (rings) this.rings_g.addChild(rings.play())
    this.oz_tween(this.figure_p, { type: tween_type.breath_effect })
    this.coming = (this.adata.hero_arr ?? [this.adata]).filter(({ id }) => id)
    this.btn_click()
  }

  override btn_click(): void {
    const next = this.coming.shift()
    if (next) this.show(next)
    else this.close_self()
  }

  override on_remove(): void {
    const { notice, senddata, ntype } = this.adata
    if (notice) Tools.notice(notice as 'FRESH_VIEW', senddata, ntype)
  }

  private show({ id = 0, type = itemtype.HERO, num }: Arrival): void {
    const { hero_name = '', text = '', Talent = 0, InitialStars = 0 } = ApiTool.getAPINode('HERO', { id }) ?? {}
    const known = type !== itemtype.HERO
    this.title_t.text = Lang.xx_arrival[Number(known)]
    this.figure_p.source = Tools.get_mn_res(id, 'lh')
    write_upright(this.name_t, hero_name)
    this.kind_t.text = Tools.format(Lang.xx_talent, Talent)
    this.stars.init_multiui({ num: InitialStars, align: 'top' })
    this.text_t.text = text
    const lives_here = find_proxy('PalaceProxy')?.get_curr_mn_bymid(id)
    const home = lives_here ? Tools.format(Lang.xx_lives, Lang.yxdbt0[0]) : ''
    write_line(this.known_t, known ? Tools.format(Lang.xx_fragments, num) : home)
  }
}
