import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { row_of } from '#core/facade/rows'
import { get_way, itemtype } from '#core/names/items'
import { scene_type } from '#core/names/modules'
import { OZ_NOTICE } from '#core/names/notices'
import { shop_type } from '#core/names/player'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { event_shop } from '../trade/event_shop'
import { act_of, type GetWayRow, is_sold_late, stage_open, why_shut } from './sources'

export type Enter = (row: GetWayRow) => void

/** Stamina is no item. */
const buy: Enter = ({ s_id }) =>
  Number(s_id) ? Tools.pop_view('BuyAlertView', { param: { item: s_id } }) : Tools.jump(scene_type.tili)

/** What is sold for gold as well has a way for each. */
const buy_for_zijin: Enter = ({ s_id }) =>
  Tools.pop_view('BuyAlertView', { param: { item: s_id, ccy_type: itemtype.ZIJIN } })

/** A pack or box that holds the thing: it is opened, or its own sources are shown. */
function use({ ext }: GetWayRow): void {
  const owned = Tools.get_item_num(ext)
  const sources = { type: itemtype.ITEM, id: ext }
  if (owned <= 0) Tools.pop_view('GetWayView', sources)
  else if (!Tools.show_libao(ext, owned)) Tools.pop_view('PackUseItemView', { item_id: ext, has: owned, style: 'use' })
}

/** Boxes of the three searches. */
const BOXES: Partial<Record<get_way, number>> = {
  [get_way.yxxwbx]: 3301,
  [get_way.zxxwbx]: 3302,
  [get_way.gsxwbx]: 3303,
}
export const box_of = ({ way, ext }: GetWayRow): number =>
  BOXES[way] ?? (way === get_way.item_use || way === get_way.item_uses ? Number(ext) : 0)

function to_activity(row: GetWayRow): void {
  const id = act_of(row)
  if (retrv('Acty2Proxy').is_entered_at_once(id)) Tools.jump_acty(id)
  else {
    // where she is in the list already, nothing else closes what lies over it
    if (AppConfig.CURR_SCENE_ID === 'ActyScreen') LayerManager.close_all()
    router.check_screen('ActyScreen', id ? { act_id: id } : undefined)
  }
}

/** Sweeps the stage; where nobody can sweep yet the map opens. */
function to_stage({ ext }: GetWayRow): void {
  const stages = find_proxy('FubenProxy')
  if (!stages) Tools.jump(scene_type.ljing1, { stage: ext })
  else if (!stage_open(ext)) Tools.float(Tools.format(Lang.stage_first, stages.get_stage_number(ext)))
  else {
    stages.cur_stage = ext
    Tools.notice(OZ_NOTICE.FUBEN_SAODANG, stages.sdtype === 1 ? 1 : 10)
  }
}

/** Shops by the number of their page in a display code "page_entry". */
const PAGES = [shop_type.prop, shop_type.prop, shop_type.jji, shop_type.jzu]

function to_display({ ext }: GetWayRow): void {
  const [page = 1, entry] = String(ext).split('_').map(Number)
  Tools.open_shop_direct(PAGES[page - 1] ?? shop_type.prop, entry)
}

/** What belongs to no place of the game. */
const WAYS: Partial<Record<get_way, Enter>> = {
  [get_way.fb]: to_stage,
  [get_way.buy]: buy,
  [get_way.yb_buy]: (row) => (Number(row.s_id) ? buy(row) : Tools.pop_view('DJSView')),
  [get_way.zjb_buy]: buy_for_zijin,
  [get_way.show_ty]: to_display,
  [get_way.item_use]: use,
  [get_way.item_uses]: use,
}

/** Leads the player to where the thing is to be had. All ways that no feature brings lead to activities. */
export function go(row: GetWayRow): void {
  const { way } = row
  const box = BOXES[way]
  const enter = row_of('ways', way) ?? WAYS[way] ?? to_activity
  const shut = why_shut(row)
  if (shut) Tools.float(shut)
  else if (is_sold_late(row)) event_shop(act_of(row)).enter()
  else if (box) use({ ...row, ext: box })
  else enter(row)
}
