/*
 * Keeps the board of the dig that the player entered last, with its demons, towers, tools and
 * energy, and applies the outcome of each blow to it. SC_KG_INIT fills everything through #told;
 * later answers change single cells, found by the index in the request. A blow is first written
 * into the state and the counts, then sent to the scene as a Dug that carries what stood there
 * before. The board of a visited player has fields of its own, and answers for it count only while
 * that player is still the host.
 */
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { itemtype } from '#core/names/items'
import type { Question, Replies } from '#core/names/messages'
import type { Award, Num } from '#core/names/messages/fields'
import type { Antiques, DemonNote, DigFind, Hammer } from '#core/names/messages/team'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { error_code } from '#core/names/outcomes'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light_below } from '#core/tools/dots'
import { await_energy, regained } from '#core/tools/energy'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { store } from '#core/tools/store'
import { state_changed } from '#core/views/changed'
import { person } from '#social/state/chat/message'
import type { Visited } from '../explorations/Explorations'
import { OVER, RUNNING } from '../explorations/rules'
import { event_look } from '../outcomes'
import {
  CELLS,
  COLUMNS,
  DIGS,
  type DigCell,
  dig_feat,
  digging,
  exorcising,
  feat_type,
  ground,
  planting,
  RUINS,
  TOWERS,
  type Tower,
} from './rules'
import { words_of } from './words'

const explorations = () => retrv('Acty533Proxy')

/** What has come of a blow or a look, for the scene: the board has changed already. */
export interface Dug {
  /**
   * In this order: a probe, a blow at a stone, a blow at a tower.
   */
  type: 'tc' | 'ss' | 'ta'
  /** A cell, or the tower's first one. */
  index: number
  /** What stood there. */
  cell?: DigCell | undefined
  /**
   * The tower as it was before the blow; hp holds what is left of it.
   */
  tower?: Tower | undefined
  /** Whose demon has spoilt it. */
  demon?: string
  /**
   * Set by a probe that no demon has spoilt.
   */
  antique_id?: number
  /** What is special about the antique: "new", "more" or "max". */
  tag?: string
  /**
   * Its points beat the best single antique so far.
   */
  is_best?: boolean
  /** What a stone or a tower has left. */
  hp?: number
  won?: readonly Award[]
}

/** Whose demon sat on her board, or on whose board hers sits. */
export interface Haunting {
  /**
   * The list of hauntings is sorted by it, newest first.
   */
  time: number
  /** Hers, on the board of another player. */
  own: boolean
  /** It was triggered; else it was driven out, or still waits. */
  triggered: boolean
  players: readonly { user_id: number; user_name: string }[]
}

/** No board is larger, wherever a cell says that it lies. */
const MOST_CELLS = 10 * CELLS

/** A board has no holes: what is missing there is a pit. It may be larger than the usual one. */
function read_board(sent: unknown): (DigCell | null)[] {
  // Object() turns null or undefined into an empty object, and lets a list and an object with
  // numbers as keys be read alike.
  const cells = Object(sent) as Record<number, Partial<DigCell> | null>
  const places = Object.keys(cells).map(Number)
  // Places from MOST_CELLS on are ignored, since a single wild index would otherwise blow up the
  // whole board. Keys that are no numbers fail the comparison too. A small or empty board still
  // gets CELLS cells.
  const last = Math.max(CELLS - 1, ...places.filter((place) => place < MOST_CELLS))
  // The last row is filled up: with 6 columns and a last index of 31, 32 cells need 6 rows, which
  // makes 36.
  return Array.from({ length: COLUMNS * Math.ceil((last + 1) / COLUMNS) }, (_, index) => {
    const { kaogu_type, id, type, hp } = cells[index] ?? {}
    // A missing cell, a null and an unreadable kind are treated alike.
    const kind = Number(kaogu_type) || ground.pit
    return kind ? { kaogu_type: kind, id: Number(id) || 0, type: Number(type) || 0, hp: Number(hp) || 0 } : null
  })
}

