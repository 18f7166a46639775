/*
 * Draws one heir skill as a row and sends the requests to put it on or take it off. New data
 * redraws the row, and an owned skill shows one of two buttons, depending on whether a hero wears
 * it. Both send the same message, with type 0 to put on and type 1 to take off.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { star_ladder } from '#hero/state/awakening/heir_rules'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './CCEQRender.skin.xml'

/** An heir skill of the list; one that she has not is only to be looked at. */
export interface ListedSkill {
  type: number
  name: string
  owned: boolean
  star: number
  advance: number
  level: number
  /** Kind of the hero who has it. */
  mid: number
}

export class CCEQRender extends row(skin)<ListedSkill> {
  override init_render(): void {
    this.oz_evter(
      this.detail_g,
      'touchTap',
      () => this.data && Tools.pop_view('CCSkillXQView', { type: this.data.type }),
    )
    this.oz_evter(this.equip_b, 'touchTap', this.equip)
    this.oz_evter(this.off_b, 'touchTap', this.take_off)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { type, name, owned, star, level, mid } = this.data
    this.icon_p.source = `ccskill${type}_png`
    oz_grayfy(this.icon_p, owned)
    this.name_t.text = name
    this.stars.init_multiui({ num: star, total: star_ladder().top })
    this.level_t.text = owned ? `${level}${Lang.ji}` : ''
    this.wearer_t.text = hero_name(mid)
    this.equip_b.visible = owned && !mid
    this.off_b.visible = owned && mid > 0
  }

  private equip(): void {
    // The skill goes to the hero being trained; the row's own mid is 0 whenever this button shows.
    const mid = retrv('HeroProxy').get_chero_info()?.mid ?? 0
    const carried = retrv('HeroProxy').get_ccskill_by_mid(mid).length
    // At CCSKILL_MAX only a message floats. Below it the skill asks for the place after those
    // carried: with 2 carried, pos is 3.
    if (carried >= OZ_COMMON.CCSKILL_MAX) Tools.float(Lang.ccskill18)
    else Tools.cs_data({ t: OZ_NETS.CS_CCSKILL_ZP, mid, type: 0, skill: this.data?.type ?? 0, pos: carried + 1 })
  }

  private take_off(): void {
    // Here the mid is the wearer's, from the row, and that need not be the hero being trained.
    const { type = 0, mid = 0 } = this.data ?? {}
    Tools.cs_data({ t: OZ_NETS.CS_CCSKILL_ZP, mid, type: 1, skill: type, pos: 0 })
  }
}
