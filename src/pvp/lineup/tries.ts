import { retrv } from '#core/facade/proxies'
import { lingyao_team_type as kind, lingyao_team as team } from '#core/names/hero'
import { Tools } from '#core/tools/Tools'
import type { Ladder } from '../state/arena/Ladder'
import { DAILY_CHANCES } from '../state/ladder_rules'

export interface Tries {
  /** Challenges left, as they are written. */
  count?: string
  /** Server time before which she may not challenge again. */
  until?: number
}

const daily = ({ chances, rests_until }: Ladder): Tries => ({
  count: `${chances}/${DAILY_CHANCES}`,
  until: rests_until,
})
const by_things = ({ rules, rests_until }: Ladder): Tries => ({
  count: String(Tools.get_item_num(rules.item)),
  until: rests_until,
})
const of_classic = (): Tries => daily(retrv('JingJiProxy').classic)
const of_empress = (): Tries => daily(retrv('JingJiProxy').empress)
const of_palaces = (): Tries => {
  const { battle_num, left_code_time } = retrv('JingJiProxy').kfjjc_info
  return { count: String(battle_num), until: left_code_time }
}

/** The counter and the cool-down of the kinds of lineup that have one. */
export const TRIES: Readonly<Record<number, () => Tries>> = {
  [kind.jjc_att]: of_classic,
  [team.nhjjcg1]: of_empress,
  [team.nhjjcg2]: of_empress,
  [team.nhjjcg3]: of_empress,
  [team.kfjjc3]: of_palaces,
  [team.kfjjc5jg]: () => by_things(retrv('JingJiProxy').duels),
  [team.xbskhjg]: () => by_things(retrv('JingJiProxy').patrols),
}
