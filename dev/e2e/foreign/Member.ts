/** What the foreign server knows of its one member, and how it answers her. Written from the protocol alone: see ForeignServer. */
import { readFileSync } from 'node:fs'

/**
 * Answers are built with plain numbers and lists. ForeignServer passes them through `written`
 * afterwards, so no answer here needs to know the server's habits. A `t` in an item is the name of
 * a message, which the server replaces by its number.
 */
export type Fields = Record<string, unknown>
/** A request as it comes over the wire. */
export type Request = Record<string, string>

/** A thing that is given: its kind, its id and how many. */
interface Award {
  type: number
  /**
   * For an item this is its key in the member's items. For all other kinds `give` ignores it, and
   * the awards written here use 0.
   */
  id: number
  shuliang: number
}

interface Order {
  order_id: string
  id: number
  libao: number
  /**
   * Missing while the order is open; `credit` adds it to the copy that it reports.
   */
  money?: number
}

/** Kinds of things. */
const SILVER = 1
/**
 * The kinds of currencies are also the keys of the member's `money`, so their numbers must match
 * those there.
 */
const GOLD = 2
const STAMINA = 3
const ITEM = 4
const EXPERIENCE = 5

const DAY = 86_400
const HERO_FOOD = 901
const CLOTH = 1001
const OFFERS = [1, 2, 3, 35, 36, 37]

type Row = Record<string, number | string>

/**
 * The path is relative, so the process has to run in the folder that holds `content`. The first
 * row of the data names the columns, and each later row becomes a record by those names. A missing
 * cell becomes an empty text. The file is read again at each call.
 */
function table(name: string): Row[] {
  const [columns = [], ...rows] = JSON.parse(readFileSync(`content/tables/${name}.json`, 'utf8')).data as string[][]
  return rows.map((row) => Object.fromEntries(columns.map((column, place) => [column, row[place] ?? ''])))
}
/**
 * Both ids are made numbers, since requests bring texts: "101" finds the row of 101. An id that is
 * missing becomes NaN, which equals nothing, so no row is found.
 */
const row_of = (name: string, id: unknown): Row | undefined => table(name).find((row) => Number(row.id) === Number(id))

/** "type#id#count|...", as the tables write awards. */
const awards_of = (text: unknown): Award[] =>
  String(text ?? '')
    .split('|')
    .filter(Boolean)
    .map((award) => {
      // "4#1001#2" becomes type 4, id 1001, shuliang 2, and a part that is missing counts as 0.
      // Empty pieces were filtered out before, so an empty or missing text gives no awards.
      const [type = 0, id = 0, shuliang = 0] = award.split('#').map(Number)
      return { type, id, shuliang }
    })

/**
 * `mid` is the hero's row in the table HERO and `id` her number among the member's own heroes;
 * requests name the latter. Each call makes fresh objects, because a hero is later changed in
 * place.
 */
function new_hero(mid: number, id: number): Fields {
  return {
    id,
    mid,
    level: 10,
    exp: 1500,
    quality: 3,
    star: row_of('HERO', mid)?.InitialStars,
    battle_soul: {},
    soul_beast: {},
    equip: {},
    hz_equip: {},
    nine_word: Array(9).fill(0),
    skin: '',
    use_skin: 0,
    battle_image: '',
    talent_star: 0,
    equip_gem: {},
    practice: {},
    practice_refining: 0,
    jiuzi_advance: 0,
    skin_level: {},
    skin_advance: {},
    skin_refine: {},
    csjx: {},
    shine_star: 0,
    shine_star_exp: 0,
    exceed_level: 0,
    exceed_exp: 0,
    resonance_field: { 1: 0, 2: -1, 3: -1, 4: -1 },
    resonance_level: 0,
    soul_ice_frost: {},
    soul_holy: {},
    rapt: {},
    skill_info: { level: '[]', advance: {}, awake: {} },
  }
}

/**
 * Friends and applicants have the same shape, so an accepted applicant can move from one list to
 * the other as she is.
 */
const person = (user_id: number, name: string, level: number) => ({ user_id, name, level, vip: 0, avatar: [1, 0] })

