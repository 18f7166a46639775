import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import type { Award, Row } from '#core/names/messages/fields'
import type { PondCatch, Rod } from '#core/names/messages/team'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { error_code } from '#core/names/outcomes'
import { auto_type } from '#core/names/timers'
import { answer, entry_by_state } from '#core/net/answer'
import type { AutoTimerRecord } from '#core/system/timers'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { light_below } from '#core/tools/dots'
import { await_energy } from '#core/tools/energy'
import { fronts } from '#core/tools/fronts'
import { store } from '#core/tools/store'
import { catch_count, event_look } from '../outcomes'
import type { Catch } from '../rooms/FishRooms'
import { pond_dots } from './dots'
import { FISHING, ITEM_DROP, pulling } from './rules'

/** What she has just caught. */
export interface Landed {
  award_type: number
  award: Award | undefined
  /** 0 for a thing. */
  fish_id: number
  /** "new_species", "tixing_tupo" or "max_tixing" for a fish that is remarkable. */
  tag: string
  /** Her best fish so far. */
  is_best: boolean
}

/** What somebody has caught, and who she is. */
export type Harvest = PondCatch & Row

/** What bites, as the pull bar needs it. */
interface Bite {
  zd_id: number
  speed: number
  cishu: number
}

/** The tag of a fish that is longer than any before. */
const LONGEST = 'max_tixing'

const fishing = () => retrv('TeamFishProxy')
const rod_mark = (id: number): string => `ACTY${fishing().act_open_id}_${id}`

/** Fishing at a pond: energy, rods, and what is caught. */
export class Pond {
  ncnl_num = 0
  fishing_servers: { sid_name: string }[] = []
  equips: Rod[] = []
  /** Her rod pulls by itself. */
  auto_use = false
  max_score = 0
  /** Drops that she gets only once and has had. */
  has_get_arr: number[] = []
  bite: Bite | undefined = undefined
  landed: Landed | undefined = undefined
  /** What each member has caught, once the time is over. */
  jiesuan_data: Record<string, Harvest[]> = keyed()

  readonly init_zddy = answer<'SC_ZDDY_INIT'>({
    [event_look.told]: (reply, { request }) => {
      fishing().keep_challenge(reply)
      if (!request.tz) this.#keep(reply)
    },
    other: null,
  })

