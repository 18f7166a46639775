import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { lingyao_team } from '#core/names/hero'
import type { Question, Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { state_changed } from '#core/views/changed'
import { fitting } from './lineups'
import { type HeroRecord, ids_in } from './record'

type Numbers = Record<string, number>

/** The activities for which the server keeps the power of a lineup. */
const CACHED: Readonly<Numbers> = {
  [lingyao_team.kfjjc2]: 148,
  [lingyao_team.union_pvp]: 206,
  [lingyao_team.union_pvp2]: 208,
  [lingyao_team.union_pvp3]: 229,
  [lingyao_team.union_pvp4]: 255,
  [lingyao_team.jzjj]: 237,
  [lingyao_team.towerjj]: 537,
}

/** A map of numbers, or its JSON text; anything else is empty. */
export function numbers_in(sent: unknown): Numbers {
  try {
    const map: unknown = typeof sent === 'string' ? JSON.parse(sent) : sent
    const entries = Object.entries(typeof map === 'object' && map ? map : {})
    return keyed(Object.fromEntries(entries.map(([key, value]) => [key, Number(value)] as const).filter(([, n]) => n)))
  } catch {
    return keyed()
  }
}

/** The substitutes and speeds of the lineups, and the training that makes all heroes faster. */
export class Tactics {
  /** Lineup id > kind of a hero > kind of her substitute. */
  team_dz: Record<string, Numbers> = keyed()
  /** Lineup id > record id > the percentage of her speed that she uses; all of it where nothing is said. */
  team_speed: Record<string, Numbers> = keyed()
  /** Who sets substitutes in bulk clears it: the next answer names nobody. */
  dz_flag = true
  user_speed_level = 0
  user_speed_exp = 0

  get_team_dz(team: Id): Numbers {
    return this.team_dz[team] ?? keyed()
  }
  set_team_dz(team: Id, sent: unknown): void {
    this.team_dz[team] = numbers_in(sent)
  }
  /** Substitutes whose hero has left the lineup, or who have come to fight there themselves, are none any more. */
  drop_misfits(team: number): void {
    const heroes = retrv('HeroProxy')
    const fighting = heroes.fighters_of(team).heroes.flatMap((id) => heroes.heroes[id]?.mid ?? [])
    this.team_dz[team] = fitting(this.get_team_dz(team), fighting)
  }
  /** Who steps in for a hero of a lineup, unless she has come to fight there herself. */
  substitute_of(team: number, mid: number): HeroRecord | undefined {
    const hero = retrv('HeroProxy').get_hero_by_mid(this.get_team_dz(team)[mid] ?? 0)
    return hero && !retrv('HeroProxy').fighters_of(team).heroes.includes(hero.id) ? hero : undefined
  }
  get_team_speed(team: Id): Numbers {
    return this.team_speed[team] ?? keyed()
  }
  set_team_speed(team: Id, sent: unknown): void {
    this.team_speed[team] = numbers_in(sent)
  }

  team_dz_cb({ team_id, main_id, secondary_id, detail }: Replies['SC_TEAM_DZ']): void {
    if (!team_id) return
    const [named = 0] = ids_in(secondary_id || main_id)
    if (this.dz_flag) fronts.float(`${hero_name(named)}${secondary_id ? Lang.dz13 : Lang.dz15}`)
    this.dz_flag = true
    this.set_team_dz(team_id, detail)
    this.lineup_changed(team_id)
  }

  speeds_saved({ team_id, team }: Question<'SC_SAVE_SPEED'>): void {
    if (!team_id) return
    this.set_team_speed(team_id, team)
    fronts.close_pop('TZSpeedView')
  }

  /** Takes level and experience, joined by "|". */
  set_speed_data(text?: string): void {
    if (!text) return
    const [level, exp] = text.split('|')
    this.user_speed_level = Number(level) || 0
    this.user_speed_exp = Number(exp) || 0
  }

  speed_yc({ user_speed_data, items }: Replies['SC_SPEED_YC']): void {
    this.set_speed_data(user_speed_data)
    awards.check_xh(items)
    fronts.fresh_view({ type: 'speedyc' }, 'TZSpeedView')
  }

  /** Tells the server and the editors that something of a lineup is different. */
  lineup_changed(team_id: Id): void {
    this.check_team_hc(team_id)
    fronts.notice(OZ_NOTICE.CHECK_TEAM, Number(team_id))
    state_changed()
  }

  /** Gives the server the power of a lineup whose activity runs. */
  check_team_hc(team_id: Id): void {
    const act_id = CACHED[team_id]
    if (!act_id || !retrv('Acty2Proxy').current_run([act_id])) return
    const fields = { noback: true, act_id, zhanli: retrv('HeroProxy').get_fightPower({ team_id }) }
    if (Number(team_id) === lingyao_team.kfjjc2) fronts.cs_data({ t: OZ_NETS.CS_KFJJC_CACHE, ...fields })
    else if (Number(team_id) === lingyao_team.towerjj) fronts.cs_data({ t: OZ_NETS.CS_TOWER_JJ_TEAM, ...fields })
    else fronts.cs_data({ t: OZ_NETS.CS_UNIONPVP_TEAM, ...fields })
  }
}
