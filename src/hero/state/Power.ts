import { fight_power } from '#core/battle/power/fight_power'
import { cal_hero_prop } from '#core/battle/power/hero_attributes'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { fronts } from '#core/tools/fronts'
import { clock } from '#engine/clock'
import type { HeroRecord } from './record'

interface PowerOptions {
  team_id?: Id
  /** Other heroes in the place of the lineup's. */
  team?: readonly Id[]
}

const REPORT = 3000
const MAIN = 1

const power_of = (hero: HeroRecord): number => {
  const sums = cal_hero_prop(hero)
  return sums ? fight_power(sums, { ...hero, skills: Object.values(hero.skills) }) : 0
}

/** The fight power of the lineups. */
export class Power {
  /** Of the main lineup: as last computed, by kind of hero, as last reported, and the highest ever. */
  last_zl = 0
  sczl: Record<string, number> = keyed()
  team_zl = 0
  max_zl = 0

  #report = 0

  /** The main lineup's power now: callers read it before and after a change. */
  get teamzl(): number {
    return this.get_fightPower()
  }

  get_fightPower({ team_id = MAIN, team }: PowerOptions = {}): number {
    const heroes = retrv('HeroProxy')
    const ids = team ?? heroes.get_team(team_id)
    const powers = ids.flatMap((id) => {
      const hero = heroes.get_chero_info(id)
      return hero ? [[hero.mid, power_of(hero)] as const] : []
    })
    const sum = powers.reduce((total, [, power]) => total + power, 0)
    if (Number(team_id) === MAIN && !team)
      Object.assign(this, { last_zl: sum, sczl: keyed(Object.fromEntries(powers)) })
    return sum
  }

  /** Something has made the main lineup stronger, or weaker: the player sees its power. */
  addzl({ add = true, zl = this.teamzl }: { add?: boolean; zl?: number } = {}): void {
    fronts.notice(OZ_NOTICE.SHOW_TOP_UI, { type: 'zhanli', add, zl })
    this.report_zl(zl)
  }

  /** Shows how the main lineup's power has changed. */
  check_zl_tishi(before: number, now = this.teamzl): void {
    if (now !== before) this.addzl({ add: now > before, zl: now })
  }

  /** The server hears of a new power 3 s after the last change. */
  report_zl(power: number): void {
    if (power === this.team_zl || !Number.isFinite(power)) return
    this.team_zl = power
    clock.cancel(this.#report)
    this.#report = clock.after(REPORT, () => {
      this.max_zl = Math.max(this.max_zl, power)
      fronts.cs_data({ t: OZ_NETS.CS_ZL_CHANGE, combat: power, nowait: true })
    })
  }
}
