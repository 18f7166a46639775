/*
 * Keeps the buildings of the imperial garden and lets their yield grow between server replies. A
 * building with an award_time has a timer pending; when it falls due, auto_cb lets the building
 * grow and sets the next one, until award_time is 0 and growth rests. Whatever gives a building a
 * new award_time, be it data, an opening, a dispatch or a harvest, therefore has to end in
 * #await_growth. Sending people out and calling them back goes through move_out and move_in, and
 * the garden's dot is shared with the hive, which is reached through YhyProxy.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Replies } from '#core/names/messages'
import type { GardenBuilding } from '#core/names/messages/palace'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { hz_zt } from '#core/names/palace'
import { task_newtype } from '#core/names/player'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { type AutoTimerRecord, timers } from '#core/system/timers'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { state_changed } from '#core/views/changed'
import { move_in, move_out } from '../absence'
import { BUILDINGS, closed, GROWTH, grow, has_room, is_ripe, lack_text, recall_price } from '../garden'
import { full_name } from '../records'
import { tell_busy } from '../tell_busy'
import { garden_harvest, garden_purchase, garden_recall, garden_sending } from './outcomes'

/**
 * Ordered by building: building 1 uses the first entry, building 2 the second.
 */
const TASKS = [task_newtype.yhy, task_newtype.yhy2, task_newtype.yhy3, task_newtype.yhy4]

/** How a dispatch has changed a building. */
export interface Grown {
  type: number
  /**
   * The state before the dispatch, then the state after it.
   */
  exp: readonly [Pick<GardenBuilding, 'exp' | 'level'>, Pick<GardenBuilding, 'exp' | 'level'>]
}

/** The buildings of the imperial garden: what grows there, and who works there. */
export class Garden {
  /**
   * By building number; empty until the first data reply, so lookups before that give undefined.
   */
  yhy_d = keyed<GardenBuilding>()

  /**
   * Buildings the server leaves out are entered as closed ones with level 0, so that after this
   * each of BUILDINGS has an entry.
   */
  init_yhy_data({ data, full, full_time }: Replies['SC_YHYUAN_DATA']): void {
    if (!data) return
    for (const building of BUILDINGS) {
      const sent = data.find((each) => each.building === building)
      // Later parts win: the closed defaults fill what was not sent, and `building` and a numeric
      // `level` are set last so that the reply can't leave them unset.
      this.yhy_d[building] = { ...closed(building), ...sent, building, level: Number(sent?.level) || 0 }
      this.#await_growth(building)
    }
    this.check_yhy_tishi()
    // Has to follow check_yhy_tishi, which could put the dot out again. The server's `full` lights
    // it even where the buildings known here show nothing ripe; otherwise full_time says when to
    // light it.
    if (full) this.#light()
    else if (full_time) timers.add_auto_r([{ type: auto_type.yhy, time: full_time }])
  }

  /** Something has grown, or by now there is enough for a visit. */
  auto_cb({ type, id = 0 }: AutoTimerRecord): void {
    if (type === auto_type.yhy) this.#light()
    const garden = type === auto_type.yhy_b ? this.yhy_d[id] : undefined
    if (!garden || !ApiTool.getAPI2('YUHUAYUAN')) return
    // With room for 144 and 1.5 a step, 141 becomes 142.5 and then 144. There award_time turns 0,
    // no further timer is set, and the dot is looked at.
    grow(garden, server_clock.s_time)
    this.#await_growth(garden.building)
    if (!garden.award_time) this.check_yhy_tishi()
    state_changed()
  }

  /**
   * One number gives that building or undefined; a list gives the buildings found, in the order
   * asked, with unknown ones left out.
   */
  get_gardon_by_type(type: number): GardenBuilding | undefined
  get_gardon_by_type(types: readonly number[]): GardenBuilding[]
  get_gardon_by_type(type: number | readonly number[]): GardenBuilding | GardenBuilding[] | undefined {
    return typeof type === 'number' ? this.yhy_d[type] : type.flatMap((each) => this.yhy_d[each] ?? [])
  }

  /** A building has opened, or with "open" the garden as a whole. */
  set_gardon_by_type(type: string | undefined, fields: Partial<GardenBuilding>): void {
    // "open" names no building, so after asking for garden and hive anew the method ends at the
    // guard below.
    if (type === 'open')
      for (const t of [OZ_NETS.CS_YHYUAN_DATA, OZ_NETS.CS_FENGCHAO_INFO]) fronts.cs_data({ t, skip: true })
    const garden = type && this.yhy_d[type]
    if (!garden) return
    Object.assign(garden, fields)
    this.#await_growth(garden.building)
  }

  /**
   * A number rather than a boolean, and 0 as long as the table is not there.
   */
  check_full(): 0 | 1 {
    return ApiTool.getAPI2('YUHUAYUAN') && Object.values(this.yhy_d).some(is_ripe) ? 1 : 0
  }

  /**
   * One dot serves two reasons, a ripe building and a hive that can rise. Both are weighed on each
   * call, so a hive with nothing to do can't put out the dot of a full building.
   */
  check_yhy_tishi(): void {
    const needed = this.check_full() || Number(find_proxy('YhyProxy')?.is_fchao_upgrade())
    light('palace_yhy1', needed)
  }

