import { chance } from '#core/chance'
import { find_proxy } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { hz_zt } from '#core/names/palace'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { first_of, resource } from './exists'

const { SC_LH_BASE } = OZ_COMMON
const png = (name: string): string => `${name}_png`

/** Heroes that are shown with a child's pictures, by hero id. */
const hero2zn: Record<number, number> = {}

/** A consort whom the game itself brings, not a hero and not another player's child. */
export const is_systemFZ = (mid: Cell): boolean => ApiTool.getAPINode('SYSFZINFO', { id: mid }) !== undefined

const child_head = (id: Cell, kind: string): string =>
  first_of(png(is_systemFZ(id) ? `sctx${id}` : `zn${kind}${id}`), 'zntx11101_png')

/** A small child is drawn by its blood line, the thousands of its id. */
function small_child(id: number, kind: string): string {
  const line = Math.floor(id / 1000)
  const variant = line === 11 ? ({ 4: '02', 3: '03' }[Math.floor(id / 100) % 10] ?? '01') : '01'
  return first_of(png(`zn${kind}${line}${variant}`), png(`zn${kind}11${variant}`))
}

/** A child: "lh" figure, "tx" head, "jq" half figure, "tlh" and "ttx" while it is small. */
function get_zn_res(id: Cell, kind: string): string {
  if (kind === 'ttx' || kind === 'tlh') return small_child(Number(id), kind)
  if (kind !== 'lh') return child_head(id, kind)
  return first_of(png(is_systemFZ(id) ? `a${SC_LH_BASE + Number(id)}` : `zn${id}`), 'zn11101_png')
}

interface SkinOptions {
  check_has?: boolean
}
interface HeroOptions extends SkinOptions {
  /** Show somebody when the picture is missing. */
  usedef?: boolean
  /** Ids above 11000 are children. */
  czn?: boolean
}

const PREFIX: Record<string, string> = { lh: 'a', dh: 'mnan' }

/** The hero in a skin, or nothing when it looks the same there. Skin 1 is the one the player's hero wears. */
function get_pf_res(hero: Cell, kind: string, skin: Cell = 1, { check_has = true }: SkinOptions = {}): string | null {
  const worn = Number(skin) === 1 ? find_proxy('HeroProxy')?.get_hero_by_mid?.(hero)?.use_skin || skin : skin
  const row = Number(worn) ? ApiTool.getAPINode('SHICONGRES', { id: worn }) : undefined
  const look = row && ApiTool.getAPINode('RES', { reres_id: row.res_id })?.resources
  if (!look || look === String(SC_LH_BASE + Number(hero))) return null
  const key = png(`${PREFIX[kind] ?? kind}${look}`)
  return !check_has || resource.has(key) ? key : null
}

const child_of = (hero: number, from: number, to: number): number | undefined =>
  hero >= from && hero <= to ? hero2zn[hero] : undefined

function figure(hero: number): string {
  const child = child_of(hero, 300, 999)
  if (hero === 307) return png(`a${SC_LH_BASE + 307 + (chance.below(2) ? 1000 : 0)}`)
  if (child) return get_zn_res(child, 'lh')
  return png(`a${hero < 2000 ? SC_LH_BASE + hero : hero}`)
}

function half_figure(hero: number): string {
  const child = child_of(hero >= 304 && hero <= 307 ? 307 : hero, 300, 999)
  if (child) return get_zn_res(child, 'jq')
  return hero === 307 ? 'mnan10307_png' : png(`mnan${hero}`)
}

function head(hero: number, kind: string, czn: boolean): string {
  const shown = hero >= 304 && hero <= 307 ? 307 : hero
  const child = hero === 308 || hero === 309 ? undefined : child_of(shown, 300, 9999)
  if (child) return get_zn_res(child, 'tx')
  return hero > 11000 && czn ? get_zn_res(hero, 'tx') : png(`${kind}${shown}`)
}

function voice(hero: number, skin: Cell): string {
  const key = hero === 30 && Number(skin) ? 'zd_30_1_1' : `zd_${hero}_1`
  return resource.has(`${key}_mp3`) ? key : ''
}

