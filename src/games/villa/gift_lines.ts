import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { cap_of, type GiftBand, gift_caps } from '../state/villa/rules'

const HOUR = 60

/** 60 minutes, 1 hour and 30 minutes, 2 hours. */
function span_text(minutes: number): string {
  const [hours, rest] = minutes === HOUR ? [0, HOUR] : [Math.floor(minutes / HOUR), minutes % HOUR]
  return `${hours ? `${hours}${Lang.ld041}` : ''}${rest ? `${rest}${Lang.ld042}` : ''}`
}

/** What a band brings, a line for each gift: how often, how much, and how much waits at most. */
export function gift_lines({ minute, awards: brought }: GiftBand): string[] {
  const caps = gift_caps(retrv('GameProxy').user_vip)
  return awards.get_award(brought).map(({ type, id, num }) => {
    const cap = cap_of(caps, { type, id })
    return Tools.format(Lang.byinfo04, span_text(minute), Tools.get_item_name(type, id), num, cap)
  })
}
