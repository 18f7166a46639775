/** What a stored battle tells of a line of growth: what a unit or a side had, and what that added. */
import { AttrTools } from '#core/battle/AttrTools'
import type { AttrObject } from '#core/battle/attr/keys'
import { get_skill_group, get_talent, hero_name } from '#core/battle/lookup'
import { all_of } from '#core/battle/power/sources/rules'
import { itemtype } from '#core/names/items'
import type { Row } from '#core/names/messages/fields'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang, text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { stage_name } from '#hero/common/stage_name'
import { STAGES } from '#hero/state/awakening/word_rules'

/**
 * All parts are optional, since a stored record may lack them; what is missing is left out of the
 * text.
 */
interface Grown {
  id?: number
  level?: number
  star?: number
}

/**
 * Zero, a missing level and text that is no number all give an empty string, which named then
 * filters out.
 */
const level_text = (level: unknown): string => (Number(level) ? `${level}${Lang.ji}` : '')
const star_text = (star: unknown): string => (Number(star) ? `${star}${Lang.xing}` : '')

/** A name with its level and stars, and how far it has been refined. */
const named = (name: string, { level, star }: Grown, refined?: unknown): string =>
  [Number(refined) > 0 ? `${name}+${Number(refined)}` : name, level_text(level), star_text(star)]
    .filter(Boolean)
    .join(' ')

/**
 * An empty string for a piece without id also tells lines_in that the hero or side had none.
 */
const piece = (type: itemtype, grown: Grown | undefined): string =>
  grown?.id ? named(Tools.get_item_name(type, grown.id), grown) : ''

/** Seals of one kind: how many are open, and their levels together. */
function seals(held: Record<string, Grown | number> | undefined): string {
  // A seal is stored either as an object with a level or as the bare level; whatever is no number
  // counts as 0. So { 1: 5, 2: 2 } and two objects with levels 5 and 2 both make 7.
  const levels = Object.values(held ?? {}).map((seal) => Number(typeof seal === 'object' ? seal.level : seal) || 0)
  return level_text(levels.reduce((sum, level) => sum + level, 0))
}

/**
 * Awakening counts on top of the learned level: 5 with 2 awakened is told as 7. A skill whose
 * group is unknown keeps its level but has no name.
 */
const skill_line = ({ skill_id, skill_level, skill_awake = 0 }: Row): string =>
  `${get_skill_group(skill_id)?.SC_name ?? ''} ${level_text(Number(skill_level) + Number(skill_awake))}`

/** Keepsakes of lesser heroes go without. */
const REFINED_TALENT = 4

function keepsake_name({ keepsake, mid }: Row): string {
  if (!keepsake) return ''
  // A refinement of 0 makes named leave out the plus sign, so a hero below talent 4 shows the
  // keepsake with level and stars alone.
  const refined = get_talent(mid) < REFINED_TALENT ? 0 : keepsake.refining
  return named(Tools.get_item_name(itemtype.XINWU, keepsake.keepsake_id), keepsake, refined)
}

function nine_words({ nine_word, jiuzi_advance }: Row): string {
  const levels = seals(nine_word)
  // No levels at all end in an empty string, without a stage. Otherwise the stage is capped at the
  // last one, STAGES - 1, and a missing advance counts as 0.
  return levels && `${levels} ${stage_name(Math.min(Number(jiuzi_advance) || 0, STAGES - 1))}`
}

/**
 * An entry gives an empty string or an empty list when there was nothing. Both have length 0, and
 * lines_in depends on that.
 */
type Words = Readonly<Record<string, (record: Row) => string | string[]>>

