import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Question, Replies } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import type { Deeds, TeamPlace } from '#core/names/messages/team'
import { OZ_NETS } from '#core/names/nets'
import { is_for_her } from '#core/net/dispatch'
import type { AutoTimerRecord } from '#core/system/timers'
import { ApiTool, type Row as TableRow } from '#core/tables/ApiTool'
import { any_ready, type Standing } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { await_energy, MOST_ENERGY } from '#core/tools/energy'
import { fronts } from '#core/tools/fronts'
import { challenge_dots } from './dots'
import type { Choice } from './exchange'
import { CAREER_ACT, FEAST_ACT, VARIANTS, type Variant, variant_of } from './variants'

const rooms = () => retrv('ActyTeamProxy')

/** The energy of the first challenge is full. Its end puts that out. */
export const ENERGY_DOT = `acty${FEAST_ACT}_energy`

/** What the server keeps for her of the three team challenges. */
export class Challenge {
  energy = 0
  yl_energy = 0
  ll_energy = 0
  /** Of the six paths and of the careers; 5 once its time is over. */
  activityStatus = 0
  activityStatus_cmwd = 0
  serverList: { sid_name: string }[] = []
  /** The channel on which rooms look for members. */
  fight_area_id = 0
  /** That channel was joined, once for as long as the page lives. */
  join_chat_flag = false
  /** The stage that she has chosen last, and when she has called for members last. */
  last_stage = 0
  fresh_time = 0

  /** Battles of each challenge that went on without her, packed. */
  detail = ''
  detail_ld = ''
  detail_cmwd = ''

  /** Act > gift > how often she has bought it. */
  team_giftdata: Record<string, Record<string, { buy_num: number }>> = keyed()
  team_tasklqarr: string[] = []
  /** Exchange > what she gives and takes in it. */
  team_dh: Record<string, Choice> = keyed()
  team_task_jindu: Deeds[] = []
  /** The best teams of the run. */
  user_rank: TeamPlace[] = []

  /** Supports by her awakened heroes. */
  _csjj_num = 0
  _csjj_num529 = 0

  get csjj_num(): number {
    return rooms().act_id === CAREER_ACT ? this._csjj_num529 : this._csjj_num
  }

  /**
   * Each challenge that runs tells of itself after the login. Only the answer to a tap leads her there. What an answer
   * leaves out stays as it was.
   */
  on_init(reply: Replies['SC_ZDTZ_INIT'], { act_id, room_id }: Question<'SC_ZDTZ_INIT'>): void {
    if (!reply.state || !act_id) return
    const variant = variant_of(act_id)
    this.#keep(variant, reply)
    const enters = is_for_her()
    if (enters || rooms().act_id === variant.act_id) this.#keep_brought(reply)
    if (enters) this.#go_there(variant, reply)
    if (room_id) rooms().check_room(Number(room_id), reply.room ?? {})
    if (rooms().act_id === variant.act_id) this.check_task_red()
  }

