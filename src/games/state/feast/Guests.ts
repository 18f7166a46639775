/*
 * Follows her visit to another player's table and kitchen and applies the outcomes of eating,
 * seasoning and robbing there. visit stores the host and look_around asks for both rooms; the
 * replies are kept if their to_id still matches the host in to_data. Actions are answered by
 * callbacks that tell her the result, pass points and achievements to the feast through the shared
 * proxy, and often call look_around, so that the shown state comes from the server again. Records,
 * suggestions and the ranking are cached here as well.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { WEB_NOTICE } from '#core/names/chat'
import { itemtype } from '#core/names/items'
import type { Replies, Told } from '#core/names/messages'
import type { Counts, Num } from '#core/names/messages/fields'
import type { FeastNote, Guest, Plate } from '#core/names/messages/games'
import type { Ranked } from '#core/names/messages/player'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { get_item_name } from '#core/tools/things'
import { leave_battle, refused_otherwise } from '#stage/state/settling'
import { eating, masking, spicing, steal_end, suggesting, unmasking } from './outcomes'
import { feast_feat, feast_setting, mask, setting } from './rules'

/** Whom she visits. */
export interface Host {
  user_id: Num
  name: string
}

/** The table of somebody else. */
interface Table {
  /**
   * Server time at which that feast ends, or 0 when the reply has no k_type, which makes
   * host_feasts false.
   */
  until: number
  plates: Record<number, number>
  /** Plates that she has seasoned. */
  spiced: number[]
  can_eat: boolean
}

const EMPTY: Table = { until: 0, plates: {}, spiced: [], can_eat: false }

const feast = () => retrv('ActyZXSYProxy')

/** Other people's feasts and kitchens, and what others do at hers. */
export class Guests {
  to_data: Host | undefined = undefined
  to_info: Table = EMPTY
  /** What lies in the kitchen that she visits, by ingredient. */
  to_item: Counts = keyed()
  /** How often she can still rob others today, that kitchen can be robbed, and hers can. */
  my_res = 0
  to_stolen = 0
  my_stolen = 0
  /** Meals at other tables today. */
  eat_num = 0
  suiji_data: Guest[] = []
  /** Pages of her records that have come, by tab and page. */
  notes = keyed<{ data: FeastNote[]; total: number }>()
  feast_ranking: { list: Ranked[]; self: Ranked } | undefined = undefined

  /** She goes to see somebody: first the table, or the kitchen. */
  visit(host: Host, tab: 'kitchen' | 'table'): void {
    // Set before look_around, which reads the host from here. The old table and stock are cleared
    // so that they do not show under the new host while the replies are on their way.
    this.to_data = host
    this.to_info = EMPTY
    this.to_item = keyed()
    this.look_around()
    fronts.pop_view('ZXSYRoom', { tab })
  }

  /** How that table and that kitchen are now. */
  look_around(): void {
    const to_id = this.to_data?.user_id ?? 0
    const { act_id } = feast()
    fronts.cs_data({ t: OZ_NETS.CS_ZXSY_OTHERROOM, act_id, to_id })
    fronts.cs_data({ t: OZ_NETS.CS_ZXSY_OTHERCOOK, act_id, to_id })
  }

