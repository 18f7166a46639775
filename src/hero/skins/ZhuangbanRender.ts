/*
 * Draws one card of the skin list. Ownership, newness and `look` come ready in the `SkinCard`;
 * title, steps and red dot are worked out here from the hero's record and `api.id`.
 */
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import type { HeroRecord } from '#hero/state/record'
import { skin_dot } from '#hero/state/Skins'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { skin_steps, skin_title } from './looks'
import skin from './ZhuangbanRender.skin.xml'

export type SkinRow = Pick<Row<'SHICONGRES'>, 'id' | 'res_id' | 'auto_id' | 'gamename'>

export interface SkinCard {
  hero: HeroRecord
  api: SkinRow
  /** What `use_skin` is while it is worn: 0 for the hero's own look. */
  look: number
  owned: boolean
  /** It is new. */
  tishi: boolean
}

export class ZhuangbanRender extends row(skin)<SkinCard> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { hero, api, look, owned, tishi } = this.data
    // The picture goes by `look`, which is 0 for the hero's own look, while the texts and the dot
    // go by `api.id`.
    this.avatar_p.source = Tools.get_mn_res(hero.mid, 'dh', look)
    oz_grayfy(this.avatar_p, owned)
    Object.assign(this.name_t, skin_title(hero, api.id, api.gamename))
    this.steps_t.text = skin_steps(hero, api.id)
    // The steps are an empty text for a skin that does not grow, so their group goes too.
    this.steps_g.visible = !!this.steps_t.text
    this.lock_p.visible = !owned
    this.worn_p.visible = look === hero.use_skin
    this.new_g.visible = tishi
    this.cs.visible = !tishi && !!ApiTool.getAPINode('SKIN', { id: api.id })?.type
    set_tishi(this, Tools.get_tishi(skin_dot(hero, api.id)), { right: 0, top: 0 })
  }
}