  #keep(variant: Variant, reply: Replies['SC_ZDTZ_INIT']): void {
    const {
      energy = this[variant.energy_field],
      energy_update_time,
      activityStatus,
      csjj_num,
      gift_buy,
      detail,
    } = reply
    this[variant.energy_field] = energy
    await_energy(variant.timer, energy_update_time ?? 0)
    // It is told once, and waits until she has seen it.
    if (detail) this[variant.missed_field] = detail
    if (variant.act_id === CAREER_ACT) {
      this.activityStatus_cmwd = activityStatus ?? this.activityStatus_cmwd
      this._csjj_num529 = csjj_num ?? this._csjj_num529
      rooms().keep_careers(reply)
      rooms().keep_arena(reply)
    } else {
      if (variant.act_id !== FEAST_ACT) this.activityStatus = activityStatus ?? this.activityStatus
      this._csjj_num = csjj_num ?? this._csjj_num
    }
    this.serverList = reply.serverList ?? this.serverList
    this.fight_area_id = reply.fight_area_id ?? this.fight_area_id
    rooms().my_zl = reply.my_zl ?? rooms().my_zl
    if (gift_buy) {
      const bought = gift_buy.map(({ gift_id, buy_num }) => [gift_id, { buy_num }])
      this.team_giftdata[variant.act_id] = keyed(Object.fromEntries(bought))
    }
    this.team_tasklqarr = reply.getTaskId?.map(String) ?? this.team_tasklqarr
    this.team_task_jindu = reply.task_progress ?? this.team_task_jindu
    if (reply.team_dh) this.team_dh = keyed(reply.team_dh)
    this.check_jli_red()
  }

  /** What she brings to the battles of the challenge that she plays. */
  #keep_brought({ item_chose, item_chose2 }: Replies['SC_ZDTZ_INIT']): void {
    if (item_chose) rooms().item_chose = keyed(item_chose)
    if (item_chose2) rooms().item_chose2 = keyed(item_chose2)
  }

  /** Into the room that she is still in, or to the challenge's own screen. */
  #go_there({ act_id }: Variant, { act_open_id, room }: Replies['SC_ZDTZ_INIT']): void {
    rooms().act_id = act_id
    rooms().act_open_id = act_open_id ?? Number(retrv('Acty2Proxy').check_acty_by_type(act_id))
    if (room?.room_id) rooms().join_room_again(room)
    else fronts.scene_change('ActyTeamScreen')
  }

  /** A point comes back also when the answer is lost that would tell of it. */
  auto_cb({ type, time }: AutoTimerRecord): void {
    const variant = VARIANTS.find(({ timer }) => timer === type)
    if (!variant) return
    await_energy(type, time)
    fronts.cs_data({ t: OZ_NETS.CS_ZDTZ_FRESH_JL, act_id: variant.act_id })
  }

  on_fresh_jl(
    { energy, energy_update_time }: Replies['SC_ZDTZ_FRESH_JL'],
    { act_id }: Question<'SC_ZDTZ_FRESH_JL'>,
  ): void {
    if (energy === undefined || !act_id) return
    const variant = variant_of(act_id)
    this[variant.energy_field] = energy
    await_energy(variant.timer, energy_update_time || 0)
    this.check_jli_red()
  }

  on_rank({ user_rank }: Replies['SC_ZDTZ_RANK']): void {
    if (user_rank) this.user_rank = user_rank
  }

  get #feast_runs(): boolean {
    return retrv('Acty2Proxy').check_act_open_by_type(FEAST_ACT)
  }

  /** The energy of the first challenge is full: none comes back any more. */
  check_jli_red(): void {
    light(ENERGY_DOT, this.#feast_runs && this.energy >= MOST_ENERGY)
  }

  /** 0: she can be given energy now. Else the entry of `racialskill02` that says why not. */
  check_tili(): number {
    if (!this.#feast_runs) return 2
    return this.energy >= MOST_ENERGY ? 1 : 0
  }

  /** Has she bought the gift that the run's supply tasks count from? */
  has_supply(act_id: Num): boolean {
    const act_open_id = Number(retrv('Acty2Proxy').check_acty_by_type(Number(act_id)))
    const supply = ApiTool.getAPI2('ACTZUDUISUPPLY') ? ApiTool.getAPINode('ACTZUDUISUPPLY', { act_open_id }) : undefined
    return !!supply && (this.team_giftdata[act_id]?.[supply.libao_id]?.buy_num ?? 0) > 0
  }

  get_team_task_jindu(type: number, stage_id: number): number {
    const deeds = this.team_task_jindu.find((each) => each.type === type && each.stage_id === stage_id)
    return deeds?.num ?? 0
  }

  supply_standing({ id, type, stage_id, num: need }: TableRow<'ACTZUDUISUPPLYTASK'>): Standing {
    return { now: this.get_team_task_jindu(type, stage_id), need, done: this.team_tasklqarr.includes(String(id)) }
  }

  on_award({ task_id }: Question<'SC_ZDTZ_AWARD'>): void {
    if (!task_id) return
    this.team_tasklqarr.push(String(task_id))
    this.check_task_red()
  }

  on_choice({ chosen }: Replies['SC_ZDTZ_DH_SEL'], exchange: Num | undefined): void {
    if (!exchange || !chosen) return
    this.team_dh[exchange] = chosen
    fronts.close_pop('Acty146Sel')
  }

  check_task_red(): void {
    const { act_id, act_open_id } = rooms()
    const tasks = ApiTool.getAPI2('ACTZUDUISUPPLYTASK')
      ? (ApiTool.getAPINodes('ACTZUDUISUPPLYTASK', { act_open_id }) ?? [])
      : []
    const ready = any_ready(tasks.map((task) => this.supply_standing(task)))
    light(challenge_dots.supply(act_open_id), this.has_supply(act_id) && ready)
  }
}
