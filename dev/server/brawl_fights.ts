/** Duels of the brawl. They are fought here, too: of what her page says of one, only her choices count. */
import { run } from '#battle/sim/road'
import '#battle/sim/rules'
import { newBattle } from '#battle/sim/save'
import { shares_left } from '#battle/state/lives'
import { battle_mode } from '#core/battle/battle_mode'
import type { Input } from '#core/battle/record'
import type { Row } from '#core/names/messages/fields'
import { SEATS } from '#pvp/state/brawl_rules'
import { brawl_teams } from '#stage/state/battle_setup/brawl'
import { pvp_record } from '#stage/state/battle_setup/start'
import { json_entries } from './json_entries'
import { by_rules } from './rows'

/** One that has begun. */
export interface BrawlFight {
  to_id: number
  /** What its winner's points count. */
  multiplier: number
  /** What both sides began with. */
  duel: Row
  /** What she has paid for meanwhile: other boons to choose from, and the item that she may use. */
  paid: { renew: number; tpuse: number }
}

type Pair = [number, number]

/** What both sides have left, in percent, and their energy. */
interface Outcome {
  self: Pair
  other: Pair
  anger: Pair
  to_anger: Pair
}

const MOST_CHOICES = 200

/** Her choices, as far as she may make them. */
function choices_of(text: string, paid: BrawlFight['paid']): Input[] {
  const left = { boon: MOST_CHOICES, ...paid }
  return json_entries(text).flatMap(([, told]): Input[] => {
    const { step, kind, choice } = Object(told) as { step?: unknown; kind?: unknown; choice?: unknown }
    if (!Number.isInteger(step) || (kind !== 'boon' && kind !== 'renew' && kind !== 'tpuse')) return []
    return left[kind]-- > 0 ? [{ step: Number(step), kind, choice: Number(choice) }] : []
  })
}

/** Where she has chosen nothing, her heroes take what comes first. */
export const fight = ({ duel, paid }: BrawlFight, choices = ''): Outcome =>
  by_rules(() => {
    const record = pvp_record(battle_mode.ldzz, [brawl_teams(duel)], duel)
    if (!record) throw new Error('The brawl has no heroes')
    const startTime = Number(duel.time)
    const b = run(newBattle({ ...record, yao_data: {}, startTime, inputs: choices_of(choices, paid) }))
    const left = (side: 1 | -1): Pair => [shares_left(b, side)[0] ?? 0, shares_left(b, side)[1] ?? 0]
    const energy = (side: 1 | -1) => SEATS.map((seat) => Math.round(b.roles[side * seat]?.mp ?? 0)) as Pair
    return { self: left(1), other: left(-1), anger: energy(1), to_anger: energy(-1) }
  })
