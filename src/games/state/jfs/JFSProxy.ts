/*
 * Keeps what she knows of two attractions, a boss fought with keys and a flower queen courted with
 * gifts. Replies are the way in: they replace or amend fuben_info and hkxx_data, from which the
 * dots and the result views are made. Between full replies the state is carried on here, so the
 * best damage, the favour and the claimed balls are counted on without asking again.
 */
import { has_begun } from '#activity/state/entry'
import type { AttrObject } from '#core/battle/attr/keys'
import { getatt } from '#core/battle/attr/strings'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import { OZ_COMMON } from '#core/names/common'
import { event_dot } from '#core/names/dots'
import type { Question, Replies } from '#core/names/messages'
import type { Courting } from '#core/names/messages/games'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { open } from '#core/tools/open'
import { get_item_num } from '#core/tools/owned'
import { server_clock } from '#core/tools/server_clock'
import { store } from '#core/tools/store'
import { leave_battle, refused_otherwise } from '#stage/state/settling'
import { bid, champion_fight, favour_claim } from './outcomes'
import { balls, COURTING, closes_at, FANS, FAVOUR, fight_prize, KEY, OPENS, RANKED, SWEEPS } from './rules'

const BOSS_DOT = 'risk_wlm_tz'
const GIFT_DOT = event_dot(COURTING, 'pick')
const BALL_DOT = event_dot(COURTING, 'award')

/** The house by the river. */
export class JFS {
  readonly fuben_item = KEY
  /**
   * A boss_id of 0 means that none has been heard of yet, so the first boss told counts as new.
   */
  fuben_info: { boss_id: number; top: number; buff_id: readonly number[] } = { boss_id: 0, top: 0, buff_id: [] }
  /**
   * Undefined until a reply with welfare has come; gifts answered before that change nothing.
   */
  hkxx_data: Courting | undefined = undefined

  get isTzTime(): boolean {
    return server_clock.check_time_zone2(OPENS, 24)
  }

  /** By how many percent that hero is stronger against the boss. */
  gains_of(mid: number): AttrObject {
    // Ids without a row in WL_BUFF drop out. The table writes hundredths of a percent, so a gain
    // of 1500 comes out as 15.
    const known = this.fuben_info.buff_id.flatMap((id) => ApiTool.getAPINode('WL_BUFF', { id }) ?? [])
    const hundredths = getatt(known.find(({ hero_id }) => hero_id === mid)?.buff)
    return Object.fromEntries(Object.entries(hundredths).map(([key, gain]) => [key, gain / 100]))
  }

  /** Before a sweep she hears whether he is still there. Another one is not fought unseen. */
  onFubenInfo({ boss_id, buff_id, top }: Replies['SC_WLM_MAIN'], { type }: Question<'SC_WLM_MAIN'>): void {
    // Has to be compared before the next line overwrites the known boss. With a new one the sweep
    // that she asked for is not sent; a reply without a boss keeps the old data and counts as not
    // new.
    const is_new = !!boss_id && boss_id !== this.fuben_info.boss_id
    if (boss_id) this.fuben_info = { boss_id, top: top || 0, buff_id: buff_id ?? [] }
    if (type && !is_new) fronts.cs_data({ t: OZ_NETS.CS_WLM_FIGHT, type })
  }

  /** The boss's dot is lit while he can be fought, until she has been there today. */
  light_dot(): void {
    const unseen = store.check_user_locals(OZ_COMMON.WLM_POP, { set: false, date: true })
    light(BOSS_DOT, unseen && this.isTzTime && open.check_fun_open(MODULE_NAME.wulin, false))
  }

  /** She has looked at the boss today. */
  seen(): void {
    void store.check_user_locals(OZ_COMMON.WLM_POP, { set: true, date: true })
    light(BOSS_DOT, false)
  }

  onFubenCheck = answer<'SC_WLM_FIGHT'>({
    [champion_fight.closed]: ['jfs16', leave_battle],
    [champion_fight.no_key]: ['jfs17', leave_battle],
    [champion_fight.unfought]: 'jfs20',
    [champion_fight.bad]: ['err01', leave_battle],
    // The only answer that books a fight. Of the refusals listed by name, all but unfought also
    // leave the battle.
    [champion_fight.done]: (reply, { request }) => this.#fought(reply, request),
    other: refused_otherwise,
  })

