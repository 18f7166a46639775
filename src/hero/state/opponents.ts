/*
 * Turns the combat data that the server sends about an opponent into the records that the power
 * sums read, and adds up her power. get_enemy_team_info builds her side, which get_enemy_hero then
 * needs, since each hero takes its keepsake, forms and six paths from there. Supporting heroes and
 * assisting spirits go through the same functions as those whom they help, so both readers are
 * recursive. Values may come as texts, lists or maps and are brought into one shape here. A lineup
 * may also state attributes outright, and then a few made-up records stand in for growth.
 */
import type { AttrObject } from '#core/battle/attr/keys'
import { getatt } from '#core/battle/attr/strings'
import { percent_of } from '#core/battle/derived'
import { get_elf } from '#core/battle/lookup'
import { keepsake_skill } from '#core/battle/monster'
import { cal_fight_power, side_power } from '#core/battle/power/fight_power'
import { get_hero_zhuzhan } from '#core/battle/power/hero_attributes'
import type { GrownHero, GrownSpirit, Side } from '#core/battle/power/records'
import type { Keepsake } from '#core/battle/power/sources/awakening'
import { get_suiji_attr, type WornGem } from '#core/battle/power/sources/gems'
import { json_list } from '#core/battle/power/sources/rules'
import { opponent_studies } from '#core/battle/power/sources/study'
import { Skill } from '#core/battle/Skill'
import { mapped } from '#core/keyed'
import { oz_log } from '#core/log'
import type { Open, Row } from '#core/names/messages/fields'
import { ApiTool } from '#core/tables/ApiTool'
import { server_clock } from '#core/tools/server_clock'
import { stars } from '#core/tools/stars'
import { type Form, ids_in, levels_in, type Seal, seal_of, seals_of, untrained } from './record'

/** An opponent's side: what sums read, and whatever else came with her lineup. */
type EnemySide = Side & Row

/** An opponent's hero. What only its own systems read is handed through. */
interface EnemyHero extends GrownHero, Row {
  skills: Record<string, Skill>
  /**
   * A bare level is enough for an opponent's seal, while a player's own has progress and awakening
   * too.
   */
  fy_skill: Record<string, Pick<Seal, 'level'> & Partial<Seal>>
  equip_gem: WornGem[]
  csjx?: Record<string, Form>
  /**
   * One that is made from given attributes has no hero_id, so readers cannot count on it.
   */
  keepsake?: Omit<Keepsake, 'hero_id'>
  /** Attributes that are given and not summed. */
  zdsxing?: AttrObject
}

type EnemySpirit = GrownSpirit & Row

/** The records of a list, or of a map. */
const records = <T = Row>(list: unknown): T[] =>
  Object.values(list ?? {}).filter((each) => each && typeof each === 'object')
/**
 * A name that the entry lacks still becomes a key, holding whatever `each` makes of undefined.
 * Spread after other fields, the result therefore overwrites them even where nothing was sent.
 */
const named = (entry: Row, names: readonly string[], each: (value: Open) => unknown = (value) => value): Row =>
  Object.fromEntries(names.map((name) => [name, each(entry[name])]))
/**
 * Missing or unreadable values become 0, so that sums over them never turn into NaN.
 */
const numbers = (entry: Row, names: readonly string[]): Row => named(entry, names, (value) => Number(value) || 0)

/** All that is a plain number on any hero, so every line of growth that is one. Its record's id is its player's matter. */
const HERO_NUMBERS = Object.entries(untrained()).flatMap(([name, value]) =>
  typeof value === 'number' && name !== 'id' ? name : [],
)

/** A line of seals, which the server writes as texts or as records. */
const get_soul_ice = (sent: Row | undefined): Record<string, Seal> =>
  mapped(sent, (seal) =>
    seal_of(seal && typeof seal === 'object' ? `${seal.level}|${seal.jindu}|${seal.juexing}` : seal),
  )

const get_enemy_gem = (gems: unknown): WornGem[] =>
  records(gems).flatMap((gem) => {
    const kind = ApiTool.getAPINode('EQUIPGEM', { id: gem.equip_gem })
    if (!kind) oz_log(`no gem ${gem.equip_gem}`)
    const grown = numbers(gem, ['level', 'star', 'talent_star', 'refine_level', 'wings_level', 'stamp_level'])
    const attr = get_suiji_attr(gem.suiji)
    // The numbers come after the sent gem in the spread, so they replace texts of the same name. A
    // gem without a row in EQUIPGEM yields an empty list, which flatMap drops.
    return kind ? { ...gem, ...grown, attr, quality: kind.quality, type: kind.type_place, gem_type: kind.type } : []
  })