  yhy_pq_cb = answer<'SC_YHYUAN_PQ'>({
    [garden_sending.bad]: 'yhy005',
    [garden_sending.top]: 'jz221',
    [garden_sending.bad_2]: 'err01',
    [garden_sending.ill]: 'hzs81',
    [garden_sending.skilled]: 'yhy040',
    [garden_sending.taken]: 'yhy039',
    [garden_sending.talented]: 'yhy050',
    [garden_sending.attending]: 'yhy062',
    [garden_sending.with_treasure]: 'scdju134',
    [garden_sending.in_district]: 'hystage17',
    [garden_sending.resting]: () => tell_busy(Lang.yhy027),
    [garden_sending.ill_6]: () => tell_busy(Lang.yhy026),
    // `zinv_id` lists who went as "id_type", joined by "|": "7_1" is id 7 of type 1. If the
    // building is unknown or move_out delivers nobody, the building stays as it was.
    [garden_sending.done]: ({ building, zinv_id = '', up = {} }) => {
      const garden = this.yhy_d[building]
      const gone = String(zinv_id)
        .split('|')
        .flatMap((entry) => {
          const [id = 0, type = 0] = entry.split('_')
          return move_out({ type, id }, 'dispatch') ?? []
        })
      const [first] = gone
      if (!garden || !first) return
      // Copied out first, because the merge below overwrites the same object.
      const before = { exp: garden.exp, level: garden.level }
      Object.assign(garden, up)
      // A building that stood full has award_time 0 and would rest for good. If the dispatch
      // raised its level and there is room again, growth starts afresh one step from now; an
      // award_time already set, or sent in `up`, is kept.
      if (up.level !== undefined && !garden.award_time && has_room(garden))
        garden.award_time = server_clock.s_time + GROWTH
      this.#await_growth(garden.building)
      this.check_yhy_tishi()
      fronts.close_pop('YHYuanZpAlert')
      const grown: Grown = { type: garden.building, exp: [before, { exp: garden.exp, level: garden.level }] }
      fronts.pop_view('ShengZhiAlert', {
        type: 14,
        name: full_name(first),
        t_name: ApiTool.getAPINode('YHYUAN', { id: building })?.name ?? '',
        after: () => fronts.fresh_view(grown, 'YHYuanScreen'),
      })
      const num = gone.length
      fronts.notice(OZ_NOTICE.SHITU_TASK, { type: 'flowergo', num })
      fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: TASKS[garden.building - 1] ?? task_newtype.yhy, num })
    },
  })

  yhy_lq_cb = answer<'SC_YHYUAN_LQ'>({
    [garden_harvest.bad]: 'yhy005',
    [garden_harvest.nothing]: 'wbvip01',
    // Without a next award_time the harvest is not booked. The yield is emptied before the dot is
    // checked, or the building would still count as ripe.
    [garden_harvest.done]: ({ building, award_time }) => {
      const garden = this.yhy_d[building]
      if (!garden || !award_time) return
      garden.award_num = 0
      garden.award_time = award_time
      this.#await_growth(garden.building)
      this.check_yhy_tishi()
    },
  })

  yhy_buy_cb = answer<'SC_YHYUAN_BUY'>({
    [garden_purchase.bad]: 'err01',
    [garden_purchase.short]: ({ item_id }) => fronts.float(lack_text(item_id)),
    [garden_purchase.done]: ({ item_id, item_num }) => {
      if (!item_id) return
      // The reply's number is the new stock, not what was added. The hive check after it ends in
      // check_yhy_tishi, so both dots are renewed.
      awards.set_item_num(item_id, item_num)
      retrv('YhyProxy').check_hive()
    },
  })

  yhy_zhh_cb = answer<'SC_YHYUAN_ZHH'>({
    [garden_recall.bad]: 'err01',
    [garden_recall.short]: 'znqh5',
    [garden_recall.full]: 'yxd54',
    [garden_recall.no_child_seat]: ({ palace_id }) => fronts.float(texts.format(Lang.yhy044, Lang.yxd26[palace_id])),
    [garden_recall.no_seat]: ({ palace_id }) => fronts.float(texts.format(Lang.yhy043, Lang.yxdbt0[palace_id])),
    [garden_recall.done]: [
      'yhy049',
      ({ feizi_info, sideAttribute = '' }, { request }) => {
        // The reply names no price, so it is worked out from the building in the request.
        awards.check_xh(recall_price(Number(request.building)))
        fronts.close_pop('YHYZhaoHui')
        // Ids are turned to the types the notice carries, since the request may hold 7 or '7'.
        const home = { id: String(request.zinv_id), palace_id: Number(request.palace_id) }
        const consort = move_in({ feizi_info })
        // move_in gets consort data alone here: if it yields a consort she is made the current
        // one, and if not, the one recalled is a child.
        if (consort) {
          retrv('PalaceProxy').set_curr_mn(consort.id)
          fronts.notice(OZ_NOTICE.ZINV_SHUHUI, { ...home, zhuangtai: hz_zt.marry }, 'feizi')
        } else {
          // A child comes back grown up, with the attributes from the reply and a strengthening of
          // 0.
          const changed = { zhuangtai: hz_zt.adult, sideAttribute, strengthen_level: 0, is_associated: [0] }
          fronts.notice(OZ_NOTICE.ZINV_SHUHUI, { ...home, ...changed }, 'zinv')
        }
      },
    ],
  })

  /**
   * Lights the dot without a check, for when the server or its timer says that it is time.
   */
  #light(): void {
    light('palace_yhy1', true)
  }

  /**
   * Does nothing for an unknown building or one at rest. The id travels with the timer, so auto_cb
   * knows which building is due.
   */
  #await_growth(id: number): void {
    const time = this.yhy_d[id]?.award_time
    if (time) timers.add_auto_r([{ type: auto_type.yhy_b, id, time }])
  }
}