/** The two digs. They share everything; the one that she has entered last is there. */
export class Digs {
  /**
   * Has a value before any dig is entered, so that the words and tools looked up by it can be
   * found.
   */
  act_id = RUINS
  /**
   * Part of the key under which a tool is marked as seen, so it must be set before the tools are
   * checked.
   */
  act_open_id = 0
  kgnl_num = 0
  energy_update_time = 0
  equips: Record<string, Hammer> = keyed()
  /**
   * The points of her best single antique, not a sum.
   */
  max_score = 0
  /**
   * The place in the list is the cell's index; null stands where something has been dug away.
   */
  kg_info: (DigCell | null)[] = []
  /** Cells where a demon sits. */
  js_info: Record<string, unknown> = keyed()
  tower_info: Record<string, Tower> = keyed()
  /** Awards that stones have given her. */
  stoneGetAward: string[] = []

  /** The board that she visits, and who has let demons out on its cells. */
  other_kg_info: (DigCell | null)[] = []
  other_js_info: Record<string, number[]> = keyed()
  other_tower_info: Record<string, Tower> = keyed()

  tancha_record_data: readonly DigFind[] = []
  suishi_record_data: readonly DigFind[] = []
  qumo_record_data: readonly Haunting[] = []

  /**
   * The tool in use has state 1. If none has, the first tool of this dig counts, and 0 if the dig
   * is not in DIGS.
   */
  get cur_equip_id(): number {
    const own = Object.values(this.equips).find(({ state }) => state === 1)
    return own?.weapon_id ?? DIGS[this.act_id]?.tools[0] ?? 0
  }

