import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, type ProxyName, type ProxyOf, retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { fronts } from '#core/tools/fronts'
import { state_changed } from '#core/views/changed'

/** A thing given, as the server writes it. */
export interface Award {
  type: Id
  id?: Id
  shuliang?: Id
  elf_id?: Id
  elf_uid?: Id
}

/** add: booked only. wait: shown when somebody sends SHOW_AWARD. weizi: kept for the pop-up with a text. */
type Manner = 'add' | 'wait' | 'weizi'

/** A notice that follows when the player has seen her rewards. */
interface FollowUp {
  notice: string
  sdata?: unknown
  stype?: unknown
}

type Counter = (by: number) => void

/** Raises a count that another feature keeps. */
const counter =
  <K extends ProxyName>(name: K, field: keyof ProxyOf<K>): Counter =>
  (by) => {
    const owner = find_proxy(name)
    if (owner) Object.assign(owner, { [field]: (Number(owner[field]) || 0) + by })
  }

/** Energies: things by their id, counts by their place. */
const ENERGIES: { readonly [item: number]: Counter } = {
  [OZ_ITEM.ldd]: counter('LueDuoProxy', 'lueduo'),
  [OZ_ITEM.jingli](by) {
    counter('ActyTeamProxy', 'energy')(by)
    find_proxy('ActyTeamProxy')?.check_jli_red?.()
  },
  [OZ_ITEM.yeli]: counter('ActyTeamProxy', 'yl_energy'),
  [OZ_ITEM.lingli]: counter('ActyTeamProxy', 'll_energy'),
  [OZ_ITEM.xxt]: (by) => find_proxy('Acty2Proxy')?.add_round_tokens?.(by),
  [OZ_ITEM.gcl]: counter('Acty2Proxy', 'gcl_numl'),
  [OZ_ITEM.hxhn]: counter('JingJiProxy', 'hxhn_numl'),
  [OZ_ITEM.ncnl]: counter('TeamFishProxy', 'ncnl_num'),
  [OZ_ITEM.kgnl]: counter('Acty533Proxy', 'kgnl_num'),
  [OZ_ITEM.tmnl]: counter('Acty533Proxy', 'kgnl_num'),
  [OZ_ITEM.shzl]: counter('Acty533Proxy', 'shzl_num'),
}

type Book = (award: { id: number; num: number; award: Award }) => void

const appearance =
  (kind: itemtype): Book =>
  ({ id }) =>
    find_proxy('GameProxy')?.addAvatar?.(kind, id)

/** Who books a thing of each kind. Other currencies come as totals, and what is not listed by an answer of its own. */
const OWNERS: { readonly [kind: number]: Book } = {
  [itemtype.SKIN]: ({ id }) => find_proxy('HeroProxy')?.addHeroSkin(id),
  [itemtype.MM]: ({ id }) => find_proxy('ClothesProxy')?.get_pet({ pet_id: id }, false),
  [itemtype.YCFS]: ({ id }) => find_proxy('HeroProxy')?.add_costume_effect(id),
  [itemtype.HICON]: appearance(itemtype.HICON),
  [itemtype.TXK]: appearance(itemtype.TXK),
  [itemtype.QPK]: appearance(itemtype.QPK),
  [itemtype.TITLE]: appearance(itemtype.TITLE),
  [itemtype.UNIT]: ({ id, num }) => find_proxy('BieYuanProxy')?.add_furn(id, num),
  [itemtype.GY]: ({ num }) => find_proxy('HYProxy')?.change_gy_num(num),
  [itemtype.JIAZU]: ({ num }) => retrv('DataProxy').change_currency(itemtype.JIAZU, num),
  [itemtype.JINLAN]: ({ num }) => counter('Acty2Proxy', 'jinlan_num')(num),
  // Each map has a place of its own, which only the server knows.
  [itemtype.BAOTU]: () => fronts.cs_data({ t: OZ_NETS.CS_CBT_MAIN, skip: true }),
  [itemtype.MIBAOTU]: () => fronts.cs_data({ t: OZ_NETS.CS_MIBAOCBT_MAIN, skip: true }),
  [itemtype.LINGYAO]({ award }) {
    award.elf_uid = award.elf_id
  },
}

const IN_BAG: readonly number[] = [itemtype.ITEM, itemtype.YUTU]

