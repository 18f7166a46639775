import { find_proxy, retrv } from '#core/facade/proxies'
import { itemtype, made_for } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { crafting_of_all, item_crafting, item_doubling } from './outcomes'

const { ITEM } = itemtype
/** State of a piece of equipment that can be worn. */
const WEARABLE = 2

/** What a reply has taken, from item to amount, as a list. */
const spent = (taken: Readonly<Record<string, number>> = {}): { item_id: string; num: number }[] =>
  Object.entries(taken).map(([item_id, num]) => ({ item_id, num }))

const single = (id: number | string) => ({ type: ITEM, id: Number(id), num: 1 })

/** Things made of fragments, and equipment doubled. */
export class Craft {
  /** Factor of the last doubling, the things it gave, and the highest factor there is. */
  jx_rate = 0
  jx_item = ''
  jx_max_rate = 0
  /** 1: the rolling factor was shown on this page. */
  jx_flag: number | undefined = undefined

  hecheng_eqiup = answer<'SC_PACK_EQUIP_HECHENG'>({
    [item_crafting.bad]: 'p0034',
    [item_crafting.short]: 'p0035',
    [item_crafting.no_silver]: 'p0036',
    [item_crafting.done]: [
      'h0081',
      (reply) => {
        retrv('PackProxy').change_item(spent(reply.need))
        fronts.notice(OZ_NOTICE.FRESH_CHERO)
        fronts.close_pop('SuipianHechengPop')
        if (reply.type) this.#show_made(reply)
      },
    ],
  })

  #show_made({ id }: Replies['SC_PACK_EQUIP_HECHENG']): void {
    const stages = find_proxy('FubenProxy')
    const wear = { success: () => fronts.pop_view('EquipInfoPop', { item_id: id, etype: WEARABLE }) }
    if (stages?.hecheng_type)
      fronts.pop_view('PRewardAlert', { item: [single(id)], ...(stages.hecheng_type === made_for.slot && wear) })
    for (const view of ['EquipHechengAlert', 'GetWayView'] as const) fronts.close_pop(view)
    if (stages) stages.hecheng_type = undefined
  }

  yj_hecheng_eqiup = answer<'SC_EQUIP_YJHC'>({
    [crafting_of_all.bad]: 'p0034',
    [crafting_of_all.short]: 'zbyjjj18',
    [crafting_of_all.done]: [
      'h0081',
      ({ need_back, requipArr }) => {
        retrv('PackProxy').change_item((need_back ?? []).flatMap(({ back }) => spent(back)))
        fronts.notice(OZ_NOTICE.FRESH_CHERO)
        const equip_arr = Object.keys(requipArr ?? {}).filter((id) => requipArr[id] === item_crafting.done)
        fronts.pop_view('PRewardAlert', {
          item: equip_arr.map(single),
          success: () => fronts.pop_view('HeroEquipsDetailAlert', { equip_arr }),
        })
      },
    ],
  })

  /** Equipment was doubled. Only the first time on a page the factor rolls before the player. */
  on_jx_cb(reply: Replies['SC_ITEM_DOUBLE']): void {
    if (reply.state === item_doubling.done) this.#doubled(reply)
    else fronts.float(Lang.packjx8?.[reply.state])
  }

  #doubled({ rate, id }: Replies['SC_ITEM_DOUBLE']): void {
    const row = ApiTool.getAPINode('EQUIP_DOUBLE', { id })
    if (!row) return
    this.jx_rate = rate
    this.jx_item = String(row.award)
    const items = awards.get_award(row.cost).filter(({ type }) => type === ITEM)
    retrv('PackProxy').change_item(items.map((cost) => ({ item_id: cost.id, num: cost.num })))
    if (this.jx_flag) fronts.notice(OZ_NOTICE.SHOW_AWARD)
    else fronts.pop_view('PackFBAlert')
    this.jx_flag = 1
  }
}
