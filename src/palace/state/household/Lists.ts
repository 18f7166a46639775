/*
 * Selects, orders and pages consort records for the screens, and picks the scene drawn behind one
 * of them. The records stay in PalaceProxy's `mn_d`. The hall's path stores a filter, rebuilds
 * `mn_arr` from it and cuts a page out of that. Other screens go through a table of tests keyed by
 * kind, which leaves the stored filter and `mn_arr` alone.
 */
import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_COMMON, OZ_MARK } from '#core/names/common'
import { fz_zt } from '#core/names/palace'
import { type Kin, lookup } from '#core/tools/lookup'
import { is_systemFZ, pictures } from '#core/tools/pictures'
import { type KinFilter, passing, tidy } from '../kin_filter'
import { as_row, type ConsortRecord, type ConsortRow, check_fz_sbing } from '../records'

const BASE = OZ_COMMON.SC_MID_BASE

type Order = readonly [key: 'meili' | 'pet' | 'weifen', order: 'ASC' | 'DESC']
type Test = (consort: ConsortRecord) => boolean

const USUAL: Order = ['meili', 'DESC']
/** By the filter's `px`. */
const px_data: readonly Order[] = [
  USUAL,
  ['pet', 'DESC'],
  ['pet', 'ASC'],
  ['weifen', 'ASC'],
  ['weifen', 'DESC'],
  ['meili', 'DESC'],
  ['meili', 'ASC'],
]

/**
 * A low `mid` is not enough: the game's own consorts are kept out here and let in by `no_hero`.
 */
const is_hero: Test = ({ mid }) => mid < BASE && !is_systemFZ(mid)
const no_hero: Test = ({ mid }) => mid > BASE || is_systemFZ(mid)

const KINDS = {
  '': ({ status }) => status !== fz_zt.lenggong && status !== fz_zt.dead,
  normal: ({ status }) => status === fz_zt.well,
  hero: is_hero,
  hero_fz: is_hero,
  all_fz: ({ mid, status }) => mid >= BASE && !check_fz_sbing(status),
  all_fz_normal: ({ mid }) => mid >= BASE,
  no_hero,
  xinqing: no_hero,
} satisfies Record<string, Test>

type Kind = keyof typeof KINDS

/** One who could visit her home. */
export type VisitorRow = ConsortRow & { xq_select: boolean; xqin: true; type: 2 }

const SEA_LINE = 7
/** Portraits with a scene of their own. */
const OWN_SCENES: Readonly<Record<string, string>> = {
  a8070_2_png: 's4006_jpg',
  a8165_png: 's2003_jpg',
  a8100_1_png: 's907_jpg',
  a8152_1_png: 's907_jpg',
}

const everybody = (): ConsortRecord[] => Object.values(retrv('PalaceProxy').mn_d)

/** The consorts as the hall and other screens list them. */
export class Lists {
  /** The hall's filter and page. */
  sxuan_data: KinFilter | null = null
  shiqin_page = 1
  /** Who passed the filter, in its order. */
  mn_arr: ConsortRecord[] = []

  sxuan_mns(filter?: KinFilter | null, palace: number = retrv('PalaceProxy').palace_id): void {
    if (filter) this.sxuan_data = filter
    // `px` is an index into `px_data`: 2 gives pet ascending, so the least favoured come first. A
    // missing or unknown index falls back to charm, highest first.
    const [key, order] = px_data[tidy(filter).px?.[0] ?? 0] ?? USUAL
    const fits = passing(filter)
    // `filter` makes a new array, so sorting in place leaves `mn_d` untouched, but the entries are
    // still the live records.
    this.mn_arr = everybody()
      .filter((consort) => consort.palace_id === palace && fits(consort))
      .sort((a, b) => (order === 'ASC' ? a[key] - b[key] : b[key] - a[key]))
  }

  /**
   * `mn_arr` keeps its old content until `sxuan_mns` runs again.
   */
  clean_sxuan_data(): void {
    this.sxuan_data = null
  }

  /** The hall's page, or all its pages. The filter applies: seats are counted by `check_hougong_num`. */
  get_yxd_list(all?: 'all', palace?: number): (ConsortRow & { idx: number })[] {
    this.sxuan_mns(this.sxuan_data, palace)
    // Pages count from 1: with 10 to a page, page 2 is `slice(10, 20)`. A page past the end comes
    // out empty.
    const end = this.shiqin_page * OZ_COMMON.PAGE_NUM
    const shown = all ? this.mn_arr : this.mn_arr.slice(end - OZ_COMMON.PAGE_NUM, end)
    // `idx` is the place within what is returned, so it starts at 1 again on each page.
    return shown.map((consort, place) => ({ ...as_row(consort), idx: place + 1 }))
  }

  /** Consorts of all palaces; only "no_hero" keeps to one. */
  get_mn_list(kind: 'hero'): number[]
  get_mn_list(kind: 'xinqing'): VisitorRow[]
  get_mn_list(kind?: Exclude<Kind, 'hero' | 'xinqing'>, test?: Test, palace?: number): ConsortRecord[]
  get_mn_list(kind: Kind = '', test: Test = () => true, palace: number = retrv('PalaceProxy').palace_id): unknown[] {
    const kept = everybody().filter((consort) => KINDS[kind](consort) && test(consort))
    if (kind === 'hero') return kept.map(({ mid }) => mid)
    if (kind === 'no_hero') return kept.filter(({ palace_id }) => palace_id === palace)
    // Only "all_fz" hands out deep copies; the other kinds returned here share their records with
    // `mn_d`, so writing to one changes the palace.
    if (kind !== 'xinqing') return kind === 'all_fz' ? structuredClone(kept) : kept
    const visits = find_proxy('XqinProxy')
    const away = visits?.in_xing_qin ?? []
    const rows = kept.map(
      (one): VisitorRow => ({ ...as_row(one), xq_select: away.includes(one.id), xqin: true, type: 2 }),
    )
    return visits?.xq_sort(rows) ?? rows
  }

  /** The scene behind a consort; none while nobody is shown. */
  cal_fz_bg(consort: Kin | undefined = this.#shown()): string {
    if (!consort) return ''
    const { mid = 0, avatar = 0 } = consort
    const line = lookup.get_fz_whq(consort)
    const own = OWN_SCENES[pictures.get_pf_res(mid, 'lh', 1) ?? '']
    // A portrait's own scene wins over the one for the sea line.
    if (own || line === SEA_LINE) return own ?? 's1515_jpg'
    return pictures.get_bb_res('fzbg', 0, Number(mid) > BASE ? avatar : line * 10_000)
  }

  #shown(): Kin | undefined {
    if (AppConfig.is_plundering) return find_proxy('LueDuoProxy')?.cur_mn
    const palace = retrv('PalaceProxy')
    // During the guide this read also selects somebody: the first consort whose status is neither
    // `lenggong` nor `dead`, or nobody if there is none.
    if (OZ_MARK.IN_GUIDE && !palace.get_curr_mn()) palace.set_curr_mn(this.get_mn_list()[0]?.id ?? null)
    return palace.get_curr_mn()
  }
}