  /** Each fight takes a key. A sweep repeats her best one, as often as she has keys for. */
  #fought({ awards: won = [] }: Replies['SC_WLM_FIGHT'], request: Question<'SC_WLM_FIGHT'>): void {
    // The best damage from before this fight. It is read before fuben_info.top is raised, or
    // max_damage below could never be true.
    const { top } = this.fuben_info
    // Type 2 repeats up to 10 fights and type 3 up to 100. Type 1 finds no entry, which marks a
    // single fight.
    const most = SWEEPS[Number(request.type) - 2]
    // With 37 keys, type 3 makes 37 fights. At least one is booked, even if no key is counted any
    // more.
    const num = Math.max(1, Math.min(most ?? 1, get_item_num(KEY)))
    // A sweep has no damage of its own and takes her best; a single fight takes what its request
    // reported, or 0 if that is no number.
    const damage = most ? top : Number(request.damage) || 0
    this.fuben_info.top = Math.max(top, damage)
    retrv('PackProxy').change_item([{ item_id: KEY, num }])
    fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.wlm, add: num })
    if (most) {
      // The prize is worked out from the damage, not taken from the reply: 2,500,000 is 25 times
      // the first tier, its logarithm 1.4 rounds up to 2, and that picks the third prize.
      fronts.pop_view('JJCKuaFuSLYJ2Alert', { num, damage, awards: fight_prize(damage) })
      return
    }
    fronts.pop_view('FightResult2View', {
      mode: battle_mode.wlm,
      need_arr: [fight_result_type.jzjiesuan],
      name: ApiTool.getAPINode('WL_BOSS', { id: this.fuben_info.boss_id })?.name ?? '',
      damage,
      max_damage: damage > top,
      awards: won,
    })
  }

  /** The run of the event, while it is listed. */
  get run() {
    return retrv('Acty2Proxy').get_acty(COURTING)
  }

  /** Until when gifts are taken. */
  get closing(): number {
    // This is 21 o'clock on the day before the last one. The 0 without a run lies in the past, so
    // it never counts as open.
    return this.run ? closes_at(this.run.endTime) : 0
  }

  /** Are gifts taken now? */
  get open(): boolean {
    return !!this.run && has_begun(this.run) && this.closing > server_clock.s_time
  }

  huakui_fresh(reply: Replies['SC_HUAKUI_FRESH']): void {
    // A reply without welfare is dropped whole, and what was known stays.
    if (!reply.welfare) return
    this.hkxx_data = reply
    this.#light()
  }

  huakui_data(reply: Replies['SC_HUAKUI_DATA']): void {
    // The same test as in huakui_fresh, needed here too so that the screen is not opened on a
    // dropped reply.
    if (!reply.welfare) return
    this.huakui_fresh(reply)
    fronts.scene_change('HuaKuiScreen')
  }

  huakui_pick = answer<'SC_HUAKUI_PICK'>({
    [bid.closed]: 'hd147',
    [bid.too_poor]: jumps.offer_gold,
    [bid.done]: (reply, { request }) => this.#bid(reply, Number(request.type)),
  })

  /**
   * Her favour grows with each gift. Where the answer does not tell the ranking, it is asked for anew, unless she stands too
   * far down to change it.
   */
  #bid({ favor, rank, awards: won = [] }: Replies['SC_HUAKUI_PICK'], type: number): void {
    const known = this.hkxx_data
    if (!known) return
    const { favor: before = 0, free_num = 0 } = known.favor
    // Only gifts of the kind FANS can be free. With 250 favour and one free gift left, such a gift
    // makes 260 and 0; jewels would make 350 and leave the free one.
    const free = type === FANS && free_num > 0
    known.favor = favor ?? {
      ...known.favor,
      favor: before + (FAVOUR[type] ?? 0),
      free_num: free_num - Number(free),
    }
    // If she rises from 34 to 29, the better rank is within 30 and the ranking is asked for. From
    // 45 to 38 it is not. A missing old_rank counts as 0 and so asks as well.
    if (rank) known.rank = rank
    else if (!favor || Math.min(favor.old_rank ?? 0, favor.rank) <= RANKED)
      fronts.cs_data({ t: OZ_NETS.CS_HUAKUI_FRESH, id: known.id })
    this.#light()
    fronts.pop_view('HkGiftAlert', { awards: won, type })
  }

  lq_hkxli_award = answer<'SC_WXACTY_HKXL_LQ'>({
    [favour_claim.bad]: 'err01',
    [favour_claim.early]: 'hd064',
    [favour_claim.twice]: 'p0045',
    [favour_claim.done]: (_, { request }) => {
      if (!request.id) return
      // Noted here at once, so that #light no longer counts this ball as waiting.
      this.hkxx_data?.record.push(Number(request.id))
      this.#light()
    },
  })

  /**
   * Has to run after each change of hkxx_data, since the dots do not follow it by themselves.
   * Without data there are no points and no free gifts, and both dots stay dark.
   */
  #light(): void {
    const { favor, record = [] } = this.hkxx_data ?? {}
    const points = favor?.favor ?? 0
    light(GIFT_DOT, this.open && !!favor?.free_num)
    light(BALL_DOT, this.open && balls().some(({ id, need_point }) => points >= need_point && !record.includes(id)))
  }
}
