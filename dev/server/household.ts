/** Who lives in a player's palaces. Times are kept as server seconds; `as_sent` makes seconds left of them. */
import { chance } from '#core/chance'
import { OZ_COMMON } from '#core/names/common'
import { fz_zt, hz_zt, jiban_type } from '#core/names/palace'
import type { LifeEvent } from '#core/tools/lookup'
import { address_of } from '#palace/state/address'
import { LESSONS, LEVEL, relation_level } from '#palace/state/childhood'
import {
  as_child,
  as_consort,
  type BaoJuRecord,
  type ChildRecord,
  type ConsortRecord,
  FIRST_FAVOUR,
  full_name,
  is_child,
  is_no_consort,
  LOWEST_RANK,
  NO_DEAL,
  type Person,
} from '#palace/state/records'
import { capacity, PALACES, SEATS, type SeatKind } from '#palace/state/seats'
import { FINDERS } from '#stage/state/wilds/district_rules'
import { starting } from './accounts'
import { is_resident, shuffled } from './others'
import { type Chronicle, tell } from './palace_log'
import { profile } from './profile'
import { rows } from './rows'
import { corner, type Player, seconds } from './World'

export interface Household extends Chronicle {
  consorts: ConsortRecord[]
  /** The newest first. */
  children: ChildRecord[]
  /** Everybody's id comes from here, so no guest's `mid` stands for a child of the player's. */
  last_id: number
  /** By palace: bought seats and places, and the switch for children. */
  extend_yxd: number[]
  extend_hzs: number[]
  is_open: number[]
  treasures: Record<string, BaoJuRecord>
  /** By a person's id. */
  histories: Record<string, LifeEvent[]>
}

/** The name of the empress's house. */
export const FAMILY = '祝'
const FAMILIES = [...'温岑晏裴容闻商宿']
const NAMES = '清和 知许 望舒 疏桐 怀瑾 照晚 听澜 叙白 南乔 见山 云岫'.split(' ')
const HOUR = 3600
const TEMPERS = 5
/** What a sweet adds to the charm of one who comes of age. */
const SWEETNESS = 2
/** What the log tells of them. */
const GROWN_UP = 217
const RESTED = 221

export const in_turn = <T>(list: readonly T[], turn: number): T => list[turn % list.length] as T

/** The faces of those who come from elsewhere. Who finds marrow is won in the wild domain, or born here. */
const strangers = () => rows('LIHUI').filter(({ whq_id }) => whq_id !== FINDERS)

/** What the next id makes of a portrait: its sex is the portrait's. */
function stranger(home: Household, avatar?: number) {
  const id = ++home.last_id
  const chosen = rows('LIHUI').find((row) => row.lihui_id === avatar)
  const { lihui_id, whq_id, sex } = chosen ?? in_turn(strangers(), id * 7)
  return {
    id,
    avatar: lihui_id,
    sex,
    wenhua: whq_id,
    daishu: `${whq_id > 2 ? whq_id : ''}_${1 + (id % 3)}`,
    meili: 62 + ((id * 13) % 45),
    xingge: 1 + (id % 8),
    xihao: 1 + (id % 12),
    mainAttribute: 1 + (id % 3),
    skill: [1 + (id % 20)],
    skill_level: [1],
  }
}

function settle_in(home: Household, fields: object): ConsortRecord {
  const consort = as_consort({ pet: FIRST_FAVOUR, weifen: LOWEST_RANK, ...fields })
  home.consorts.push(consort)
  return consort
}

/** A hero's lines that no bond gives: everybody hears them. */
export function free_voices(mid: number): number[] {
  const bonds = rows('JFENGAWARD').filter(({ type_one }) => type_one === jiban_type.YUYIN)
  const won = bonds.flatMap(({ reward }) => String(reward).split('|').map(Number))
  return rows('HEROSY').flatMap(({ hero_id, id }) => (hero_id === mid && !won.includes(id) ? id : []))
}

/** A hero or one of the game's own becomes a consort. Nothing for one who is here already, or who is never one. */
export function add_consort(home: Household, mid: number): ConsortRecord | undefined {
  const own = rows('SYSFZINFO').find(({ id }) => id === mid)
  const row = own ?? rows('HEROHOUGONG').find((each) => each.id === mid && !is_no_consort(mid, each))
  if (!row || home.consorts.some((consort) => consort.mid === mid)) return undefined
  const { hero_name: name, charm: meili, sex, chushen, xingge, xihao } = row
  const skill = own?.zinv_skill ? String(own.zinv_skill).split('|').map(Number) : [1 + (mid % 10), 11 + (mid % 10)]
  const gifts = own && { mainAttribute: 1 + (mid % 3), skill, skill_level: [1, 1] }
  const voice_id = free_voices(mid)
  return settle_in(home, { id: ++home.last_id, mid, name, meili, sex, chushen, xingge, xihao, voice_id, ...gifts })
}

