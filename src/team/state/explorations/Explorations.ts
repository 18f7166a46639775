import type { EventTask } from '#activity/state/event_tasks'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Question, Replies } from '#core/names/messages'
import type { Award, Counts, Num } from '#core/names/messages/fields'
import type { FriendEntry } from '#core/names/messages/social'
import type { TheftNote } from '#core/names/messages/team'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import type { AutoTimerRecord } from '#core/system/timers'
import { is_ready, type Standing } from '#core/tools/claims'
import { light_below } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import type { PlayerInfo } from '#player/state/game/Lookup'
import { leave_battle } from '#stage/state/settling'
import { CITIES } from '../cities/rules'
import { DIGS } from '../digs/rules'
import { JIGSAW } from '../jigsaw/rules'
import { meaning_of } from './refusals'
import { feat_claim, feats_of, tally_feat, theft_end } from './rules'

/** What the jigsaw or the cities count. */
export interface Tally {
  acty_score: number
  /** Zijin that she has spent on its screen, and money that she has paid. */
  zjin_cost: number
  total_charge: number
}

const explorations = () => retrv('Acty533Proxy')

/** What she is told when she is back from a fight for something, and has seen its result. */
export interface TheftOutcome {
  type: 'fight'
  str: string | undefined
}

/** Ends of such a fight that have a result: also where there was nothing left to take. */
const FOUGHT_OUT: readonly theft_end[] = [theft_end.guarded, theft_end.gone, theft_end.won, theft_end.lost]

/** Whose board, pieces or cities she looks at. */
export interface Visited {
  user_id: Num
  name: string
}

/** What the digs, the jigsaw and the cities have in common: achievements, a ranking, and visits to other players. */
export class Explorations {
  /** By act: the servers that play together. */
  kg_server_list: Record<string, readonly { sid_name: string }[]> = keyed()
  /** By act: claimed achievements. */
  cj_lq_arr: Record<string, number[]> = keyed()
  /** How far she has come, by kind of achievement, where the server counts. */
  taskCountArr: Record<string, number> = keyed()
  tallies: Record<string, Tally> = keyed()

  /** Strangers whom she can visit. */
  suiji_data: readonly FriendEntry[] = []
  /** Whom she visits, and the profile that has come of a player whom she has looked up in one of these events. */
  to_data: Visited | undefined = undefined
  cur_other_info: PlayerInfo | undefined = undefined

  /** By act: how often she has fought for something of others today, and others for hers. */
  steal_nums: Record<string, { own: number; lost: number }> = keyed()
  /** What that player has, and how often it has been fought for today. */
  to_loot: Counts = keyed()
  to_lost = 0
  /** Pages of the records of such fights, by act and page. */
  theft_notes: Record<string, { data: readonly TheftNote[]; total: number }> = keyed()

  /** A point of an energy has come back. */
  auto_cb({ type }: AutoTimerRecord): void {
    if (type === auto_type.kgnl) explorations().energy_due()
    else explorations().city_energy_due()
  }

  /** Presents, draws and fights are new each day, and so is a board that she has dug out. */
  begin_day(): void {
    const { act_id, kg_server_list } = explorations()
    const is_known = (act: number): boolean =>
      !!kg_server_list[act] && retrv('Acty2Proxy').check_act_open_by_type(act, 2)
    if (is_known(act_id)) fronts.cs_data({ t: OZ_NETS.CS_KG_INIT, act_id })
    if (is_known(JIGSAW)) fronts.cs_data({ t: OZ_NETS.CS_PT_MAIN, act_id: JIGSAW })
    if (is_known(CITIES)) fronts.cs_data({ t: OZ_NETS.CS_ZC_MAIN, act_id: CITIES })
  }

  tally(act: number): Tally {
    return this.tallies[act] ?? { acty_score: 0, zjin_cost: 0, total_charge: 0 }
  }

  scored(act: number, points: Num): void {
    const tally = this.tally(act)
    this.tallies[act] = { ...tally, acty_score: tally.acty_score + (Number(points) || 0) }
    this.check_cj_ts(act)
  }

  /** She has spent zijin on the screen of that event. */
  spent(act: number, amount: number): void {
    const tally = this.tally(act)
    this.tallies[act] = { ...tally, zjin_cost: tally.zjin_cost + amount }
    this.check_cj_ts(act)
  }

  /** The profile of whom she visits, once it has come. */
  get host_info(): PlayerInfo | undefined {
    const { cur_other_info, to_data } = this
    return Number(cur_other_info?.user_id) === Number(to_data?.user_id) ? cur_other_info : undefined
  }

  /** Is she still there? */
  visits(user_id: unknown): boolean {
    return !!user_id && Number(this.to_data?.user_id) === Number(user_id)
  }

