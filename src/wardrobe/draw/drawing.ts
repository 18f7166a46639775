/** What the draw's screen and its results share: the price, the gates and the question before a draw. */
import { retrv } from '#core/facade/proxies'
import { OZ_MARK } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import type { AwardEntry } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { DRAWS, pool_kind } from '../state/pool_rules'

/** What a view of both pools has to ask. */
export const POOLS = [OZ_NETS.CS_PICK_MAIN, OZ_NETS.CS_PICK_MAIN_CUSTOM].map((id) => `data.${id}`)

const pool_of = (kind: pool_kind) => retrv('ClothesProxy').clothes_pool(kind)

export function draw_price(kind: pool_kind, count: number): AwardEntry {
  const { cost_item2 = '', cost_item2_ten = '', cost_item2_hundred = '' } = pool_of(kind).row ?? {}
  return Tools.get_cost([cost_item2, cost_item2_ten, cost_item2_hundred][DRAWS.indexOf(count)])
}

const YEAR = 365 * 86_400
const day_text = (time: number): string => Tools.format_time(time, 'nyr').replaceAll('-', '.')

/** From when to when a pool is open, unless there is no end in sight. */
export const open_days = ({ start = 0, close = 0 } = {}, text = '{0}~{1}'): string =>
  close - Tools.s_time > YEAR ? Lang.pick_always : Tools.format(text, day_text(start), day_text(close))

export const draws_left = (kind: pool_kind): number =>
  Math.max(0, (pool_of(kind).row?.limit_num ?? 0) - pool_of(kind).today_pick_num)

/** May she still draw so often today? She is told if not. */
export function within_limit(kind: pool_kind, count: number): boolean {
  const within = count <= draws_left(kind)
  if (!within) Tools.float(Lang.pick024)
  return within
}

export const offer_tickets = ({ id: item, num: c_n }: AwardEntry): void =>
  Tools.pop_view('BuyAlertView', { param: { item, c_n } })

/** Draws so often. While she could still make a wish she is asked first, and may go and make it. */
export function draw_clothes(kind: pool_kind, count: number): void {
  const pool = pool_of(kind)
  const type = DRAWS.indexOf(count)
  const request =
    kind === pool_kind.base
      ? { t: OZ_NETS.CS_CLOTH_PICK_BUY, type, in_guide: Number(!!OZ_MARK.IN_GUIDE), xh: true }
      : { t: OZ_NETS.CS_CLOTH_PICK_BUY_CUSTOM, type, xh: true }
  if (pool.lucky_data.id || !pool.check_xyuan_cloth()) Tools.cs_data(request)
  else {
    const param = [Lang.picknew4, Lang.picknew5, Lang.picknew6][type]
    const to_wish = {
      setquxiao: Lang.picknew3,
      cancel: () => Tools.pop_view('PickPool', { type: kind }),
      no_close: true,
    }
    Tools.ask_first(param, request, to_wish)
  }
}