/** By line of growth: what a hero had, as far as its name says more than what it added. */
const OF_HERO: Words = {
  keepsake: keepsake_name,
  combat_art: ({ zf }) => piece(itemtype.ZF, zf),
  contraption: ({ jq }) => piece(itemtype.JQ, jq),
  // The place in the pair picks the label, so a missing mount does not give its name to the other
  // companion.
  companions: ({ level_mount, level_river }) =>
    [level_mount, level_river].flatMap((level, at) => (level ? `${Lang.sunvo05[at]} ${level_text(level)}` : [])),
  shadow: ({ ay_level }) => level_text(ay_level),
  exceed: ({ exceed_level }) => level_text(exceed_level),
  six_paths: ({ csld }) => level_text(csld),
  mayflies: ({ mayfly }) => (mayfly ? named(hero_name(mayfly.mayfly_mid), mayfly) : ''),
  gem_title: ({ gem_title }) => level_text(gem_title?.level),
  skills: ({ skill_list }) => all_of<Row>(skill_list).map(skill_line),
  soul_stones: ({ log_info }) => seals(log_info?.hshi),
  frost_seals: ({ log_info }) => seals(log_info?.soul_ice_frost),
  holy_seals: ({ log_info }) => seals(log_info?.soul_holy),
  seals: ({ battle_soul }) => seals(battle_soul),
  nine_words,
  gems: ({ equip_gem }) => all_of<Row>(equip_gem).map((gem) => named(Tools.get_gem_name(gem.equip_gem), gem)),
  embodiment: ({ huashen }) =>
    huashen?.id ? named(ApiTool.getAPINode('HUASHENFZ', { id: huashen.id })?.name ?? '', huashen) : '',
  lamps: ({ rapt }) =>
    all_of<Row>(rapt).map((lamp) => named(ApiTool.getAPINode('HERORAPT', { id: lamp.rapt_id })?.name ?? '', lamp)),
  // The shine of a skill is passed as its stars: level 7 with shine 2 ends in the words for level
  // 7 and 2 stars.
  heir_skills: ({ heirloom_skill }) =>
    all_of<Row>(heirloom_skill).map((skill) =>
      named(ApiTool.getAPINode('CCSKILL', { type: skill.type })?.name ?? '', { level: skill.level, star: skill.shine }),
    ),
}

/** The skills of the suit of space that she wears, and its wing. */
function suit_words({ space_skill, space_wing }: Row): string[] {
  const skills = Object.entries<number>(space_skill ?? {})
  // The suit's id is the part of the first key before the underscore: from a key 7_2 it is 7,
  // while the whole key serves as the skill's id. Without skills there is no suit to name, and the
  // wing is not told either.
  const [suit_id] = skills[0]?.[0].split('_') ?? []
  if (!suit_id) return []
  const skill_name = (skill_id: string) => ApiTool.getAPINode('CLOTHSPACESKILL', { skill_id, level: 1 })?.name ?? ''
  return [
    Tools.get_item_name(itemtype.SUIT, suit_id),
    ...skills.map(([id, level]) => named(skill_name(id), { level })),
    ...(space_wing ? [named(Lang.swing04, { level: space_wing })] : []),
  ]
}

function costume_words({ battleCloth: suit }: Row): string[] {
  if (!suit?.suit_id) return []
  const { suit_id, refine_level, huoxin_level, mask_id } = suit
  // The suit's name comes first; refinement, huoxin level and mask each add a line only if their
  // number is not 0.
  return [
    named(Tools.get_item_name(itemtype.SUIT, suit_id), suit),
    ...(Number(refine_level) ? [`${Lang.gemxq002}：${Tools.get_pjjl(Number(refine_level)).desc}`] : []),
    ...(Number(huoxin_level) ? [`${Lang.hx02}${Number(huoxin_level)}`] : []),
    ...(Number(mask_id) ? [Tools.get_item_name(itemtype.CLOTH, mask_id)] : []),
  ]
}

