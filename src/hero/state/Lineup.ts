import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'

interface SentLineup {
  team_id: number
  team: readonly Id[]
  fight?: Id
}

const MAIN = 1

/** Who fights in which mode. */
export class Lineup {
  /** Lineup id > record ids in their order. */
  teams: Record<string, number[]> = keyed()
  /** The lineup that fights now. */
  fight_id = 0

  set_queue_info({ team_id, data }: { team_id?: number; data?: object }): void {
    const lineups = Object.values(data ?? {}) as SentLineup[]
    if (!lineups.length && team_id) this.teams[team_id] = []
    for (const { team_id: id, team, fight } of lineups) {
      const heroes = (team ?? []).map(Number).filter(Boolean)
      if (heroes.length) this.teams[id] = heroes
      if (Number(fight)) this.fight_id = id
    }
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