/** A grown-up of another palace becomes a consort. */
export function add_guest(home: Household, fields: Partial<ConsortRecord> = {}): ConsortRecord {
  const guest = stranger(home, Number(fields.avatar))
  const name = in_turn(FAMILIES, guest.id) + in_turn(NAMES, guest.id)
  const chushen = rows('LIHUI').find(({ lihui_id }) => lihui_id === guest.avatar)?.lihui_name
  return settle_in(home, { ...guest, mid: OZ_COMMON.SC_MID_BASE + guest.id, name, chushen, ...fields })
}

/** A grown-up child of that family, as a consort elsewhere. */
export function as_spouse(family: Player, child: ChildRecord): Partial<ConsortRecord> {
  const { avatar, sex, daishu, meili, xingge, xihao, muzu, mainAttribute, skill, skill_level } = child
  const { strengthen_level, blood_potential, shine_avatar, shine_star, shine_talent_star } = child
  return {
    name: full_name(child),
    avatar,
    sex,
    daishu,
    meili,
    xingge,
    xihao,
    muzu,
    mainAttribute,
    skill,
    skill_level,
    strengthen_level,
    blood_potential,
    shine_avatar,
    shine_star,
    shine_talent_star,
    zongzu: family.name,
    zongzu_id: String(family.user_id),
  }
}

/** The child leaves that family for another palace, and is a consort there. */
export const join_palace = (home: Household, family: Player, child: ChildRecord): ConsortRecord =>
  add_guest(home, as_spouse(family, child))

/** A newborn, unless the fields say otherwise. It lives nowhere yet. */
export function new_child(home: Household, fields: Partial<ChildRecord> = {}): ChildRecord {
  const born = stranger(home, Number(fields.avatar))
  return as_child({ ...born, qizhi: 1 + (born.id % TEMPERS), ...fields })
}

/** A name or title that none of her children has, while there are such. */
export function unused({ children }: Household, field: 'name' | 'fenghao'): string {
  const all = rows('ZINVNAME').map((row) => row[field])
  return all.find((text) => !children.some((child) => child[field] === text)) ?? in_turn(all, children.length)
}

/** The eldest is the first. */
export const place_among = ({ children }: Household, { id }: ChildRecord): number =>
  children.filter((other) => Number(other.id) <= Number(id)).length

/** Each lesson has added to its charm, and so have sweets; all three lessons bring a second skill. */
export function come_of_age(home: Household, child: ChildRecord): void {
  const lessons = Math.max(0, relation_level(child.guanxi)) / LEVEL
  const second = chance.pick(rows('ZINVSKILL').filter(({ id }) => !child.skill.includes(id)))
  if (lessons === LESSONS && second) child.skill = [...child.skill, second.id].slice(0, 2)
  child.skill_level = child.skill.map((_, slot) => child.skill_level[slot] ?? 1)
  child.meili += lessons * (1 + chance.below(2)) + SWEETNESS * child.fyCandy
  child.zhuangtai = hz_zt.adult
  child.res_time = 0
  child.adult = 1
  child.fyCandy = 0
  tell(home, child, GROWN_UP, { str: `${place_among(home, child)},,${child.sex}` })
}

export function add_child(home: Household, fields: Partial<ChildRecord> = {}): ChildRecord {
  const child = new_child(home, fields)
  home.children.unshift(child)
  return child
}

/** Every way of growing is open for her. */
const GIFTED: Partial<ChildRecord> = { avatar: '11104', daishu: '_1', meili: 125 }

function people_the_palace(home: Household, player: Player, now: number): void {
  // the children of the first have all left the palace
  for (const [place, { id }] of rows('SYSFZINFO').slice(0, 4).entries())
    Object.assign(add_consort(home, id) ?? {}, { pet: 620 - 190 * place, weifen: 10 + place, haizi: place ? 0 : 4 })
  const parent = add_guest(home, { pet: 88, haizi: 5 })
  add_guest(home, { status: fz_zt.oyfhan, ill_value: 40 })
  add_guest(home, { status: fz_zt.zyz, zyz_time: now + 6 * HOUR })
  const stages: Partial<ChildRecord>[] = [
    { zhuangtai: hz_zt.adult, name: '承光', fenghao: '安平', daishu: '_4', avatar: '11101' },
    { zhuangtai: hz_zt.adult, name: '令月', fenghao: '永宁', ...starting(player, { fresh: {}, veteran: GIFTED }) },
    { zhuangtai: hz_zt.adult, name: '初晴' },
    { zhuangtai: hz_zt.child, name: '阿满', res_time: now + OZ_COMMON.TIME_QN2CN },
    { zhuangtai: hz_zt.baby },
  ]
  for (const stage of stages) add_child(home, { xing: FAMILY, muzu: parent.name, ...stage })
}