  feat_standing({ id, act_id, type, num: need, talent_num }: EventTask): Standing {
    const { acty_score, zjin_cost, total_charge } = this.tally(act_id)
    const counts: Record<number, number> = {
      [tally_feat.spent]: zjin_cost,
      [tally_feat.paid]: total_charge,
      [tally_feat.score]: acty_score,
    }
    const now = counts[type] ?? explorations().city_count(type, talent_num) ?? this.taskCountArr[type] ?? 0
    return { now, need, done: this.cj_lq_arr[act_id]?.includes(id) }
  }

  /** The red dots of an event's achievements. */
  check_cj_ts(act: number): void {
    const dots = feats_of(act).map((feat) => [`${feat.type}_${feat.id}`, is_ready(this.feat_standing(feat))])
    light_below(`acty${act}_cj`, Object.fromEntries(dots))
    retrv('Acty2Proxy').check_act(act)
  }

  readonly on_kg_lqcj = answer<'SC_KG_LQCJ'>({
    [feat_claim.done]: ({ act_id, lq_id }) => {
      if (!lq_id) return
      this.cj_lq_arr[act_id] = [...(this.cj_lq_arr[act_id] ?? []), ...lq_id]
      this.#catch_up(act_id)
      this.check_cj_ts(act_id)
    },
    [feat_claim.nothing]: 'acty11317',
    other: null,
  })

  /** Whoever has claimed it has come that far. The jigsaw and the cities are counted otherwise. */
  #catch_up(act: number): void {
    if (!DIGS[act]) return
    for (const { id, type, num } of feats_of(act))
      if (this.cj_lq_arr[act]?.includes(id)) this.taskCountArr[type] = Math.max(num, this.taskCountArr[type] ?? 0)
  }

  suiji_cb({ data }: Replies['SC_KG_SUIJI']): void {
    if (data) this.suiji_data = data
  }

  /** She goes to see what somebody has of the jigsaw, or for the cities. */
  visit_loot(act: number, host: Visited): void {
    this.to_data = host
    this.to_loot = keyed()
    this.to_lost = 0
    this.look_around(act)
    fronts.pop_view('Acty538OtherAlert', { act_id: act })
  }

  look_around(act: number): void {
    const user_id = this.to_data?.user_id ?? 0
    if (act === JIGSAW) fronts.cs_data({ t: OZ_NETS.CS_PT_OTHER, act_id: act, to_id: user_id })
    else fronts.cs_data({ t: OZ_NETS.CS_ZC_OTHER, act_id: act, other_user_id: user_id })
  }

  /** Somebody may have taken something of hers. */
  count_loot(items: Counts = {}): void {
    for (const [id, num] of Object.entries(items)) retrv('PackProxy').set_item_num(id, num)
  }

  loot_told(to_id: unknown, things: Counts | undefined, lost: unknown): void {
    if (!things || !this.visits(to_id)) return
    this.to_loot = keyed(things)
    this.to_lost = Number(lost) || 0
  }

  /** A fight for one of these things. */
  steal(act_id: number, item_id: number): void {
    const victim = this.to_data
    if (!victim) return
    const t = act_id === JIGSAW ? OZ_NETS.CS_PT_FIGHT_JS : OZ_NETS.CS_ZC_FIGHT_JS
    retrv('Acty2Proxy').rob({ act_id, victim, report: { t, act_id, to_id: victim.user_id, item_id } })
  }

  /** The end of such a fight. `fought` is how often she has fought today. */
  stolen(act: number, end: theft_end, fought: unknown, won: readonly Award[] = []): void {
    const counted = end === theft_end.won || end === theft_end.lost
    const str = meaning_of(end, act === JIGSAW ? 'hlpt25' : 'sh16')
    if (counted && fought !== undefined)
      this.steal_nums[act] = { lost: this.steal_nums[act]?.lost ?? 0, own: Number(fought) }
    if (FOUGHT_OUT.includes(end))
      fronts.pop_view('FightResult2View', {
        mode: battle_mode.vegeteal,
        sl: end === theft_end.won,
        awards: won,
        notice: OZ_NOTICE.FRESH_VIEW,
        sdata: { type: 'fight', str } satisfies TheftOutcome,
        stype: 'Acty538OtherAlert',
      })
    else {
      leave_battle()
      fronts.float(str)
    }
    this.look_around(act)
  }

  /** They are asked for anew when she opens them. */
  forget_theft_notes(): void {
    this.theft_notes = keyed()
  }

  theft_log_cb({ data, total }: Replies['SC_PT_LOG'], { act_id, page }: Question<'SC_PT_LOG'>): void {
    if (data) this.theft_notes[`${act_id} ${page}`] = { data, total: total || 0 }
  }
}
