import { battle_mode } from '#core/battle/battle_mode'
import { senders } from '#core/chat/send'
import { retrv } from '#core/facade/proxies'
import { MSG_TYPE } from '#core/names/chat'
import type { Replies } from '#core/names/messages'
import type { Award } from '#core/names/messages/fields'
import type { TreasureMap } from '#core/names/messages/games'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
import { NetLoader } from '#core/net/NetLoader'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { texts } from '#core/tools/texts'
import { just_given } from '#player/state/data/just_given'
import { leave_battle, refused_otherwise } from '#stage/state/settling'
import { map_composing, map_digging, token_switching } from './outcomes'
import { is_luggage, roll_guardian, SCRAPS, SECRET, site_of, tokens_for } from './rules'

/** What a map of a hunt has come to. */
export interface Hunted {
  site: number
  guarded: boolean
  compass: boolean
  awards: readonly Award[]
}

/** The achievement that counts maps. */
const DUG = 72

/** From this grade on everybody hears what a map has led to: one alone, and many at once. */
const FAMOUS = 2
const NEWS = { one: 20, many: 24 }

/** As the almanac writes them. */
const ids_in = (text = ''): number[] => text.split('_').filter(Boolean).map(Number)

const tell_all = (news: object): void => senders.web_msg(news, MSG_TYPE.system)

/** Her treasure maps: composed of scraps, dug one at a time or many at once. */
export class Maps {
  maps: readonly TreasureMap[] = []
  /** Compasses lead her way. */
  xblp_using = false
  /** What the day is good and bad for. */
  hangli_cb = { good_event: [] as number[], bad_event: [] as number[] }
  /** The battle that she had to fight for her last map; 0: none. */
  #guard = 0
  /** The hunt whose answer is on its way: what each map met. */
  #hunt: { maps: readonly TreasureMap[]; guards: readonly number[]; compasses: readonly boolean[] } | undefined

  init_cbtu({ data, open, good_event, bad_event }: Replies['SC_CBT_MAIN']): void {
    if (!data) return
    this.maps = data.map(({ id, map_high, address_id }) => ({
      id,
      map_high,
      address_id,
    }))
    this.xblp_using = !!open
    this.hangli_cb = { good_event: ids_in(good_event), bad_event: ids_in(bad_event) }
    this.check_scraps()
  }

  get_cbt_by_type(grade: number): readonly TreasureMap[] {
    return this.maps.filter(({ map_high }) => map_high === grade)
  }

  del_treasure_by_id(id: number | string): void {
    this.maps = this.maps.filter((map) => map.id !== Number(id))
  }

  /** Does the next dig of that grade spend compasses? */
  check_lp_use(grade: number): boolean {
    return this.xblp_using && get_item_num(OZ_ITEM.xblp) >= tokens_for(grade)
  }

  /** Digs there, unless somebody guards it: then she fights first. */
  cbtu_search({ id, map_high, address_id }: TreasureMap): void {
    const site = site_of(address_id)
    const guard = roll_guardian(map_high, site, this.check_lp_use(map_high))
    this.#guard = guard
    if (guard) retrv('FubenProxy').start_pve_fight({ mode: battle_mode.cbt, stage_id: guard, battle_id: id })
    else fronts.cs_data({ t: OZ_NETS.CS_CBT_USE, h_id: id })
  }

  /** So many maps of a grade at once. While one hunt is out, another waits. */
  xbao_shi(grade: number, num: number): void {
    if (this.#hunt) return
    const maps = this.get_cbt_by_type(grade).slice(0, num)
    let left = this.xblp_using ? get_item_num(OZ_ITEM.xblp) : 0
    const compasses = maps.map(() => {
      const has = left >= tokens_for(grade)
      if (has) left -= tokens_for(grade)
      return has
    })
    const guards = maps.map(({ address_id }, place) => roll_guardian(grade, site_of(address_id), !!compasses[place]))
    this.#hunt = { maps, guards, compasses }
    const battle_num = guards.filter(Boolean).length
    const param = { t: OZ_NETS.CS_CBT_USE, map_id: grade, battle_num, xunbao_num: maps.length }
    const cb = () => {
      this.#hunt = undefined
    }
    NetLoader.GET_OZ_LOADER({ type: 'net', param, cb })
  }

  cbtu_use = answer<'SC_CBT_USE'>({
    [map_digging.gone]: ({ h_id }) => {
      leave_battle()
      fronts.float(texts.format(Lang.bzmwen021, h_id ?? ''))
    },
    [map_digging.done]: (reply) => {
      if (reply.item_num !== undefined) this.#count_tokens(reply.item_num)
      if (reply.treasure_arr) this.#hunted(reply)
      else this.#dug(reply)
    },
    other: refused_otherwise,
  })

  /** Without compasses on her way the answer says nothing of those that she has. */
  #count_tokens(num: number): void {
    if (!this.xblp_using) return
    const spent = get_item_num(OZ_ITEM.xblp) - num
    if (spent > 0) fronts.float(`${Lang.xblp06}−${spent}`)
    if (!num) fronts.float(Lang.xblp04)
    this.xblp_using = num > 0
    awards.set_item_num(OZ_ITEM.xblp, num)
  }

