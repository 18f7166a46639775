/*
 * Keeps heroes' slots in step with what they wear, and carries out the server's replies on wearing
 * pieces, advancing in quality and exchanging pieces. `equip_info` is derived: `get_equips`
 * rebuilds it from the hero, so it has to run again after the hero or the pack changes. Both ways
 * of advancing bring their cost into one form and meet in `#advanced`, which changes the hero
 * first and then tells pop-ups, tasks and achievements.
 */
import { retrv } from '#core/facade/proxies'
import { item, silver } from '#core/growth/cost'
import type { Id } from '#core/Main'
import { zhb_zht } from '#core/names/hero'
import type { Replies } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { acty_jindu, task_newtype, weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { monitors } from '#core/system/monitors'
import { ApiTool } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { grow } from './grow'
import { equipping, piece_exchange, quality_growth, quality_leap } from './outcomes'
import { advance_level, can_fill, check_equip_state, outfit } from './outfit'
import { type HeroRecord, ids_in, open_seals } from './record'
import { tell_study } from './study_counts'

/** The achievements of reaching a quality. */
const ADVANCED = 3
/** The key of silver among the items of a cost. */
const SILVER = 'yinbi'

/**
 * Silver is no ordinary item and has its own kind of entry. Amounts may arrive as text and are
 * made numbers here.
 */
const entry = (id: string, num: unknown): AwardEntry => (id === SILVER ? silver(Number(num)) : item(id, Number(num)))
/**
 * A cost of `yinbi` 500 and item 12 three times gives one entry for 500 silver and one for 3 of
 * that item; no cost gives an empty list.
 */
const cost_in = (amounts?: object): AwardEntry[] => Object.entries(amounts ?? {}).map(([id, num]) => entry(id, num))

function tell_advance(from: number, to: number): void {
  fronts.notice(OZ_NOTICE.ACTY_JINDU, { type: acty_jindu.quality, value: [from, to] })
  const achievements = ApiTool.getAPINodes('CHENGJIU', { type: ADVANCED }) ?? []
  // A leap may pass several qualities at once. From 3 to 6 this looks for the achievements of 4, 5
  // and 6; the old quality was reported before.
  for (let quality = from + 1; quality <= to; quality++) {
    // The quality is the second part of the target: "1|5" stands for reaching 5.
    const reached = achievements.find(({ target }) => Number(String(target).split('|')[1]) === quality)
    if (reached) fronts.notice(OZ_NOTICE.CHENGJIU_FINISH, { id: reached.id })
  }
  fronts.notice(OZ_NOTICE.SHITU_TASK, { type: 'UpRank', num: 1 })
  fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.h_quality, cid: to })
  // Counts the steps, so going from 3 to 6 adds 3, while the `UpRank` task above counts the same
  // leap once.
  fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.quality_up, add: to - from })
}

/** What heroes wear, and the qualities that they reach by it. */
export class Equipment {
  /** Rebuilds the hero's slots. */
  get_equips(hero: HeroRecord | undefined = retrv('HeroProxy').get_chero_info()): void {
    if (!hero) return
    const slots = outfit(hero).map(({ id, worn }) => ({ id, etype: worn ? zhb_zht.yzhb : check_equip_state(id) }))
    // The list must not stay empty: `every` is true for an empty list, and a hero without slots
    // would pass for fully dressed.
    hero.equip_info = slots.length ? slots : [{ id: 0, etype: zhb_zht.zhdzhb }]
  }

  /** Can the hero fill a slot, or advance? */
  check_equip_tishi(id: Id): boolean {
    const hero = retrv('HeroProxy').get_chero_info(id)
    if (!hero) return false
    // The pack may have changed since the slots were last built, so they are rebuilt before being
    // judged.
    this.get_equips(hero)
    const dressed = hero.equip_info.every(({ etype }) => etype === zhb_zht.yzhb)
    // A fully dressed hero needs the level for the next quality, and reaching it exactly is
    // enough. Otherwise one slot that can be filled will do.
    return dressed ? advance_level(hero.quality) <= hero.level : hero.equip_info.some(can_fill)
  }

  /** The hero has changed: its slots follow, and in the main lineup their red dot. */
  fresh_equips(hero: HeroRecord): void {
    this.get_equips(hero)
    if (retrv('HeroProxy').check_in_team(hero.id)) monitors.cal_hero_need(hero.id, 'equip')
  }