  /** Is she still there? */
  #visits(to_id: unknown): boolean {
    // Ids are compared as numbers, so "17" matches 17. A missing host gives NaN, which equals
    // nothing, and an empty id fails at once.
    return !!to_id && Number(this.to_data?.user_id) === Number(to_id)
  }

  get host_feasts(): boolean {
    return this.to_info.until > server_clock.s_time
  }

  guests_told({ my_res, my_stolen, eat_num }: Told<'SC_ZXSY_INIT'>): void {
    this.my_res = my_res ?? 0
    this.my_stolen = my_stolen ?? 0
    this.eat_num = eat_num ?? 0
  }

  suiji_cb = answer<'SC_ZXSY_SUIJI'>({
    [suggesting.bad]: 'err01',
    [suggesting.closed]: 'uniontrail128',
    [suggesting.wrong]: 'kfjjc432',
    [suggesting.nobody]: 'hy100',
    [suggesting.done]: ({ data = [] }) => {
      this.suiji_data = data
    },
  })

  other_room_cb(reply: Replies['SC_ZXSY_OTHERROOM'], { to_id }: { to_id?: Num }): void {
    const { k_type, type_time, plate_data, feeding, can_eat } = reply
    // A reply for a host she has left meanwhile is dropped, or it would overwrite the table she
    // sees now.
    if (!plate_data || !this.#visits(to_id)) return
    this.to_info = {
      until: k_type ? type_time : 0,
      plates: plates_of(plate_data),
      spiced: feeding ?? [],
      can_eat: !!can_eat,
    }
  }

  other_cook_cb({ items, to_stolen, my_res }: Replies['SC_ZXSY_OTHERCOOK'], { to_id }: { to_id?: Num }): void {
    if (!items || !this.#visits(to_id)) return
    this.to_item = keyed(items)
    this.to_stolen = to_stolen || 0
    // Refreshed with each accepted look, so what a robbery uses up arrives through look_around and
    // is not counted down here.
    this.my_res = my_res || 0
  }

  /** She puts a mask on, or takes it off. */
  set_anon = answer<'SC_ZXSY_SETANON'>({
    [masking.closed]: 'uniontrail128',
    [masking.done]: (_, { request }) => {
      const own = feast().zxsy_data
      // The new setting is taken from the request, as the handler makes no use of the reply;
      // anything that is not a number becomes 0.
      if (own) own.ann_open = Number(request.ann_open) || 0
    },
  })

  /** The records tell who wore that mask. */
  show_anon = answer<'SC_ZXSY_SHOWANON'>({
    [unmasking.closed]: 'uniontrail128',
    [unmasking.short]: 'sli07',
    [unmasking.done]: (_, { request }) => {
      const notes = Object.values(this.notes).flatMap(({ data }) => data)
      // Changes the cached records in place on every loaded page, so the pages need not be asked
      // for again.
      for (const note of notes) if (note.id === Number(request.id)) note.is_ann = mask.lifted
    },
  })

  /** A fight for one of these ingredients. */
  steal(item_id: number): void {
    const victim = this.to_data
    if (!victim) return
    const { act_id } = feast()
    const to_id = victim.user_id
    // Handed to rob along with the fight rather than sent from here; fight_cb deals with the
    // outcome.
    const report = { t: OZ_NETS.CS_ZXSY_VEGETEAL, act_id, to_id, item_id }
    retrv('Acty2Proxy').rob({ act_id, victim, report, begun: wear_mask })
  }

  /** The fight has counted for nothing: something there is no longer as she has seen it. */
  #sent_away = (): void => {
    leave_battle()
    this.look_around()
  }

  /**
   * Has to stand below #sent_away: fields are set in order, and this table reads that function
   * while the object is being built. Being an arrow function, it keeps its this when called bare.
   */
  fight_cb = answer<'SC_ZXSY_VEGETEAL'>({
    [steal_end.bad]: ['err01', this.#sent_away],
    [steal_end.closed]: ['uniontrail128', this.#sent_away],
    [steal_end.wrong]: ['err01', this.#sent_away],
    [steal_end.ill]: ['zxsy021', this.#sent_away],
    [steal_end.used_up]: ['zxsy022', this.#sent_away],
    [steal_end.guarded]: ['zxsy023', this.#sent_away],
    [steal_end.gone]: ['zxsy020', this.#sent_away],
    [steal_end.won]: ({ to_id, item_id, awards }) => {
      if (!to_id) return
      feast().count_feat(feast_feat.steals)
      WebTool.web_notice({ type: WEB_NOTICE.acty234, to_id, item_id })
      this.look_around()
      fronts.pop_view('FightResult2View', { mode: battle_mode.vegeteal, sl: true, awards })
    },
    [steal_end.lost]: () => {
      this.look_around()
      fronts.pop_view('FightResult2View', { mode: battle_mode.vegeteal, sl: false })
    },
    other: refused_otherwise,
  })

  put_cb = answer<'SC_ZXSY_PUT'>({
    [spicing.bad]: 'err01',
    [spicing.closed]: 'uniontrail128',
    [spicing.over]: 'zxsy067',
    [spicing.nobody]: 'err04',
    [spicing.ill]: 'zxsy051',
    [spicing.changed]: ['zxsy048', () => this.look_around()],
    [spicing.twice]: 'zxsy066',
    [spicing.short]: () => short('zxsy052', feast().feast?.spice),
    [spicing.done]: ({ point, plate_id }, { request }) => {
      if (!point) return
      // She may have gone on to another host before the reply came; the points below count all the
      // same.
      if (this.#visits(request.to_id)) this.to_info.spiced.push(plate_id)
      // The gain has to be worked out before scored stores the new total: 40 before and 45 now
      // float 5.
      fronts.float(texts.format(Lang.zxsy054, point - (feast().zxsy_data?.point ?? 0)))
      spend(feast().feast?.spice)
      feast().count_feat(feast_feat.spices)
      feast().scored(point)
    },
  })

  eat_cb = answer<'SC_ZXSY_EAT'>({
    [eating.bad]: 'err01',
    [eating.closed]: 'uniontrail128',
    [eating.over]: ['zxsy067', () => this.look_around()],
    [eating.nobody]: 'err04',
    [eating.ill]: 'zxsy056',
    [eating.used_up]: 'zxsy070',
    [eating.gone]: ['zxsy048', () => this.look_around()],
    [eating.eaten]: ['zxsy048', () => this.look_around()],
    [eating.cleared]: ['zxsy048', () => this.look_around()],
    [eating.changed]: ['zxsy048', () => this.look_around()],
    [eating.uninvited]: 'zxsy055',
    [eating.no_friend]: 'zxsy055',
    [eating.twice]: 'zxsy057',
    [eating.short]: () => short('zxsy060', feast().feast?.antidote),
    [eating.done]: (reply) => this.#eaten(reply),
  })

  #eaten({ my_point, type, add_feed, ill_data }: Replies['SC_ZXSY_EAT']): void {
    // Tested against undefined and not for truth, so a total of 0 still goes through.
    if (my_point === undefined) return
    const spiced = !!add_feed
    // With type set she eats without the antidote: she may fall ill, and eat_num rises. Otherwise
    // one antidote is spent and the achievement for meals rises instead. spiced picks the text,
    // and in the first case the setting for the gain too.
    if (type) {
      // Stored before scored runs at the end, whose check_table needs the illness to put the
      // table's dot right and to set its timer.
      if (ill_data) feast().ill_data = ill_data
      this.eat_num++
      const gained = setting(spiced ? feast_setting.eat_ill : feast_setting.eat)
      fronts.float(texts.format(spiced ? Lang.zxsy059 : Lang.zxsy058, gained))
    } else {
      spend(feast().feast?.antidote)
      feast().count_feat(feast_feat.meals)
      fronts.float(texts.format(spiced ? Lang.zxsy063 : Lang.zxsy062, setting(feast_setting.eat_safely)))
    }
    this.look_around()
    feast().scored(my_point)
  }

  /** They are asked for anew when she opens them. */
  forget_notes(): void {
    this.notes = keyed()
  }

  record_cb({ data, total }: Replies['SC_ZXSY_RECORD'], { tab, page }: { tab?: Num; page?: Num }): void {
    if (!data) return
    const newest_first = data.toSorted((one, other) => other.time - one.time)
    // The key joins both numbers, so tab 1 and page 2 give "1 2"; asking for a page again replaces
    // it.
    this.notes[`${tab} ${page}`] = { data: newest_first, total: total || 0 }
  }

  init_rank({ list, self }: Replies['SC_ZXSY_RANK']): void {
    // A reply without a list keeps the ranking that was there before.
    if (list) this.feast_ranking = { list, self }
  }
}

/**
 * Keyed by plate_id; if an id came twice, the later state would win.
 */
const plates_of = (plates: readonly Plate[] = []): Record<number, number> =>
  keyed(Object.fromEntries(plates.map(({ plate_id, state }) => [plate_id, state])))

const short = (text: 'zxsy052' | 'zxsy060', item = 0): void =>
  fronts.float(texts.format(Lang[text], get_item_name(itemtype.ITEM, item)))

const spend = (item_id = 0): void => retrv('PackProxy').change_item([{ item_id, num: 1 }])

/** Each fight uses one up, however it ends. */
function wear_mask(): void {
  // The stock is looked at first, so with none left the fight begins without anything being spent.
  if (feast().zxsy_data?.ann_open && get_item_num(OZ_ITEM.stjm)) spend(OZ_ITEM.stjm)
}