function book_item(id: number, num: number): void {
  ENERGIES[id]?.(num)
  if (id === OZ_ITEM.ldd) fronts.notice(OZ_NOTICE.LLD_NUM_CHANGED)
}

/** Books each thing where it belongs; the bag gets all of its items at once. */
function book(list: readonly Award[]): void {
  const items: { item_id: number; num: number }[] = []
  for (const award of list) {
    const kind = Math.trunc(Number(award.type))
    const id = Number(award.id) || 0
    const num = Math.max(0, Number(award.shuliang) || 0)
    if (kind === itemtype.MORENUM && id === OZ_ITEM.dsui) find_proxy('HYProxy')?.change_ds_num(num)
    else if (kind === itemtype.MORENUM) book_item(id, num)
    else if (!IN_BAG.includes(kind)) OWNERS[kind]?.({ id, num, award })
    else {
      book_item(id, num)
      if (id !== OZ_ITEM.ldd) items.push({ item_id: id, num })
    }
  }
  // A reward may come before the bag does, which then brings its things.
  find_proxy('PackProxy')?.change_item(items, true)
  if (items.some(({ item_id }) => OZ_COMMON.DRAGON_BALL_ARR.includes(item_id)))
    find_proxy('TeamFishProxy')?.check_dragon_tishi?.()
}

/** Rewards: from the server's answers to their owners, and one list after the other to the player. */
export class Awards {
  /** The list given last. */
  last_award: Award[] | undefined = undefined
  /** The list that the reward pop-up shows. */
  cur_reward: readonly Award[] | undefined = undefined
  /** The last list for the pop-up. */
  xq_reward: Award[] | undefined = undefined
  /** How the next list is to be treated, whatever its answer says. */
  award_type: Manner | undefined = undefined
  /** What follows when the player has seen everything. */
  n_d: FollowUp[] = []

  readonly #waiting: (readonly Award[])[] = []

  /** The newest list that waits for the pop-up. */
  get ud_reward(): readonly Award[] | undefined {
    return this.#waiting.at(-1)
  }

  /** Books a list of rewards and shows it. */
  ud_reward_cb({ awards, type }: { awards?: Award | Award[]; type?: string }): void {
    const list = awards && [awards].flat()
    if (list && !list.length) return
    const manner = this.award_type ?? type
    this.award_type = undefined
    this.last_award = list
    if (list) book(list)
    if (manner === 'add') return
    const player = retrv('GameProxy')
    if (manner === 'weizi') player.wenzi_award = { ...player.wenzi_award, awards: list }
    else if (list?.length && list.every((award) => Number(award.type) === itemtype.UNIT))
      fronts.pop_view('ZNQXDBYBuyAlert', { awards: list })
    else this.#queue(list, manner === 'wait')
  }

  /** A claim that the pop-up shows: the next list, with what follows it. */
  check_preward(follow_up?: FollowUp): void {
    this.set_close_PRA_nd(follow_up)
    this.cur_reward ??= this.#waiting.shift()
    if (this.cur_reward) fronts.pop_view('PRewardAlert')
    else this.get_preward()
  }

  set_close_PRA_nd(follow_up?: FollowUp): void {
    if (follow_up?.notice) this.n_d.push(follow_up)
  }

  /** The player has seen a list: the next one, or else what follows. */
  get_preward(): void {
    this.cur_reward = this.#waiting.shift()
    if (this.cur_reward) {
      fronts.fresh_view(undefined, 'PRewardAlert')
      return
    }
    fronts.close_pop('PRewardAlert')
    for (const { notice, sdata, stype } of this.n_d.splice(0)) fronts.notice(notice as 'FRESH_VIEW', sdata, stype)
    // Battles show levels themselves when they are over; experience from tasks and mails is had at home.
    const data = retrv('DataProxy')
    if (data.lvup_info.length && AppConfig.CURR_SCENE_ID === 'MainScreen') data.check_lv_up()
  }

  get_xq_reward(): Award[] | undefined {
    return this.xq_reward
  }

  #queue(list: Award[] | undefined, wait: boolean): void {
    const skin_only = list?.length === 1 && Number(list[0]?.type) === itemtype.SKIN
    if (list && !skin_only) {
      this.#waiting.push(list)
      this.xq_reward = structuredClone(list)
    }
    if (!wait) fronts.notice(OZ_NOTICE.SHOW_AWARD)
    state_changed()
  }
}
