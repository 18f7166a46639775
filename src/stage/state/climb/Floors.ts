/*
 * Keeps the floors of the tower and settles what is done there: single fights, sweeps of one
 * floor, climbs of several at once, and trials. `tower_main` loads the state, and later answers
 * alter it piece by piece. Progress rests on `tower_data`: `#cleared` rewrites that list, and
 * `max_tower` and `next_floor` follow from it. So `#settle` looks at the old progress before it
 * calls `#cleared`, and checks the achievements only afterwards. Squad and supplies lie on
 * PickStarProxy.
 */
import { stamp } from '#battle/state/battle_result'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import { lingyao_team } from '#core/names/hero'
import type { Question, Replies } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { task_newtype, weekly_type } from '#core/names/player'
import { answer, entry_by_state } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { players } from '#core/tools/players'
import { texts } from '#core/tools/texts'
import { buy_tries } from '#core/tools/tries'
import { just_given } from '#player/state/data/just_given'
import { get_tower_id } from '../battle_setup/tower'
import { leave_battle, refused, refused_otherwise } from '../settling'
import { type Condition, condition_in } from '../tower_rules'
import { floor_fight, floor_sweep, sweep_of_floors } from './outcomes'

type Settlement = Replies['SC_TOWER_JIESUAN']
type Report = Question<'SC_TOWER_JIESUAN'>

export interface Floor {
  stage: number
  /** 1: cleared. */
  state: number
}

/** The place among the monsters that holds the floor as health, and the wave reached as energy. */
const REACHED = 0

const floor_name = (floor: number): string => texts.format(Lang.pickstar017, floor)
const cost_of = (floor: number): number => ApiTool.getAPINode('TOWERSTAGE', { id: floor })?.cost_key ?? 0

/**
 * The report carries the conditions as JSON text. Empty or missing text gives an empty record,
 * which is what `#fight_left` keeps once the floor has fallen.
 */
function conditions_in(text: unknown): Record<number, Condition> {
  const sent = Object.entries(JSON.parse(String(text || '{}')) as object)
  return Object.fromEntries(sent.map(([place, condition]) => [place, condition_in(condition)]))
}

function count_runs(add: number): void {
  fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.tower, add })
  fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.tower })
}

const spend_keys = (num: number): void => retrv('PackProxy').change_item([{ item_id: OZ_ITEM.tyao, num }])

/** The floors, their keys, and the monsters that she has left standing. */
export class Floors {
  tower_data: Floor[] = []
  tower2_data: Floor[] = []
  /** By place on the floor; see `REACHED`. */
  monster_data: Record<number, Condition> = {}
  /** Wins on the top floor after all were cleared. */
  change_num2 = 0
  buy_num = 0
  /** Sweeps of today. */
  drop_num = 0
  /** Keys held before the last climb in one go. */
  tyao_num = 0
  /** The highest floor won as a trial; whether the trial's window is open, and the floor chosen there. */
  sz_stage = 0
  sz_flag = 0
  sz_ceng = 0

  /** The highest floor cleared. */
  get max_tower(): number {
    // Relies on the list running upwards, an order that `#cleared` keeps. 0 before the first win.
    return this.tower_data.findLast(({ state }) => state === 1)?.stage ?? 0
  }

  get max_stage(): number {
    return ApiTool.getAPI('TOWERSTAGE').at(-1)?.id ?? 0
  }

  /** The floor that she may fight: the next one, or over and over the last. */
  get next_floor(): number {
    // With 100 floors, 7 cleared gives 8, and 100 cleared gives 100 again.
    return Math.min(this.max_tower + 1, this.max_stage)
  }

  /** Why she cannot fight on the floor. */
  why_closed(floor: number): string | undefined {
    const { team_data, chuzhan_team } = retrv('PickStarProxy')
    // The first reason that applies is told: wrong floor, then no hero of the team standing, then
    // too few keys. A hero without an entry in `team_data` counts as fallen.
    if (floor !== this.next_floor) return Lang.pickstar020
    if (!chuzhan_team.some((id) => team_data[id]?.hp_prc)) return Lang.tower_all_fallen
    return get_item_num(OZ_ITEM.tyao) < cost_of(floor) ? Lang.pickstar070 : undefined
  }

  /** 0: the floor may be fought. */
  check_tz({ id }: { id: number }): number {
    return this.why_closed(id) ? -1 : 0
  }

  show_tyao(): void {
    const limit = players.get_vip_limit('tower_key')
    buy_tries({ item: OZ_ITEM.tyao, limit, bought: () => this.buy_num, hint: Lang.starmap09 })
  }