/** A resident's consorts: one more for every six levels, and other ones than her neighbour's. Her children are grown up. */
function people_as_resident(home: Household, player: Player): void {
  const count = 1 + Math.floor(profile(player).user_lv / 6)
  const kinds = shuffled(rows('SYSFZINFO'), player.user_id)
  for (const { id } of kinds.slice(0, Math.ceil(count / 2))) add_consort(home, id)
  while (home.consorts.length < count) add_guest(home)
  for (const [place, consort] of home.consorts.entries()) consort.pet = 60 * (count - place)
  const names = shuffled(rows('ZINVNAME'), player.user_id)
  const portraits = shuffled(strangers(), player.user_id)
  for (let left = Math.floor(profile(player).user_lv / 18); left > 0; left--)
    add_child(home, {
      zhuangtai: hz_zt.adult,
      xing: player.name.slice(0, 1),
      name: in_turn(names, left).name,
      avatar: String(in_turn(portraits, left).lihui_id),
    })
}

/** Change it in place. Her heroes move in when she first looks at the palace. */
export const household = corner('household', (player: Player): Household => {
  const each = (value: number): number[] => PALACES.map(() => value)
  const home: Household = {
    consorts: [],
    children: [],
    last_id: 0,
    treasures: {},
    histories: {},
    extend_yxd: each(0),
    extend_hzs: each(0),
    is_open: each(1),
  }
  if (is_resident(player)) people_as_resident(home, player)
  else if (starting(player, { fresh: false, played: true })) people_the_palace(home, player, seconds())
  return home
})

/** Her consorts and children. */
export const people = (player: Player): Person[] => [...household(player).consorts, ...household(player).children]

/** The one whom a request names by `gift_address`. With a child's id it is the child, whatever `id` says. */
export function named_in(home: Household, { id, zinv_id }: { id?: unknown; zinv_id?: unknown }): Person | undefined {
  const people: Person[] = Number(zinv_id) ? home.children : home.consorts
  return people.find((who) => Number(who.id) === (Number(zinv_id) || Number(id)))
}

/** The treasure that she carries. */
export function carried_by({ treasures }: Household, who: Person): BaoJuRecord | undefined {
  const { type, id } = address_of(who, 'treasure')
  return Object.values(treasures).find((each) => each.type === type && each.zinv_id === id)
}

export const palace_row = (palace: number) => rows('PALACEMAIN').find(({ palace_id }) => palace_id === palace)

export function free_seats(home: Household, kind: SeatKind, palace: number): number {
  const people: Person[] = kind === SEATS.child ? home.children : home.consorts
  const taken = people.filter(({ palace_id }) => palace_id === palace).length
  return Math.max(0, capacity(palace_row(palace), kind, home[kind.bought][palace]) - taken)
}

/** Ends the appointed deals whose time is over, and tells whose they were. */
export function end_deals({ children }: Household, now: number): string[] {
  const over = children.filter(({ heishi_appoint_res: end }) => end && end <= now)
  return over.map((child) => Object.assign(child, NO_DEAL).id)
}

/** Ends the rests, childhoods and deals whose time is over. */
export function let_time_pass(home: Household, now: number): void {
  const { consorts, children } = home
  end_deals(home, now)
  for (const consort of consorts)
    if (consort.status === fz_zt.zyz && consort.zyz_time <= now) {
      consort.status = fz_zt.well
      consort.zyz_time = 0
      tell(home, consort, RESTED)
    }
  for (const child of children) if (child.zhuangtai === hz_zt.child && child.res_time <= now) come_of_age(home, child)
}

/** A record as the palace's lists send it. */
export function as_sent(who: Person, now: number): Person {
  const left = (end: number): number => Math.max(0, end - now)
  if (!is_child(who)) return { ...who, wqj_res: left(who.wqj_res) }
  const deals = { res: left(who.res), hei_res: left(who.hei_res), heishi_appoint_res: left(who.heishi_appoint_res) }
  return { ...who, ...deals, res_time: left(who.res_time) }
}