  #dug({ h_id, sl }: Replies['SC_CBT_USE']): void {
    if (!h_id) return
    const map = this.maps.find(({ id }) => id === Number(h_id))
    const won = sl === 'fail' ? [] : just_given()
    // Whoever loses against the guardian has used up the map all the same.
    this.del_treasure_by_id(h_id)
    if (sl !== 'fail') fronts.notice(OZ_NOTICE.CHENGJIU_FINISH, { type: DUG, num: 1 })
    if (map) this.#tell_find(map, won)
    if (sl) {
      const name = map ? this.place_of(map) : ''
      fronts.pop_view('FightResult2View', { mode: battle_mode.cbt, sl, name, awards: won })
    } else if (won.length) fronts.pop_view('PRewardAlert', { item: won })
  }

  #tell_find({ map_high, address_id }: TreasureMap, [first]: readonly Award[]): void {
    if (!first || map_high < FAMOUS) return
    const guard = this.#guard ? ApiTool.getAPINode('CB_BATTLE', { id: this.#guard }) : undefined
    const { type: item_type, id: item_id, shuliang: item_num } = first
    tell_all({
      type: NEWS.one,
      type1: site_of(address_id),
      type2: guard?.text_type ?? null,
      item_type,
      item_id,
      item_num,
    })
  }

  /** Names two of the finds: a hunt that brought fewer is no news. */
  #tell_hunt(grade: number, [first, second]: readonly Hunted[], num: number): void {
    const [one] = first?.awards ?? []
    const [other] = second?.awards ?? []
    if (!one || !other || grade < FAMOUS) return
    tell_all({
      type: NEWS.many,
      item_type1: one.type,
      item_id1: one.id,
      item_num1: one.shuliang,
      item_type2: other.type,
      item_id2: other.id,
      item_num2: other.shuliang,
      xbao_num: `${Lang.ntask02[grade]}${Lang.unitword[num > 10 ? 2 : 1]}`,
    })
  }

  #hunted({ treasure_arr = [], battle_num = 0 }: Replies['SC_CBT_USE']): void {
    const { maps = [], guards = [], compasses = [] } = this.#hunt ?? {}
    const guarded = just_given().slice(0, battle_num)
    const plain = just_given().slice(battle_num)
    const hunted = treasure_arr.flatMap(({ id }, place): Hunted[] => {
      const map = this.maps.find((each) => each.id === id)
      const hoard = guards[place] ? guarded.shift() : plain.shift()
      if (!map || !hoard) return []
      return [{ site: site_of(map.address_id), guarded: !!guards[place], compass: !!compasses[place], awards: [hoard] }]
    })
    this.#tell_hunt(maps[0]?.map_high ?? 0, hunted, treasure_arr.length)
    for (const { id } of treasure_arr) this.del_treasure_by_id(id)
    fronts.notice(OZ_NOTICE.CHENGJIU_FINISH, { type: DUG, num: treasure_arr.length })
    fronts.pop_view('BZMWenXBShiAlert', { hunted })
  }

  cblp_use = answer<'SC_CBT_LP'>({
    [token_switching.none]: 'xblp08',
    [token_switching.on]: () => {
      this.xblp_using = true
      fronts.close_pop('XBLPAlert')
    },
    [token_switching.off]: ['xblp07', () => this.#lay_tokens_aside()],
    [token_switching.spent]: ['xblp07', () => this.#lay_tokens_aside()],
  })

  #lay_tokens_aside(): void {
    this.xblp_using = false
  }

  cbtu_hecheng = answer<'SC_CBT_HECHENG'>({
    [map_composing.bad]: 'err01',
    [map_composing.no_scraps]: 'bzmwen007',
    [map_composing.short]: 'bzmwen010',
    [map_composing.full]: 'bzmwen011',
    [map_composing.done]: ({ map = [], surplus }, { request }) => {
      if (!surplus) return
      if (Number(request.id) === SECRET) fronts.cs_data({ t: OZ_NETS.CS_MIBAOCBT_MAIN, skip: true })
      else this.maps = [...this.maps, ...map]
      for (const { item_id, num } of surplus) awards.set_item_num(item_id, num)
      this.check_scraps()
      const [first] = map
      const [one, many] = Lang.maps_made
      if (first && map.length === 1) fronts.float(texts.format(one, this.place_of(first)))
      else fronts.float(texts.format(many, map.length || Number(request.num)))
    },
  })

  /** Do scraps wait that make a map, or luggage for a journey? */
  check_scraps(): void {
    if (!ApiTool.getAPI2('CB_CRAFT')) return
    for (const row of ApiTool.getAPI('CB_CRAFT')) {
      const cost = awards.get_award(row.craft)
      if (!cost.some(({ id }) => SCRAPS.includes(id))) continue
      light(`${is_luggage(row) ? 'py_yx' : 'task_bzmw'}_hc_${row.res}`, awards.checkCostHas(cost))
    }
  }

  place_of({ address_id }: Pick<TreasureMap, 'address_id'>): string {
    return ApiTool.getAPINode('CB_TEXT', { id: 100 + site_of(address_id) })?.text ?? ''
  }
}
