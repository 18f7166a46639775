import { get_hero } from '#core/battle/lookup'
import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { ALL_LINEUPS, lingyao_team } from '#core/names/hero'
import type { Question, Told } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { monitors } from '#core/system/monitors'
import { router } from '#core/system/router'
import { fronts } from '#core/tools/fronts'
import type { ViewName } from '#core/views/names'
import { lineup_kind, set_together, stand_in_of } from '#spirit/state/lineup_kinds'
import { show_saved } from '#spirit/state/saved'
import type { FormationRecord } from './awakening/records'
import { is_being_chosen, lineup_ids } from './lineups'
import { ids_in } from './record'

export interface SentLineup {
  team_id: number
  team?: readonly Id[]
  fight?: Id
  space_weapon?: Id
  userSpeedData?: unknown
  substituteForBattle?: unknown
}

export interface Fighters {
  /** Record ids in their order. */
  heroes: number[]
  spirits: number[]
  /** The formation. */
  way: FormationRecord | undefined
  /** The id of the space weapon, 0 for none. */
  weapon: number
}

const MAIN = lingyao_team.default
/** These ask for what they lack each time. */
const EXACTING: readonly string[] = ['NHJJCMainScreen', 'JJCKuaFu5MainScreen', 'XBSScreen']

const members = (team: readonly Id[] = []): number[] => team.map(Number).filter(Boolean)

/** Who fights in which mode. */
export class Lineup {
  /** Lineup id > record ids in their order. */
  teams: Record<string, number[]> = keyed()
  /** The lineup that fights now, and the one that the pick list saves into. */
  fight_id = 0
  s_id: number = MAIN
  /** Have all lineups come? What is still missing then was never set. */
  all_team_check = false
  /** Opens when they come. */
  team_wait_screen: ViewName | undefined = undefined

  get all_teams(): number[] {
    return lineup_ids
  }

  /** Are these lineups here? If not, they are asked for. The screen opens as soon as they are. */
  check_team_data(ids: readonly Id[], screen?: ViewName): boolean {
    const missing = ids.filter((id) => !this.teams[id])
    const exacting = EXACTING.includes(screen ?? '')
    if (!missing.length || (this.all_team_check && !exacting)) {
      if (screen) router.check_screen(screen)
      return true
    }
    this.team_wait_screen = screen
    const ps = missing.map((team_id) => ({ team_id, skip: true }))
    if (exacting) fronts.cs_data({ pt: ps.map(() => OZ_NETS.CS_QUEUE_INFO), ps })
    fronts.cs_data({ t: OZ_NETS.CS_QUEUE_INFO, team_id: ALL_LINEUPS, skip: true })
    return false
  }

  set_queue_info({ team_id, data }: Told<'SC_QUEUE_INFO'>): void {
    if (!data) return
    const heroes = retrv('HeroProxy')
    const lineups = Object.values(data)
    if (Number(team_id) === ALL_LINEUPS) this.all_team_check = true
    else if (!lineups.length && team_id) this.teams[team_id] = []
    if (lineups[0] ?? team_id) tell_defences(lineups[0] ?? { team_id: Number(team_id) })
    for (const { team_id: id, team, fight, ...more } of lineups) {
      heroes.set_team_space_weapon(id, more.space_weapon)
      heroes.set_team_speed(id, more.userSpeedData)
      heroes.set_team_dz(id, more.substituteForBattle)
      if (!this.teams[id] || (members(team).length && !is_being_chosen(id))) this.teams[id] = members(team)
      if (Number(fight)) this.fight_id = id
    }
    const screen = this.team_wait_screen
    this.team_wait_screen = undefined
    if (screen) router.check_screen(screen)
  }

  /** An edit that the open lineup screen saves when it is left. */
  check_team(id: Id, heroes: readonly Id[]): void {
    this.set_team(heroes, id)
    fronts.notice(OZ_NOTICE.CHECK_TEAM, Number(id))
  }