  chero_equip_cb = answer<'SC_HERO_EQUIP'>({
    [equipping.no_hero]: 'h0000',
    [equipping.short]: 'h0001',
    [equipping.low_level]: 'h0002',
    [equipping.worn]: 'h0003',
    [equipping.unfit]: 'h0016',
    other: 'p0007',
    [equipping.done]: ({ id, has_equip, equip, sur }) => {
      const hero = retrv('HeroProxy').heroes[id]
      if (!hero || !Array.isArray(has_equip)) return
      hero.equip = has_equip
      // Each piece put on counts as one item spent, and `sur` adds whatever else was paid.
      awards.check_xh([...ids_in(equip).map((piece) => item(piece, 1)), ...cost_in(sur)])
      this.fresh_equips(hero)
      retrv('HeroProxy').addzl({ who: hero })
      fronts.notice(OZ_NOTICE.FRESH_CHERO, { type: 'zb' })
    },
  })

  chero_uppz_cb = answer<'SC_HERO_UPPZ'>({
    [quality_growth.no_hero]: 'h0000',
    [quality_growth.top]: 'h0005',
    [quality_growth.incomplete]: 'h0006',
    [quality_growth.low_level]: 'h0077',
    [quality_growth.short]: 'h0078',
    [quality_growth.too_poor]: 'p0036',
    [quality_growth.early]: 'h0211',
    other: 'p0007',
    [quality_growth.done]: (reply, { request }) => this.#advanced(Number(request.id), reply, cost_in(reply.need)),
  })

  chero_YJJJ_cb = answer<'SC_ZB_YJJJ'>({
    [quality_leap.no_hero]: 'h0000',
    [quality_leap.top]: 'h0005',
    [quality_leap.short]: 'zbyjjj08',
    [quality_leap.incomplete]: 'h0006',
    other: 'p0007',
    [quality_leap.done]: (reply, { request }) => {
      // Silver comes under its own key, perhaps as a plain amount; other entries are objects that
      // carry their item's id and amount. So `yinbi` with 500 is 500 silver, and an object with id
      // 12 and `shuliang` 3 is 3 of item 12, whatever its key.
      const spent = Object.entries(reply.item_cost ?? {})
      this.#advanced(
        Number(request.id),
        reply,
        spent.map(([key, paid]) => entry(key === SILVER ? key : paid.id, paid.shuliang ?? paid)),
      )
    },
  })

  #advanced(
    id: number,
    { hero_info, equip }: Pick<Replies['SC_HERO_UPPZ'], 'hero_info' | 'equip'>,
    cost: AwardEntry[],
  ): void {
    const heroes = retrv('HeroProxy')
    const hero = heroes.heroes[id]
    const quality = hero_info?.quality
    // Refuses a missing quality as well as one that is not higher, so a reply that comes twice is
    // neither charged nor celebrated again.
    if (!hero || !(quality > hero.quality)) return
    // Kept because the callback below overwrites it, while the pop-up and the tasks need both
    // qualities.
    const old_quality = hero.quality
    // All changes to the hero belong inside the callback, as `grow` returns what the pop-up and
    // the notice show about them.
    const info = grow(hero, () => {
      heroes.set_level({ id, level: hero_info.level ?? hero.level, exp: hero_info.exp || hero.exp })
      hero.quality = quality
      hero.equip = equip ?? []
      open_seals(hero)
    })
    awards.check_xh(cost)
    this.fresh_equips(hero)
    fronts.pop_view('HPLevelUpSucceedPop', { type: 'jinjie', id: hero.id, info, old_quality })
    fronts.notice(OZ_NOTICE.FRESH_CHERO, { type: 'sjie', param: info })
    tell_advance(old_quality, quality)
    tell_study()
  }

  zb_zhuanhua_cb = answer<'SC_ZB_ZHUANHUA'>({
    [piece_exchange.bad]: 'err01',
    [piece_exchange.done]: [
      'wnsp0002',
      ({ cost_num, equip_id }) => {
        if (!equip_id) return
        // The amount is set to `cost_num` as it comes, with nothing subtracted here, whereas the
        // piece gained is passed on as a change of one.
        retrv('PackProxy').set_item_num(OZ_ITEM.wnsp, cost_num)
        retrv('PackProxy').change_item([{ item_id: equip_id, num: 1 }], true)
        // The new piece may fit a slot of the current hero, whose states are therefore worked out
        // again.
        this.get_equips()
        fronts.fresh_view(undefined, 'ZBZhuanhuaAlert')
      },
    ],
    [piece_exchange.short]: 'wnsp0003',
  })
}