/** The same for what serves a whole side. */
const OF_SIDE: Words = {
  formation: ({ way_data }) =>
    way_data?.way_id
      ? named(ApiTool.getAPINode('WAR_LAYOUT', { id: way_data.way_id })?.name ?? '', way_data, way_data.refine_level)
      : '',
  battle_clothes: costume_words,
  guardians: ({ guard }) => (guard?.id ? named(Tools.get_item_name(itemtype.GUARDIAN, guard.id), guard) : ''),
  guardian_gear: ({ guard }) => {
    // This line is about the form stored inside the guard, so a guard without one fills guardians
    // but not this.
    const form = guard?.huanhua_info
    return form ? named(ApiTool.getAPINode('GUARDIAN_HUANHUA', { id: form.huanhua_id })?.name ?? '', form) : ''
  },
  beasts: ({ space_beast: beast }) =>
    beast ? named(Tools.get_beast_name(beast.unreal_beast_id), beast, beast.hl_advance) : '',
  sacred: ({ space_shengqi: hallow }) =>
    hallow ? named(ApiTool.getAPINode('SPACEWEAPONHALLOWS', { id: hallow.sacred_id })?.name ?? '', hallow) : '',
  suit_skills: suit_words,
  space_weapon: ({ spaceWeaponData }) => {
    // Only the first weapon of the list is told.
    const [weapon] = all_of<Row>(spaceWeaponData)
    return weapon ? named(Tools.get_item_name(itemtype.SW, weapon.weapon_id), weapon) : ''
  },
  fruits: ({ fruit_info }) =>
    all_of<Row>(fruit_info).map(({ fruit_id, fruit_level, refining }) => {
      // The fruit's level has a field name of its own and is handed over as level; refining
      // becomes the number after the plus sign.
      const name = ApiTool.getAPINode('FRUIT', { id: fruit_id })?.name ?? ''
      return named(name, { level: fruit_level }, refining)
    }),
  joint_gear: ({ hj_arr }) => all_of<Grown>(hj_arr).map((gear) => piece(itemtype.HJ, gear)),
  officers: ({ gj_info }) => level_text(gj_info?.gj_level),
  painting: ({ dqlv }) => level_text(dqlv),
}

/** In this order; lines that are not here follow as the battle has stored them. */
const FIRST = [
  ...['keepsake', 'combat_art', 'contraption', 'companions', 'shadow', 'exceed', 'attendants', 'six_paths'],
  ...['mayflies', 'gem_title', 'skills', 'soul_stones', 'frost_seals', 'holy_seals', 'seals', 'nine_words', 'gems'],
  ...['practice', 'embodiment', 'lamps', 'heir_skills'],
]

/** Another player's page has stored the battle: only what the game has a name for is shown. */
const gains = (sums: AttrObject = {}): string[] =>
  Object.entries(sums).flatMap(([key, value]) => {
    // A key such as AD% stands for a share: the attribute is AD, and the sign is put back when the
    // gain is written.
    const attr = key.replace('%', '')
    // A name that comes back the same as its key counts as unknown, and the entry is dropped
    // rather than shown as stored.
    const known = AttrTools.getAttrName(attr) !== attr
    return known ? AttrTools.attr_gain(attr, Number(value), key === attr ? '' : '%') : []
  })

/**
 * A line passes only if Lang.attr20 itself has it. Object.hasOwn keeps out inherited names such as
 * constructor, which a plain lookup would find.
 */
const growth_in = (record: Row | undefined): Record<string, AttrObject> =>
  Object.fromEntries(
    Object.entries<AttrObject>(record?.log_info?.growth ?? {}).filter(([line]) => Object.hasOwn(Lang.attr20, line)),
  )

/** The lines of growth of which any of these had something, also where that added nothing to an attribute. */
function lines_in(records: readonly (Row | undefined)[], words: Words): string[] {
  // The set holds a line once, even if it has both a stored gain and words, and keeps the order in
  // which lines were first met.
  const had = new Set(
    records.flatMap((record = {}) => [
      ...Object.keys(growth_in(record)),
      ...Object.keys(words).filter((line) => words[line]?.(record).length),
    ]),
  )
  // delete answers true for a line that was there and takes it out, so the known lines come in the
  // order of FIRST and the rest follows without repeats. The filter has to run before the set is
  // spread.
  return [...FIRST.filter((line) => had.delete(line)), ...had]
}

export const hero_lines = (heroes: readonly (Row | undefined)[]): string[] => lines_in(heroes, OF_HERO)
export const side_lines = (sides: readonly (Row | undefined)[]): string[] => lines_in(sides, OF_SIDE)

export const line_name = (line: string): string => text_of(`attr20.${line}`)

/**
 * Words come first, then the gains, one to a line. If neither has anything the result is empty,
 * and pages.ts puts Lang.wu in its place.
 */
const told = (names: string | string[] | undefined, record: Row | undefined, line: string): string =>
  [names ?? '', ...gains(growth_in(record)[line])].flat().filter(Boolean).join('\n')

/**
 * A line without an entry in OF_HERO, such as practice, is told by its gains alone; a missing hero
 * gives an empty string.
 */
export const hero_words = (line: string, hero: Row | undefined): string =>
  told(hero && OF_HERO[line]?.(hero), hero, line)

export const side_words = (line: string, side: Row | undefined): string =>
  told(side && OF_SIDE[line]?.(side), side, line)
