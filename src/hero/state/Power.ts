import { cal_fight_power, side_power } from '#core/battle/power/fight_power'
import type { GrownHero, GrownSpirit } from '#core/battle/power/records'
import { get_team_info, type LineupOptions } from '#core/battle/power/side'
import { POWER_TABLES } from '#core/battle/power/sources/index'
import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import { clock } from '#engine/clock'

type Fighter = GrownHero | GrownSpirit

interface PowerOptions extends LineupOptions {
  /** Other spirits in the place of the lineup's. */
  team2?: readonly Id[]
  /** Does the lineup's weapon count? */
  weapon?: boolean
}

const REPORT = 3000
const MAIN = 1

/** Those of the tables of power that this content has. */
const tables = (): string[] => POWER_TABLES.filter((name) => ApiTool.source(name))

/** The fight power of the lineups. */
export class Power {
  /** Of the main lineup: as last computed, by kind of hero, as last reported, and the highest ever. */
  last_zl = 0
  sczl: Record<string, number> = keyed()
  team_zl = 0
  max_zl = 0
  /** 1 has the next load bring `zl_data`, which makes it 2. */
  zl_load = 0
  /** Has everything been asked for that adds to it? Until then it is too low to be shown. */
  is_whole = false

  #report = 0

  get zl_data(): string[] {
    return tables().map((name) => `api.${name}`)
  }

  /** Are the tables there with which it is reckoned? */
  get can_reckon(): boolean {
    return tables().every((name) => ApiTool.getAPI2(name))
  }

  /** The heroes have come. */
  init_power({ data, max_zl }: { data?: object; max_zl?: number }): void {
    if (!data) return
    this.zl_load ||= 1
    this.max_zl = Math.max(this.max_zl, Number(max_zl) || 0)
  }

  /** The first scene has opened: changes count from here. */
  init_main_2101(): void {
    if (this.can_reckon) this.team_zl = this.teamzl
  }

  /** The main lineup's power now: callers read it before and after a change. */
  get teamzl(): number {
    return this.get_fightPower()
  }

  get_fightPower({ team_id = MAIN, team, team2, weapon = true }: PowerOptions = {}): number {
    const heroes = retrv('HeroProxy')
    const fighting = heroes.fighters_of(team_id, team)
    const spirits = team2 ?? fighting.spirits
    const team_info = get_team_info({ team_id, team })
    const fighters = fighting.heroes.flatMap((id) => heroes.heroes[id] ?? [])
    const powers = fighters.map((hero) => [hero.mid, cal_fight_power(hero, { team_info })] as const)
    const sum = [
      ...powers.map(([, power]) => power),
      ...spirits.map((id) => cal_fight_power(team_info.spirit_of?.(id), { team_info })),
      side_power(weapon ? team_info : { dress: team_info.dress }),
    ].reduce((total, power) => total + power)
    if (Number(team_id) === MAIN && !team && !team2 && weapon) {
      this.last_zl = sum
      this.sczl = keyed(Object.fromEntries(powers))
    }
    return sum
  }

  /** Something has grown, or shrunk: the player sees the main lineup's power, or that of the one hero or spirit. */
  addzl({ add = true, who }: { add?: boolean; who?: Fighter | undefined } = {}): void {
    const power = this.teamzl
    if (!who && power === this.team_zl) return
    this.#tell(add, who ? cal_fight_power(who) : power, who)
    this.report_zl(power)
  }

  /** Shows how the main lineup's power has changed, since it was last reported; with values, that of one hero. */
  check_zl_tishi(before = this.team_zl, now = this.teamzl, who?: Fighter): void {
    if (now === before) return
    this.#tell(now > before, now, who)
    this.report_zl()
  }

  /** Whose power it is stands beside it, so that one hero's is not taken for that of all. */
  #tell(add: boolean, zl: number, who?: Fighter): void {
    fronts.notice(OZ_NOTICE.SHOW_TOP_UI, { type: 'zhanli', add, zl, ...(who && { mid: who.mid }) })
  }

  /** The server hears of a new power 3 s after the last change, but of none that was reckoned with something missing. */
  report_zl(power = this.teamzl): void {
    const came = this.zl_load > 0 && find_proxy('LingYaoProxy')?.loaded !== false
    const whole = came && this.can_reckon
    // The power that she came with is news too, as long as it is above her best.
    const known = power === this.team_zl && power <= this.max_zl
    if (!whole || known || !Number.isFinite(power)) return
    this.team_zl = power
    clock.cancel(this.#report)
    this.#report = clock.after(REPORT, () => {
      if (power > this.max_zl) {
        this.max_zl = power
        retrv('HeroProxy').save_max_zl()
      }
      fronts.cs_data({ t: OZ_NETS.CS_ZL_CHANGE, combat: power, nowait: true })
    })
  }
}
