import { Lang, text_of } from '#core/tables/Lang'
import { type AttrObject, isAttribute, keyOf } from './keys'
import { get_attr_num, num2str, readable, round } from './numbers'

/** The most decimals that are shown: small values keep all of theirs, with what adding them up has left behind. */
const DECIMALS = 4

/** How an attribute's value is written wherever it is shown, shorter if asked for; callers add "%" themselves. */
export function attrshow(_key: string, value: number, short = false): string {
  return readable(num2str(round(get_attr_num(value), DECIMALS), short ? { len: 1e5 } : {}))
}

/** Sums keep what is added to the whole of an attribute as a fraction, under its key and this. */
const SHARE = '_mul'

/** An entry of such a sum as it is shown: the value, and what stands behind it. */
export const as_shown = (key: string, value = 0): { value: number; unit: string } =>
  key.endsWith(SHARE) ? { value: round(100 * value, 2), unit: '%' } : { value, unit: '' }

/** The name of an attribute, also of a share of it; type 2 is its longer wording. */
export function getAttrName(key: string, { type = 1 }: { type?: 1 | 2 } = {}): string {
  const wordings: string[] | undefined = text_of(`attr03.${key}`) ?? text_of(`attr03.${key.replace(SHARE, '')}`)
  return wordings?.[type - 1] ?? wordings?.[0] ?? key
}

/** What is added to an attribute: "生命+9,240". */
export const attr_gain = (key: string, value: number, unit = ''): string =>
  `${getAttrName(key)}+${attrshow(key, value)}${unit}`

export const attr_gains = (sums: AttrObject): string[] =>
  Object.entries(sums).map(([key, value]) => attr_gain(key, value))

export const getAttrByID = (id: number | string, options?: { type?: 1 | 2 }): string => getAttrName(keyOf(id), options)

interface AttrRow {
  key: string
  attr: string
  val: number
  valName: string
  attrName: string
  desc: string
  addway?: number
  addmode?: number
  addtar?: number
  wayName?: string
}

/** From here on an id also says how and to whom it is added. */
const COMPOSITE = 10000

/** Digits from the right: three for the attribute, one each for way (2 is a percentage), mode and target. */
function decode(key: string, value: number): AttrRow {
  const id = Number(key)
  const digit = (place: number): number => Math.floor(id / 10 ** place) % 10
  const addway = digit(3)
  const addmode = digit(4)
  const addtar = digit(5)
  const attr = keyOf(id % 1000)
  const percent = addway === 2
  const wayName = addmode ? (Lang.fightef06?.[addmode - 1] ?? '') : ''
  return {
    ...row(key, attr, percent ? value / 100 : value, `${attrshow(attr, value)}${percent ? '%' : ''}`, wayName),
    addway,
    addmode,
    addtar,
    wayName,
  }
}

function row(key: string, attr: string, val: number, valName: string, before = ''): AttrRow {
  const attrName = getAttrName(attr)
  return { key, attr, val, valName, attrName, desc: `${before}${attrName}+${valName}` }
}

/** A row to show for each attribute; ids may be composite. */
export function tyattrsm(sums: AttrObject): AttrRow[] {
  return Object.entries(sums).map(([key, value]) =>
    Number(key) > COMPOSITE ? decode(key, value) : row(key, key, value, attrshow(key, value)),
  )
}

export function attr2sm(sums: AttrObject, prefix = ''): string {
  return attr_gains(sums)
    .map((gain) => `${prefix}${gain}`)
    .join('\n')
}

/** Colours of the main attributes where they stand alone. */
export const sx_color: Readonly<Record<string, number>> = { HP: 0xa86b96, AD: 0xd47255, AD_Armor: 0xc58c5c }
export const mainAttr = ['HP', 'AD', 'AD_Armor'] as const

const PLAYERS = 0xcb81ff
const COLOURS: Readonly<Record<string, number>> = {
  HP: 0x3aab7f,
  AD: 0xfd5f7d,
  AD_Armor: 0xe18e5c,
  AD_Prc: 0x7972a3,
  AttactSpeed: 0x5dc5da,
  PVP_DMG: PLAYERS,
  PVP_IM_DMG: PLAYERS,
  PVE_DMG: PLAYERS,
  PVE_IM_DMG: PLAYERS,
}

interface ColouredText {
  text: string
  style: { textColor?: number }
}

/** Coloured lines of skin adds: "_PCT" marks a percentage, "_ALL" what every fighter gets, as does style 1. */
export function get_attr_desc(sums: AttrObject, style = 0, showAll = 0): ColouredText[] {
  const lines: ColouredText[] = []
  for (const [key, value] of Object.entries(sums)) {
    const attr = key.replace('_PCT', '').replace('_ALL', '')
    if (!isAttribute(attr) || (value <= 0 && !showAll)) continue
    const percent = key.includes('_PCT')
    const everybody = key.includes('_ALL') || style === 1
    const whose = everybody ? Lang.xz002 : percent ? Lang.xz001 : ''
    const shown = percent ? `${everybody ? attrshow(key, value) : value / 100}%` : attrshow(key, value)
    const text = `${lines.length ? '\n' : ''}${whose ?? ''}${getAttrName(attr, { type: 2 })}：+${shown}`
    const textColor = COLOURS[key] ?? COLOURS[attr]
    lines.push({ text, style: textColor === undefined ? {} : { textColor } })
  }
  return lines
}
