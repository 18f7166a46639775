import { cause } from '#core/cause'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { lingyao_team } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'

export const LINEUP_SIZE = 5
export const lineup_ids = Object.values(lingyao_team).filter((id) => typeof id === 'number')
/** The talent from which a hero may have a substitute. */
export const SUBSTITUTE_TALENT = 5
/** The least and the whole share of her speed that a hero uses, in percent. */
export const LEAST_SHARE = 0.1
export const FULL_SHARE = 100

/** She is choosing who fights in it, which is saved when she leaves: what the page looks up by itself meanwhile is older. */
export const is_being_chosen = (team_id: Id): boolean =>
  !!cause().unasked && AppConfig.CURR_SCENE_ID === 'TeamScreen' && Number(team_id) === lingyao_team.default

/** Asks for several lineups before a view opens. */
export const lineup_asks = (teams: readonly number[]) =>
  teams.map((team_id) => ({ t: OZ_NETS.CS_QUEUE_INFO, team_id, skip: true, difinfo: true }))

const ASSISTS = { level: 120, hero: 510, form: 4 }

/** May her lineups have assist teams? */
export const may_assist = (): boolean =>
  retrv('GameProxy').user_lv >= ASSISTS.level ||
  (retrv('HeroProxy').get_hero_by_mid(ASSISTS.hero)?.csjx[ASSISTS.form]?.star ?? 0) > 0

/** Of substitutes by the kind of their hero, those whose hero fights in the lineup, and who do not fight there themselves. */
export const fitting = (substitutes: Readonly<Record<string, number>>, fighting: readonly number[]) =>
  keyed(
    Object.fromEntries(
      Object.entries(substitutes).filter(
        ([main, substitute]) => fighting.includes(Number(main)) && !fighting.includes(substitute),
      ),
    ),
  )

/** The faster acts first; of two equals, the older record. */
export const in_order_of_action = <T extends { id: number; speed: number; val: number }>(rows: readonly T[]): T[] =>
  rows.toSorted((one, other) => other.val * other.speed - one.val * one.speed || one.id - other.id)