/** One member with her role, from her first login on. */
export class Member {
  readonly money: Record<number, number> = { 1: 250_000, 2: 5000, 3: 600, 5: 10, 11: 300, 50: 0 }
  readonly items: Record<number, number> = { 1001: 5, 1003: 4, 1004: 1, [HERO_FOOD]: 20, 902: 10, 921: 20, 41106: 30 }
  /**
   * The heroes 101 to 105 get the ids 1 to 5, which are the ids that the team in CS_QUEUE_INFO
   * lists.
   */
  readonly heroes = [101, 102, 103, 104, 105].map((mid, place) => new_hero(mid, place + 1))
  /** The next stage. */
  stage = 2
  /**
   * Undefined until CS_CREATE_ROLE. Whether it is set decides if CS_SERVER_INFO reports a new
   * member or one who comes back.
   */
  role: { user_id: number; sid: number; name: string; level: number } | undefined
  /**
   * Orders stay here after they are credited, since the number of the next one comes from the
   * length of this list.
   */
  readonly orders: Order[] = []
  /** Orders that have been credited since the game last asked. */
  private readonly paid: Order[] = []
  friends = [person(800_002, '顾鹤', 18)]
  private applicants = [person(800_001, '沈眉', 20)]
  /**
   * The award stays a text as in the tables, and is parsed only when the mail is collected.
   */
  private mails = [{ id: 1, title: '迎新', text: '欢迎。', award: '1#0#5000|4#1001#2' }]

