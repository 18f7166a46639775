/*
 * Shows the attributes, skills and wings of one hero on three pages, and lets one whom she does
 * not have be called with fragments and silver. On opening, draw and init_wing fill the pages from
 * her record, or from a specimen, before fresh_group shows the chosen page. fresh_cview renews
 * only the price and its button, so a refresh does not redraw the pages. The button leads to
 * obtain, which reads the price and the fragments again.
 */
import { get_hero, get_wenhua, hero_name } from '#core/battle/lookup'
import { cal_hero_prop } from '#core/battle/power/hero_attributes'
import { hero_wings, worn_wings } from '#core/battle/power/sources/wings'
import { retrv } from '#core/facade/proxies'
import { silver } from '#core/growth/cost'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { GainRender, gains } from '#hero/common/GainRender'
import { type GemCell, GemRender } from '#hero/common/GemRender'
import { specimen_of } from '#hero/common/specimen_of'
import { gem_record } from '#hero/state/gems/record'
import type { HeroRecord } from '#hero/state/record'
import { summoning } from '#hero/state/summoning'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { colors } from '#ui/theme/colors'
import skin from './HeroInfoView.skin.xml'
import { InfoSkillRender } from './InfoSkillRender'

interface Shown {
  /** A record, or a kind. */
  hero: Id | { mid: Id }
  /** It was only announced: its button does not beckon. */
  xxiu?: boolean
}

const ATTRIBUTES = 1
const SKILLS = 2
const WINGS = 3
const FURTHER = ['AD_CRT', 'CRT_Rdc', 'Accuracy', 'Dodge', 'Trigger', 'Treatment']

/** All about a hero. One whom she does not have is called here with its fragments. */
export class HeroInfoView extends popup(skin)<Shown> {
  static override readonly oz_support = () =>
    ['XUETONG', 'XT_DILUTION', 'HEROSTARS', 'CMWDUNLOCK', 'EQUIPOBTAIN2', 'HEROFATE', 'EQUIPGEM', 'gem_cig'].map(
      (name) => `api.${name}`,
    )

  override eject = 0
  /**
   * Both forms of `hero` come down to the number of the kind. As a field initialiser this runs
   * right after the base constructor, so adata must be available by then.
   */
  private readonly mid = Number(typeof this.adata.hero === 'object' ? this.adata.hero.mid : this.adata.hero)

  override init_view_by_type(): void {
    // Her own record comes first, so its real values are shown. If there is no specimen either,
    // draw is skipped, while the wings and the price are still filled in.
    const hero = retrv('HeroProxy').get_hero_by_mid(this.mid) ?? specimen_of(this.mid)
    const data = Lang.info_pages.map((txt: string, place: number) => ({ type: place + 1, txt }))
    this.type_list.set_list({ data }, () => this.fresh_group())
    this.oz_evter(this.back_ui.back_b, 'touchTap', this.close_self)
    this.oz_evter(this.get_b, 'touchTap', this.obtain)
    this.oz_mediator(new ItemNumMediator(this))
    if (hero) this.draw(hero)
    this.init_wing()
    this.fresh_group()
    this.fresh_cview()
  }

  override fresh_cview(): void {
    // Falsy in two cases: she already has the hero, or the kind has no price. Both leave the state
    // 'not', and after a successful call the next refresh does the same.
    const price = !retrv('HeroProxy').get_hero_by_mid(this.mid) && summoning(this.mid)
    this.currentState = price ? 'not' : ''
    if (!price) return
    const now = Tools.get_item_num(price.eid)
    // With 12 fragments of 50 needed the text reads 12/50 in rose and the button offers to find
    // more; from 50 on it is gold and the button calls the hero.
    const short = now < price.need
    this.fragment.data = { type: itemtype.ITEM, id: price.eid, num: 0, chicun: 88 }
    this.hp_num_t.text = `${now}/${price.need}`
    this.hp_num_t.textColor = short ? colors.rose : colors.gold
    this.get_b.label = short ? Lang.summon_find : Lang.summon
    // The dot needs enough fragments and a view that was not opened as a mere announcement.
    set_tishi(this.get_b, !short && !this.adata.xxiu)
  }

  private draw(hero: HeroRecord): void {
    const wenhua = get_wenhua(hero.mid)
    // Without a result the attributes are computed from an empty object, and those of FURTHER then
    // stand at 0.
    const now = cal_hero_prop(hero) ?? {}
    const line = ApiTool.getAPINode('XUETONG', { wh: wenhua })
    this.head.set_data(hero)
    this.story_t.text = String(get_hero(hero.mid)?.text ?? '')
    this.attr_list.renderer = GainRender
    // The FURTHER attributes are appended by hand with a gain of 0, and one that the hero lacks is
    // still listed, as 0.
    this.attr_list.data = [...gains(now), ...FURTHER.map((key) => ({ key, now: now[key] ?? 0, gain: 0 }))]
    this.skill_list.renderer = InfoSkillRender
    // hid is passed on only for a record with an id above 0, so other heroes' skills are described
    // without one.
    this.skill_list.data = Object.values(hero.skills).map(({ skill_id, skill_level }) => ({
      skill_id,
      level: skill_level,
      ...(hero.id > 0 && { hid: hero.id }),
    }))
    this.xuetong_g.present = !!line
    this.xuetong_g.label = Tools.format(Lang.info_blood, line?.name ?? '')
    this.oz_evter(this.xuetong_g, 'touchTap', () =>
      Tools.show_tip(this.xuetong_g, { type: 'blood', wenhua, daishu: 0 }),
    )
    this.yf_g.present = !!ApiTool.getAPINode('HEROFATE', { h_id: hero.mid })
    this.oz_evter(this.yf_g, 'touchTap', () => Tools.show_tip(this.yf_g, { type: 'aura', mid: hero.mid }))
  }

  private fresh_group(): void {
    // One page is visible at a time; the types come from init_view_by_type, where place + 1 makes
    // them 1, 2 and 3, so the labels must keep the order of these constants.
    const page = Number(this.type_list.type)
    this.right1_g.visible = page === ATTRIBUTES
    this.right2_g.visible = page === SKILLS
    this.right3_g.visible = page === WINGS
  }

  /** The wings of all heroes, worn ones first. */
  private init_wing(): void {
    // held counts as 1 or 0, so held wings move to the front; the sort is stable and keeps the
    // order within both groups.
    const wings = hero_wings(worn_wings(retrv('HeroProxy').gem_info)).sort((a, b) => Number(b.held) - Number(a.held))
    this.wing_list.renderer = GemRender
    this.wing_list.data = wings.map(
      (wing): GemCell => ({
        gem: gem_record(wing),
        word: hero_name(wing.mid),
        no_wearer: true,
        grey: !wing.held,
        tapped: (cell) => Tools.show_tip(cell, { type: 'wingp', ...wing }),
      }),
    )
  }

  private obtain(): void {
    const { mid } = this
    const price = summoning(mid)
    if (!price) return
    const request = { t: OZ_NETS.CS_CHERO_LHSDH, mid }
    // Fragments are checked first: too few lead to their sources, and no payment is asked for.
    // With enough, ask_to_pay receives the silver cost together with the request.
    if (Tools.get_item_num(price.eid) < price.need) retrv('FubenProxy').set_sd_tar_info(price.eid, price.need)
    else Tools.ask_to_pay([silver(price.coin)], Tools.format(Lang.h0056, price.coin), request)
  }
}
