/*
 * Keeps the state of the lake's boss and of her fights, against her own boss as well as those of
 * friends. keep_challenge fills it from the server; after that the answers to calling, fighting
 * and opening the box move stage_state from none to here to beaten and back to none, and the box
 * also moves cur_stage on by one. The answer to a fight goes through #strike, which settles the
 * numbers first and then shows a sweep or a single fight. Changes to her own boss end in
 * check_tz_tishi, so the dots follow the state.
 */
import { type ResultRow, stamp } from '#battle/state/battle_result'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import type { Question, Replies } from '#core/names/messages'
import type { Helped, HelpNote } from '#core/names/messages/team'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { answer, entry_by_state } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { players } from '#core/tools/players'
import { store } from '#core/tools/store'
import { buy_tries } from '#core/tools/tries'
import { leave_battle, refused_by_entry } from '#stage/state/settling'
import { event_look, lake_box, lake_call, lake_fight } from '../outcomes'
import { pond_dots } from './dots'
import { BAIT, blow_of, FISHING, HELP_INTIMACY, lake_boss } from './rules'

/**
 * act_open_id is no field of Lake; it is reached through the proxy that joins Lake with Pond and
 * Wishes.
 */
const fishing = () => retrv('TeamFishProxy')

/** Fights for her own boss, or for those of friends. */
const TRIES = {
  own: { item: OZ_ITEM.hytzcs, type: 1, limit: 'fishing_challenge_limit', question: 'fishtz17' },
  help: { item: OZ_ITEM.hyyzcs, type: 2, limit: 'fishing_help_challenge_limit', question: 'fishtz18' },
} as const

/** The boss of the lake: she calls it, and it gives way barrier by barrier. */
export class Lake {
  /** The one that is there, or the next that she can call. */
  cur_stage = 1
  /**
   * Decides how cur_stage is to be read: with none it is the stage she can call next, otherwise
   * the one whose boss or box is there.
   */
  stage_state = lake_boss.none
  sur_barrier = 0
  /**
   * Fights she has left, for her own boss here and for friends' below; #strike takes off cost_num,
   * bought adds to them.
   */
  challenge_num = 0
  assist_num = 0
  challenge_buy_num = 0
  assist_buy_num = 0
  /**
   * Her best damage over both kinds of fight, since #strike raises it for either.
   */
  max_damage = 0
  /** Whom she is helping. */
  cur_yz_data: Helped | undefined = undefined
  yz_list: Helped[] = []
  /** Who has helped her (1), and whom she has helped (0). */
  yz_log: Record<number, HelpNote[]> = {}

  keep_challenge(reply: Replies['SC_ZDDY_INIT']): void {
    const { curr_stage, stage_state, userBattleInfo, has_buy_num } = reply
    // An answer without a stage leaves all fields as they were.
    if (curr_stage === undefined) return
    this.stage_state = stage_state
    // With none the server's stage is already behind her: 3 with none gives 4, while 3 with here
    // or beaten stays 3.
    this.cur_stage = curr_stage + Number(stage_state === lake_boss.none)
    this.sur_barrier = reply.sur_barrier
    // If the whole block is absent the old counts stay; if only a number in it is absent, it
    // counts as 0.
    if (userBattleInfo) {
      this.challenge_num = userBattleInfo.challenge_num ?? 0
      this.assist_num = userBattleInfo.assist_num ?? 0
      this.max_damage = userBattleInfo.max_damage ?? 0
    }
    if (has_buy_num) {
      this.challenge_buy_num = has_buy_num.challenge_num ?? 0
      this.assist_buy_num = has_buy_num.assist_num ?? 0
    }
    this.check_tz_tishi()
  }

  /** The box waits, or she has bait and has called nobody in this run. */
  check_tz_tishi(called = false): void {
    // The key contains act_open_id, so a call made in one run does not silence the bait dot in
    // another.
    const mark = `ACTY${fishing().act_open_id}_tz_zh`
    if (called) store.check_user_locals(mark)
    light(pond_dots.boss_box, this.stage_state === lake_boss.beaten)
    light(pond_dots.boss_bait, get_item_num(BAIT) > 0 && store.check_user_locals(mark, { set: false }))
  }