export const get_enemy_lyao = (spirits: unknown): EnemySpirit[] =>
  records(spirits).flatMap((entry) => {
    // The entry's own field goes before the one in elf_info, which is read only where the first is
    // null or absent: a 0 in the entry stays 0.
    const told = (name: string): number => Number(entry[name] ?? entry.elf_info?.[name]) || 0
    if (!get_elf(told('mid'))) return []
    // Passive skills may be joined by "#", but ids_in splits at "|": "12#15" becomes "12|15" and
    // then [12, 15]. The recursion for assisting spirits ends at an entry without elfAssist, since
    // records gives an empty list for it.
    return {
      ...named(entry, ['id', 'special_skill', 'ult_skill', 'assistElfHero']),
      ...numbers(entry, ['talent_star', 'shine_star', 'body_level', 'assist_level']),
      mid: told('mid'),
      level: told('level'),
      star: told('star'),
      growth: entry.growth ?? entry.base_grow_attri ?? {},
      passive_skill: ids_in(String(entry.passive_skill ?? '').replaceAll('#', '|')),
      elfAssist: get_enemy_lyao(entry.elfAssist),
    }
  })

function skills_of(entry: Row, mid: number): Record<string, Skill> {
  const others = keepsake_skill(mid)
  const skills = records(entry.skill ?? entry.skill_list).map((skill) => new Skill(skill))
  // Keepsake skills are left out, as skills_with does for the player's heroes. Of two records with
  // the same skill_id the later one stays.
  return Object.fromEntries(
    skills.filter(({ skill_id }) => !others.includes(skill_id)).map((skill) => [skill.skill_id, skill]),
  )
}

/**
 * Three shapes arrive: a record with a level is kept as it is, "3|40|1" is read as level 3,
 * progress 40 and awakening 1, and a plain "3" gives only a level. Anything unreadable has level
 * 0.
 */
const seals_in = (sent: Row | undefined): EnemyHero['fy_skill'] =>
  mapped(sent, (seal) =>
    seal?.level !== undefined ? seal : String(seal).includes('|') ? seal_of(seal) : { level: Number(seal) || 0 },
  )

function blood_of({ bloodData }: Row): GrownHero['bloodData'] {
  if (!bloodData?.heroAttribute) return bloodData
  const { side_attribute, sideAttribute, ...others } = bloodData.heroAttribute
  // Both spellings may come together; they are merged under the one name, and side_attribute wins
  // where they share a key. The sent object itself stays unchanged.
  return { ...bloodData, heroAttribute: { ...others, sideAttribute: { ...sideAttribute, ...side_attribute } } }
}

/** Levels of a form's skills for each star, where a lineup of given attributes names none. */
const SKILL_A_STAR = 200

/** What stands for growth in a lineup of given attributes. */
function given({ add, hero_awake_star, keepsake_star }: Row, mid: number): Partial<EnemyHero> {
  const made: Partial<EnemyHero> = { zdsxing: getatt(add) }
  // For "2#0#350#4" this gives star 2, skills 0 and 350, and shengM 4. An absent text becomes [0],
  // so there is no star and no form is made.
  const [star, skill1, skill2, shengM] = String(hero_awake_star ?? '')
    .split('#')
    .map(Number)
  if (star && ApiTool.getAPINode('CSJX_SKILL', { hero_id: mid, type: 1, talent: stars.get_cs_talent(1, mid) })) {
    const usual = SKILL_A_STAR * star
    // A skill level of 0 or none falls back to the usual one: with star 2 that is 200 * 2 = 400,
    // so the text above gives skill1 400 and skill2 350.
    made.csjx = { 1: { form: 1, status: 1, star, skill1: skill1 || usual, skill2: skill2 || usual, shengM } }
  }
  const kind = Number(keepsake_star) ? ApiTool.getAPINode('KEEPSAKE', { hero: mid }) : undefined
  if (kind) made.keepsake = { keepsake_id: kind.id, level: 1, refining: 1, star: Number(keepsake_star) }
  return made
}

