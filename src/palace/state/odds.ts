/** How charming a consort's children are likely to be. */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { charm_tier } from '#core/tools/colours'
import { numbers } from '#core/tools/numbers'
import { palace } from '#core/tools/palace'
import { server_clock } from '#core/tools/server_clock'
import type { TextRun } from '#engine/text/look'
import { xt_scdj, xt_state } from './effects'
import type { ConsortRecord } from './records'

/** Each includes the better ones; the fourth is the best. */
type Rates = Readonly<Record<'rate1' | 'rate2' | 'rate3' | 'rate4', number>>

const NONE: Rates = { rate1: 0, rate2: 0, rate3: 0, rate4: 0 }
const CLASSES = [
  { charm: '≥100', textColor: 0xee9a3f },
  { charm: '81～99', textColor: 0xb085ff },
  { charm: '61～80', textColor: 0x8d8d8d },
]
const BONUS: TextRun = { text: '+20%\n', style: { textColor: 0xc8333e } }
const LAST_GENERATION = 5

/** The weights of the four classes of charm, the best first, by the rows of her charm and of her rank. */
export function birth_weights(charm = NONE, rank = NONE): [number, number, number, number] {
  const best = charm.rate4 + rank.rate4
  const high = charm.rate3 + rank.rate3 - best
  const fair = charm.rate2 && charm.rate2 + rank.rate2 - high - best
  const plain = charm.rate1 && charm.rate1 + rank.rate1 - fair - high - best
  return [best, Math.max(0, high), Math.max(0, fair), Math.max(0, plain)]
}

/** Her own line can be favoured by an event, but none that comes from a gift. */
export function can_be_favoured(consort: ConsortRecord): boolean {
  const { wenhua, daishu } = palace.blood_line(consort)
  if (daishu > LAST_GENERATION || xt_state.some((field) => consort[field])) return false
  return !Object.values(xt_scdj).some(({ whq }) => whq === wenhua)
}

const is_favoured = (consort: ConsortRecord): boolean =>
  can_be_favoured(consort) && retrv('Acty2Proxy').favours_line(palace.blood_line(consort).wenhua)

/** The odds of the three upper classes as lines of text; with `rank_only`, what her rank adds to them. */
export function birth_quality(consort = retrv('PalaceProxy').get_curr_mn(), rank_only = false): TextRun[] {
  if (!consort) return []
  const charm = ApiTool.getAPINode('MEILIBIRTH', { meili_id: charm_tier(consort.meili) }) ?? NONE
  const weights = birth_weights(charm, ApiTool.getAPINode('JINJI', { id: consort.weifen }))
  const sum = weights.reduce((total, weight) => total + weight)
  const by_charm = rank_only ? [charm.rate4, charm.rate3 - charm.rate4, charm.rate2 - charm.rate3] : []
  const favoured = consort.deadline > server_clock.s_time || is_favoured(consort)
  const ends = [[favoured ? BONUS : { text: '\n' }], [{ text: '\n' }]]
  return CLASSES.flatMap(({ charm, textColor }, place) => {
    const share = numbers.get_scientific_num2((100 * ((weights[place] ?? 0) - (by_charm[place] ?? 0))) / sum)
    const name = { text: Lang.jf003[place], style: { textColor } }
    return [name, { text: `（${Lang.mli}${charm}）：${share}%` }, ...(ends[place] ?? [])]
  })
}