  tower_main(reply: Replies['SC_TOWER_MAIN']): void {
    const { tower_team_data: day = {}, star_map, tower_data = [], tower2_data = [], userSpeedData } = reply
    // The throttle's answer says nothing.
    if (reply.buy_num === undefined) return
    const tower = retrv('PickStarProxy')
    const heroes = retrv('HeroProxy')
    const { zxl } = lingyao_team
    const conditions = (sent: object = {}) =>
      Object.fromEntries(Object.entries(sent).map(([key, text]) => [key, condition_in(text)]))
    // Turns rows into a lookup: [{ talent_id: 4, level: '2' }] becomes { 4: 2 }.
    const by = <T extends object>(rows: readonly T[] = [], key: keyof T, value: keyof T) =>
      Object.fromEntries(rows.map((row) => [row[key], Number(row[value])]))
    tower.set_squad(conditions(day.select_team))
    tower.select_time = day.time ?? 0
    tower.tower_data = tower_data
    tower.tower2_data = tower2_data
    tower.buy_num = reply.buy_num
    tower.drop_num = reply.drop_num ?? 0
    tower.change_num2 = reply.change_num2 ?? 0
    tower.star_map_level = star_map?.level ?? 0
    tower.practice_level = star_map?.practice_level ?? 0
    tower.sz_stage = reply.try_stage_data?.stage ?? 0
    tower.monster_data = conditions(day.monster_team)
    tower.add_pro = { ...day.add_pro }
    // Each bare number is wrapped as an attribute: { 12: 30 } becomes { 12: { IM_DMG: 30 } }.
    tower.attr_add = Object.fromEntries(Object.entries(day.im_team ?? {}).map(([id, IM_DMG]) => [id, { IM_DMG }]))
    tower.talent_lv = by(reply.talent_data, 'talent_id', 'level')
    heroes.set_team_speed(zxl, userSpeedData)
    heroes.set_team_space_weapon(zxl, day.space_weapon ?? 0)
    tower.chuzhan_team = day.team ?? []
  }

  /** A new day of climbing begins: squad, supplies and wounds are gone. */
  reset_tower(): void {
    // The chosen team, the cleared floors and the talents are not named here and outlast the day.
    Object.assign(retrv('PickStarProxy'), {
      team_data: {},
      add_pro: {},
      attr_add: {},
      monster_data: {},
      select_time: 0,
    })
    this.drop_num = 0
    this.buy_num = 0
  }

  tower_jiesuan = answer<'SC_TOWER_JIESUAN'>({
    [floor_fight.void]: refused('fight011'),
    [floor_fight.bad]: refused('pickstar020'),
    [floor_fight.done]: (reply, { request }) => this.#settle(reply, request),
    [floor_fight.passed]: ['pickstar021', () => this.#passed()],
    [floor_fight.no_squad]: refused('pickstar022'),
    // Handled by the same method as a win; `#settle` tells the two apart by `state`, and by
    // whether monsters were reported.
    [floor_fight.stays]: (reply, { request }) => this.#settle(reply, request),
    [floor_fight.short]: refused('mijingtz003'),
    other: refused_otherwise,
  })

  /** The floor counts as won without a result. */
  #passed(): void {
    // Read before `#cleared`, which can move `next_floor`.
    const floor = this.next_floor
    this.#cleared(floor, [{ stage: floor + 1, state: 0 }])
    leave_battle()
    fronts.fresh_view({ type: 'kaiqi' }, 'PickStarScreen')
  }

  #settle(reply: Settlement, { stage, sl, team_info, monster_info }: Report): void {
    const { state, new_stage = [], next_stage, awards = [] } = reply
    const floor = Number(stage)
    const stages = retrv('FubenProxy')
    // Without the squad in the report nothing is booked: no keys, no wounds, no progress.
    if (!team_info) return
    const mode = battle_mode.tower
    const cost_info = { id: OZ_ITEM.tyao, num: cost_of(floor) }
    spend_keys(cost_info.num)
    // No monsters in the report means that the floor has fallen. This must stand before
    // `#cleared`: on the first win of floor 100 of 100, `max_tower` is still 99 here, and the win
    // is not counted. From the next win on it is 100, and the count goes up.
    if (!monster_info && this.max_tower === this.max_stage) this.change_num2++
    const fallen = this.#fight_left(floor, monster_info)
    retrv('PickStarProxy').heroes_left(JSON.parse(team_info))
    // `next_stage`, if sent, takes the place of the last entry of `new_stage`: [a, b] becomes [a,
    // next_stage].
    if (state === floor_fight.done)
      this.#cleared(floor, next_stage ? [...new_stage.slice(0, -1), next_stage] : new_stage)
    retrv('PickStarProxy').check_records()

