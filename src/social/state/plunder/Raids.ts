import { battle_mode } from '#core/battle/battle_mode'
import { WebTool } from '#core/chat/WebTool'
import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { oz_log } from '#core/log'
import { Main } from '#core/Main'
import { fight_result_type } from '#core/names/battle-scene'
import { WEB_CHAT } from '#core/names/chat'
import { lingyao_team } from '#core/names/hero'
import type { Replies, Request } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import type { Bounty, PlunderRecord, PlunderTarget } from '#core/names/messages/social'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { auto_type } from '#core/names/timers'
import { oz_game_mode } from '#core/names/views'
import { answer } from '#core/net/answer'
import { storage } from '#core/storage'
import { type AutoTimerRecord, timers } from '#core/system/timers'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import type { ConsortRecord } from '#palace/state/records'
import { FATES, WOUNDED } from '#player/state/looks'
import { palace_gifts } from '#stage/state/guardians/adds'
import { refused } from '#stage/state/settling'
import { get_xianlevel_str } from '#stage/state/temple/rank_rules'
import type { Inquiry } from '../chat/message'
import { Pages } from '../pages'
import { points_purchase, protection, raid_check, raid_start, seclusion, target_look } from './outcomes'
import { CLOSED_RANK, is_closed, OPEN_RANK, POINTS, POINTS_BOUGHT, point_price } from './rules'

/** Somebody whom she looks at, as far as that is known. */
export interface Victim {
  user_id: Num
  name: string
  reward_info?: Bounty | null
}

/** Who has raided her. */
type Raider = PlunderRecord & PlunderTarget

type Details = Replies['SC_LUEDUO_TRXQ']

const SCREEN = 'LDOtherScreen'
/** The lists, from 1, and how many rows a page has. */
const SIZES = [10, 5, 5, 5]
/** The place of those who dislike her. */
const ENEMIES = 1

const ask_list = (type: number, page: number): Request => ({ t: OZ_NETS.CS_LUEDUO_OTHER, type, page })

/** A lineup comes as a list of ids, which may be a map, or as records by the heroes' ids. */
const ids_in = (lineup: object): number[] =>
  Object.entries(lineup).map(([id, hero]) => Number(typeof hero === 'object' ? id : hero))

/** Her palace in the eyes of raiders, whom she may raid, and the raid that she is on. */
export class Raids {
  /** What is left of her defence, once the server has told. */
  #defence: number | undefined = undefined
  /** Her plunder points. */
  lueduo = 0
  /** Ends of her rest and her protection, and when she may close her palace again. */
  xiuyang = 0
  baohu = 0
  bgsg = 0
  guoku = 0
  zinv_num = 0
  /** Her heroes who defend it. */
  user_battle: number[] = []
  selfreward_info: Bounty | undefined = undefined
  sanction_by: { user_id?: number; name: string } | undefined = undefined
  /** When the next point comes, and how often she has bought some today. */
  ldd_res_time = 0
  get_ldd_buy_num = 0

  /** The list that she looks at, from 0; -1 none. */
  ld_type = -1
  readonly lists = SIZES.map((size, place) => new Pages<PlunderTarget>((page) => ask_list(place + 1, page), size))
  /** Who has raided her last, while she rests. */
  chouren: Raider | undefined = undefined
  lueduo_target: Details | undefined = undefined
  /** Against whom she has set out, whomever she looks at by now. */
  #raided: Details | undefined = undefined
  cur_ld_user: Victim | undefined = undefined
  fight_type: 'fight' | 'revenge' = 'fight'
  fuchou_id = 0
  /** The next check is for a raid without a battle. */
  is_continuous_battle = false
  /** The lineup that is being edited defends her palace. */
  lueduo_flag = false

  /** Her consort whom she has tapped. */
  cur_mn: ConsortRecord | undefined = undefined

  get_cur_user(): Victim | undefined {
    return this.cur_ld_user
  }
  set_cur_user(user: Victim): void {
    this.cur_ld_user = user
  }

  get ldd_price(): number {
    return point_price(this.get_ldd_buy_num)
  }
  /** What is left of her defence: all of it until the server tells. */
  get fangyu(): number {
    return this.#defence ?? this.fangyu_max2
  }
  set fangyu(left: number) {
    this.#defence = left
  }
  /** Her whole defence without her guardian beasts, and with them. Before her first rank only the server knows it. */
  get fangyu_max(): number {
    return ApiTool.getAPINode('TAIMIAO', { id: retrv('GameProxy').user_xlv })?.defense_num ?? this.#defence ?? 0
  }
  get fangyu_max2(): number {
    return this.fangyu_max + palace_gifts(Object.values(find_proxy('TempleProxy')?.guard_infos ?? {})).defence
  }
  get is_resting(): boolean {
    return server_clock.s_time < this.xiuyang
  }
  get is_sanction(): boolean {
    return !!this.sanction_by && this.is_resting
  }
  /** Less than half of her defence is left. */
  get is_gtou(): boolean {
    return this.fangyu < this.fangyu_max2 / 2
  }
  get is_closed(): boolean {
    return is_closed(retrv('GameProxy').user_xlv, retrv('TempleProxy').user_xlv_max)
  }

