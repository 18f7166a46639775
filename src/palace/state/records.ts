/** Consorts and children as the palace keeps them. Numbers are numbers from their arrival on; ids are texts. */
import type { Row } from '#core/names/messages/fields'
import { fz_zt, hz_zt } from '#core/names/palace'
import { palace } from '#core/tools/palace'
import { is_systemFZ } from '#core/tools/pictures'
import { type LineCount, xt_state } from './effects'

/** What consorts and children both have. Times are server seconds. */
const person = () => ({
  id: '',
  name: '',
  /** The portrait; its ten-thousands are the blood line. Heroes and the game's own consorts have none. */
  avatar: '',
  /** 1 female. */
  sex: 0,
  /** Line and generation, joined by "_". */
  daishu: '',
  /** Charm, and how much of it secret treasures gave. */
  meili: 0,
  mb_inc_charm: 0,
  improve_charm: 0,
  muzu: '',
  xihao: '',
  xingge: '',
  mainAttribute: 0,
  sideAttribute: '',
  side_attribute: '',
  succinct_type: 0,
  skill: [] as number[],
  skill_level: [] as number[],
  strengthen_level: 0,
  blood_potential: 0,
  guanxi_add: 0,
  jinxiang_add: 0,
  /** [0], or the linked hero's `mid` and the kind of link: 0 by blood, 1 the other one. */
  is_associated: [0],
  ill_value: 0,
  jplj_res: 0,
  /** A consort: until then a summon brings no child. A child: it comes of age then. */
  res_time: 0,
  shine_avatar: '',
  shine_star: 0,
  shine_talent_star: 0,
  palace_id: 0,
  hy_rate: 0,
  /** The district of the wild domain in which she serves. */
  hy_state: 0,
})

const consort = () => ({
  ...person(),
  ...(Object.fromEntries(xt_state.map((field) => [field, 0])) as Record<LineCount, number>),
  /** Below 1000 a hero or one of the game's own; from there on a grown-up of another palace. */
  mid: 0,
  status: fz_zt.well,
  /** Her rank, a row of JINJI: 1 is the highest. */
  weifen: 0,
  /** Favour. */
  pet: 0,
  charm: 0,
  chushen: '',
  /** The granted name; "0" once it was taken away. */
  cizi: '',
  haizi: 0,
  sihaizi: 0,
  huapi: '',
  ren_lian: '',
  /** Unlocked rows of JFENGAWARD, joined by "|". */
  jinfeng: '',
  real_feizi: '',
  xq: 0,
  zongzu: '',
  zongzu_id: '',
  voice_id: [] as number[],
  feizi_birth: {} as Row,
  new_favorite: { count: 0, hy_num: 0 } as { count: number; hy_num: number },
  /** The end of her rest after a birth. */
  zyz_time: 0,
  wqj_res: 0,
  deadline: 0,
  daoju1: 0,
  daoju2: 2,
  is_birth: 0,
  is_num: 0,
  dew_num: 0,
})

const child = () => ({
  ...person(),
  mainAttribute: 1,
  user_id: 0,
  zhuangtai: hz_zt.baby,
  /** The family name. */
  xing: '',
  /** The title that a grown-up is given. */
  fenghao: '',
  wenhua: 0,
  guanxi: 0,
  pingjia: 0,
  qizhi: '',
  hunpei: '',
  jiasu: '',
  paiwei: '',
  y_id: '',
  /** The player at whose palace it was born, if not this one. */
  sisheng: 0,
  /** 1: newly come of age. */
  adult: 0,
  change_name_time: 0,
  fyCandy: 0,
  /** Ends of a proposal, of a listing on the market, and of an appointed deal. */
  res: 0,
  hei_res: 0,
  heishi_appoint_res: 0,
  to_name: '',
  jiage: 0,
  pinli: 0,
  /** When it was asked back from another palace. */
  shuhui_res: 0,
})

export interface ConsortRecord extends ReturnType<typeof consort> {}
export interface ChildRecord extends ReturnType<typeof child> {}
export type Person = ConsortRecord | ChildRecord

/** A palace treasure. */
export interface BaoJuRecord {
  noble: number
  level: number
  star: number
  /** Its holder, addressed as "treasure"; both 0 while it is free. */
  type: number
  zinv_id: number
}

/** What an appointed deal leaves of itself when it is over. */
export const NO_DEAL = { heishi_appoint_res: 0, jiage: 0, to_name: '' }

