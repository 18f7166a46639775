/*
 * Applies the server's answers about stars, glow and soul turning to the hero records that
 * HeroProxy holds, then tells the rest of the game. A handler picks its entry by the outcome: a
 * text key for a refusal, a function for success. Plain and talent stars both go through
 * `add_star`, which changes the record, charges the price and opens the success view. The
 * follow-up notices rely on its result, so they must come after it. `can_rise` weighs the same
 * price beforehand, for hints that a star is within reach.
 */
import { retrv } from '#core/facade/proxies'
import { item, shortage } from '#core/growth/cost'
import { spend_items } from '#core/growth/spending'
import { xhcheck } from '#core/names/items'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { acty_jindu, weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { monitors } from '#core/system/monitors'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { open } from '#core/tools/open'
import { asked_hero } from './asked_hero'
import { grow } from './grow'
import { glow_growth, soul_turning, star_growth, talent_growth } from './outcomes'
import type { HeroRecord } from './record'
import { glowing, star_ladder, talent_ladder } from './star_lines'
import { tell_study } from './study_counts'

/** The achievements of reaching a star. */
const STARRED = 4
/**
 * Expects the record after its growth: with `star` at 5, the progress notice carries the step [4,
 * 5].
 */
function tell_star({ star }: HeroRecord): void {
  const achievements = ApiTool.getAPINodes('CHENGJIU', { type: STARRED })
  // The star is the second part of the target, so "1|5" matches a hero who now has 5 stars.
  const reached = achievements?.find(({ target }) => Number(String(target).split('|')[1]) === star)
  if (reached) fronts.notice(OZ_NOTICE.CHENGJIU_FINISH, { id: reached.id })
  fronts.notice(OZ_NOTICE.ACTY_JINDU, { type: acty_jindu.star, value: [star - 1, star] })
  fronts.notice(OZ_NOTICE.SHITU_TASK, { type: 'UpStars', num: 1 })
  fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.star_up, add: 1 })
}

/** The hero gets one more star of a kind. False where there is no such hero, or no such star. */
function add_star(hero: HeroRecord | undefined, type: 'sx' | 'talentsx'): hero is HeroRecord {
  if (!hero) return false
  const field = type === 'sx' ? 'star' : 'talent_star'
  const ladder = (type === 'sx' ? star_ladder : talent_ladder)(hero.mid)
  // Kept before the growth, since the callback below changes the field: from 3 stars the price is
  // that of 3 to 4, not 4 to 5.
  const from = hero[field]
  // At the top nothing is changed or charged, even if the server has answered with success.
  if (from >= ladder.top) return false
  const info = grow(hero, () => hero[field]++)
  spend_items(ladder.cost(from, from + 1))
  fronts.notice(OZ_NOTICE.FRESH_CHERO, { type, sj_info: info })
  fronts.pop_view('HPLevelUpSucceedPop', { type, id: hero.id, info })
  return true
}

/** Has she all that another star takes? */
export const can_rise = ({ mid, star }: HeroRecord): boolean => {
  const ladder = star_ladder(mid)
  // The top is tested first, so that no price is asked for a star beyond the ladder.
  return star < ladder.top && shortage(ladder.cost(star, star + 1)) === xhcheck.can
}

/** The stars of heroes: plain ones, talent stars and their glow. */
export class Stars {
  /** Somebody of the lineup who has all that another star takes. */
  get ready_for_star(): HeroRecord | undefined {
    const heroes = retrv('HeroProxy')
    if (!open.check_fun_open(MODULE_NAME.sctpo, false)) return undefined
    return heroes.hero_arr.find((hero) => heroes.check_in_team(hero.id) && can_rise(hero))
  }

  chero_upxx_cb = answer<'SC_HERO_UPXX'>({
    [star_growth.no_hero]: 'h0000',
    [star_growth.top]: 'h0007',
    [star_growth.short]: 'h0008',
    [star_growth.too_poor]: jumps.offer_silver,
    other: 'p0007',
    [star_growth.done]: ({ id }) => {
      const hero = retrv('HeroProxy').heroes[id]
      // Narrows `hero` to a real record for the lines below; on false no notice goes out.
      if (!add_star(hero, 'sx')) return
      if (retrv('HeroProxy').check_in_team(id)) monitors.cal_hero_need(id, 'star')
      tell_star(hero)
      tell_study()
    },
  })

  chero_uptalent_cb = answer<'SC_HERO_TALENT'>({
    [talent_growth.no_hero]: 'h0000',
    [talent_growth.top]: 'h0224',
    [talent_growth.capped]: 'h0223',
    [talent_growth.bad]: 'err01',
    [talent_growth.short]: 'h0222',
    [talent_growth.too_poor]: jumps.offer_silver,
    [talent_growth.capped_7]: 'h0223',
    [talent_growth.done]: ({ mid }) => {
      if (add_star(retrv('HeroProxy').get_hero_by_mid(mid), 'talentsx')) fronts.close_pop('HeroTFView')
    },
  })

  heroxy_lvup = answer<'SC_HERO_XYSJ'>({
    [glow_growth.top]: 'stary10',
    [glow_growth.short]: 'h0078',
    [glow_growth.done]: ({ upgrade_info }) => {
      const hero = asked_hero()
      const lv = upgrade_info?.level
      // The negated comparison also turns away a missing level, because `undefined <= top` is
      // false.
      if (!hero || !(lv <= glowing(0).curve.top)) return
      const oldlv = hero.shine_star
      hero.shine_star = lv
      // The level is replaced but the experience is added: 20 held and 15 sent make 35.
      hero.shine_star_exp += upgrade_info.exp || 0
      // Despite its name, `award` lists here what is spent.
      spend_items(upgrade_info.award?.map(({ equip_id, equip_num }) => item(equip_id, equip_num)) ?? [])
      retrv('HeroProxy').addzl({ who: hero })
      fronts.fresh_view({ type: 'xysj', lv, oldlv }, 'HeroHPUI')
    },
    other: null,
  })

  hp_zhuanhua_cb = answer<'SC_HUNPO_ZHUANHUA'>({
    [soul_turning.bad]: 'err01',
    [soul_turning.no_hero]: 'h0000',
    [soul_turning.short]: 'h0191',
    [soul_turning.done]: [
      'h0192',
      ({ res }) => {
        // Zero passes, as it is a valid count to store; a missing or negative one changes nothing.
        if (!(res >= 0)) return
        fronts.close_pop('HunpoZhuanhuaAlert')
        awards.set_item_num(OZ_ITEM.smhpo, res)
      },
    ],
  })
}