  /** Back to the list from which she came. */
  show_list(): void {
    if (this.ld_type > 0) this.fresh_list()
    else fronts.scene_change(SCREEN)
  }

  /** The page on show as it is by now. */
  fresh_list(): void {
    const list = this.lists[Math.max(0, this.ld_type)]
    if (list) fronts.cs_data(list.ask(list.page))
  }

  init_ld_mine(reply: Replies['SC_LUEDUO_MINE']): void {
    if (!reply.state) {
      if (reply.type) fronts.float(Lang.kq002)
      return
    }
    if (reply.fangyu === undefined) return
    if (reply.type) {
      AppConfig.game_mode = oz_game_mode.lueduo
      this.ld_type = -1
    }
    const { fangyu, lueduo, xiuyang, baohu, jinji: bgsg, guoku, reward_info, zhicai } = reply
    // A sanction ends with its rest.
    if (xiuyang !== this.xiuyang) this.sanction_by = undefined
    this.fangyu = fangyu
    this.lueduo = Math.trunc(lueduo)
    this.xiuyang = xiuyang
    this.baohu = baohu
    this.bgsg = bgsg
    this.guoku = guoku
    this.selfreward_info = reward_info ?? undefined
    if (zhicai?.user_id) this.sanction_by = zhicai
    this.zinv_num = (reply.z_num || 0) + (reply.f_num || 0)
    this.user_battle = ids_in(reply.user_battle ?? [])
    if (reply.type && reply.data) retrv('LueDuoProxy').fl_data = [...reply.data]
  }

  /** Another player says that she has raided her. Whether she is wounded, and for how long, a new rest tells. */
  look_for_wounds(): void {
    const mine: Inquiry<Replies['SC_LUEDUO_MINE']> = { request: { t: OZ_NETS.CS_LUEDUO_MINE } }
    retrv('ChatProxy').inquire(mine, (reply) => {
      if (!reply) return
      const rested = this.xiuyang
      this.init_ld_mine(reply)
      const time = this.xiuyang - server_clock.s_time
      if (this.xiuyang !== rested && time > 0) retrv('GameProxy').set_avatar({ time, type: FATES.indexOf(WOUNDED) + 1 })
    })
  }

  /** Tells her once of each rest during which she is under a sanction. */
  check_sancetion_notice(): void {
    const key = `${Main.USER_ID}_sanction_time`
    if (!this.is_sanction || this.xiuyang <= Number(storage.get(key) ?? -1)) return
    storage.set(key, String(this.xiuyang))
    fronts.notice(OZ_NOTICE.SanctionNotice, this.sanction_by?.name ?? '')
  }

  // Lists

  init_ld_other(reply: Replies['SC_LUEDUO_OTHER']): void {
    const { fangyu = 0, lueduo = 0 } = reply
    if (reply.fangyu === undefined && reply.lueduo === undefined) return
    this.fangyu = fangyu
    this.lueduo = Math.trunc(lueduo)
    const raiders = reply.list3?.map((record) => ({ ...record, user_id: record.from_id }))
    const sent = [
      [reply.list1, 1, reply.tot1],
      [reply.list2, reply.page2, reply.tot2],
      [raiders, reply.page3, reply.tot3],
      [reply.list4, reply.page4, reply.tot4],
    ] as const
    for (const [place, [list, page = 1, total]] of sent.entries())
      if (list) this.lists[place]?.store(page, list, total || undefined)
    // The lists' own screen has turned to one by itself, and maybe on to the next before this answer.
    if (reply.type && AppConfig.CURR_SCENE_ID !== SCREEN) this.ld_type = reply.type - 1
    else if (this.ld_type < 0) this.ld_type = 0
    if (this.is_resting && Number(reply.page3) === 1) this.chouren = raiders?.[0]
    if (AppConfig.CURR_SCENE_ID === SCREEN) {
      fronts.notice(OZ_NOTICE.FRESH_LUEDUO_LIST)
      retrv('LueDuoProxy').check_fl()
    } else fronts.scene_change(SCREEN)
    this.auto_cb({ type: auto_type.xuanshang, time: 0 })
  }