  readonly on_zhhy_cb = answer<'SC_ZDDY_ZHHY'>({
    [lake_call.done]: ({ stage_id, need }) => {
      if (!stage_id) return
      awards.check_xh(need)
      this.cur_stage = stage_id
      this.stage_state = lake_boss.here
      // The answer brings no barrier, so the full one comes from the stage's row, or 0 without a
      // row.
      this.sur_barrier = ApiTool.getAPINode('FISHBATTLE', { stage: stage_id })?.barrier ?? 0
      this.check_tz_tishi(true)
    },
    other: entry_by_state('fishtz24'),
  })

  readonly on_tzhy_cb = answer<'SC_ZDDY_TZHY'>({
    // She has fought no more often than she has asked for.
    [lake_fight.done]: (reply, { request }) =>
      this.#strike({ ...reply, cishu: Math.min(reply.cishu ?? Infinity, Number(request.num)) }),
    [lake_fight.beaten]: (_, { request }) => {
      leave_battle()
      // A fight for her own boss is sent with to_user_id 0, so 0 here means that her own boss is
      // the one already beaten.
      const friend = Number(request.to_user_id)
      if (friend) this.#friend_is_free(friend)
      else {
        this.#lower(0)
        fronts.float(Lang.fishtz25[lake_fight.beaten])
      }
    },
    other: refused_by_entry('fishtz25'),
  })

