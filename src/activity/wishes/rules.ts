/*
 * Writes the texts that explain a wish event, both ending in a line of odds for each pool. They
 * read the current event from Acty146Proxy when called.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { odds_text } from '#core/tools/odds'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { cap_of, pools_of } from '../state/wishes/pools'

const wishes = () => retrv('Acty146Proxy')

/** How likely each pool is. */
function odds(): TextRun[] {
  // Each pool's odds are worked out against all pools of the event, so the whole list goes along
  // with the one.
  const pools = pools_of(wishes().act_id)
  return pools.map((pool) => ({
    text: `${Tools.format(Lang.acty14605, Lang.numword2[pool.pool])}　${odds_text([pool], pools)}\n`,
  }))
}

/** The rules of the pool. Among their values her VIP level is the third from the end, and what she may buy the second. */
export function tell_rules(): void {
  const { acty_type_id: act, pick_buy, pick_cap } = wishes()
  const { user_vip } = retrv('GameProxy')
  const next = cap_of(act, user_vip + 1)
  // The cap of the next VIP level is added in brackets if there is one: 50 now and 80 next are
  // written as 50（…80）.
  const cap = next ? `${pick_cap}（${Lang.acty7517}${next}）` : pick_cap
  const values: readonly (readonly (string | number)[])[] = Lang.acty14604[act] ?? []
  // with makes a copy, so the shared table keeps its values. Of five values the third becomes her
  // VIP level and the fourth what she has bought and may buy.
  const filled = values.with(-3, [user_vip]).with(-2, [pick_buy, cap])
  const paragraphs: TextRun[] = (Lang.acty14603[act] ?? []).flatMap((text: string, place: number) => [
    ...Tools.setStrColor(text, filled[place] ?? []),
    { text: '\n' },
  ])
  Tools.pop_view('GeneralExplainAlert', { textFlow: [...paragraphs, { text: '\n' }, ...odds()] })
}

export function tell_odds(): void {
  const { acty_type_id: act, act_id } = wishes()
  const pools = pools_of(act_id)
  // Only the first pool is named here, though still measured against all of them.
  const sure = Tools.setStrColor(Lang.acty14617[act], [Lang.acty14616[act], odds_text(pools.slice(0, 1), pools)])
  Tools.pop_view('GeneralExplainAlert', { title: Lang.wish_odds, textFlow: [...sure, { text: '\n\n' }, ...odds()] })
}