  /** By the name of the request: one item of the reply, or several. Each is of the request's own message unless it says `t`. */
  readonly answers: Record<string, (request: Request) => Fields | Fields[]> = {
    // Before she has a role, `user_info` is null and `last` is empty. Afterwards both are keyed by
    // the id of the server she chose, so a reloaded page finds her role.
    CS_SERVER_INFO: () => ({
      key: 'a key for this visit',
      id_card: 1,
      is_gh: 0,
      id_card_bef: '',
      id_name: '',
      adult_change: 0,
      nickname: '',
      zhekou_mid: 0,
      reg_bind: 0,
      off_bind: [],
      code: '',
      server_list: ['初雪', '新柳'].map((name, place) => ({
        id: place + 1,
        name,
        coop_name: '',
        is_new: place,
        apptype: 0,
      })),
      user_info: this.role ? { [this.role.sid]: this.role } : null,
      last: this.role ? { [this.role.sid]: { sid: this.role.sid, time: this.now() } } : {},
    }),
    // The role has to be set first, because `data` reads it and would otherwise answer with user
    // id 0 and an empty name.
    CS_CREATE_ROLE: ({ sid, name = '' }) => {
      this.role = { user_id: 700_001, sid: Number(sid), name, level: 12 }
      return [{ state: 1, ...this.data() }, this.totals(), this.flags()]
    },
    CS_USER_INFO: () => [this.data(), this.totals(), this.flags()],

    CS_ACTY_INFO: () => ({
      begintime: this.now() - 9 * DAY,
      register_time: this.now() - 3 * DAY,
      data: [this.event()],
    }),
    // An item that is used up stays in the list with a count of 0.
    CS_PACK_TYPE_ITEM: () => ({ data: Object.entries(this.items).map(([id, num]) => ({ item_id: Number(id), num })) }),
    CS_HERO_INFO: () => ({ data: this.heroes }),
    CS_QUEUE_INFO: ({ team_id }) => ({
      team_id: Number(team_id),
      data: [
        { team_id: 1, team: [1, 2, 3, 4, 5], space_weapon: 0, userSpeedData: [], substituteForBattle: [], fight: 1 },
      ],
    }),
    // One request costs one piece of food, whatever level it asks for, and the level is taken from
    // the request. Without the hero or any food, nothing changes. The reply names what was spent
    // and sends no new counts.
    CS_HERO_UPLV: ({ id, level }) => {
      const hero = this.heroes.find((one) => one.id === Number(id))
      if (!hero || !this.items[HERO_FOOD]) return { state: 1 }
      this.items[HERO_FOOD]--
      // The hero is changed in place, so CS_HERO_INFO gives the new level and experience later,
      // for example 1600 after the first 1500.
      Object.assign(hero, { level: Number(level), exp: Number(hero.exp) + 100 })
      const { exp } = hero
      return {
        state: 3,
        hero_info: { id: hero.id, level: hero.level, exp },
        xiaohao: [{ type: ITEM, id: HERO_FOOD, shuliang: 1 }],
      }
    },

    CS_FUBEN_CHAPTER_OPEN: () => ({
      normal_fb_stage: this.stage,
      jying_fb_stage: 10_001,
      jq_info: { series: 1, step: [] },
    }),
    CS_FUBEN_ZHUZHAN: () => ({ state: 0 }),
    // A stage without a row gives NaN, which is not above 0, and so gets state 4.
    CS_FUBEN_CHUZHAN: ({ stage }) => ({ state: Number(row_of('STAGE', stage)?.jqid) > 0 ? 6 : 4 }),
    // A fight that was not won, or a stage without a row, costs no stamina, gives nothing and
    // leaves the next stage as it was.
    CS_FUBEN_GET_AWARD: ({ stage, sl }) => {
      const row = row_of('STAGE', stage)
      const told = { state: 1, stage: Number(stage) }
      if (!row || sl !== 'succ') return { ...told, sl: 0, newStage: Number(stage) }
      // Winning an earlier stage again does not take her back: with 5 as the next stage, a win in
      // stage 2 offers 3, and 5 stays.
      this.stage = Math.max(this.stage, Number(stage) + 1)
      this.pay(STAMINA, Number(row.VitalityCost))
      // The first three columns hold awards as text already. The last holds a bare item id, so it
      // is wrapped as one piece of that item, and an empty cell adds nothing.
      const drops = [row.FDBonus, row.RaidBonusID, row.RaidBonusExp, row.UIreward1 && `${ITEM}#${row.UIreward1}#1`]
      const learned = { type: EXPERIENCE, id: 0, shuliang: Number(row.ExpReward) }
      const given = this.give([...drops.flatMap(awards_of), learned])
      return [{ ...told, sl: 1, newStage: this.stage, awards: given }, this.awarded(given, 'add'), this.totals()]
    },

    CS_SHOP_INFO: () => ({ clo_arr: { [CLOTH]: 1 } }),
    CS_SHOP_FRESH: () => ({ state: 2, temai: OFFERS, shuaxin: 1 }),
    CS_SHOP_BUY: ({ id, num }) => {
      const ware = row_of('SHOP', id)
      if (!ware) return { state: 0 }
      // The price is for one purchase of the ware and `num` is how many she makes. A ware of 5
      // pieces at 20, bought twice, costs 40 and gives 10.
      this.pay(Number(ware.p_type), Number(ware.price) * Number(num))
      const thing = { type: Number(ware.type), id: Number(ware.item_id), shuliang: Number(ware.num) * Number(num) }
      // `totals` holds the member's own money object and not a copy. It is written out only after
      // the whole list is built, so it includes what `give` adds after it.
      return [this.totals(), this.awarded(this.give([thing])), { state: 2, id: Number(id) }]
    },

    // An order only notes what she wants. Her gold does not change until `credit` is called with
    // this id.
    CS_ANDROID_ORDER: ({ id, libao }) => {
      const order = { order_id: `order-${this.orders.length + 1}`, id: Number(id), libao: Number(libao) }
      this.orders.push(order)
      return { ...order, state: 1, time: this.now() }
    },
    CS_RECHARGE_INFO: () => {
      // splice(0) empties the list while it returns it, so each credited order is reported once
      // and the next request gets none.
      const credited = this.paid.splice(0)
      return [{ credited, user_payall: 0, user_vip: 0, qifu_data: { qifu: 0, pay_today: 0 } }, this.totals()]
    },

    CS_MAIL_INFO: () => ({
      mail: this.mails.map(({ id, title }) => ({
        id,
        kind: 1,
        time: this.now() - 600,
        state: 0,
        type: 3,
        content: title,
      })),
    }),
    // Reading leaves the mail where it is; only CS_MAIL_REWARD removes it.
    CS_READ_MAIL: ({ id }) => {
      const mail = this.mails.find((one) => one.id === Number(id))
      if (!mail) return { state: 0 }
      const { title, text, award } = mail
      return { state: 2, mail_id: mail.id, id: mail.id, type: 3, kind: 1, mesg: { title, text }, award }
    },
    CS_MAIL_REWARD: ({ id }) => {
      const mail = this.mails.find((one) => one.id === Number(id))
      if (!mail) return { state: 0 }
      // With the mail gone, a second request for it gets state 0 and cannot give the award twice.
      this.mails = this.mails.filter((one) => one !== mail)
      const given = this.give(awards_of(mail.award))
      return [this.totals(), this.awarded(given, 'wait'), { state: 1, id: mail.id }]
    },

    CS_FRIEND_DATA: () => ({
      list1: [],
      page1: 1,
      tot1: 0,
      list4: [],
      page4: 1,
      tot4: 0,
      shouli2: 0,
      baifang2: 0,
      list2: this.friends.map((one) => this.friend(one)),
      page2: 1,
      tot2: this.friends.length,
    }),
    CS_FRIEND_SQ_DATA: () => ({
      page: 1,
      total: this.applicants.length,
      log: this.applicants.map((one) => ({ ...this.friend(one), guanxi: 0, type: 1, time: this.now() - 3600 })),
    }),
    // Once accepted she is no longer an applicant, so a repeated request gets state 2 and does not
    // add her twice.
    CS_FRIEND_ACCEPT: ({ to_id }) => {
      const one = this.applicants.find(({ user_id }) => user_id === Number(to_id))
      if (!one) return { state: 2 }
      this.applicants = []
      this.friends.push(one)
      return { state: 7, to_id: one.user_id, friend: this.friend(one) }
    },
  }

