import { find_proxy } from '#core/facade/proxies'
import { get_way, item_category, itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import type { Rows } from '#core/tables/rows/Rows'
import { awards } from './awards'
import { resource } from './exists'

/** How an item without a picture of its own looks, or what lies over it. */
export interface ItemSpecialInfo {
  /** The item whose picture is shown. */
  rid?: number
  /** Keys of a frame, of a picture over it, and of one in its place. */
  kuangres?: string
  hunpores?: string
  rres?: string
  type?: number
  quality?: number
  /** Place in its series, and the first of the series. */
  advance?: number
  base?: number
  advance2?: number
  advance3?: number
}

type Infos = Map<number, ItemSpecialInfo>

const FRAME = 'actyfck_png'

/** The map of a family of items, built when its first table is loaded, and anew when another of its tables has come. */
function family(tables: readonly (keyof Rows)[], build: (infos: Infos) => void): () => Infos {
  let built: Infos = new Map()
  let from: readonly unknown[] = []
  return () => {
    if (tables.some((table, place) => ApiTool.getAPI2(table) !== from[place])) {
      from = tables.map((table) => ApiTool.getAPI2(table))
      built = new Map()
      if (from[0]) build(built)
    }
    return built
  }
}

const merge = (infos: Infos, id: number, info: ItemSpecialInfo): Infos => infos.set(id, { ...infos.get(id), ...info })

/** Stages of one thing that share its name: base, series mark, stage. */
function add_series(infos: Infos): void {
  const series = new Map<string, number[]>()
  const name = new RegExp(`^(.*)${Lang.ldsg}【.*${Lang.zbaohc09}】$`)
  for (const item of ApiTool.getAPI('EQUIP')) {
    const base = name.exec(item.name)?.[1]
    if (base === undefined) continue
    const ids = series.get(base) ?? []
    series.set(base, [...ids, item.id])
    merge(infos, item.id, { advance: ids.length + 1, base: ids[0] ?? item.id, type: item_category.ldsg })
  }
}

/** Blood-line versions of an item look like it, in a frame. */
function add_blood_lines(infos: Infos): void {
  const names = new Map<string, number>()
  for (const { id, name } of ApiTool.getAPI('EQUIP')) {
    if (id >= 12489 && name.includes(Lang.actyblood23) && !resource.has(`item${id}_png`)) {
      const plain = name.replace(Lang.actyblood23, '')
      const rid = names.get(plain) ?? names.get(plain + Lang.actyblood24)
      if (rid) merge(infos, id, { rid, kuangres: FRAME })
    }
    names.set(name, id)
  }
}

/** Framed items: first id, the item the first one looks like, how many; from `shown` on without another's picture. */
const FRAMED: readonly (readonly [first: number, source: number, count: number, shown?: number])[] = [
  [4928, 4708, 18],
  [11860, 4744, 18],
  [12260, 4816, 18],
  [12489, 4798, 18],
  [12509, 4870, 10],
  [13204, 4908, 10],
  [13452, 12028, 18, 10],
  [13578, 4946, 18, 10],
]
/** Items that look like the first of their row: first id, how many, and which rank tells them apart. */
const ROWS: readonly (readonly [first: number, count: number, rank?: 'advance2' | 'advance3'])[] = [
  ...([11916, 11923, 11930, 12464, 12471, 12478] as const).map((first) => [first, 7] as const),
  [12927, 24, 'advance2'],
  ...([13141, 13144, 13147, 13491, 13494, 13497] as const).map((first) => [first, 3, 'advance3'] as const),
]

function add_fixed(infos: Infos): void {
  for (const [first, count, rank] of ROWS)
    for (let place = rank ? 0 : 1; place < count; place++)
      merge(infos, first + place, { rid: first, ...(rank ? { [rank]: place + 1 } : {}) })
  const more = Object.values((Lang.actyblood28 ?? {}) as Record<string, readonly [number, number, number?]>)
  for (const [first, source, count = 18, shown = count] of [...FRAMED, ...more])
    for (let place = 0; place < count; place++)
      merge(infos, first + place, { kuangres: FRAME, ...(place < shown ? { rid: source + place } : {}) })
}

const item_of = (cost: Cell | undefined): number =>
  awards.get_award(cost).find((entry) => entry.type === itemtype.ITEM)?.id ?? 0

/** The first rows of each tier of talent stars. */
const tiers = <T extends { star: number }>(rows: readonly T[]): [row: T, higher: boolean][] => [
  ...rows.filter((row) => row.star === 0).map((row): [T, boolean] => [row, false]),
  ...[8, 15, 22]
    .flatMap((star) => rows.filter((row) => row.star === star).slice(0, 1))
    .map((row): [T, boolean] => [row, true]),
]

const FIXED: Infos = new Map([[OZ_ITEM.wgdq, { hunpores: 'hpk_dq_png' }]])

const FAMILIES = {
  item_sinfo: (): Infos => FIXED,
  item_sinfo2: family(['EQUIP', 'HJYL', 'MAYFLYLEVEL', 'SCENE'], (infos) => {
    for (const row of ApiTool.getAPI('HJYL')) merge(infos, Number(row.cost_equip), { type: item_category.hjyl })
    add_series(infos)
    add_blood_lines(infos)
    for (const row of ApiTool.getAPINodes('MAYFLYLEVEL', { level: 1 }) ?? [])
      merge(infos, awards.get_cost(row.equip_cost).id, { rres: `monstx${row.hero_id}_png` })
    for (const row of ApiTool.getAPI('SCENE'))
      if (row.unlock_cost)
        merge(infos, awards.get_cost(row.unlock_cost).id, { kuangres: `skbgk${row.quality - 1}_png` })
    add_fixed(infos)
  }),
  item_jqmn: family(['URGENTTALENTSTAR'], (infos) => {
    for (const [row, higher] of tiers(ApiTool.getAPI('URGENTTALENTSTAR'))) {
      const id = item_of(row.cost)
      const rid = higher ? id : find_proxy('HeroProxy')?.jq2item[row.urgent_id]
      if (id) merge(infos, id, { type: item_category.jqmn, rid })
    }
  }),
  item_book: family(['GEM_MIX_CONFIG', 'EQUIPGEM'], (infos) => {
    for (const row of ApiTool.getAPINodes('GEM_MIX_CONFIG', { type: itemtype.GEM }) ?? []) {
      const quality = ApiTool.getAPINode('EQUIPGEM', { id: row.equip_gem_inlay_id })?.quality ?? 0
      if (quality >= 6) merge(infos, awards.get_cost(row.craft).id, { hunpores: `csj${quality - 5}_png` })
    }
  }),
  item_zftf: family(['ZHANFATFSTAR'], (infos) => {
    for (const [row] of tiers(ApiTool.getAPI('ZHANFATFSTAR'))) {
      const id = item_of(row.cost)
      if (id) merge(infos, id, { type: item_category.zftf, quality: ApiTool.getItem(id)?.Quality })
    }
  }),
  item_ghh: family(['GUARDIAN_HUANHUA_LEVEL'], (infos) => {
    for (const row of ApiTool.getAPINodes('GUARDIAN_HUANHUA_LEVEL', { level: 1 }) ?? [])
      merge(infos, item_of(row.cost), { type: item_category.ghh, hunpores: 'piece-hh-1_png' })
  }),
} as const

/** Where a thing is found: ways, and what each way needs to know. */
export interface ItemObtainRecord {
  id: Cell
  path: string
  ext: string
  text: string
}

const obtain = { ways: undefined as unknown, packs: undefined as unknown, records: new Map<string, ItemObtainRecord>() }

const split = (text: string): string[] => (text ? text.split('|') : [])

/** Adds a gift pack that holds the thing to its ways. */
function add_pack(type: number, id: number, pack: Cell): void {
  const key = `${type}#${id}`
  const record = obtain.records.get(key) ?? { id, path: '', ext: '', text: '' }
  const path = split(record.path)
  const ext = split(record.ext)
  const way = String(get_way.item_use)
  if (path.includes(way) && ext.includes(String(pack))) return
  obtain.records.set(key, { ...record, path: [...path, way].join('|'), ext: [...ext, pack].join('|') })
}

/** The rows of an heirloom tell the level at which it is handed down. */
const holds_itself = ({ item, a_type, a_id }: Row<'ITEMAWARDS'>): boolean => a_type === itemtype.ITEM && a_id === item

/** The ways to a thing, or nothing: those of its table and the gift packs that hold it. */
function get_item_obtain(id: Cell, type: Cell = itemtype.ITEM): ItemObtainRecord | null {
  const ways = ApiTool.getAPI2('EQUIPOBTAIN2')
  const packs = ApiTool.getAPI2('ITEMAWARDS')
  if (!ways || !packs) return null
  if (obtain.ways !== ways || obtain.packs !== packs) {
    obtain.ways = ways
    obtain.packs = packs
    obtain.records = new Map()
    for (const { type: kind, id: thing, path, ext, text } of ApiTool.getAPI('EQUIPOBTAIN2'))
      obtain.records.set(`${kind}#${thing}`, {
        id: thing,
        path: String(path),
        ext: String(ext),
        text: String(text ?? ''),
      })
    for (const row of ApiTool.getAPI('ITEMAWARDS'))
      if (row.a_type !== itemtype.YINBI && !holds_itself(row)) add_pack(row.a_type, row.a_id, row.item)
  }
  return obtain.records.get(`${type}#${id}`) ?? null
}

/** What the tables say of an item beside its own row. */
export const items = {
  get_item_obtain,
  get_item_sinfo(id: Cell): ItemSpecialInfo | null {
    for (const infos of Object.values(FAMILIES)) {
      const info = infos().get(Number(id))
      if (info) return info
    }
    return null
  },
}