const HEADS: Record<string, string> = { tx: 'sctx', sctx: 'sctx', monster: 'role', role: 'role', monstx: 'monstx' }

/** Pictures, animations and sounds of a hero that no skin changes. */
const FIXED: Record<string, (hero: number, skin: Cell) => string> = {
  skill_icon: (hero) => first_of(png(`skill${hero}`), png(`skill${get_base_skill(hero)}`), 'skill101_png'),
  gem_skill_icon: (hero) => png(`item${hero}`),
  name: (hero) => first_of(png(`hname${hero}`), 'hname1_png'),
  big_ef: (hero) => `eff_ult_${String(hero).padStart(2, '0')}`,
  big_yuyin: voice,
}

/** The skill that a stronger form of it is made of: its hero's skill in the same place. */
function get_base_skill(skill: Cell): number {
  const group = ApiTool.getAPINode('SKILLNEWGROUP', { skill_id: skill })
  const base = group && ApiTool.getAPINode('SKILLNEWGROUP', { CasterID: group.CasterID, Slot: group.Slot })
  return Number(base?.skill_id ?? skill)
}

/** A hero: "lh" figure, "dh" half figure, "tx" head, "role" puppet, "skill_icon" and others. */
function get_mn_res(mid: Cell, kind: string, skin: Cell = 1, options: HeroOptions = {}): string {
  const { usedef = true, czn = true, check_has = true } = options
  const hero = Number(mid) || 0
  const fixed = FIXED[kind]
  if (fixed) return fixed(hero, skin)
  const dressed = (name: string): string | null => (Number(skin) ? get_pf_res(hero, name, skin) : null)
  if (kind === 'lh') {
    const key = dressed('lh') ?? figure(hero)
    return check_has ? first_of(key, 'a9001_png') : key
  }
  if (kind === 'dh') return first_of(dressed('dh') ?? half_figure(hero), 'mnan1_png')
  if (kind === 'skill') return dressed('xinsc') ?? png(`xinsc${SC_LH_BASE + hero}`)
  const name = HEADS[kind] ?? kind
  const key = dressed(name) ?? (kind === 'role' || kind === 'monstx' ? png(name + hero) : head(hero, name, czn))
  if (resource.has(key)) return key
  return usedef ? png(`${name}1`) : ''
}

/** A child by its state, and the scene behind it: "tx" head, "lh" figure, "znbg" and "fzbg" backgrounds. */
function get_bb_res(kind: string, state: number, id: Cell): string {
  const small = state === hz_zt.child || state === hz_zt.baby
  if (kind === 'tx' || kind === 'lh') return get_zn_res(id, small ? `t${kind}` : kind)
  const scene = ApiTool.getAPINode('ZHAOJIANSCENE', { BloodId: Math.floor(Number(id) / 10000) })
  const place = kind === 'znbg' && small ? scene?.Child : scene?.Adult
  return place ? first_of(`s${place}_jpg`, 's101_jpg') : 's101_jpg'
}

/** How a row of RES names its picture, by its type. */
const RES_KEYS: Record<number, (name: string) => string> = {
  1: (name) => `${name}_jpg`,
  2: png,
  5: (name) => name,
  6: (name) => png(`a${name}`),
  7: (name) => `s_jb_${name}_jpg`,
  8: (name) => `${name}_jpg`,
  9: (name) => name,
}

function get_item_res2(id: Cell, raw: true): Row<'RES'> | null
function get_item_res2(id: Cell, raw?: false): string | null
function get_item_res2(id: Cell, raw = false): Row<'RES'> | string | null {
  const row = ApiTool.getAPINode('RES', { reres_id: id })
  if (!row || raw) return row ?? null
  return RES_KEYS[row.type]?.(String(row.resources)) ?? ''
}

/** Keys of the pictures of people. */
export const pictures = {
  hero2zn,
  is_systemFZ,
  get_base_skill,
  get_zn_res,
  get_pf_res,
  get_mn_res,
  get_bb_res,
  get_item_res2,
}
