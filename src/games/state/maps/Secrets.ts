/*
 * Keeps the secret maps that she owns, those of friends whom she helps, and the fights that
 * shorten the wait. SC_MIBAOCBT_MAIN fills the state; later replies patch it in place of a new
 * full answer, and each change to her own maps or fights ends in check_mibao_red, which lights the
 * dot and sets the next timer. A map goes from the chest into use with a deadline, is ready once
 * the server clock reaches it, and leaves the list when it is claimed. The fight replies rely on
 * the request for the map's id and the number of fights, while target tells why_no_fight which map
 * is meant.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { fight_result_type } from '#core/names/battle-scene'
import type { Question, Replies } from '#core/names/messages'
import type { Award, Num } from '#core/names/messages/fields'
import type { MapHelp, SecretMap } from '#core/names/messages/games'
import type { FriendEntry } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import { answer, entry_by_state } from '#core/net/answer'
import { timers } from '#core/system/timers'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { format } from '#core/tools/format'
import { fronts } from '#core/tools/fronts'
import { players } from '#core/tools/players'
import { server_clock } from '#core/tools/server_clock'
import { leave_battle } from '#stage/state/settling'
import { HELP_INTIMACY } from '#team/state/fishing/rules'
import { get_re_time } from './haste'
import { AT_ONCE, secret_claim, secret_fight, secret_use } from './outcomes'
import { MOST_SECRETS } from './rules'

const DOT = 'task_bzmw_mibao'

/** Where she fights for a map. */
const BOSS = 'BZMWMBaoTZAlert'

/**
 * The battle is left and the alert closed before the message appears. The texts of mbcbt09 go by
 * the state of the reply, the same numbers as in secret_fight.
 */
function refused_fight(reply: Replies['SC_MIBAOCBT_ZD']): void {
  leave_battle()
  fronts.close_pop(BOSS)
  entry_by_state('mbcbt09')(reply)
}

/** Maps that open by themselves: fights against the toad who guards them make it sooner. */
export class Secrets {
  /**
   * Holds unused and used maps together; is_use tells them apart. The list is replaced on a
   * change, not altered, so a list handed out earlier stays as it was.
   */
  treasure_mibao: readonly SecretMap[] = []
  /**
   * The two counts are of fights already spent, not of those left. #fought adds to them until the
   * next main reply sets them afresh.
   */
  treasure_tz = { max_damage: 0, assist_num: 0, challenge_num: 0 }
  /** The season: until when it lasts, what secret maps hold in it, and which of its great prizes she has had. */
  cycle = { start: 0, end: 0 }
  type_a = 0
  inc_id: readonly number[] = []
  /** Friends whose maps she can help with, and who has helped whom. */
  hy_data: readonly FriendEntry[] = []
  mb_log: readonly MapHelp[] = []
  /** By friend: the maps that she has looked at. */
  friend_maps = keyed<readonly SecretMap[]>()
  /** Whose map she fights for: hers, without a friend. */
  target: { id: number; to_id: number } = { id: 0, to_id: 0 }

  /**
   * A reply without data leaves all as it was, the season and the counts too.
   */
  init_mibao_cbtu(reply: Replies['SC_MIBAOCBT_MAIN']): void {
    const { data, max_damage, assist_num, challenge_num, cycle, type_a, inc_id } = reply
    if (!data) return
    this.treasure_mibao = data
    // The season comes as one text with both ends: '100_200' gives start 100 and end 200. The
    // defaults cover a text that has only one part.
    const [start = 0, end = 0] = String(cycle ?? '')
      .split('_')
      .map(Number)
    this.cycle = { start, end }
    this.type_a = type_a || 0
    this.inc_id = inc_id ?? []
    this.treasure_tz = {
      max_damage: max_damage || 0,
      assist_num: assist_num || 0,
      challenge_num: challenge_num || 0,
    }
    this.check_mibao_red()
  }

  /** Those that lie in her chest. */
  get_mibao(): readonly SecretMap[] {
    return this.treasure_mibao.filter(({ is_use }) => !is_use)
  }

