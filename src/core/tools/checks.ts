import { get_hero, get_hero_type, get_talent, get_wenhua } from '#core/battle/lookup'
import { build } from '#core/config/build'
import { find_proxy, retrv } from '#core/facade/proxies'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { showing } from './exists'
import { type Gem, gems } from './gems'
import { lookup } from './lookup'
import { is_systemFZ } from './pictures'

const WING_SLOT = 5
const number = (value: unknown): number => Number(value) || 0
const parts = (value: unknown): number[] =>
  String(value ?? '')
    .split('|')
    .map(Number)
const sum = (list: object | undefined, field: string): number =>
  Object.values(list ?? {}).reduce(
    (total: number, entry) => total + number((entry as Record<string, unknown>)?.[field]),
    0,
  )

/** Who a consort is, by her record or its `mid`: 1 a hero, 2 one of the game's own, 0 anybody else. */
function check_hero(who: Cell | { mid?: Cell }): number {
  const mid = Number(typeof who === 'object' ? who.mid : who)
  if (is_systemFZ(mid)) return 2
  return mid < 900 && get_hero(mid) ? 1 : 0
}

interface FateHero {
  mid: Cell
  fy_skill?: object
  soul_ice_frost?: object
  talent_star?: number
  quality?: number
  nine_word?: readonly number[]
  jiuzi_advance?: number
}

interface Kin {
  avatar?: Cell
  mid?: Cell
  meili?: number
  shine_star?: number
  strengthen_level?: number
}

/** A lineup with all that its fates look at. */
export interface FateTeam {
  hero_arr?: readonly Cell[]
  add_mid?: readonly FateHero[]
  keepsake?: readonly { hero_id: Cell; star: number }[]
  all_zinv?: readonly Kin[]
}

interface FateOptions {
  api?: Row<'HEROFATE'>
  team_info?: FateTeam
  gem_arr?: readonly Gem[]
  resonance_arr?: readonly Cell[]
}

type Fate = Readonly<Record<string, Cell | undefined>>
type Holds = (fate: Fate, options: FateOptions) => boolean

/** What of a hero has to reach the third part of the condition. */
const GROWTH: Record<string, (hero: FateHero, team: FateTeam) => number> = {
  soul: (hero) => sum(hero.fy_skill, 'level') + sum(hero.soul_ice_frost, 'level'),
  keepsake: (hero, team) => team.keepsake?.find((entry) => String(entry.hero_id) === String(hero.mid))?.star ?? 0,
  star_advance: (hero) => number(hero.talent_star),
  quality: (hero) => number(hero.quality),
  jiuzi: (hero) => (number(hero.nine_word?.[7]) >= 6 || number(hero.jiuzi_advance) > 0 ? 1 : 0),
}

const by_growth =
  (name: string): Holds =>
  (fate, { team_info = {} }) => {
    const [line, talent = 0, least = 0] = parts(fate[name])
    return (team_info.add_mid ?? []).some((hero) => {
      const own = get_talent(Number(hero.mid))
      const fits = get_wenhua(Number(hero.mid)) === line && own !== 5 && own >= talent
      return fits && (GROWTH[name]?.(hero, team_info) ?? 0) >= (name === 'jiuzi' ? 1 : least)
    })
  }

const by_kin =
  (name: string, field: 'meili' | 'shine_star' | 'strengthen_level'): Holds =>
  (fate, { team_info }) => {
    const [line, least = 0, count = 0] = parts(fate[name])
    const fitting = (team_info?.all_zinv ?? []).filter(
      (kin) =>
        (kin.avatar ? lookup.get_fz_whq({ ...kin }) : 75) === line &&
        check_hero(kin) !== 1 &&
        number(kin[field]) >= least,
    )
    return fitting.length >= count
  }

const gem_marks = (gem: Gem): string => {
  const row = ApiTool.getAPINode('EQUIPGEM', { id: gem.equip_gem })
  return [gem.quality, row?.type, row?.type_place].join('|')
}

/** The first of these columns that a fate has decides it. */
const FATES: Record<string, Holds> = {
  hero1: (fate, { team_info }) => {
    const heroes = new Set((team_info?.hero_arr ?? []).map(String))
    const wanted = ['h_id', 'hero1', 'hero2', 'hero3', 'hero4'].map((name) => fate[name])
    return wanted.every((id) => !Number(id) || heroes.has(String(id)))
  },
  gem1: (fate, { gem_arr = [] }) => {
    const ids = String(fate.gem1).split('|')
    return gem_arr.some((gem) => ids.includes(String(gem.equip_gem)))
  },
  gem_type: (fate, { gem_arr = [] }) => gem_arr.some((gem) => gem_marks(gem) === fate.gem_type),
  soul: by_growth('soul'),
  keepsake: by_growth('keepsake'),
  star_advance: by_growth('star_advance'),
  quality: by_growth('quality'),
  jiuzi: by_growth('jiuzi'),
  resonance: (fate, { resonance_arr = [] }) => {
    const [line, talent = 0] = parts(fate.resonance)
    return resonance_arr.some(
      (mid) => Number(mid) > 0 && lookup.get_fz_whq({ mid }) === line && get_talent(Number(mid)) >= talent,
    )
  },
  charm: by_kin('charm', 'meili'),
  shine_star: by_kin('shine_star', 'shine_star'),
  travel: by_kin('travel', 'strengthen_level'),
  hero_type: (fate, { team_info }) => {
    const [type, talent, count = 0, line, flag] = parts(fate.hero_type)
    const fitting = (team_info?.hero_arr ?? []).map(Number).filter((mid) => {
      const of_line = !line || (get_wenhua(mid) === line) === (flag === 1)
      return get_hero_type(mid) === type && get_talent(mid) === talent && of_line
    })
    return fitting.length >= count
  },
}