  /** Whoever has taken the money for an order says so. */
  credit(order_id: string): void {
    const order = this.orders.find((one) => one.order_id === order_id)
    if (!order) throw new Error(`Nobody has ordered ${order_id}`)
    // The gold and the price both come from the order's row in RECHARGE. Without a row both are 0.
    const { money = 0, num = 0 } = row_of('RECHARGE', order.id) ?? {}
    this.give([{ type: GOLD, id: 0, shuliang: Number(num) }])
    // The gold is hers at once; this copy waits until the game asks with CS_RECHARGE_INFO.
    this.paid.push({ ...order, money: Number(money) })
  }

  /** All that she owns, as kind, id and count. */
  owned(): [kind: number, id: number, count: number][] {
    // Currencies are listed with id 0. Experience and the other kinds of money are left out.
    const currencies = [SILVER, GOLD, STAMINA].map((kind) => [kind, 0, this.money[kind] ?? 0] as const)
    const items = Object.entries(this.items).map(([id, count]) => [ITEM, Number(id), count] as const)
    return [...currencies, ...items].map(([kind, id, count]) => [kind, id, count])
  }

  private now(): number {
    return Math.floor(Date.now() / 1000)
  }

  private data(): Fields {
    // She may be asked for before she has a role, and then gets zeros and an empty name.
    const { user_id, name, level } = this.role ?? { user_id: 0, name: '', level: 0 }
    return {
      user_id,
      user_name: name,
      name,
      user_lv: level,
      level,
      user_vip: 0,
      user_sex: 1,
      user_xlv: 0,
      day_num: 3,
      isJinyan: 0,
      cloth_flag: 0,
      max_tili: 4000,
      by_detail: '',
      spec_xt: [],
      has_avatar: [{ avatar_id: 1 }],
      normal_fb_stage: this.stage,
      _normal_fb_stage: this.stage,
      jying_fb_stage: 10_001,
      _jying_fb_stage: 10_001,
      tg_stage_id: this.stage - 1,
      tg_jying_stage: 0,
      ex_avatar: [],
      ex_txkuang: [],
      ex_qpao: [],
      ex_grade: [],
      ex_noble: [],
    }
  }

  /** One that began yesterday and ends tomorrow. */
  private event(): Fields {
    // Reckoned anew at each request, so the event is open whenever the game asks.
    const startTime = this.now() - DAY
    const endTime = this.now() + DAY
    return {
      id: 7001,
      act_id: 7001,
      activity_type: 2,
      openType: 1,
      isOpen: 1,
      startTime,
      endTime,
      show_startTime: startTime,
      show_endTime: endTime,
      banner: 5,
      title: 5,
      lastDay: '',
      showType: 2,
      paixu: 1,
      describe1: '满城灯火，等她来猜|24|0',
      describe2: '',
      showExtra: '',
      ret: [],
      time_color: '',
      poster_show: 0,
    }
  }

  private friend(one: Member['friends'][number]): Fields {
    const nothing = { noble_id: 0, grade_id: 0, bubble: 0, title_id: 0, bf: 0, shouli: 0, apply: 0 }
    return { ...one, ...nothing, sid: this.role?.sid, qinmi: 10, guanxi: 1 }
  }

  private pay(kind: number, price: number): void {
    this.money[kind] = (this.money[kind] ?? 0) - price
  }

  private give(awards: Award[]): Award[] {
    for (const { type, id, shuliang } of awards) {
      // An item is counted under its id, anything else under its kind. The mail's
      // "1#0#5000|4#1001#2" raises money[1] by 5000 and items[1001] by 2.
      const [store, key] = type === ITEM ? [this.items, id] : [this.money, type]
      store[key] = (store[key] ?? 0) + shuliang
    }
    // The same list comes back, so that a caller can give awards and report them in one
    // expression.
    return awards
  }

  /** What the client adds to the protocol: see `docs/server.md`. */
  private totals = (): Fields => ({ t: 'SC_DATA_CURRENCY', totals: this.money })
  /**
   * Without a type the field is left out altogether.
   */
  private awarded = (awards: Award[], type?: string): Fields => ({ t: 'SC_DATA_AWARD', awards, ...(type && { type }) })
  private flags = (): Fields => ({ t: 'SC_FLAG_STATE', flags: [], redpoint: ['shouqi_hyou_shenqing'], stranger: 0 })
}
