/*
 * Puts together the popup that explains a dig: the servers that play together, the things its
 * stones can hold and the names of its antiques. explain_dig reads the tables and the proxy, calls
 * things_in_stones for the award entry and hands the result to Tools.pop_view.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { type AwardEntry, awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import type { Entry } from '#ui/text/ExplainUI'
import { together } from '../common/together'
import { TOWERS } from '../state/digs/rules'
import { words_of } from '../state/digs/words'

/** What the stones of a dig hold, each thing once, and whether it has been hers. */
export function things_in_stones(act_id: number): (AwardEntry & { has_get: boolean })[] {
  const { stoneGetAward } = retrv('Acty533Proxy')
  // The Set drops repeated award strings before they are parsed, so stones that share a string add
  // its things once.
  const texts = new Set((ApiTool.getAPINodes('KAOGUSTONE', { act_id }) ?? []).map(({ award }) => String(award)))
  // A thing counts as hers when its key type#id#num, such as 2#15#3, stands in stoneGetAward; the
  // same item in another amount has another key.
  return [...texts]
    .flatMap((text) => awards.get_award(text))
    .map((thing) => ({ ...thing, has_get: stoneGetAward.includes(`${thing.type}#${thing.id}#${thing.num}`) }))
}

/** Who digs together, the rules of a dig, and what can be found. */
export function explain_dig(act_id: number): void {
  const servers = together(words_of(act_id).servers, retrv('Acty533Proxy').kg_server_list[act_id] ?? [])
  const [stones, tablets] = act_id === TOWERS ? Lang.tj105 : Lang.kaogu19
  const kinds = (ApiTool.getAPINodes('KAOGUANTIQUETYPE', { act_id }) ?? []).map(({ name }) => name)
  const entries: Entry[] = [
    { type2: 'award', title: stones, arr: things_in_stones(act_id) },
    { type2: 'title', text: tablets },
    { text: kinds.join('、') },
  ]
  Tools.pop_view('TeamFishShuoMingAlert', { type: act_id === TOWERS ? 'tjtm' : 'kaogu', servers, entries })
}
