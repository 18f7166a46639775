import { find_proxy, retrv } from '#core/facade/proxies'
import { row_of } from '#core/facade/rows'
import { get_way, itemtype } from '#core/names/items'
import { scene_type } from '#core/names/modules'
import { OZ_NOTICE } from '#core/names/notices'
import { shop_type } from '#core/names/player'
import { Transfer_Jz_Go_Type } from '#core/names/social'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { to_guild } from '#core/tools/places'
import { Tools } from '#core/tools/Tools'
import type { ViewName } from '#core/views/names'
import { type GetWayRow, stage_open } from './sources'

export type Enter = (row: GetWayRow) => void

const place =
  (scene: scene_type, sub?: unknown): Enter =>
  () =>
    Tools.jump(scene, sub)
const screen =
  (name: ViewName): Enter =>
  () =>
    router.check_screen(name)
const shop =
  (tab: shop_type): Enter =>
  () =>
    Tools.open_shop_direct(tab)

const guild =
  (to: Transfer_Jz_Go_Type): Enter =>
  () =>
    to_guild(to)

/** Stamina is no item. */
const buy: Enter = ({ s_id }) =>
  Number(s_id) ? Tools.pop_view('BuyAlertView', { param: { item: s_id } }) : Tools.jump(scene_type.tili)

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

/** Events with a way in of their own. */
const EXPLORATIONS = [225, 242, 281, 297, 516, 529, 533, 538, 540, 543]

function to_activity({ way, ext }: GetWayRow): void {
  const id = way === get_way.acty_jump ? Number(ext) : 0
  if (id && !retrv('Acty2Proxy').check_act_open_by_type(id)) Tools.float(Lang.getway02?.[id] ?? Lang.getway06)
  else if (EXPLORATIONS.includes(id)) Tools.jump_acty(id)
  else router.check_screen('ActyScreen', id ? { act_id: id } : undefined)
}

/** Sweeps the stage; where nobody can sweep yet the map opens. */
function to_stage({ ext }: GetWayRow): void {
  const stages = find_proxy('FubenProxy')
  if (!stage_open(ext)) Tools.float(Lang.nineZiEx01)
  else if (!stages) Tools.jump(scene_type.ljing1, { stage: ext })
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

const { jz_main, jz_mijing, jz_sl } = Transfer_Jz_Go_Type

/** From here to there, both included, unless a way has a line of its own. */
const RANGES: readonly (readonly [from: get_way, to: get_way, enter: Enter])[] = [
  [get_way.xh, get_way.xhyf, place(scene_type.pick)],
  [get_way.shop, get_way.shop_txdy, shop(shop_type.prop)],
  [get_way.jjc_nws, get_way.jjc_pt, shop(shop_type.jji)],
  [get_way.jlxg, get_way.llxg, place(scene_type.hero)],
  [get_way.acty, get_way.acty_jump, to_activity],
  [get_way.jzsl_gxsz_grph, get_way.jzsl_sszf_shph, guild(jz_sl)],
]

const WAYS: Partial<Record<get_way, Enter>> = {
  [get_way.fb]: to_stage,
  [get_way.fbs]: place(scene_type.ljing2),
  [get_way.fuse]: screen('PackageScreen'),
  [get_way.buy]: buy,
  [get_way.yb_buy]: (row) => (Number(row.s_id) ? buy(row) : Tools.pop_view('DJSView')),
  [get_way.zjb_buy]: buy,
  [get_way.temple]: place(scene_type.taimiao),
  [get_way.tmybsl]: place(scene_type.taimiao),
  [get_way.slj]: place(scene_type.taimiao),
  [get_way.yxd]: place(scene_type.yxd),
  [get_way.fzxq]: place(scene_type.yxd),
  [get_way.suzhao]: place(scene_type.yxd),
  [get_way.xyg]: place(scene_type.hzs),
  [get_way.znxq]: place(scene_type.hzs),
  [get_way.yhy]: place(scene_type.yhy),
  [get_way.cloth]: place(scene_type.pickcloth),
  [get_way.ncg]: place(scene_type.pickcloth),
  [get_way.ncgdz]: place(scene_type.zhizuo),
  [get_way.zxd]: place(scene_type.ljing1),
  [get_way.nhjq]: place(scene_type.jjc2),
  [get_way.elf]: place(scene_type.elfmain),
  [get_way.lysh]: place(scene_type.zhuoyao),
  [get_way.zyjdz]: screen('PackJXScreen'),
  [get_way.lfy]: place(scene_type.lfy),
  [get_way.lpy_lfjt]: place(scene_type.lpy_lfjt),
  [get_way.xbs_sl]: place(scene_type.xbs),
  [get_way.shop_wf_xb]: shop(shop_type.jji),
  [get_way.jzmj]: guild(jz_mijing),
  [get_way.jzmj_sfbl]: guild(jz_mijing),
  [get_way.jzsl]: guild(jz_sl),
  [get_way.zzj]: guild(jz_main),
  [get_way.jz_fl]: guild(jz_main),
  [get_way.jz_jzjj]: guild(jz_main),
  [get_way.jzjx]: place(scene_type.jz_juexing),
  [get_way.jfs_hkui]: place(scene_type.jfs),
  [get_way.shop_jz]: shop(shop_type.jzu),
  [get_way.shop_jz_ss]: shop(shop_type.jzu),
  [get_way.shop_jz_xz]: shop(shop_type.jzu),
  [get_way.shop_gx]: shop(shop_type.prop),
  [get_way.show_ty]: to_display,
  [get_way.kfjjc_lxdl]: place(scene_type.jjcenter),
  [get_way.jjc_enter]: place(scene_type.jjcenter),
  [get_way.jjc_sjx]: place(scene_type.jjcenter),
  [get_way.ptqx]: place(scene_type.jjc_ptxq),
  [get_way.jjc_xl_juedou]: place(scene_type.jjc_xl),
  [get_way.item_use]: use,
  [get_way.item_uses]: use,
  [get_way.libao_buy]: place(scene_type.libao),
  [get_way.sbs]: place(scene_type.nsf),
  [get_way.wsf]: place(scene_type.wsf),
  [get_way.hyzf]: screen('HYMainScreen'),
}

/** Leads the player to where the thing is to be had. A feature's own way goes before that of the frame. */
export function go(row: GetWayRow): void {
  const { way } = row
  const box = BOXES[way]
  const enter =
    row_of('ways', way) ?? WAYS[way] ?? RANGES.find(([from, to]) => way >= from && way <= to)?.[2] ?? to_activity
  if (box) use({ ...row, ext: box })
  else enter(row)
}
