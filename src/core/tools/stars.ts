import { find_proxy } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { colours, in_tier } from './colours'
import { resource } from './exists'
import { get_color } from './guardian_look'

const { CSJX_MAX_STAR, HP_LEVEL, LY_STAR, SC_LH_BASE, XW_STAR_MAX } = OZ_COMMON

/** What a row of stars shows. */
export interface StarRowStyle {
  /** Stars of the base, their picture and scale, and the space between them. */
  num: number
  res: string
  chicun: number
  gap: number
  /** Places of a row. */
  total: number
  /** Pictures over the base, one a star; their scale and offset. */
  mc_arr: readonly string[]
  mc_chicun: number
  mc_xgap: number
  /** Colour of a hero's talent stars, 0 for none. */
  cor: number
  align: string
  style: unknown
}
type Style = Partial<StarRowStyle>

export interface Form {
  status: number
  star: number
  talent?: number
}
interface StarHero {
  mid: Cell
  star?: number
  talent_star?: number
  csjx?: Readonly<Record<string, Form>>
}

const MARK = 'tfxjtxiang'
const PLAIN = 'scsxing'
const repeat = (picture: string, count: number): string[] => Array<string>(Math.max(0, count)).fill(picture)
/** The space that lets so many stars of that width stand in 84 pixels. */
const spread = (width: number, count: number): number => (84 - width * count) / (count - 1)

/** The picture of a star of a tier, or of an awakened form and its talent. */
const get_cs_sres = (type: number, talent?: number): string => `${PLAIN}${type}${talent ? `_${talent}` : ''}`
/** The talent that an awakened form has of itself. */
const get_cs2talent = (type: Cell): number => ApiTool.getAPINode('CSJX_TYPE', { type })?.talent ?? 5
const get_cs_talent = (type: Cell, mid: Cell): number =>
  ApiTool.getAPINode('CSJX_SKILL', { type, hero_id: mid })?.talent ?? get_cs2talent(type)

/** The form in which the hero fights. */
export const active_form = (hero: Pick<StarHero, 'csjx'>): [type: number, form: Form] | undefined => {
  const found = Object.entries(hero.csjx ?? {}).find(([, form]) => Number(form.status) === 1)
  return found && [Number(found[0]), found[1]]
}

function get_hero_star(hero: StarHero, options: Style & { starres?: string } = {}): Style {
  const { starres = 'pinzhixing', ...more } = options
  const awakened = active_form(hero)
  if (awakened) {
    const [type, form] = awakened
    const talent = form.talent ?? get_cs_talent(type, hero.mid)
    return {
      num: form.star,
      res: `csjxstarbig${type}_${talent}`,
      mc_arr: repeat(get_cs_sres(type, talent), form.star),
      chicun: 0.2,
      mc_chicun: 0.25,
      gap: spread(12, CSJX_MAX_STAR),
      align: 'left',
      ...more,
    }
  }
  const talents = hero.talent_star ?? 0
  return {
    res: starres,
    num: hero.star ?? 0,
    chicun: 1,
    mc_chicun: 1,
    gap: spread(16, HP_LEVEL),
    align: 'left',
    mc_arr: repeat(MARK, Math.min(in_tier(talents), talents)),
    ...more,
    cor: colours.get_hero_talent_cor(talents),
  }
}

function get_cs_star(count: number, options: Style & { type?: number; talent?: number } = {}): Style {
  const { type = 1, talent = get_cs2talent(type), ...more } = options
  const mc_chicun = more.mc_chicun ?? 0.35
  return {
    num: count,
    res: `csjxstarbig${type}_${talent}`,
    mc_arr: repeat(get_cs_sres(type, talent), count),
    mc_chicun,
    chicun: mc_chicun,
    gap: -34 * mc_chicun,
    mc_xgap: 91,
    align: 'left',
    ...more,
  }
}

interface Talented {
  talent_star?: number
  t_star?: number
}

/** Puts talent stars over a given row: a tier is a full row in a picture of its own. */
function talent_row(thing: Talented, style: Style, row: number): Style {
  const stars = thing.talent_star || thing.t_star || 0
  if (stars > row) style.total = stars % row
  const tier = Math.ceil(stars / row)
  const [first = PLAIN] = style.mc_arr ?? []
  style.mc_arr = repeat(tier > 1 ? get_cs_sres(tier - 1) : first, Math.min(style.total || row, stars))
  if (first === MARK && tier > 1) {
    style.mc_chicun = (style.mc_chicun ?? 1) * 0.27
    style.gap = (style.gap ?? 0) * 0.27
  }
  return style
}