  /** A point has come back; or the first bounty of a list lapses, which matters only where it is seen. */
  auto_cb({ type, time }: AutoTimerRecord): void {
    if (type === auto_type.ldd) {
      if (this.lueduo >= POINTS.most) return
      this.lueduo++
      this.#await_point(this.ldd_res_time + POINTS.back)
      fronts.notice(OZ_NOTICE.LLD_NUM_CHANGED)
    } else if (time) {
      if (AppConfig.CURR_SCENE_ID === SCREEN) this.fresh_list()
    } else {
      const bounties = this.lists.flatMap(({ entries }) => entries.flatMap(({ reward_info }) => reward_info ?? []))
      const ends = bounties
        .flatMap(({ reward_list }) => reward_list.map((each) => each.time))
        .filter((end) => end > server_clock.s_time)
      if (ends.length) timers.add_auto_r([{ type, time: Math.min(...ends) }])
    }
  }

  /** Points that were whole begin to come back. */
  #spend_to(left: number): void {
    const was_full = this.lueduo >= POINTS.most
    this.lueduo = left
    if (was_full) this.#await_point(server_clock.s_time + POINTS.back)
  }

  #await_point(time: number): void {
    this.ldd_res_time = time
    if (this.lueduo < POINTS.most) timers.add_auto_r([{ type: auto_type.ldd, time }])
  }

  // Points, protection and closure

  init_ld_ldd({ lueduo, time, buy }: Replies['SC_LUEDUO_LDDZT']): void {
    if (lueduo === undefined) return
    this.lueduo = Math.trunc(lueduo)
    this.get_ldd_buy_num = buy
    this.#await_point(time)
  }

  ld_buy_ldd = answer<'SC_LUEDUO_GMLDD'>({
    [points_purchase.too_poor]: 'ybaobuzhu',
    [points_purchase.done]: (_, { request }) => {
      const count = Number(request.num) || 0
      this.lueduo += POINTS_BOUGHT * count
      this.get_ldd_buy_num += count
      fronts.notice(OZ_NOTICE.LLD_NUM_CHANGED)
    },
    [points_purchase.used_up]: 'p0017',
    other: 'err01',
  })

  ld_use_bhl = answer<'SC_LUEDUO_USEBHL'>({
    [protection.done]: ({ baohu }) => {
      this.baohu = baohu ?? this.baohu
      retrv('PackProxy').change_item([{ item_id: OZ_ITEM.bhl, num: 1 }])
      fronts.notice(OZ_NOTICE.FRESH_BHL_STATE)
    },
    [protection.twice]: 'ld017',
    other: 'err01',
  })

  bgsg_cb = answer<'SC_LUEDUO_BGSG'>({
    [seclusion.done]: [
      'plunder_closed',
      () => {
        const player = retrv('GameProxy')
        const temple = retrv('TempleProxy')
        if (player.user_xlv <= CLOSED_RANK) return
        temple.user_xlv_max = player.user_xlv
        player.user_avatar = 'gtou'
        temple.check_xian_up(CLOSED_RANK)
        fronts.notice(OZ_NOTICE.FRESH_BHL_STATE)
      },
    ],
    [seclusion.low_rank]: () => fronts.float(texts.format(Lang.ld094, get_xianlevel_str(OPEN_RANK))),
    [seclusion.too_soon]: 'ld095',
    [seclusion.unprotected]: 'ld100',
  })

  // A raid

  ld_trxq_cb = answer<'SC_LUEDUO_TRXQ'>({
    [target_look.bad]: 'err01',
    [target_look.resting]: 'ld034',
    [target_look.protected]: 'ld101',
    [target_look.elsewhere]: 'hefu04',
    [target_look.secluded]: 'hy118',
    [target_look.unseen]: 'hefu09',
    [target_look.told]: (reply) => {
      const { data } = reply
      if (!data) return
      if (Number(data.user_id) !== Number(this.cur_ld_user?.user_id)) {
        oz_log('挑战目标错误')
        return
      }
      const { baohu, fangyu, guoku, xiuyang, guishu } = data
      for (const list of this.lists)
        list.change(data.user_id, { baohu, fangyu, guoku, xiuyang, guishu: guishu ?? null })
      this.lueduo_target = reply
      fronts.notice(OZ_NOTICE.FRESH_LUEDUO_LIST)
      fronts.pop_view('LDDRAlert', reply)
    },
  })

  ld_fight_check(reply: Replies['SC_LUEDUO_CHECK']): void {
    const quick = this.is_continuous_battle
    this.is_continuous_battle = false
    // She may look at somebody else by now.
    if (!reply.id || reply.id === Number(this.lueduo_target?.data.user_id)) this.#checked(reply, quick)
  }

  #checked = (reply: Replies['SC_LUEDUO_CHECK'], quick: boolean): void =>
    answer<'SC_LUEDUO_CHECK'>({
      [raid_check.bad]: 'err01',
      [raid_check.changed]: 'ld081',
      [raid_check.resting]: 'ld002',
      [raid_check.own_secluded]: 'ld035',
      [raid_check.held]: ({ id, name, time }) => {
        if (!id) return
        fronts.fresh_view({ name, time }, 'LDDRAlert')
        if (quick) fronts.float(Lang.ld143)
        else fronts.ask_first(texts.format(Lang.ld082, name), () => this.#set_out(id))
      },
      [raid_check.free]: ({ id }) => {
        if (id) this.#set_out(id, quick ? id : 0)
      },
    })(reply)

  /** `type` says whether she need not fight. Who has confirmed the raid always does. */
  #set_out(id: number, type?: number): void {
    AppConfig.game_mode = oz_game_mode.lueduo
    this.#raided = this.lueduo_target
    const fuchou = this.fight_type === 'revenge' && { fuchou: this.fuchou_id }
    fronts.cs_data({ t: OZ_NETS.CS_LUEDUO_FIGHT, id, ...fuchou, type })
  }

  init_ld_fight = answer<'SC_LUEDUO_FIGHT'>({
    [raid_start.bad]: 'err01',
    [raid_start.too_strong]: 'err01',
    [raid_start.no_target]: 'ld029',
    [raid_start.nobody]: 'ld032',
    [raid_start.used_up]: 'ld033',
    [raid_start.short]: 'ld031',
    [raid_start.resting]: 'ld034',
    [raid_start.own_secluded]: 'ld035',
    [raid_start.own_full]: 'ld007',
    [raid_start.protected]: 'ld067',
    [raid_start.changed]: 'ld081',
    [raid_start.secluded]: 'hy118',
    [raid_start.done]: ({ type }) => {
      const target = this.#raided
      if (!target) return
      this.lueduo_target = target
      if (type) {
        const zl = retrv('HeroProxy').get_fightPower({ team_id: lingyao_team.default })
        fronts.cs_data({ t: OZ_NETS.CS_LUEDUO_RESULT, many: 1, sl: 'succ', id: type, zl })
        return
      }
      this.#spend_to(this.lueduo - POINTS.raid)
      fronts.close_pop('LDDRAlert')
      retrv('FubenProxy').init_pvp_fight({ combatData: target.combatData }, battle_mode.lueduo)
      fronts.notice(OZ_NOTICE.LLD_NUM_CHANGED)
    },
  })

  /** The outcome; when she has seen it the list, and then the story of somebody who was taken. */
  ld_fight_cb = answer<'SC_LUEDUO_RESULT'>({
    [plain_outcome.refused]: refused('err01'),
    [plain_outcome.done]: (reply, { request: { id, many, sl } }) => {
      const { name = this.lueduo_target?.data.name ?? '', awards = [], data } = reply
      const { lost, fangyu, qinmi, xiuyang, cost = POINTS.raid } = reply
      // A battle has taken its points when it began.
      const { lueduo = this.lueduo - (Number(many) ? POINTS.raid : 0) } = reply
      this.#spend_to(lueduo)
      if (data) retrv('LueDuoProxy').fl_data = [...data]
      // Whom she has raided may be her enemy now.
      if (sl === 'succ') this.lists[ENEMIES]?.forget()
      if (xiuyang && id) WebTool.web_chat({ to_id: id, type: WEB_CHAT.shps_lt, cd: xiuyang, ban_history: true })
      const [defence, left, points, points_left, intimacy] = Lang.plunder_report
      const rows = [
        { info: defence, val: lost && `−${lost}` },
        { info: left, val: fangyu },
        ...(Number(many)
          ? [
              { info: points, val: `−${cost}` },
              { info: points_left, val: lueduo },
            ]
          : []),
        { info: intimacy, val: qinmi },
      ].filter(({ val }) => val !== undefined)
      const shown = sl === 'succ' && { need_arr: [fight_result_type.njs], showarr: rows, awards }
      const list = this.lists[Math.max(0, this.ld_type)]
      fronts.close_pop('LDDRAlert')
      fronts.pop_view('FightResult2View', {
        mode: battle_mode.lueduo,
        sl,
        name: texts.format(Lang.plunder_of, name),
        ...shown,
        notice: OZ_NOTICE.CS_GET_DATA,
        sdata: list?.ask(list.page),
      })
    },
  })

  /** It may come without a state. */
  ld_xiangq_cb = answer<'SC_LUEDUO_XIANGQ'>({
    [plain_outcome.refused]: 'err01',
    [plain_outcome.done]({ data = {} }) {
      fronts.pop_view(
        'LDXQAlert',
        Object.values(data).sort((a, b) => b.time - a.time),
      )
    },
  })
}