  get #words() {
    return words_of(this.act_id)
  }

  readonly on_kg_init_cb = answer<'SC_KG_INIT'>({
    [digging.done]: (reply) => this.#told(reply),
    // Takes the dig from the request: when entry is refused, act_id still names the one she was in
    // before.
    other: ({ state }, { request }) => fronts.float(words_of(Number(request.act_id)).refused.enter[Number(state)]),
  })

  #told(reply: Replies['SC_KG_INIT']): void {
    // Without a board the previous state stays whole.
    if (!reply.userKaoguInfo) return
    // Comes first, because the gifts, the energy notice, the lists and the dots below all go by
    // it.
    this.act_id = reply.act_id || RUINS
    if (reply.giftData) retrv('Acty146Proxy').format_libao(reply.giftData, this.act_id)
    this.act_open_id = Number(retrv('Acty2Proxy').check_acty_by_type(this.act_id)) || 0
    this.energy_update_time = reply.energy_update_time || 0
    this.#has_energy(reply.energy)
    this.equips = keyed(reply.userEquip)
    this.max_score = reply.max_score || 0
    this.kg_info = read_board(reply.userKaoguInfo)
    this.js_info = keyed(reply.mo)
    this.tower_info = keyed(reply.ta)
    this.stoneGetAward = reply.stoneGetAward ?? []
    explorations().kg_server_list[this.act_id] = reply.serverList ?? []
    explorations().cj_lq_arr[this.act_id] = reply.getTaskId ?? []
    // Written type by type without clearing, so the counts of other types stay.
    for (const { type, num } of reply.taskCountData ?? []) explorations().taskCountArr[type] = num
    this.check_equip_tishi()
    explorations().check_cj_ts(this.act_id)
    const { act_id } = this
    // Only a running dig opens its scene, and by then its state is complete. One that is over asks
    // for the ranking instead, and any other status does neither.
    if (reply.activityStatus === RUNNING) {
      const scene = act_id === TOWERS ? 'Acty543Screen' : 'Acty533Screen'
      await_energy(auto_type.kgnl, this.energy_update_time)
      fronts.scene_change(scene)
    } else if (reply.activityStatus === OVER) fronts.cs_data({ t: OZ_NETS.CS_KG_RANK, act_id })
  }

  #has_energy(num: Num): void {
    this.kgnl_num = Number(num) || 0
    // The item that stands for the energy differs between the digs, hence the lookup by act_id.
    fronts.notice(OZ_NOTICE.ITEM_NUM_CHANGED, DIGS[this.act_id]?.energy ?? 0)
  }

  /** A point of energy has come back. */
  energy_due(): void {
    const { num, time } = regained({ num: this.kgnl_num, time: this.energy_update_time }, server_clock.s_time)
    // The time goes in before the notice that #has_energy sends, so both values fit together when
    // listeners read them.
    this.energy_update_time = time
    this.#has_energy(num)
    await_energy(auto_type.kgnl, time)
  }

  #count(feat: dig_feat, by = 1): void {
    const type = feat_type(this.act_id, feat)
    const { taskCountArr } = explorations()
    const before = taskCountArr[type] ?? 0
    // A score is a record, the others are sums: with 40 before, a score of 25 leaves 40, while one
    // more probe makes 41.
    taskCountArr[type] = feat === dig_feat.score ? Math.max(before, by) : before + by
    explorations().check_cj_ts(this.act_id)
  }

  #show(dug: Dug): void {
    fronts.fresh_view(dug, this.act_id === TOWERS ? 'Acty543Screen' : 'Acty533Screen')
  }

  /** Whatever she has chosen since, the answer belongs to the cell that she asked about. */
  #dig(index: number, cell: DigCell | null): DigCell | undefined {
    // Read before the cell is overwritten, because the scene still has to show what stood there. A
    // null becomes undefined, as Dug expects.
    const before = this.kg_info[index] ?? undefined
    this.kg_info[index] = cell
    return before
  }

  /**
   * The demon is gone in either case. A spoilt probe still empties the cell, but a spoilt blow
   * leaves the stone standing with its hp unchanged.
   */
  #spoilt(type: 'tc' | 'ss', index: number, demon: string): void {
    delete this.js_info[index]
    const cell = type === 'tc' ? this.#dig(index, null) : (this.kg_info[index] ?? undefined)
    this.#show({ type, index, cell, demon })
  }

  readonly on_kg_tc_cb = answer<'SC_KG_TC'>({
    [digging.done]: ({ curr_energy, over_state, lastZMName, antique_id }, { request }) => {
      if (curr_energy === undefined) return
      const index = Number(request.mapIndex)
      this.#has_energy(curr_energy)
      // Counted before the outcome is looked at, so a spoilt probe counts as well.
      this.#count(dig_feat.probes)
      if (over_state === 0) this.#spoilt('tc', index, lastZMName ?? '')
      else {
        // Has to run before #show, which passes on its tag and is_best.
        const found = this.#note_antique(antique_id)
        this.#show({ type: 'tc', index, cell: this.#dig(index, null), antique_id, ...found })
      }
    },
    [digging.covered]: (reply) => this.#covered(reply),
    other: ({ state }) => fronts.float(this.#words.refused.probe[Number(state)]),
  })

  readonly on_kg_ss_cb = answer<'SC_KG_SS'>({
    [digging.done]: ({ curr_energy, over_state, lastZMName, remaining_hp, awards: won = [] }, { request }) => {
      if (curr_energy === undefined) return
      const index = Number(request.mapIndex)
      this.#has_energy(curr_energy)
      if (over_state === 0) {
        this.#spoilt('ss', index, lastZMName ?? '')
        return
      }
      // Kept as type#id#number, so 5 pieces of type 1 and id 20 become 1#20#5. A missing number is
      // written as 0.
      this.stoneGetAward.push(...won.map(({ type, id, shuliang }) => `${type}#${id}#${shuliang ?? 0}`))
      const hp = remaining_hp || 0
      // A stone counts when it breaks, not at each blow.
      if (!hp) this.#count(dig_feat.stones)
      const stone = this.kg_info[index]
      // A stone with hp left is replaced by a copy, so the cell handed to the scene keeps its old
      // hp. Without hp, or where no stone was known, the cell becomes null.
      this.#show({ type: 'ss', index, cell: this.#dig(index, hp && stone ? { ...stone, hp } : null), hp, won })
    },
    [digging.covered]: (reply) => this.#covered(reply),
    other: ({ state }) => fronts.float(this.#words.refused.smash[Number(state)]),
  })

  /** A tower stands there that her page did not know of. */
  #covered({ ta }: { ta?: Record<string, Tower> }): void {
    // The towers sent replace the whole record, not just the one that was hit upon.
    this.tower_info = keyed(ta ?? {})
    fronts.float(Lang.tj036)
  }

  /** Writes it into her collection, and says what is special about it. */
  #note_antique(id: number): { tag: string; is_best: boolean } {
    const row = ApiTool.getAPINode('KAOGUANTIQUE', { id })
    // An id that the table does not know changes neither the collection nor the counts.
    if (!row) return { tag: '', is_best: false }
    const all = retrv('HeroProxy').antique_data as Record<string, Antiques>
    const before = all[row.type]
    // The same talent again is not better, and leaves the record as it is apart from the total.
    const better = !before || row.talent > before.max_talent
    // The top one is recognised by a gap in the ids: if 105 exists and 106 does not, 105 is the
    // top.
    const is_top = !ApiTool.getAPINode('KAOGUANTIQUE', { id: id + 1 })
    // Talent and level move together, so max_level is the level of the antique with the best
    // talent. A new object is put in, and before can still be read for the tag.
    all[row.type] = {
      antique_type: row.type,
      max_talent: better ? row.talent : before.max_talent,
      max_level: better ? row.level : before.max_level,
      total_num: (before?.total_num ?? 0) + 1,
    }
    this.#count(dig_feat.score, row.point)
    let tag = ''
    // A first find is "new" whatever its talent. The other tags need an earlier one to be better
    // than, and an antique that is no better gets an empty tag.
    if (!before) tag = 'new'
    else if (better) tag = is_top ? 'max' : 'more'
    if (tag === 'new') this.#count(dig_feat.kinds)
    if (tag === 'max') this.#count(dig_feat.best)
    // Compared before max_score is raised; the other way round it could not come out true.
    const is_best = row.point > this.max_score
    this.max_score = Math.max(this.max_score, row.point)
    return { tag, is_best }
  }

  readonly on_kg_ta_cb = answer<'SC_KG_GJ_TA'>({
    [digging.done]: ({ curr_energy, ta_hp, awards: won = [] }, { request }) => {
      const index = Number(request.mapIndex)
      const tower = this.tower_info[index]
      const hp = ta_hp || 0
      // If the answer names no energy, the count stays, and the notice goes out all the same.
      this.#has_energy(curr_energy ?? this.kgnl_num)
      // A damaged tower is replaced by a copy, so the one sent to the scene still has its hp from
      // before. With no hp left its entry is deleted.
      if (hp && tower) this.tower_info[index] = { ...tower, hp }
      else delete this.tower_info[index]
      this.#show({ type: 'ta', index, tower, hp, won })
    },
    other: ({ state }) => fronts.float(this.#words.refused.smash[Number(state)]),
  })

  readonly on_kg_qm_cb = answer<'SC_KG_QM'>({
    [exorcising.done]: ({ need, qu_index_arr = [] }) => {
      awards.check_xh(need)
      // The answer names the cells that were freed. If it names none, the cost and the count are
      // still applied.
      for (const index of qu_index_arr) delete this.js_info[index]
      this.#count(dig_feat.exorcisms)
    },
    other: ({ state }) => fronts.float(this.#words.refused.exorcise[state]),
  })

  readonly on_kg_zm_cb = answer<'SC_KG_ZM'>({
    [planting.done]: ({ need, moArr }, { request }) => {
      if (!moArr) return
      awards.check_xh(need)
      // Her view of the other board changes only if she is still visiting that player; cost and
      // count apply either way.
      if (explorations().visits(request.to_user_id)) this.other_js_info = keyed(moArr)
      this.#count(dig_feat.planted)
      // The table of refusals holds the text for success too, under planting.done.
      fronts.float(this.#words.refused.plant[planting.done])
    },
    // Besides the refusal, this opens the view that tells where the missing item can be got.
    [planting.no_demon]: ({ state }) => {
      fronts.float(this.#words.refused.plant[state])
      fronts.pop_view('GetWayView', { type: itemtype.ITEM, id: OZ_ITEM.ddjs })
    },
    other: ({ state }) => fronts.float(this.#words.refused.plant[state]),
  })

  /** She goes to see the board of another player. */
  visit_board(host: Visited): void {
    const { act_id } = this
    // Set before the questions are sent, since other_board_cb compares the answer with this host.
    // The three fields below are emptied, so the last board does not show while the new one is
    // awaited.
    explorations().to_data = host
    this.other_kg_info = []
    this.other_js_info = keyed()
    this.other_tower_info = keyed()
    fronts.pop_view(act_id === TOWERS ? 'Acty543OtherAlert' : 'Acty533OtherAlert', {
      net: [
        { t: OZ_NETS.CS_PLAYER_INFO, other_id: host.user_id },
        { t: OZ_NETS.CS_KG_OTHER, act_id, to_user_id: host.user_id },
      ],
    })
  }

  other_board_cb({ userKaoguInfo, moArr, ta }: Replies['SC_KG_OTHER'], { to_user_id }: Question<'SC_KG_OTHER'>): void {
    // Drops answers for a host she has left, and those without a board.
    if (!explorations().visits(to_user_id) || !userKaoguInfo) return
    this.other_kg_info = read_board(userKaoguInfo)
    this.other_js_info = keyed(moArr)
    this.other_tower_info = keyed(ta)
  }

  readonly on_kg_equip_info = answer<'SC_KG_EQUIP_INFO'>({
    [error_code.done]: ({ userEquip }) => {
      if (!userEquip) return
      this.equips = keyed(userEquip)
      this.check_equip_tishi()
    },
    other: null,
  })

  readonly on_kg_equip_use_cb = answer<'SC_KG_EQUIP_USE'>({
    [error_code.done]: (_, { request }) => {
      // The answer itself is not read: the tool in the request gets state 1 and the others 0,
      // which leaves a single one for cur_equip_id to find.
      for (const tool of Object.values(this.equips)) tool.state = Number(tool.weapon_id === Number(request.equip_id))
      fronts.close_pop('FishXZYGAlert')
    },
    other: null,
  })

  /**
   * Contains the run, so the tools are marked as new again in another run. Run 12 and tool 3 give
   * ACTY12_3.
   */
  #seen_mark(tool: number): string {
    return `ACTY${this.act_open_id}_${tool}`
  }

  /** A hammer that she has not looked at yet is marked. */
  check_equip_tishi(): void {
    // The first tool of a dig gets no dot, and neither does one whose unlock_num is 0.
    const [first] = DIGS[this.act_id]?.tools ?? []
    const bought = Object.values(this.equips).filter((tool) => tool.unlock_num && tool.weapon_id !== first)
    // Only asks for the mark; see_tools is what sets it.
    const dots = bought.map(({ weapon_id: id }) => [id, store.check_user_locals(this.#seen_mark(id), { set: false })])
    light_below(`acty${this.act_id}_equip`, Object.fromEntries(dots))
  }

  see_tools(): void {
    for (const { weapon_id, unlock_num } of Object.values(this.equips))
      if (unlock_num) store.check_user_locals(this.#seen_mark(weapon_id))
    // After the marks, so that the dots go out.
    this.check_equip_tishi()
  }

  readonly on_kg_record = answer<'SC_KG_RECORD'>({
    [event_look.told]: ({ tanchaArr, suishiArr, toOtherArr = [], toMeExpelledArr, toMeTriggeredArr }) => {
      if (!tanchaArr) return
      this.tancha_record_data = tanchaArr
      this.suishi_record_data = suishiArr ?? []
      // A function, because the list is built twice: at once with the names known so far, and
      // again when the chat has learnt the others. It sorts a fresh array, so the answer stays
      // untouched.
      const on_boards = (): Haunting[] =>
        [...mine(toOtherArr), ...on_her_board(toMeExpelledArr, false), ...on_her_board(toMeTriggeredArr, true)].sort(
          (one, other) => other.time - one.time,
        )
      // Notes may hold a bare id or a list of players; only the bare ids need a name.
      const unnamed = [toMeExpelledArr, toMeTriggeredArr].flatMap((notes) => Object.values(notes ?? {})).filter(is_id)
      this.qumo_record_data = on_boards()
      if (unnamed.length)
        retrv('ChatProxy').meet(unnamed, () => {
          // person(by) now finds the names, but the rows built earlier hold the old ones. So they
          // are built anew, and state_changed makes the views follow.
          this.qumo_record_data = on_boards()
          state_changed()
        })
    },
    other: null,
  })
}

const TRIGGERED = 2

/**
 * Her own demons come with the name of the player, so nothing has to be looked up. A state other
 * than TRIGGERED covers both driven out and still waiting.
 */
const mine = (notes: readonly DemonNote[]): Haunting[] =>
  notes.map(({ update_time, to_user_id, to_user_name, state }) => ({
    time: update_time,
    own: true,
    triggered: state === TRIGGERED,
    players: [{ user_id: to_user_id, user_name: to_user_name }],
  }))

/**
 * Also narrows the type, so that the filter above yields plain numbers.
 */
const is_id = (by: unknown): by is number => typeof by === 'number'

/** Where only an id is told, the chat knows who that is, or will know soon. */
const on_her_board = (notes: Replies['SC_KG_RECORD']['toMeExpelledArr'], triggered: boolean): Haunting[] =>
  Object.entries(notes ?? {}).map(([time, by]) => ({
    time: Number(time),
    own: false,
    triggered,
    players: is_id(by) ? [{ user_id: by, user_name: person(by).name }] : by,
  }))