/** Picture and name of the skin of the highest form that the player's hero has. */
function get_hero_max_cs(mid: Cell): { res: string; name: string } | null {
  const forms = Object.keys(find_proxy('HeroProxy')?.get_hero_by_mid(mid)?.csjx ?? {}).map(Number)
  const skin = forms.length && ApiTool.getAPINode('SKIN', { hero_id: mid, type: Math.max(...forms) })
  if (!skin) return null
  const shown = ApiTool.getAPINode('SHICONGRES', { id: skin.id })
  const res = ApiTool.getAPINode('RES', { reres_id: shown?.res_id })?.resources
  return { res: String(res ?? ''), name: skin.skin_name }
}

/** The animation of a dress or guardian: its skeleton, scale, offset and number of pictures. */
interface FigureInfo {
  base?: string
  sca: number
  midl: number
  tjnum?: number
}

const DRESSES: Record<number, FigureInfo> = {
  0: { base: 'nvhuang', sca: 1, midl: 471, tjnum: 3 },
  4000: { base: 'tuzi', sca: 0.7, midl: 0 },
  4001: { base: 'tuzif', sca: 0.7, midl: 0 },
  4002: { base: 'xren1', sca: 0.7, midl: 0 },
  4003: { base: 'xren2', sca: 0.7, midl: 0 },
  4004: { base: 'helanmuchen', sca: 1, midl: 100 },
  4005: { base: 'helanmuchen', sca: 1, midl: 100 },
  4018: { base: 'jke', sca: 1, midl: 100, tjnum: 2 },
  4019: { base: 'jke', sca: 1, midl: 100, tjnum: 2 },
  4040: { base: 'a1006', sca: 0.85, midl: 480, tjnum: 2 },
  4041: { base: 'a1006', sca: 0.85, midl: 480, tjnum: 2 },
}
const LATER_GUARDS = [7, 6, 8] as const
const LATER_HEROES = [310, 311, 318, 321, 324, 326, 332] as const

/** How many pages the animation's pictures have, counted from `first` until one is missing. */
function pages(base: string, first = 0): number {
  let page = first
  while (page < 9 && resource.has(`${base}_tex_${page}_png`)) page++
  return page - first
}

function guard_info(guard: number, colour: number): FigureInfo {
  const base = `guard${guard}${get_color(guard, colour)}`
  return { base, sca: guard === 1 ? 1.2 : 1, midl: 400, tjnum: pages(base) }
}

function get_bzhuang_info(id: Cell): FigureInfo {
  const dress = Number(id) || 0
  if (dress >= 4077 && dress <= 4116) return guard_info(Math.floor((dress - 4077) / 8) + 1, (dress - 4077) % 4)
  if (dress >= 9523 && dress <= 9543)
    return guard_info(LATER_GUARDS[Math.floor((dress - 9523) / 8)] ?? 7, (dress - 9523) % 4)
  if (dress >= 9547 && dress <= 9560) {
    const base = `a${SC_LH_BASE + (LATER_HEROES[Math.floor((dress - 9547) / 2)] ?? 0)}`
    return { base, sca: 0.65, midl: 360, tjnum: resource.has(`${base}_tex_png`) ? 0 : pages(base, 1) }
  }
  return { ...(DRESSES[dress] ?? { sca: 1, midl: 0 }) }
}

/** Rows of stars, and the figures of dresses. */
export const stars = {
  get_hero_star,
  get_cs_star,
  get_ly_star_style: (spirit: Talented, style: Style): Style => talent_row(spirit, style, LY_STAR),
  get_xw_star_style: (keepsake: Talented, style: Style): Style => talent_row(keepsake, style, XW_STAR_MAX),
  get_cs_sres,
  get_cs_talent,
  get_cs2talent,
  get_hero_max_cs,
  get_bzhuang_info,
  /** Talent stars of a shine portrait that stand in its row. */
  get_zn_talentstar_num: (count = 0): number => in_tier(count),
  /** The boss's picture of a figure by kind, or "" when there is none. */
  get_game_res(kind: string, id: Cell): string {
    const key = `${kind}${id}_png`
    return resource.has(key) ? key : ''
  },
}
