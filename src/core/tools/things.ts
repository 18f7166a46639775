import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import type { Rows } from '#core/tables/rows/Rows'

/** What a thing's table says of it. Every kind has a name. */
export interface Info {
  readonly name: string
  // biome-ignore lint/suspicious/noExplicitAny: the columns are those of the kind's table
  readonly [column: string]: any
}

interface Kind {
  table?: keyof Rows
  /** Column of the name, and of the id. */
  name?: string
  key?: string
  picture: (id: number, info: Info | undefined) => string
}

const png =
  (before: string) =>
  (id: number): string =>
    `${before}${id}_png`
const sign = (name: string) => (): string => `${name}_png`
const item = png('item')
/** What a fragment shows, without the mark of a piece. */
const whole = (fragment: number): string => `${item(fragment)}?piece:false`
/** The picture of what it is made from: the first id of an award text. */
const made_from =
  (column: string) =>
  (id: number, info: Info | undefined): string =>
    whole(Number(String(info?.[column] ?? '').split('#')[1]) || id)

const ITEM: Kind = { table: 'EQUIP', picture: item }
const LOOK: Pick<Kind, 'table'> = { table: 'TXNAME' }

/** Kinds without a table are money and counters: their name is a text. */
const KINDS: Record<number, Kind> = {
  [itemtype.YINBI]: { picture: sign('ybi') },
  [itemtype.YBAO]: { picture: sign('ybao') },
  [itemtype.TILI]: { picture: sign('tili') },
  [itemtype.ZIJIN]: { picture: sign('zjb') },
  [itemtype.JIAZU]: { picture: sign('jzbix') },
  [itemtype.XGB]: { picture: sign('xgb') },
  [itemtype.NWJY]: { picture: sign('nwjy') },
  [itemtype.SCJY]: { picture: sign('scjy') },
  [itemtype.LYJY]: { picture: sign('lyjy') },
  [itemtype.JIFEN]: { picture: sign('jifen') },
  [itemtype.JINLAN]: { picture: sign('jinlan') },
  [itemtype.BAOTU]: { picture: sign('baotu') },
  [itemtype.SHZL_JY]: { picture: sign('shzljy') },
  [itemtype.UNIONTLKEY]: { picture: sign('tlkey') },
  [itemtype.CJEXP]: { picture: sign('cjexp') },
  [itemtype.GY]: { picture: sign('hychan') },
  [itemtype.BLOODCHARGE]: { picture: sign('xmnl') },
  [itemtype.MIBAOTU]: { picture: sign('mibaotu') },
  [itemtype.ZD_TILI]: { picture: sign('zdtili') },
  [itemtype.DY_TILI]: { picture: sign('dytili') },
  [itemtype.KGNL]: { picture: sign('kgnl') },
  [itemtype.ITEM]: ITEM,
  [itemtype.YUTU]: ITEM,
  [itemtype.MORENUM]: ITEM,
  [itemtype.GEM_HCBOOK]: ITEM,
  [itemtype.GUARD_SKIN_FRAG]: ITEM,
  [itemtype.CKMC]: { table: 'EQUIP', picture: () => item(3065) },
  [itemtype.HERO]: { table: 'HERO', name: 'hero_name', picture: png('sctx') },
  [itemtype.LINGYAO]: { table: 'ELF', name: 'elf_name', picture: png('lyicon_') },
  [itemtype.YUANFEN]: { table: 'SYSFZINFO', name: 'hero_name', picture: png('sctx') },
  [itemtype.CHILD]: { table: 'LIHUI', key: 'lihui_id', name: 'lihui_name', picture: png('zntx') },
  [itemtype.SKIN]: { table: 'SKIN', name: 'skin_name', picture: (id, info) => whole(info?.debris || id) },
  [itemtype.XINWU]: { table: 'KEEPSAKE', picture: (id, info) => item(info?.equip || id) },
  [itemtype.CLOTH]: { table: 'CLOTH', picture: png('cloth') },
  [itemtype.SUIT]: {
    table: 'CLOTH_SUIT_CONFIG',
    key: 'suit_id',
    name: 'suit_name',
    picture: (id, info) => `cloth${String(info?.cloth_id ?? id).split('|')[0]}_png`,
  },
  [itemtype.MM]: { table: 'CATMAIN', picture: (id, info) => `${info?.icon || `cat${id}`}_png` },
  [itemtype.HICON]: { ...LOOK, picture: png('tx') },
  [itemtype.TXK]: { ...LOOK, picture: png('txk') },
  [itemtype.QPK]: { ...LOOK, picture: png('txaqp') },
  [itemtype.YCFS]: { ...LOOK, picture: png('txaqp') },
  [itemtype.TITLE]: { ...LOOK, picture: png('title') },
  [itemtype.NOBLE_FRAME]: { ...LOOK, picture: png('vip') },
  [itemtype.GRADE_FRAME]: { ...LOOK, picture: png('lvdi') },
  [itemtype.GH_FRAME]: { picture: png('jztxk') },
  [itemtype.HUIZHANG]: { picture: png('jzhz') },
  [itemtype.GEM]: { table: 'EQUIPGEM', name: 'equip_gem', picture: item },
  [itemtype.ZHENBAO]: { table: 'EQUIPINLAY', picture: item },
  [itemtype.YAOQI]: { table: 'ELFWEAPONMAIN', picture: png('yaoqi') },
  [itemtype.GUARDIAN]: { table: 'GUARD', picture: png('guardytx') },
  [itemtype.UNIT]: { table: 'FURNITURE', picture: png('unit') },
  [itemtype.JQ]: { table: 'URGENTMAIN', picture: made_from('unlock_cost') },
  [itemtype.HJ]: { table: 'HJMAIN', picture: made_from('equip_cost') },
  [itemtype.ZF]: { table: 'ZHANFAMAIN', picture: made_from('unlock_cost') },
  [itemtype.SW]: { table: 'SPACEWEAPON', picture: png('spaceweapon') },
  [itemtype.BAOJU]: { table: 'BAOJU', picture: png('baoju') },
}

const found = new Map<string, Info>()

/** The row that describes a thing, or nothing when there is none. Money and counters have a name alone. */
export function get_item_info(type: Cell, id: Cell = 0): Info | undefined {
  const kind = KINDS[Number(type)]
  if (!kind?.table) {
    const name = (Number(type) === itemtype.BAOTU && Lang.ntask02?.[Number(id)]) || Lang.item_kinds?.[type]
    return name && { name }
  }
  const row = ApiTool.getAPINode(kind.table, { [kind.key ?? 'id']: Number(type) === itemtype.CKMC ? 3065 : id })
  if (!row || !kind.name) return row as Info | undefined
  const key = `${type}#${id}`
  const known = found.get(key) ?? { ...row, name: String((row as Info)[kind.name]) }
  found.set(key, known)
  return known
}

/** The picture of a thing; of an unknown kind that of the item with this id. */
export const get_item_res = (type: Cell, id: Cell = 0): string =>
  (KINDS[Number(type)] ?? ITEM).picture(Number(id) || 0, get_item_info(type, id))

/** What a thing is called: never nothing. */
export const get_item_name = (type: Cell, id: Cell = 0): string => get_item_info(type, id)?.name ?? String(id)

/** Several things in one line. */
export const name_things = (things: readonly { type: Cell; id: Cell; num: number }[]): string =>
  things.map(({ type, id, num }) => `${get_item_name(type, id)}×${num}`).join('、')