/** Does the fate's condition hold for the lineup? A fate without one always does. */
function check_fate_open(id: Cell, options: FateOptions): boolean {
  const fate = (options.api ?? ApiTool.getAPINode('HEROFATE', { id })) as Fate | undefined
  if (!fate) return false
  const name = Object.keys(FATES).find((column) => fate[column])
  return name ? Boolean(FATES[name]?.(fate, options)) : true
}

/** Can a gem be made into the better kind? Only at the top of its own, and of the same make. */
function check_gem_tiaojian(gem: Gem, target: Cell): boolean {
  const wanted = ApiTool.getAPINode('GEMSUBLIME', { sublime_equip: target })
  const kind = ApiTool.getAPINode('EQUIPGEM', { id: gem.equip_gem })
  if (!wanted || !kind) return false
  const grown =
    number(gem.star) >= gems.gem_basic_info(gem.quality, 'max_star') &&
    number(gem.level) >= gems.gem_basic_info(gem.quality, 'max_level')
  const same_act = Number(wanted.type_place) === WING_SLOT || Number(wanted.act_id) === kind.act_id
  return grown && Number(wanted.gem_type) === kind.type && Number(wanted.gem_quality) === kind.quality && same_act
}

/** Is the seal open to a hero of that quality? */
const check_fy = (seal: Cell, quality: number): boolean => {
  const row = ApiTool.getAPINode('SOUL', { id: seal })
  return row !== undefined && quality >= number(row.condition)
}

export interface OwnHero extends FateHero {
  star: number
  quality: number
  fy_skill?: Record<string, { level: number }>
}

/** The seals that count for the hero, one it has not learnt as 1. */
const seal_points = (hero: OwnHero): number =>
  String(get_hero(Number(hero.mid))?.fyin ?? '')
    .split('|')
    .filter((seal) => seal && check_fy(seal, hero.quality))
    .reduce((points, seal) => points + (hero.fy_skill?.[seal]?.level ?? 1), 0)

const word_level = (hero: OwnHero, type: number): number =>
  number(hero.jiuzi_advance) > 0 ? 5 : number(hero.nine_word?.[type - 1]) - 1

export const own_hero = (mid: Cell): OwnHero | undefined => retrv('HeroProxy').get_hero_by_mid(mid)

/** One thing that a hero must have reached before a word opens. */
interface WordCondition {
  /** Kind of that hero. */
  mid: number
  of: 'seals' | 'star' | 'quality' | 'word'
  /** The word of the nine whose stars count. */
  word: number
  least: number
  met: boolean
}

/** What a word of the first stage asks for. */
export function word_conditions(
  row: Row<'JIUZIKAIQI'>,
  owned: (mid: number) => OwnHero | undefined = own_hero,
): WordCondition[] {
  const stars = parts(row.open_star)
  const qualities = parts(row.open_quality)
  const types = parts(row.open_jiuzi_type)
  const levels = parts(row.jiuzi_level)
  const condition = (
    mid: number,
    of: WordCondition['of'],
    least: number,
    read: (hero: OwnHero) => number,
    word = 0,
  ): WordCondition => {
    const hero = owned(mid)
    return { mid, of, word, least, met: !!hero && read(hero) >= least }
  }
  return [
    condition(row.hero_id, 'seals', number(row.open_fenyin), seal_points),
    ...parts(row.open_hero).flatMap((other, place) => {
      const mid = number(other) || row.hero_id
      const word = number(types[place])
      return [
        condition(mid, 'star', number(stars[place]), ({ star }) => star),
        condition(mid, 'quality', number(qualities[place]), ({ quality }) => quality),
        ...(word ? [condition(mid, 'word', number(levels[place]), (hero) => word_level(hero, word), word)] : []),
      ]
    }),
  ]
}

/** Can the hero open that slot of the nine words? */
function check_jiuzi(id: Cell): boolean {
  const row = ApiTool.getAPINode('JIUZIKAIQI', { id })
  if (!row || Number(ApiTool.getAPINode('JIUZIADD', { type: row.jiuzi })?.is_open) === 0) return false
  return word_conditions(row).every(({ met }) => met)
}

const AGAINST_PLAYERS: readonly string[] = [
  ...['TempleListScreen', 'YXDianScreen', 'JJCNewMainScreen', 'NHJJCMainScreen', 'ShiTuInfoScreen'],
  ...['UnionPVP3Screen', 'UnionPVP4Screen'],
]

/** Yes-or-no questions that several features ask. */
export const checks = {
  /** Does that scene show, or with "alert" that pop-up? Nothing when it is not there. "" asks for any pop-up, a loading one too. */
  check_view_state: (name: string, layer: 'screen' | 'alert' = 'screen'): boolean | undefined =>
    showing.state(name, layer),
  check_hero,
  check_fate_open,
  check_gem_tiaojian,
  check_fy,
  check_jiuzi,
  /** Has the hero's keepsake the star? Written hero or keepsake id#star. */
  check_keepsake(text: Cell): boolean {
    const [id, star] = String(text).split('#')
    return number(find_proxy('XinWuProxy')?.get_xinwu_byid(id)?.star) >= number(star)
  },
  /** Does the current scene set players against each other? */
  get isPVP(): boolean {
    return AGAINST_PLAYERS.includes(build.CURR_SCENE_ID) || build.is_plundering
  },
}
