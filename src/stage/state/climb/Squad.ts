import { cal_fight_power } from '#core/battle/power/fight_power'
import { get_team_info } from '#core/battle/power/side'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { oz_log } from '#core/log'
import type { Id } from '#core/Main'
import { lingyao_team } from '#core/names/hero'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { format } from '#core/tools/format'
import { fronts } from '#core/tools/fronts'
import { rules } from '#core/tools/rules'
import { server_clock } from '#core/tools/server_clock'
import { LINEUP_SIZE } from '#hero/state/lineups'
import { change_lineups } from '#spirit/state/change_lineups'
import { type Condition, condition_in, FRESH, talent_row } from '../tower_rules'
import { squad_choice, squad_lineup } from './outcomes'

const { zxl } = lingyao_team
/** Supplies count in percent, the changes of a record in hundredths of one. */
const IN_PERCENT = 100

interface TowerHero extends Condition {
  mid: number
}

const as_changes = (added: Readonly<Record<string, number>>): string =>
  Object.entries(added)
    .map(([key, value]) => (key.endsWith('_PCT') ? `${key}:${value * IN_PERCENT}` : `${key}_ADD:${value}`))
    .join('|')

/** The heroes that climb today, and what the floors have left of them. */
export class Squad {
  team_data: Record<Id, TowerHero> = keyed()
  select_time = 0
  /** Supplies for the next battle: by hero, by item. */
  add_pro: Record<Id, Record<Id, number>> = keyed()
  attr_add: Record<Id, Record<string, number>> = keyed()
  /** Talent type > level. */
  talent_lv: Record<Id, number> = keyed()

  /** The lineup; until she has set one, the strongest of the squad. */
  get chuzhan_team(): number[] {
    const heroes = retrv('HeroProxy')
    const saved = heroes.get_team(zxl).filter((id) => this.team_data[id])
    if (saved.length) return saved
    const team_info = get_team_info()
    return Object.keys(this.team_data)
      .flatMap((id) => heroes.heroes[id] ?? [])
      .filter(({ resonance_mid }) => !resonance_mid)
      .map((hero) => ({ id: hero.id, power: cal_fight_power(hero, { team_info }) }))
      .sort((one, other) => other.power - one.power || one.id - other.id)
      .slice(0, LINEUP_SIZE)
      .map(({ id }) => id)
  }

  set chuzhan_team(ids: readonly Id[]) {
    const heroes = retrv('HeroProxy')
    const team = ids.map(Number).filter((id) => this.team_data[id])
    if (team.length < ids.length) oz_log('no team data')
    heroes.set_team(team, zxl)
    const speeds = Object.entries(heroes.get_team_speed(zxl)).filter(([id]) => team.includes(Number(id)))
    heroes.set_team_speed(zxl, Object.fromEntries(speeds))
  }

  /** The squad as the server keeps it: heroes that she has no more are left out. */
  set_squad(conditions: Readonly<Record<Id, Condition>>): void {
    const { heroes } = retrv('HeroProxy')
    const owned = Object.entries(conditions).flatMap(([id, condition]) => {
      const mid = heroes[id]?.mid
      return mid ? [[id, { mid, ...condition }] as const] : []
    })
    this.team_data = keyed(Object.fromEntries(owned))
  }

  tower_team_select = answer<'SC_TOWER_HERO'>({
    [squad_choice.too_few]: 'pickstar005',
    [squad_choice.done]: (reply) => this.#selected(reply),
    [squad_choice.bad]: 'pickstar065',
    [squad_choice.twice]: ({ time = this.select_time }) =>
      fronts.float(format.format_time(time, 'sf') + Lang.pickstar066),
  })

  #selected({ select_team }: Replies['SC_TOWER_HERO']): void {
    if (!select_team) return
    this.set_squad(Object.fromEntries(select_team.map((id) => [id, FRESH])))
    this.select_time = server_clock.s_time
    fronts.fresh_view(undefined, 'PickStarHeroSelect')
    const team = this.chuzhan_team.join('|')
    if (team) change_lineups([zxl], [{ t: OZ_NETS.CS_TOWER_CHUZHAN, team }])
  }

  tower_team_chuzhan = answer<'SC_TOWER_CHUZHAN'>({
    [squad_lineup.no_squad]: 'pickstar022',
    [squad_lineup.done]: ({ team }) => {
      if (!team) return
      this.chuzhan_team = team
    },
    [squad_lineup.not_chosen]: 'pickstar025',
    [squad_lineup.too_many]: 'pickstar026',
    [squad_lineup.closed]: 'pickstar027',
  })

  /** A battle has used up its supplies, and left the heroes like this. */
  heroes_left(team_info: Readonly<Record<Id, unknown>>): void {
    for (const [id, text] of Object.entries(team_info)) {
      const hero = this.team_data[id]
      if (!hero) continue
      Object.assign(hero, condition_in(text))
      delete this.attr_add[id]
      delete this.add_pro[id]
    }
  }

  /** What her supplies add to the hero's next battle. */
  get_attr_add(id: Id): Record<string, number> {
    return { ...rules.supply2attr(this.add_pro[id] ?? {}, true), ...this.attr_add[id] }
  }

  /** How a hero enters a floor, and what has strengthened her for it. Who is not of the squad stays away. */
  climbing(id: Id): { condition: Condition; changes: string } {
    const talents = Object.entries(this.talent_lv).flatMap(([type, level]) => talent_row(type, level)?.add || [])
    const { hp_prc = 0, mp = 0 } = this.team_data[id] ?? {}
    // A floor that is only tried costs and needs no health.
    const condition = hp_prc || !retrv('PickStarProxy').sz_flag ? { hp_prc, mp } : FRESH
    return { condition, changes: [...talents, as_changes(this.get_attr_add(id))].filter(Boolean).join('|') }
  }
}
