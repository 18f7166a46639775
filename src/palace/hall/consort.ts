/** What the consort's screen says of her. */
import { retrv } from '#core/facade/proxies'
import { fz_zt } from '#core/names/palace'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang, text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { colors } from '#ui/theme/colors'
import type { StateRow } from '../common/StateRender'
import { BUSY } from '../state/busy'
import { birth_quality } from '../state/odds'
import type { ConsortRecord } from '../state/records'

/**
 * Any of these states makes her unfit by itself; illness is asked separately through `BUSY.ill`.
 */
const RESTING = [fz_zt.yun1, fz_zt.yun2, fz_zt.yun3, fz_zt.zyz]
/** After so many births she is no new favourite any more. */
const SETTLED = 3

/** She rests or is ill: she can be visited, not summoned. */
export const is_unfit = (who: ConsortRecord): boolean => RESTING.includes(who.status) || BUSY.ill(who)

/**
 * Returns one row at most, by rank: illness, a running rest, the closed switch, then the new
 * favourite. An empty list means there is nothing to say of her.
 */
export function state_rows(who: ConsortRecord): StateRow[] {
  const { is_open, res_hzs, palace_id } = retrv('PalaceProxy')
  const action = () => Tools.pop_view('YXDGiftView', who)
  if (BUSY.ill(who)) return [{ text: text_of(`fzsb${who.status}`), button: Lang.queen_cure, action }]
  const shorten = () => Tools.pop_view('PalaceJiaSuAlert', who)
  // The end time is checked as well as the state. Once it has passed she drops to the later cases,
  // but `BUSY.rest` still keeps her from being called a new favourite.
  if (BUSY.rest(who) && who.zyz_time > Tools.s_time)
    return [{ text: Lang.ztlx[3], until: who.zyz_time, button: Lang.js14, action: shorten }]
  if (!is_open) return [{ text: Lang.yxd02 }]
  // With `hy_num` at 2 she still counts as new, at 3 no longer.
  const is_new = !BUSY.rest(who) && !who.is_birth && who.new_favorite.hy_num < SETTLED
  return is_new && res_hzs[palace_id] && !Tools.shh ? [{ text: Lang.queen_favourite }] : []
}

/**
 * Builds one line for each row of the table. Just the first award is named, with empty brackets if
 * there is none, and a type missing from `noble_awa` counts as 0 claimed.
 */
function treasure_lines(): TextRun[] {
  return ApiTool.getAPI('BAOJUTYPE').map(({ type, name, award, award_limit }) => {
    const [first] = Tools.get_award(award)
    const claimed = Tools.format(Lang.p0171, retrv('PalaceProxy').noble_awa[type] ?? 0, award_limit, Lang.scdju138)
    return { text: `\n【${name}】(${first ? Tools.get_item_name(first.type, first.id) : ''})：${claimed}` }
  })
}

/** The odds of her children, and what treasures bring. */
export const birth_rules = (who: ConsortRecord): TextRun[] => [
  ...Tools.setKeywordColor2(`${Tools.format(Lang.newyun002, who.name)}\n`, [colors.red]),
  ...birth_quality(who),
  ...Tools.setKeywordColor2(`\n${Lang.newyun003}\n\n${Lang.scdju137}`, [colors.red]),
  ...treasure_lines(),
]