  #lower(barrier: number): void {
    // At 0 the boss turns to beaten, which lights the box dot through check_tz_tishi; a number
    // below 0 is kept as 0.
    this.sur_barrier = Math.max(0, barrier)
    if (!this.sur_barrier) this.stage_state = lake_boss.beaten
    this.check_tz_tishi()
  }

  /** A friend's boss has so much left. The list may have come anew since she has chosen whom to help. */
  #help(user_id: number, barrier: number): void {
    for (const friend of [this.cur_yz_data, ...this.yz_list])
      if (friend && Number(friend.user_id) === user_id) friend.barrier = barrier
  }

  /** Somebody else was quicker. */
  #friend_is_free(user_id: number): void {
    this.#help(user_id, 0)
    fronts.float(Lang.fishtz35)
    fronts.close_pop('FishTZAlert2')
    // The answer replaces yz_list as a whole, so the 0 written above only has to hold until then.
    fronts.cs_data({ t: OZ_NETS.CS_ZDDY_YZ_LIST })
  }

  #strike(reply: Replies['SC_ZDDY_TZHY']): void {
    if (reply.newBarrierNum === undefined) return
    const to = reply.to_user_id
    const left = reply.newBarrierNum
    // Both best and before must be read ahead of the updates below. Otherwise a new record could
    // not be told from the old one, and the blow would seem to have taken nothing off.
    const best = this.max_damage
    const { cost_num = 0 } = reply
    // Without a known friend it falls back to what is left, so the difference shown is 0.
    const before = (to ? this.cur_yz_data?.barrier : this.sur_barrier) ?? left
    if (to) {
      this.assist_num -= cost_num
      // Closeness grows with the fights that were counted: a cost_num of 3 gives 300, a missing
      // one gives nothing.
      retrv('FriendProxy').add_friend_qinmi(to, HELP_INTIMACY * cost_num)
      this.#help(to, left)
    } else {
      this.challenge_num -= cost_num
      this.#lower(left)
    }
    this.max_damage = Math.max(best, reply.max_damage || 0)
    if (reply.type === 1) this.#show_sweep(reply)
    else this.#show_fight(reply, best, before - left)
    fronts.fresh_view(reply.real_del_num, to ? 'FishTZAlert2' : 'FishTZAlert')
  }

  /** Each of the fights has its share; the last one takes off what was left. */
  #show_sweep({ cishu: times, real_del_num, damage, awards: won, to_user_id }: Replies['SC_ZDDY_TZHY']): void {
    // Damage of 0 has no row, so each is 0 and the last fight shows the whole real_del_num.
    // Otherwise, with each 100, 3 fights and 250 taken off, the list reads 100, 100, 50.
    const each = blow_of(damage)?.barrier ?? 0
    // Shares are rounded down: 10 of a thing over 3 fights show as 3 in each.
    const share = awards.arr2cost(won).map(({ type, id, num }) => ({ type, id, shuliang: Math.floor(num / times) }))
    fronts.pop_view('BZMWenYZYJAlert', {
      to_user_id,
      damage,
      awards: Array.from({ length: times }, () => share),
      real_del: Array.from({ length: times }, (_, place) =>
        place < times - 1 ? each : real_del_num - (times - 1) * each,
      ),
    })
  }

  /** Her blow clears no more than was there. */
  #show_fight(reply: Replies['SC_ZDDY_TZHY'], best: number, gone: number): void {
    const { damage, awards: won, to_user_id: helped } = reply
    // A blow worth 100 against a barrier of 60 shows 60.
    const cleared = Math.min(blow_of(damage)?.barrier ?? 0, gone)
    const showarr: ResultRow[] = [
      { title: Lang.fishtz23 },
      { info: Lang.uniontrail151, val: damage, ...(damage > best && { resp: 'actyjmwjjl_png' }) },
      ...(helped ? [{ info: Lang.ld027, val: HELP_INTIMACY }] : []),
      { info: Lang.fishtz26, val: cleared },
    ]
    fronts.pop_view('FightResult2View', {
      res: stamp.cleared,
      mode: battle_mode.dytz,
      need_arr: [fight_result_type.njs],
      awards: won,
      showarr,
    })
  }

  /** Its box has been opened: the next one can be called. */
  readonly on_lqhy_cb = answer<'SC_ZDDY_LQHY'>({
    [lake_box.done]: () => {
      // Only a beaten boss has a box to open. Without this check an answer that comes twice would
      // move cur_stage on by two.
      if (this.stage_state !== lake_boss.beaten) return
      this.stage_state = lake_boss.none
      this.cur_stage += 1
      this.check_tz_tishi()
      fronts.notice(OZ_NOTICE.SHOW_AWARD)
    },
    other: entry_by_state('fishtz27'),
  })

  on_yz_list_cb({ state, data = [] }: Replies['SC_ZDDY_YZ_LIST']): void {
    // An answer that is told but has no data empties the list; any other state leaves the old one.
    if (state === event_look.told) this.yz_list = data
  }

  on_yz_log_cb({ state, data = [] }: Replies['SC_ZDDY_YZ_LOG'], { type }: Question<'SC_ZDDY_YZ_LOG'>): void {
    // Filed under the type she asked for, so the two logs do not overwrite each other.
    if (state === event_look.told) this.yz_log[Number(type)] = data
  }

  /** One more fight for zijin; each costs more than the one before. */
  buy_fight(kind: keyof typeof TRIES): void {
    const { item, type, limit, question } = TRIES[kind]
    buy_tries({
      item,
      limit: players.get_vip_limit(limit),
      bought: kind === 'own' ? this.challenge_buy_num : this.assist_buy_num,
      // The price is looked up by the number of the purchase, and is undefined where the table has
      // no such row.
      price: (num) => ApiTool.getAPINode('FISHBATTLEBUY', { type, act_id: FISHING, num })?.jiage,
      question: Lang[question],
      ask: { t: OZ_NETS.CS_TOWER_TYAO, item_id: item, act_open_id: fishing().act_open_id, num: 1 },
    })
  }

  /**
   * Both counts must rise together: the first lets her fight, the second is what buy_fight hands
   * over as bought for the limit.
   */
  bought(kind: keyof typeof TRIES, num: number): void {
    if (kind === 'own') {
      this.challenge_num += num
      this.challenge_buy_num += num
    } else {
      this.assist_num += num
      this.assist_buy_num += num
    }
  }
}