  /**
   * Also holds maps whose deadline has passed: they keep their place until they are claimed.
   */
  get in_use(): readonly SecretMap[] {
    return this.treasure_mibao.filter(({ is_use }) => !!is_use)
  }

  /**
   * The limit depends on her VIP level and the count comes from the server, so the difference is
   * held at 0: a limit of 5 with 7 fights spent gives 0, not -2.
   */
  get fights_left(): number {
    return Math.max(0, players.get_vip_limit('treasure_mibao_challenge_limit') - this.treasure_tz.challenge_num)
  }

  get help_left(): number {
    return Math.max(0, players.get_vip_limit('treasure_mibao_help_challenge_limit') - this.treasure_tz.assist_num)
  }

  mibao_cbtu_use = answer<'SC_MIBAOCBT_USE'>({
    [secret_use.done]: ({ id, deadline, address_id }) => {
      if (!id) return
      const used = { deadline, address_id, is_use: 1 }
      // Setting is_use moves the map from get_mibao to in_use. It must happen before the dot is
      // checked, as the check counts the places taken and needs the new deadline for its timer.
      this.treasure_mibao = this.treasure_mibao.map((map) => (map.id === id ? { ...map, ...used } : map))
      this.check_mibao_red()
    },
    other: entry_by_state('mbcbt12'),
  })

  mibao_cbtu_zd = answer<'SC_MIBAOCBT_ZD'>({
    // The server may have counted fewer fights than were asked for: 10 asked and a cishu of 3
    // count as 3. Without cishu, Infinity lets the number asked for stand.
    [secret_fight.done]: (reply, { request }) =>
      this.#fought(reply, Number(request.id), Math.min(reply.cishu ?? Infinity, Number(request.num))),
    [secret_fight.opened]: (reply, { request }) => {
      // Without a friend's id the map was her own, and the plain refusal is enough. For a friend's
      // map the lists kept here are out of date and are asked for again below.
      if (!Number(request.to_id)) return refused_fight(reply)
      leave_battle()
      fronts.pop_view('AlertView', { param: Lang.bzmwen222, btn_n: 1, success: () => fronts.close_pop(BOSS) })
      // Whose map it was is perhaps no longer among those who want help.
      fronts.cs_data({ t: OZ_NETS.CS_MB_HY, difinfo: true })
      fronts.cs_data({ t: OZ_NETS.CS_MB_MAP, to_id: Number(request.to_id) })
    },
    other: refused_fight,
  })

