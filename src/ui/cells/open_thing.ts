/*
 * Decides what opens when the cell of a thing is tapped, going by the kind in its record. The
 * cases are tried in order: a record marked `no_tips` opens nothing, an item that shows its
 * sources goes to `open_ways`, kinds in `TIPS` get a small tip at the cell, and the rest look for
 * a view in `DETAILS`. A kind found in neither table does nothing.
 */
import { find_proxy } from '#core/facade/proxies'
import { item_category, itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { ItemCellData } from './ItemCellData'

/** Kinds that a small tip explains. */
const TIPS: ReadonlySet<number> = new Set([
  ...[itemtype.ITEM, itemtype.YINBI, itemtype.YBAO, itemtype.ZIJIN, itemtype.JIAZU, itemtype.TILI, itemtype.NWJY],
  ...[itemtype.SCJY, itemtype.LYJY, itemtype.HICON, itemtype.SKILL, itemtype.JIFEN, itemtype.TXK, itemtype.QPK],
  ...[itemtype.TITLE, itemtype.YUTU, itemtype.GEM, itemtype.JQ, itemtype.JINLAN, itemtype.BAOTU, itemtype.MIBAOTU],
  ...[itemtype.ZHENBAO, itemtype.SHZL_JY, itemtype.UNIONTLKEY, itemtype.HUIZHANG, itemtype.GH_FRAME, itemtype.GY],
  ...[itemtype.ZF, itemtype.MORENUM, itemtype.NOBLE_FRAME, itemtype.GRADE_FRAME, itemtype.YCFS],
])

const WHITE = { textColor: 0xffffff, size: 24 }

/** Kinds with a view of their own. */
const DETAILS: Record<number, (record: ItemCellData, cell: DisplayNode) => void> = {
  [itemtype.CLOTH]: ({ id }) => Tools.pop_view('ClothDetailView', { id }),
  // A record may hold its id as text, and this view is given a number.
  [itemtype.HERO]: ({ id }) => Tools.pop_view('HeroInfoView', { hero: Number(id) }),
  [itemtype.LINGYAO]: open_spirit,
  [itemtype.YUANFEN]: tell_consort,
  // This view and the next take the bare id, not an object around it.
  [itemtype.MM]: ({ id }) => Tools.pop_view('MmwyXQAlert', id),
  [itemtype.UNIT]: ({ id }) => Tools.pop_view('BYJJXqAlert', id),
}

function open_spirit({ id, elf_uid }: ItemCellData): void {
  // Without an `elf_uid`, or when the proxy finds no such spirit, the view gets only the id of the
  // kind.
  const owned = elf_uid && find_proxy('LingYaoProxy')?.get_elf_by_id(elf_uid)
  Tools.pop_view('LYaoInfoView', owned ? { lyao: owned, type: 'noname' } : { lyao: { mid: id }, get: 'noget' })
}

function tell_consort({ type = 0, id = 0 }: ItemCellData, cell: DisplayNode): void {
  // If there is no row, the text is empty and the fallback line follows; `||` chooses that line
  // for an empty `palace_text` too.
  const person = ApiTool.getLIHUINode({ lihui_id: id })
  const flow = [
    { text: `${Tools.get_item_name(type, id)}\n\n`, style: WHITE },
    { text: person?.content ?? '', style: { size: 24 } },
    { text: person?.palace_text || Lang.acty11318, style: { size: 24 } },
  ]
  Tools.show_tip(cell, { type: 'text', flow })
}

/** Where an item is to be had. */
function open_ways({ id = 0, getway_ctype }: ItemCellData): void {
  // An item without a row has no category and so ends in the last branch.
  const category = Tools.get_item_info(itemtype.ITEM, id)?.Category
  if (category === item_category.shchp) find_proxy('FubenProxy')?.set_sd_tar_info(id)
  else if (category === item_category.xhp) Tools.pop_view('GetWayView', { type: itemtype.ITEM, id })
  else Tools.pop_view('EquipInfoPop', { item_id: id, etype: getway_ctype })
}

/** What a tap on the cell of a thing opens. */
export function open_thing(cell: DisplayNode, record: ItemCellData): void {
  const { id, address, no_tips, show_getway } = record
  // The set compares strictly, so a kind given as "1" would not be found as text. A missing kind
  // becomes NaN and opens nothing.
  const type = Number(record.type)
  if (no_tips) return
  // This has to come before the tips, because items are in `TIPS` as well.
  if (show_getway && type === itemtype.ITEM) open_ways(record)
  else if (TIPS.has(type)) Tools.show_tip(cell, { id, type, address })
  else DETAILS[type]?.(record, cell)
}