    count_runs(1)
    const benci = reply.enemy_die_num ?? fallen.length
    if (stages.auto_tz_info) stages.push_result_info({ mode, cost_info, die_num: benci, awards })
    fronts.fresh_view({ type: 'time' }, 'PickStarScreen')
    fronts.pop_view('FightResult2View', {
      mode,
      name: floor_name(floor),
      awards,
      sl,
      benci,
      ...(!monster_info && { res: stamp.cleared }),
      need_arr: [fight_result_type.jzjiesuan],
    })
  }

  /** Keeps how the monsters are left; none when the floor has fallen. Answers who fell in this battle. */
  #fight_left(floor: number, monster_info: unknown): number[] {
    const before = this.monster_data
    const after = conditions_in(monster_info)
    // Within one wave the report is laid over what was known, so places that it leaves out keep
    // their state. If the wave has changed, the old wounds no longer apply and the report replaces
    // them.
    const same_wave = before[REACHED]?.mp === after[REACHED]?.mp
    this.monster_data = monster_info && same_wave ? { ...before, ...after } : after
    // Place 0 is `REACHED`, so monsters begin at 1. One counts if it was not at 0 before and is at
    // 0 now, or if the whole floor has fallen. With 50 and 0 before, and 0 reported for the first,
    // only the first fell in this battle.
    return get_tower_id(floor).filter((_, index) => {
      const place = index + 1
      return before[place]?.hp_prc !== 0 && (!monster_info || after[place]?.hp_prc === 0)
    })
  }

  #cleared(floor: number, opened: readonly Floor[]): void {
    // Drops the old entry of the floor and all above it, so that none appears twice and the order
    // holds. With 5 cleared and 6 open, clearing 6 and opening 7 gives 5 and 6 cleared, 7 open.
    const below = this.tower_data.filter(({ stage }) => stage < floor)
    this.tower_data = [...below, { stage: floor, state: 1 }, ...opened]
    retrv('Acty2Proxy').check_jijin_ts()
  }

  tower_saodang = answer<'SC_TOWER_SAODANG'>({
    [floor_sweep.bad]: 'pickstar083.0',
    [floor_sweep.uncleared]: 'pickstar083.1',
    [floor_sweep.short]: 'pickstar070',
    [floor_sweep.done]: ({ drop_num, type = 0, cost: num = 1 }) => {
      if (drop_num === undefined) return
      this.drop_num = drop_num
      // One key if the answer names no cost. As many runs are counted below as keys were spent.
      spend_keys(num)
      fronts.pop_view('PickStarSDJGuoAlert', { saodang_info: { type, num }, awards: just_given() })
      count_runs(num)
    },
  })

  tower_yjsd = answer<'SC_TOWER_YJSD'>({
    [sweep_of_floors.done]: (reply) => {
      const { stage, cost_num, awards } = reply
      if (!stage || !awards) return
      // Has to precede `spend_keys` below, which changes the number held.
      this.tyao_num = get_item_num(OZ_ITEM.tyao)
      this.monster_data = {}
      // `stage` is the floor to come: 31 means that 30 is cleared and 31 opens. Past the top, at
      // 101 of 100, none opens. Floors climbed in between get no entry of their own, and
      // `max_tower` does not need them.
      this.#cleared(stage - 1, stage <= this.max_stage ? [{ stage, state: 0 }] : [])
      spend_keys(cost_num)
      retrv('PickStarProxy').check_records()
      fronts.close_pop('PickStarChallenge')
      fronts.pop_view('PickStarYJSDAlert', reply)
      fronts.fresh_view({ type: 'saodang' }, 'PickStarScreen')
      count_runs(Object.keys(awards).length)
    },
    other: entry_by_state('pickstar095'),
  })

  tower_sz = answer<'SC_TOWER_SZ'>({
    [plain_outcome.refused]: refused('pickstar094'),
    [plain_outcome.done]: ({ stage }) => {
      if (!stage) return
      // A trial won on a lower floor does not bring the record down: 12 known and 9 won stays 12.
      this.sz_stage = Math.max(this.sz_stage, stage)
      // A trial spends no keys here and leaves `tower_data` and the wounded monsters alone. Its
      // window counts all monsters of the floor as fallen.
      fronts.pop_view('FightResult2View', {
        mode: battle_mode.tower,
        name: floor_name(stage),
        sl: 'succ',
        benci: get_tower_id(stage).length,
        need_arr: [fight_result_type.jzjiesuan],
      })
    },
    other: refused_otherwise,
  })
}
