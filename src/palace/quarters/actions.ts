/** What can be done with a child, by its stage. A grey button still takes a tap, and gives its reason. */
import { retrv } from '#core/facade/proxies'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { hz_zt } from '#core/names/palace'
import { OZ_AVG } from '#core/names/stage'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang, text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { go } from '#ui/base/ways'
import { hear_treasure } from '../common/care'
import { ask_for_need } from '../common/HZSuoRender'
import type { StateRow } from '../common/StateRender'
import { BUSY, check_hz_jieyuan, why_busy } from '../state/busy'
import { growth_end, LESSONS, next_need, next_relation, relation_level } from '../state/childhood'
import { type ChildRecord, full_name, is_dead } from '../state/records'

/**
 * `grey` marks the button without disarming it, so each `run` below must cope with a tap in that
 * state. `books` is the price of a lesson and stays unset for the other actions.
 */
export interface ChildAction {
  label: string
  run(): void
  main?: boolean
  grey?: boolean
  books?: number | undefined
}

/**
 * These numbers are places in `Lang.tylihuihdbtn1`, read through `label`, so they must follow the
 * order of that table.
 */
const TALK = 5
const EDUCATE = 7
const MARRY = 8
const STOP = 9
const REDEEM = 10
const REDEEMING = 11
const EDUCATE_ALL = 12
/** The `type` of a record that only stands for somebody. */
const MUTE = 3
/**
 * Stages at which the talk button is offered. Illness adds it at other stages too, see
 * `actions_of`.
 */
const TALKERS = [hz_zt.baby, hz_zt.child, hz_zt.adult, hz_zt.marry, hz_zt.nwf, hz_zt.yhy, hz_zt.xiaoer_jieyuan]

const label = (place: number): string => Lang.tylihuihdbtn1[place]

/**
 * The mute record is tested first, so it gets a notice even when it is an adult with a treasure.
 * Hearing the treasure takes the place of the usual talk for adults alone.
 */
function talk(child: ChildRecord): void {
  const { zhuangtai, avatar } = child
  if (Reflect.get(child, 'type') === MUTE) Tools.float(Lang.hzs56)
  else if (zhuangtai === hz_zt.adult && BUSY.treasure(child)) hear_treasure(child)
  else Tools.pop_view('AVGView', { type: OZ_AVG.ZN, name: full_name(child), zhuangtai, avatar, zn_data: child })
}

/**
 * The price comes from the relation that follows the present one. Without a following relation
 * `books` is undefined, which greys the single lesson.
 */
function lessons(child: ChildRecord): ChildAction[] {
  const zinv_id = Number(child.id)
  const books = next_relation(child.guanxi)?.books
  const is_first = relation_level(child.guanxi) === 0
  // The checks run from the most final refusal to the mildest, and one message at most comes of a
  // tap. Stock is tested for none at all, not against the price: with one book and a price of 6
  // the request still goes out, and the server answers it.
  const teach = (count: number) => (): void => {
    if (!books) Tools.float(Lang.hzs122)
    else if (count > 1 && !is_first) Tools.float(Lang.yjyl05)
    else if (!Tools.get_item_num(OZ_ITEM.sswj)) Tools.pop_view('BuyAlertView', { param: { item: OZ_ITEM.sswj } })
    else if (count > 1) Tools.cs_data({ t: OZ_NETS.CS_HZS_YJYL, zinv_id })
    else Tools.add_guide_t(OZ_NETS.CS_HZS_JIAOYANG, { zinv_id })
  }
  // Lessons at once are sold from relation level 0, at the price of that first step for each: 3
  // lessons at 2 books show 6. At later levels the button shows 0 and is grey.
  return [
    { label: label(EDUCATE_ALL), run: teach(LESSONS), grey: !is_first, books: is_first ? LESSONS * (books ?? 0) : 0 },
    { label: label(EDUCATE), run: teach(1), grey: !books, books, main: true },
  ]
}

/**
 * The texts are functions, so that `Lang` is read at the tap and not while the module loads.
 * `satisfies` keeps the exact keys, which lets the compiler check that `marry` asks for no reason
 * without a text.
 */
const NO_MATCH = {
  ill: () => Lang.hzs81,
  linked: ({ is_associated }) => Lang.gltxtlist[is_associated[1] ?? 0] + Lang.hzs121,
  race: () => Tools.format(Lang.racing49, Lang.hzs08),
  district: ({ hy_state: id }) =>
    Tools.format(Lang.yxd34, ApiTool.getAPINode('HY_DISTRICT', { id })?.stage_name2 ?? '') + Lang.yxd55,
  treasure: () => Lang.scdju135,
} satisfies Record<string, (child: ChildRecord) => string>

/**
 * The reason is fixed when the button is built, while the lock of the module is tested again at
 * the tap and comes before it. A change in the child's state therefore needs a new list of
 * actions.
 */