function enemy_hero(entry: Row, team_info: EnemySide): EnemyHero {
  const info: Row = entry.hero_info
  // Zero and unreadable values become undefined here because the defaults apply to nothing else: a
  // level of "0" is read as 1.
  const [mid = 0, level = 1, quality = 1, star = 1] = [info.did, info.level, info.quality, info.star].map(
    (value) => Number(value) || undefined,
  )
  // Later spreads win. The zeros for all growth come first, then what was really sent. What
  // `given` made comes last and replaces the side's keepsake and form, but only if it made them.
  // Seals opened by quality are added only without given attributes, and sent seals replace them
  // by id.
  const hero: EnemyHero = {
    ...numbers(entry, HERO_NUMBERS),
    mid,
    level,
    quality,
    star,
    ...named(entry, ['equip', 'heirloom_skill', 'rapt', 'resonance_attr']),
    battle_image: String(entry.battle_image ?? ''),
    skills: skills_of(entry, mid),
    bloodData: blood_of(entry),
    fy_skill: { ...(!info.add && seals_of(mid, quality, {})), ...seals_in(entry.battle_soul) },
    ...(entry.soul_beast && { hshi: get_soul_ice(entry.soul_beast) }),
    ...named(entry, ['soul_ice_frost', 'soul_holy'], get_soul_ice),
    nine_word: entry.nine_word ? json_list<number>(entry.nine_word) : Array<number>(9).fill(0),
    practice: levels_in(entry.practice),
    south_property: entry.south_property ?? {},
    heroSpeedData: entry.heroSpeedData ?? 100,
    equip_gem: get_enemy_gem(entry.equip_gem),
    keepsake: team_info.keepsake?.find(({ hero_id }) => Number(hero_id) === mid),
    csjx: team_info.csjx?.[mid],
    liudao_equip: team_info.liudao_equips?.[mid] ?? [],
    liudao_sacred: team_info.liudao_sacred?.[mid],
    csld: team_info.cs_liudao?.[mid],
    gem_title: records(team_info.equip_gem_title).find((title) => Number(title.mid) === mid),
    ...(info.add && given(info, mid)),
  }
  const partners = get_enemy_hero(entry.resonance_data, team_info)
  if (partners.length) {
    hero.resonance_data = partners
    hero.resonance_field = partners.map((partner) => partner.mid)
    hero.resonance_attr = get_hero_zhuzhan(hero, { team_info, enemy: true, iscal: true })
    // This writes into the sent entry as well, so whoever holds the server's data sees the
    // computed attributes there too.
    entry.resonance_attr = hero.resonance_attr
  }
  return hero
}

/** The heroes of an opponent's lineup as the server sends it. */
export const get_enemy_hero = (query: unknown, team_info: EnemySide = {}): EnemyHero[] =>
  records(query)
    .filter((entry) => entry.hero_info)
    .map((entry) => enemy_hero(entry, team_info))

/** Is there something? What is empty may come as a list, whatever belongs there. */
const is_there = (value: unknown): boolean => value !== null && !(Array.isArray(value) && !value.length)

/** An opponent's side. Her combat data names its fields as the player's side does. */
export function get_enemy_team_info(combat: Row | undefined): EnemySide {
  // Null and empty lists go first, so that the `??` and truth checks below treat them as absent.
  const sent = Object.entries(combat ?? {}).filter(([, value]) => is_there(value))
  const { query, gob, attendants_of, spirit_of, ...told }: Row = Object.fromEntries(sent)
  return {
    ...told,
    hero_arr: records(query).flatMap(({ hero_info }) => Number(hero_info?.did) || []),
    exceed_levels: records(query).map(({ exceed_level }) => Number(exceed_level) || 0),
    keepsake: records<Keepsake>(told.keepsake),
    addition_buff: records(told.addition_arr)
      .filter(({ time }) => Number(time) > server_clock.s_time)
      .map(({ type, percent }) => ({ type: Number(type), percent: percent_of(percent) })),
    spaceweapon: told.spaceweapon ?? records(told.spaceWeaponData)[0],
    ...(told.spaceWeaponData && { spaceWeaponData: Object.values(told.spaceWeaponData) }),
    zhenfa_jjie: records(told.zhenfa_jjie),
    // Second heroes give awakening companions to whoever has a list of them, even an empty one.
    ...(combat?.yingwu && { yingwu: records(combat.yingwu) }),
    studies: opponent_studies(told),
    space_skill: get_enemy_space(told.spaceClothData),
    space_wing: get_enemy_space_wing(told.spaceClothData),
  }
}

export function get_enemyPower({
  query,
  gob,
  team_info = {},
}: {
  query?: unknown
  gob?: unknown
  team_info?: EnemySide
}): number {
  const units = [...get_enemy_hero(query, team_info), ...get_enemy_lyao(gob)]
  // The sum starts from the power of the side itself, so a lineup without heroes or spirits still
  // has that much.
  return units.reduce((power, unit) => power + cal_fight_power(unit, { team_info, enemy: true }), side_power(team_info))
}

/**
 * A suit that does not say whether it is in use counts as worn; one with is_use 0 does not. The
 * first match is taken.
 */
const suit_in_use = (suits: unknown): Row | undefined => records(suits).find((suit) => Number(suit.is_use ?? 1))

/** Levels of the skills of the space suit that she wears, by "suit_slot", and the level of its wing. */
const get_enemy_space = (suits: unknown): Record<string, number> => mapped(suit_in_use(suits)?.skill_info, Number)
const get_enemy_space_wing = (suits: unknown): number => Number(suit_in_use(suits)?.qianghua) || 0