  /** The server has kept a lineup, and those of its substitutes that still fit. */
  team_saved({ team_id, team }: Question<'SC_SAVE_QUEUE'>): void {
    if (!team_id) return
    this.check_team(team_id, ids_in(team))
    retrv('HeroProxy').drop_misfits(Number(team_id))
    if (Number(team_id) === MAIN) monitors.follow_lineup()
    show_saved(Number(team_id))
    retrv('HeroProxy').check_team_hc(team_id)
    retrv('HeroProxy').report_zl()
  }

  /** Record ids in the order of battle: who draws most enmity stands first. */
  get_chuzhan_team(ids: readonly Id[] = this.get_team()): number[] {
    const enmity = (mid: number): number => get_hero(mid)?.enmity_priority ?? 0
    return ids
      .flatMap((id) => retrv('HeroProxy').heroes[id] ?? [])
      .sort((one, other) => enmity(other.mid) - enmity(one.mid) || one.mid - other.mid)
      .map(({ id }) => id)
  }

  /**
   * Who fights in a lineup, and with what. Until she has set its heroes another stands in for it, but for what she has set of
   * it. With `heroes` it is as if she had saved those.
   */
  fighters_of(id: Id = MAIN, heroes: readonly Id[] = this.get_team(id)): Fighters {
    const team_id = Number(id)
    const source = this.get_team(team_id).length ? team_id : stand_in_of(team_id)
    const all = retrv('HeroProxy')
    const spirits = [team_id, source].map((lineup) => find_proxy('LingYaoProxy')?.get_team(lineup) ?? [])
    return {
      heroes: heroes.length ? heroes.map(Number) : this.#heroes_for(team_id, source),
      spirits: spirits.find(({ length }) => length) ?? [],
      way: all.get_team_way(team_id) ?? this.#way_for(team_id, source),
      weapon: all.get_team_space_weapon(team_id) || all.get_team_space_weapon(source),
    }
  }

  /** Only her squad of the day climbs the tower. */
  #heroes_for(team_id: number, source: number): number[] {
    const squad = team_id === lingyao_team.zxl ? find_proxy('PickStarProxy')?.chuzhan_team : undefined
    return squad ?? this.get_team(source)
  }

  /** One formation never serves two lineups that fight together. */
  #way_for(team_id: number, source: number): FormationRecord | undefined {
    const all = retrv('HeroProxy')
    const way = all.get_team_way(source)
    const together = set_together(lineup_kind({ team_type: team_id }))
    return together.some((other) => all.get_team_way(other) === way) ? undefined : way
  }

  get_team(id: Id = MAIN): number[] {
    return [...(this.teams[id] ?? [])]
  }
  set_team(heroes: readonly Id[], id: Id = MAIN): void {
    this.teams[id] = heroes.map(Number)
  }
  /** The main lineup, whose heroes have red dots. */
  get_cqu_data(id: Id = MAIN): number[] {
    return this.get_team(id)
  }

  /** Is the hero in the main lineup: by record id, by kind; or in another one? */
  check_in_team(id: Id): boolean {
    return this.check_in_team3(id, MAIN)
  }
  check_in_team_bymid(mid: Id): boolean {
    return this.check_in_team_bymid3(mid, MAIN)
  }
  check_in_team3(id: Id, team: Id): boolean {
    return this.teams[team]?.includes(Number(id)) ?? false
  }
  check_in_team_bymid3(mid: Id, team: Id): boolean {
    const hero = retrv('HeroProxy').get_hero_by_mid(mid)
    return hero !== undefined && this.check_in_team3(hero.id, team)
  }
  /** Is it in any lineup? */
  check_in_team2(id: Id): boolean {
    return Object.keys(this.teams).some((team) => this.check_in_team3(id, team))
  }
}

/** The arena keeps a copy of the lineup that defends her; the one that defends her palace is shown to her at once. */
function tell_defences({ team_id, team }: SentLineup): void {
  const arena = find_proxy('JingJiProxy')
  const plunder = find_proxy('LueDuoProxy')
  if (arena?.jj_flag && team_id === lingyao_team.jjc) arena.fangyu_que = members(team)
  else if (plunder?.lueduo_flag && team_id === lingyao_team.lueduo) fronts.pop_view('JJCQueAlert', 1)
}