function marry(child: ChildRecord): ChildAction {
  const reason = why_busy(child, ['ill', 'linked', 'race', 'district', 'treasure'])
  const run = (): void => {
    if (!Tools.check_fun_open(MODULE_NAME.xyd)) return
    if (reason) Tools.float(NO_MATCH[reason](child))
    else Tools.pop_view('HzLyinLxPop', child)
  }
  return {
    label: label(MARRY),
    run,
    main: true,
    grey: Boolean(reason) || !Tools.check_fun_open(MODULE_NAME.xyd, false),
  }
}

/**
 * An offer with either of the two market fields set is ended by another message, which names the
 * child `zinv_id` instead of `id`. `Math.sign` reduces `heishi_appoint_res` to a flag: 37 gives 1,
 * and 0 gives 0.
 */
function stop_offer({ id, hei_res, heishi_appoint_res }: ChildRecord): void {
  const request =
    hei_res || heishi_appoint_res
      ? { t: OZ_NETS.CS_HS_XYEND, zinv_id: id, type: Math.sign(heishi_appoint_res) }
      : { t: OZ_NETS.CS_HZS_LIANYIN_STOP, id }
  Tools.ask_first(Lang.hzs42, request)
}

function redeem(child: ChildRecord): ChildAction {
  if (child.hunpei) return { label: label(REDEEM), grey: true, run: () => Tools.float(Lang.tx033) }
  // Either the record itself or the proxy's table, keyed by the child's id, can tell that a
  // redemption is under way.
  if (child.shuhui_res || retrv('PalaceProxy').shuhui_res[child.id])
    return { label: label(REDEEMING), grey: true, run: () => Tools.float(Lang.tx036) }
  return {
    label: label(REDEEM),
    main: true,
    // The flag goes onto a copy, so the child's own record doesn't carry it afterwards.
    run: () => Tools.pop_view('HeiShiShangJiaView', { ...child, shuhui_flag: true }),
  }
}

/**
 * The first matching case wins: a missing name or title hides everything else, then come lessons,
 * then a standing offer, then marriage.
 */
function at_home(child: ChildRecord): ChildAction[] {
  const need = next_need(child)
  if (need === 'name' || need === 'title')
    return [{ label: Lang[`child_${need}`][0], main: true, run: () => ask_for_need(child) }]
  if (child.zhuangtai === hz_zt.child) return lessons(child)
  // An offer must be caught before `marry`, since it isn't among the reasons that `marry` tests
  // for.
  if (BUSY.offer(child)) return [{ label: label(STOP), run: () => stop_offer(child) }]
  // An ill child gets the marriage button at other stages too; there illness is a reason that
  // greys it.
  return child.zhuangtai === hz_zt.adult || BUSY.ill(child) ? [marry(child)] : []
}

/**
 * Talking comes first in the list when it is offered. Those who pass `check_sisheng` skip
 * `at_home` altogether and can at most be redeemed, which takes a title and a living child.
 */
export function actions_of(child: ChildRecord): ChildAction[] {
  const talks = TALKERS.includes(child.zhuangtai) || BUSY.ill(child)
  const first = talks ? [{ label: label(TALK), run: () => talk(child) }] : []
  if (!Tools.check_sisheng(child)) return [...first, ...at_home(child)]
  return child.fenghao && !is_dead(child) ? [...first, redeem(child)] : first
}

/** Calls her back from the imperial garden, into that palace. */
export function recall(child: ChildRecord, palace_id: number): void {
  go({ to: 'YHYZhaoHui', enter: () => Tools.pop_view('YHYZhaoHui', { ...child, palace_id }) })
}

/**
 * Gives one row at most, for the first state that holds: an offer hides growth, and growth hides
 * illness.
 */
export function state_rows(child: ChildRecord): StateRow[] {
  const { zhuangtai } = child
  if (Tools.check_sisheng(child) || retrv('PalaceProxy').cur_hzs_type !== 1 || zhuangtai === hz_zt.yhy) return []
  if (zhuangtai === hz_zt.xiaoer_jieyuan) return [{ text: Lang.xiaoer15 }]
  if (BUSY.offer(child)) {
    // `check_hz_jieyuan` counts the seconds that are left, while a row wants the moment of the
    // end: 600 left at 1000 gives 1600. `growth_end` below is such a moment already.
    const until = Tools.s_time + check_hz_jieyuan(child)
    return [{ text: Lang.child_proposed, until, button: Lang.child_stop, action: () => stop_offer(child) }]
  }
  if (growth_end(child) > Tools.s_time) {
    const action = () => Tools.pop_view('PalaceJiaSuAlert', child)
    return [{ text: Lang.child_growing, until: growth_end(child), button: Lang.child_speed, action }]
  }
  const action = () => Tools.pop_view('YXDGiftView', child)
  return BUSY.ill(child) ? [{ text: text_of(`hzsb${zhuangtai}`), button: Lang.queen_cure, action }] : []
}