  /**
   * Books a fight that took place, then shows it. The counts and the deadline are changed first,
   * so that the dot and the views opened afterwards find the new state.
   */
  #fought(reply: Replies['SC_MIBAOCBT_ZD'], id: number, num: number): void {
    const { to_id, type, damage = 0, max_damage, newTimestamp, awards = [] } = reply
    if (max_damage === undefined) return
    // Only for show: a damage of 100,000 gives 600 seconds, and three such fights 1,800. The
    // deadline itself is taken from newTimestamp.
    const sooner = get_re_time(damage) * num
    const helped = Number(to_id)
    this.treasure_tz.max_damage = max_damage
    // Helping a friend spends another count than fighting for herself and brings intimacy for each
    // fight; her own maps stay untouched then.
    if (helped) {
      this.treasure_tz.assist_num += num
      retrv('FriendProxy').add_friend_qinmi(helped, HELP_INTIMACY * num)
      fronts.cs_data({ t: OZ_NETS.CS_MB_HY, difinfo: true })
      this.friend_maps[helped] = with_end(this.maps_of(helped), id, newTimestamp)
    } else {
      this.treasure_tz.challenge_num += num
      this.treasure_mibao = with_end(this.treasure_mibao, id, newTimestamp)
    }
    this.check_mibao_red()
    // Fights done at once may be several, so the awards are split evenly and rounded down: 10 of a
    // thing over 3 fights show as 3 for each. A battle that she has seen goes to the result view
    // instead.
    if (type === AT_ONCE) {
      fronts.pop_view('BZMWenYZYJAlert', { damage, to_id: helped, awards: shares(awards, num) })
      return
    }
    fronts.pop_view('FightResult2View', {
      mode: battle_mode.cbtmb,
      need_arr: [fight_result_type.jzjiesuan],
      name: Lang.map_guard,
      damage,
      awards,
      showarr: [
        ...(helped ? [{ info: Lang.ld027, val: HELP_INTIMACY }] : []),
        { info: Lang.map_sooner, val: format.format_second(sooner, { full: 1 }) },
      ],
    })
  }

  mibao_cbtu_lq = answer<'SC_MIBAOCBT_LQ'>({
    [secret_claim.done]: ({ inc_id }, { request }) => {
      // The reply does not serve to name the map, so the id comes from the request. Number is
      // needed because the ids are compared strictly.
      if (!request.id) return
      // A reply that tells no prizes leaves the known ones of this season as they are.
      this.inc_id = inc_id ?? this.inc_id
      this.treasure_mibao = this.treasure_mibao.filter((map) => map.id !== Number(request.id))
      this.check_mibao_red()
    },
    other: entry_by_state('mbcbt09'),
  })

  init_mbyz_hy({ data }: Replies['SC_MB_HY']): void {
    if (data) this.hy_data = data
  }

  get_mb_map({ data }: Replies['SC_MB_MAP'], { to_id }: Question<'SC_MB_MAP'>): void {
    // The maps are filed under the friend who was asked about, which only the request tells here.
    if (data && to_id) this.friend_maps[to_id] = data
  }

  /** Maps that wait to open: hers, or those of a friend. */
  maps_of(friend: number): readonly SecretMap[] {
    // An id of 0 means herself. A friend whose maps have not been looked at yet gives an empty
    // list.
    return friend ? (this.friend_maps[friend] ?? []) : this.in_use
  }

  init_mbyz_rz({ data }: Replies['SC_MB_RZ']): void {
    if (data) this.mb_log = data
  }

  /** A chest can be opened, or a map waits for a free place. */
  check_mibao_red(): void {
    // A deadline equal to the present second counts as passed here, and the filter for the timer
    // takes only later ones, so a map is either ready or waited for, never both.
    const open = this.in_use.some(({ deadline }) => deadline <= server_clock.s_time)
    // With MOST_SECRETS at 4, three maps in use and one in the chest light the dot; with four in
    // use it stays dark until one of them is ready.
    light(DOT, open || (this.get_mibao().length > 0 && this.in_use.length < MOST_SECRETS))
    const next = this.in_use.flatMap(({ deadline }) => (deadline > server_clock.s_time ? deadline : []))
    // One timer for the earliest deadline is enough, since it calls this method again: at 400,
    // deadlines of 500 and 800 set it to 500, and then to 800. Without the check of the length,
    // Math.min would give Infinity.
    if (next.length) timers.add_auto_r([{ type: auto_type.secret_map, time: Math.min(...next) }])
  }

  /** Why she cannot fight for the map that she has chosen. */
  why_no_fight(): string | undefined {
    // The map is checked before the counts, so a map that is gone or already open is named as the
    // reason even when no fights are left. The indexes 2, 4 and 5 are those of opened,
    // no_help_left and none_left in secret_fight.
    const { id, to_id } = this.target
    const map = this.maps_of(to_id).find((each) => each.id === id)
    if (!map || map.deadline <= server_clock.s_time) return Lang.mbcbt09[2]
    if (to_id) return this.help_left ? undefined : Lang.mbcbt09[4]
    return this.fights_left ? undefined : Lang.mbcbt09[5]
  }
}

/**
 * Gives a new list in which only the map with that id has the new deadline; an id that is not in
 * it changes nothing. Both values are made numbers, as later comparisons with the clock and with
 * ids expect them.
 */
const with_end = (maps: readonly SecretMap[], id: Num, deadline: Num): SecretMap[] =>
  maps.map((map) => (map.id === Number(id) ? { ...map, deadline: Number(deadline) } : map))

/** What each of several fights has brought. */
const shares = (awards: readonly Award[], num: number): Award[][] =>
  Array.from({ length: num }, () => awards.map((award) => ({ ...award, shuliang: Math.floor(award.shuliang / num) })))
