/*
 * Raises a hero's attributes by the tier that the companions' intimacy has reached, and returns
 * the record unchanged in other stories or without a companion.
 */
import { amount_in } from '#core/battle/attr/keys'
import { getatt } from '#core/battle/attr/strings'
import type { RoleRecord } from '#core/battle/record'
import { find_proxy, retrv } from '#core/facade/proxies'
import { blessing } from '#social/state/companions'
import { COMPANION_STORY } from '../side_stories'

/** The hero as the companions' intimacy strengthens her in the story that is theirs. */
export function blessed(record: RoleRecord): RoleRecord {
  const bond = find_proxy('TongPaoProxy')
  if (retrv('FubenProxy').stage_id !== COMPANION_STORY || !bond?.tp_id) return record
  const gains = Object.entries(getatt(blessing(Number(bond.tp_info?.qinmi)).tier?.att))
  // Gains count in ten-thousandths: 100 turns 5000 into 5000 * 1.01 = 5050.
  const strengthened = gains.map(([key, gain]) => [key, amount_in(record, key) * (1 + Number(gain) / 10_000)])
  return { ...record, ...Object.fromEntries(strengthened) }
}