export const LOWEST_RANK = 13
export const FIRST_FAVOUR = 3
/** Of who comes back: she is no new favourite any more. */
export const OLD_FAVORITE = { count: 0, hy_num: 3 }

/** Lists and maps may come as JSON, and that may be broken. */
function unpacked(value: unknown): unknown {
  try {
    return typeof value === 'string' ? JSON.parse(value) : value
  } catch {
    return undefined
  }
}

function like(model: unknown, value: unknown): unknown {
  if (model === undefined) return value
  if (typeof model === 'number') return Number(value) || 0
  if (typeof model === 'string') return String(value ?? '')
  const sent = unpacked(value)
  if (Array.isArray(model)) return Array.isArray(sent) ? sent.map((entry) => Number(entry) || 0) : model
  return sent && typeof sent === 'object' ? sent : model
}

/** The sent fields, each of the type that the model's has. */
const typed = <T extends object>(model: T, sent: object): Partial<T> =>
  Object.fromEntries(
    Object.entries(sent)
      .filter(([field, value]) => value !== undefined && field !== '__proto__')
      .map(([field, value]) => [field, like(Reflect.get(model, field), value)]),
  ) as Partial<T>

/** One who grew up in another palace may come with her `zhuangtai`, by which she would be taken for a child. */
export const consort_fields = (sent: object): Partial<ConsortRecord> =>
  typed(consort(), { ...sent, zhuangtai: undefined })
export const child_fields = (sent: object): Partial<ChildRecord> => typed(child(), sent)
export const as_consort = (sent: object): ConsortRecord => ({ ...consort(), ...consort_fields(sent) })
export const as_child = (sent: object): ChildRecord => ({ ...child(), ...child_fields(sent) })

/** Her mother's line begins with the mother's name. */
export const mother_of = ({ muzu }: Person): string => muzu.split('|')[0] ?? ''

/** A copy for a list: `weifen` is the title of her rank, `weifen2` its number. */
export type ConsortRow = Omit<ConsortRecord, 'weifen'> & { weifen: string; weifen2: number; chongai: number }

export const as_row = (record: ConsortRecord): ConsortRow => ({
  ...structuredClone(record),
  weifen: palace.get_mn_wf(record),
  weifen2: record.weifen,
  chongai: record.pet,
  avatar: record.huapi || record.avatar,
})

/** The entries of a reply's list or map that are somebody. */
export const people_in = (sent: unknown): Row[] => Object.values(sent ?? {}).filter((entry) => entry?.id)

export const is_child = (who: object): who is ChildRecord => 'zhuangtai' in who

export const same_person = (one: Person, other: Person): boolean =>
  one.id === other.id && is_child(one) === is_child(other)

/** The game's own consorts among them, by `mid`. */
export const system_consorts = (people: readonly Person[]): Record<number, ConsortRecord> =>
  Object.fromEntries(people.flatMap((who) => (!is_child(who) && is_systemFZ(who.mid) ? [[who.mid, who]] : [])))

export const is_small = ({ zhuangtai }: Row): boolean =>
  [hz_zt.baby, hz_zt.child].includes(Number.parseInt(zhuangtai, 10))

export const full_name = ({ xing = '', name }: { xing?: string; name: string }): string => name && xing + name

export const check_fz_sbing = (status: number): boolean =>
  [fz_zt.oyfhan, fz_zt.xqbzu, fz_zt.zdu, fz_zt.zdsshang].includes(status)
export const check_hz_sbing = (state: number): boolean => [hz_zt.oyfhan, hz_zt.schun, hz_zt.zdsshang].includes(state)
export const is_dead = ({ zhuangtai }: ChildRecord): boolean =>
  [hz_zt.dead, hz_zt.dead_jfs, hz_zt.dead_ld].includes(zhuangtai)

/** Has it come of age, and no title yet? */
export const awaits_title = ({ zhuangtai, fenghao }: ChildRecord): boolean => zhuangtai === hz_zt.adult && !fenghao

/** Heroes who are children, or the empress's own kin. */
const CHILDREN_AND_KIN: readonly number[] = [107, 115, 136, 196, 565]

/** Can that hero be no consort? A table may name more of them, but it allows none of these. */
export const is_no_consort = (hero: number, row: { no_consort?: number } | undefined): boolean =>
  CHILDREN_AND_KIN.includes(hero) || !!row?.no_consort