  #keep(reply: Replies['SC_ZDDY_INIT']): void {
    if (!reply.userEquip) return
    fishing().act_open_id = Number(retrv('Acty2Proxy').check_acty_by_type(FISHING)) || 0
    this.max_score = reply.max_score || 0
    this.fishing_servers = reply.serverList ?? []
    this.has_get_arr = reply.noRepeatDropIDArr ?? []
    this.on_rod_info_cb(reply)
    this.on_fresh_nl_cb(reply)
    this.#keep_room(reply)
    fishing().check_dragon_tishi()
  }

  /** The pond where she still sits, with what has been caught there. */
  #keep_room({ room, room_info, room_mate = [] }: Replies['SC_ZDDY_INIT']): void {
    if (!room?.room_id || !room_info) {
      fishing().forget_room()
      fronts.cs_data({ t: OZ_NETS.CS_ZDDY_ROOM_LIST, act_id: FISHING })
      return
    }
    const { stage, end_time, user_id } = room_info
    const seat = { teamid: room.room_id, act_id: FISHING }
    const members = room_mate.map(({ fish_data, ...mate }) => ({ ...mate, ...seat, has_get: {} }))
    const caught = room_mate.flatMap(({ fish_data = [], ...mate }) =>
      fish_data
        .filter(({ award_type }) => award_type)
        .map((thing): Catch => ({ ...mate, ...thing, user_id: Number(mate.user_id), index: 0 })),
    )
    fishing().sit_again({ room_id: room.room_id, stage, end_time }, user_id, members, caught)
  }

  on_fresh_nl_cb({ energy, energy_update_time }: Partial<Omit<Replies['SC_ZDDY_FRESH_NL'], 'state'>>): void {
    if (energy === undefined) return
    this.#has_energy(energy)
    await_energy(auto_type.ncnl, energy_update_time || 0)
  }

  #has_energy(num: number): void {
    this.ncnl_num = num
    fronts.notice(OZ_NOTICE.ITEM_NUM_CHANGED, OZ_ITEM.ncnl)
  }

  /** A point comes back also when the answer is lost that would tell of it. */
  auto_cb({ type, time }: AutoTimerRecord): void {
    await_energy(type, time)
    fronts.cs_data({ t: OZ_NETS.CS_ZDDY_FRESH_NL })
  }

  on_rod_info_cb({ userEquip }: Partial<Pick<Replies['SC_ZDDY_ROD_INFO'], 'userEquip'>>): void {
    if (!userEquip) return
    this.equips = userEquip.map(({ equip_id, state }) => ({ equip_id, state }))
    fishing().cur_rod_id = this.equips.find(({ state }) => state === 1)?.equip_id ?? 1
    this.check_rod_tishi()
  }

  /** A rod that she has not looked at yet is marked, but for the first, which everybody has. */
  check_rod_tishi(): void {
    const bought = this.equips.filter(({ equip_id }) => equip_id !== 1)
    const dots = bought.map(({ equip_id: id }) => [id, store.check_user_locals(rod_mark(id), { set: false })])
    light_below(pond_dots.rod, Object.fromEntries(dots))
  }

  see_rods(): void {
    for (const { equip_id } of this.equips) store.check_user_locals(rod_mark(equip_id))
    this.check_rod_tishi()
  }

  readonly on_rod_use = answer<'SC_ZDDY_USE_ROD'>({
    [error_code.done]: (_, { request }) => {
      const equip_id = Number(request.equip_id)
      for (const rod of this.equips) rod.state = Number(rod.equip_id === equip_id)
      fishing().cur_rod_id = equip_id
      if (!ApiTool.getAPINode('FISHEQUIP', { id: equip_id })?.autorun) this.auto_use = false
      fishing().update_teaminfo('fish_equip_id', equip_id)
      fronts.close_pop('FishXZYGAlert')
    },
    other: null,
  })

  readonly on_auto_rod_cb = answer<'SC_ZDDY_AUTO_ROD'>({
    [error_code.done]: (_, { request }) => {
      this.auto_use = Number(request.auto) === 1
    },
    other: null,
  })

  /** A bite starts the pull; its answer plays the outcome. */
  readonly on_pao_cb = answer<'SC_ZDDY_PAO'>({
    [pulling.caught]: ({ zd_id, speed, cishu, energy }) => {
      if (!zd_id) return
      this.#has_energy(energy)
      this.bite = { zd_id, speed, cishu }
      fronts.fresh_view('pao', 'FishScreen')
    },
    other: this.#refuse('no_cast'),
  })

  readonly on_shou_cb = answer<'SC_ZDDY_SHOU'>({
    [pulling.caught]: (reply) => this.#land(reply),
    [pulling.away]: () => fronts.fresh_view('fail', 'FishScreen'),
    other: this.#refuse('fail'),
  })

  /** She is told why, and the scene goes on. */
  #refuse(body: 'no_cast' | 'fail') {
    return (reply: { state?: unknown }): void => {
      entry_by_state('teamfish023')(reply)
      fronts.fresh_view(body, 'FishScreen')
    }
  }

  #land({
    score = 0,
    award_type,
    awards,
    fish_id,
    fish_type,
    length = 0,
    level = 0,
    drop_id,
    tagStr,
  }: Replies['SC_ZDDY_SHOU']): void {
    if (!awards) return
    const [award] = awards
    this.landed = {
      award_type,
      award,
      fish_id: fish_id || 0,
      tag: this.#note_fish(fish_type, length, level) || tagStr !== LONGEST ? tagStr : '',
      is_best: score > this.max_score,
    }
    this.max_score = Math.max(this.max_score, score)
    const drop = ApiTool.getAPINode('FISHDROP', { id: drop_id })
    if (drop?.award_type === ITEM_DROP && drop.repeat_award) this.has_get_arr.push(drop.id)
    fishing().tell_catch({ award_type, award, fish_id: fish_id || 0 })
    fishing().check_dragon_tishi()
    fronts.fresh_view('landed', 'FishScreen')
  }

  /** Writes it into her collection. False for one as long as her longest. */
  #note_fish(type: number, length: number, level: number): boolean {
    if (!type) return true
    const all = retrv('HeroProxy').fishing_data
    const before = all[type]
    all[type] = {
      total_num: (before?.total_num ?? 0) + 1,
      max_length: Math.max(before?.max_length ?? 0, length),
      max_level: Math.max(before?.max_level ?? 0, level),
    }
    return before?.max_length !== length
  }

  /** The settlement of the pond, which she leaves with it. */
  readonly on_jiesuan_cb = answer<'SC_ZDDY_JIESUAN'>({
    [catch_count.done]: ({ fish_data }) => {
      if (!fish_data) return
      const caught = Object.entries(fish_data).map(([id, things]) => [
        id,
        things.map((thing) => this.#signed(thing, id)),
      ])
      this.jiesuan_data = keyed(Object.fromEntries(caught))
      fronts.pop_view('FishJieSuanAlert')
    },
    other: entry_by_state('teamfish024'),
  })

  /** A catch says by its number who has made it; her face is that of the room. */
  #signed(thing: PondCatch, user_id: string): Harvest {
    const member = fishing().zudui_room.find((each) => Number(each.user_id) === Number(user_id))
    return { ...thing, ...member }
  }

  /** Items that she gets only once and has had, for the event's bag. */
  get has_item_arr(): number[] {
    const dropped = this.has_get_arr.flatMap((id) => {
      const row = ApiTool.getAPINode('FISHDROP', { id })
      return row?.award_type === ITEM_DROP && row.repeat_award ? item_in(row.award) : []
    })
    const wished = fishing().qy_award_arr.flatMap((id) => {
      const row = ApiTool.getAPINode('FISHAWARD', { id })
      return row?.type === 1 ? item_in(row.awards) : []
    })
    return [...dropped, ...wished]
  }
}

const item_in = (text: unknown): number[] =>
  awards.get_award(String(text)).flatMap(({ type, id }) => (type === itemtype.ITEM ? id : []))
