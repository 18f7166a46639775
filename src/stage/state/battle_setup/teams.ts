import type { Companion } from '#battle/sim/sources/awakening'
import type { SpiritWeapon, WornPiece } from '#battle/sim/sources/gear'
import type { Mayfly } from '#battle/sim/sources/mayfly'
import type { Treasure } from '#battle/sim/sources/nobles'
import type { Assist } from '#battle/sim/sources/spirits'
import { type AttrObject, amount_in, set_amount } from '#core/battle/attr/keys'
import { get_attr_num } from '#core/battle/attr/numbers'
import { battle_mode } from '#core/battle/battle_mode'
import { role_type } from '#core/battle/enums'
import { get_skill_info, get_talent } from '#core/battle/lookup'
import { check_pvp } from '#core/battle/modes'
import { keepsake_skill } from '#core/battle/monster'
import { cal_fight_power } from '#core/battle/power/fight_power'
import { cal_hero_prop } from '#core/battle/power/hero_attributes'
import type { GrownHero, GrownSpirit, Many, Side } from '#core/battle/power/records'
import { awakening_battle_add, type Keepsake, type WornForm } from '#core/battle/power/sources/awakening'
import { type HeirSkill, joint_battle_add, type Piece } from '#core/battle/power/sources/gear'
import { gems_of, type WornGem } from '#core/battle/power/sources/gems'
import { add_to, all_of, sum_of, total } from '#core/battle/power/sources/rules'
import { weapon_battle_add } from '#core/battle/power/sources/space'
import { talent_battle_add } from '#core/battle/power/sources/stars'
import { contraption_battle_add } from '#core/battle/power/sources/worn_gear'
import { cal_elf_prop, get_ly_skills } from '#core/battle/power/spirit_attributes'
import type { HeroRecord, RoleRecord, SideGrowth, SkillRecord, SpiritRecord, TeamMap } from '#core/battle/record'
import { Skill } from '#core/battle/Skill'
import { find_proxy } from '#core/facade/proxies'
import type { Row } from '#core/names/messages/fields'
import { ApiTool } from '#core/tables/ApiTool'
import { score } from '#hero/state/awakening/six_paths_gear'
import { in_use } from '#hero/state/gear/team_gear'
import { blessed } from './companions'
import { embodiment_of } from './enemies'
import { climber } from './tower'

/** What a lineup has beside its units: what the sums read, and what only battles do. */
export interface TeamInfo extends Side {
  /** Levels of the skills of her space suit by "suit_slot", and where she lives when she wears it. */
  space_skill?: SideGrowth['space_skill']
  space_scene_id?: SideGrowth['space_scene_id']
  /** The teams that take over when this one has fallen. */
  assistCombatData?: Many<Row>
  /** What only an opponent's data say: her own client knows it of each hero, or tells it beside her name. */
  csjx?: Readonly<Record<string, Many<WornForm>>>
  cs_liudao?: Readonly<Record<string, number>>
  substituteForBattle?: Readonly<Record<string, Row>>
  /** Her weapons by wave. */
  spaceWeaponData?: SideGrowth['spaceWeaponData']
  mask_star?: number
  teyin?: number
  huizhang_lv?: number
  jjyk_lv?: number
  tower_stage?: number
}

export interface HeroSkill extends SkillRecord {
  Slot?: number
  skill_advance?: number
  skill_awake?: number
}

/** A hero of either side. */
export interface BattleHero extends GrownHero {
  id?: number
  use_skin?: number
  /** All its attributes, if they are summed already. */
  zdsxing?: AttrObject
  skills: Many<HeroSkill>
  keepsake?: Omit<Keepsake, 'hero_id'> | null
  /** Its seals by id. */
  fy_skill?: Record<string, { level: number }>
  /** Percent of its speed that the lineup asks for. */
  heroSpeedData?: number
  /** The unit that fights in its place. */
  dzhero?: Substitute
  dzmid?: number
  /** The unit whose equipment it has when it comes with an assist team. */
  tbhero?: number
  /** An opponent's brings its heir skills, and who attends it. */
  heirloom_skill?: Many<HeirSkill>
  /** The guild's sweets, where they strengthen it. */
  sugar_level?: number | undefined
}

type Substitute = Pick<BattleHero, 'mid' | 'star' | 'keepsake'> & Row

/** Those of the named fields that the record has. */
export const fields_of = (record: Row, names: readonly string[]): Row =>
  Object.fromEntries(names.filter((name) => record[name] !== undefined).map((name) => [name, record[name]]))

/** A copy of the hero that fights as another unit: its looks, stars and skills, with the hero's own levels slot by slot. */
export function hero_dz(hero: BattleHero, other: Substitute, withGems = false): BattleHero {
  const rows = ApiTool.getAPINodes('SKILLNEWGROUP', { CasterID: other.mid }) ?? []
  const own = keepsake_skill(other.mid)
  const skills = rows
    .filter(({ skill_id }) => !own.includes(skill_id))
    .map(({ skill_id, Slot }): HeroSkill => {
      const {
        skill_level = 1,
        skill_advance = 0,
        skill_awake = 0,
      } = all_of(hero.skills).find((skill) => skill.Slot === Slot) ?? {}
      return { skill_id, Slot, skill_level, skill_advance, skill_awake }
    })
  const { star, talent_star, csjx, csld, use_skin, battle_image, keepsake } = other
  return {
    ...hero,
    star,
    talent_star,
    csjx,
    csld,
    use_skin,
    battle_image,
    skills,
    ...(withGems && { equip_gem: other.equip_gem }),
    keepsake:
      keepsake && hero.keepsake ? { ...hero.keepsake, keepsake_id: keepsake.keepsake_id, star: keepsake.star } : null,
    dzhero: other,
    dzmid: hero.mid,
  }
}

const AWAKENED_TALENT = 6
/** Levels of an awakening's companion for each star of her second hero beyond the first. */
const COMPANION_A_STAR = 200

/** The awakened forms of one of the team's units. */
export const forms_of = (team: TeamInfo, mid: number): WornForm[] =>
  all_of(team.csjx?.[mid] ?? team.add_mid?.find((hero) => hero.mid === mid)?.csjx)

function companion_of(mid: number, team: TeamInfo): Companion | undefined {
  const row =
    ApiTool.getAPINode('AWAKEYW', { unlock_hero: mid }) ?? ApiTool.getAPINode('AWAKEYW', { unlock_hero2: mid })
  if (!row) return undefined
  const entry = all_of(team.yingwu).find(({ yw_id }) => Number(yw_id) === row.id)
  const stars = forms_of(team, row.unlock_hero2).find(({ form }) => Number(form) === 2)?.star ?? 0
  const level = Math.max(entry?.level ?? 0, stars > 1 ? COMPANION_A_STAR * (stars - 1) : stars)
  return level > 0 ? { yw_id: row.id, level } : undefined
}

/** What a hero lends to whom it stands by. Only the player's side has her heroes at hand. */
function lending(team: TeamInfo, mid: number) {
  const hero = team.attendants_of && team.add_mid?.find((each) => each.mid === mid)
  return (
    hero && {
      big_skill_level: all_of<HeroSkill>(hero.skills).find(({ Slot }) => Slot === 1)?.skill_level ?? 1,
      keepsake_star: keepsake_in(team, mid)?.star ?? 0,
    }
  )
}

function mayfly_of(mid: number, team: TeamInfo): Mayfly | undefined {
  const all = all_of(team.mayflyData)
  const mayfly = all.find((each) => Number(each.mid) === mid)
  if (!mayfly) return undefined
  const counts = ApiTool.getAPINode('MAYFLY', { hero_id: mayfly.mayfly_mid })?.type === 1
  const tllv = counts ? total(all, ({ level }) => Number(level)) : 0
  return { big_skill_level: 1, ...lending(team, mayfly.mayfly_mid), ...mayfly, tllv }
}

/** Her heir skills in the order of their slots. One without a star does nothing yet. */
function heirs_of({ mid, heirloom_skill }: BattleHero, { heir_skills }: TeamInfo): HeroRecord['heirloom_skill'] {
  const own = all_of(heir_skills?.[mid]).filter(({ shine }) => Number(shine) > 0)
  return (own.length ? own : all_of(heirloom_skill))
    .map((skill) => ({ type: 0, shine: 0, advance: 0, pos: 0, ...skill }))
    .sort((a, b) => a.pos - b.pos)
}

/** The contraption or combat art of one of the units, with the stars of the pieces in its resonance slots. */
function worn_piece(
  mid: number,
  pieces: Many<Piece> | undefined,
  slotted: Side['jq_gz_relation'],
): WornPiece | undefined {
  const owned = all_of(pieces)
  const worn = owned.find((piece) => Number(piece.mid) === mid)
  const held = worn && all_of(slotted?.[worn.id]).map(Number)
  return (
    held && {
      star: 1,
      talent_star: 0,
      ...worn,
      gz_star: total(
        owned.filter(({ id }) => held.includes(Number(id))),
        ({ star }) => Number(star) || 0,
      ),
    }
  )
}

/** What the team keeps for one of its units. */
function lent_by(team: TeamInfo, mid: number) {
  const badge = Object.keys(team.ycfs ?? {}).find((id) => Number(team.ycfs?.[id]) === mid)
  return {
    mayfly: mayfly_of(mid, team),
    jq: worn_piece(mid, team.jq_infos, team.jq_gz_relation),
    zf: worn_piece(mid, team.zf_infos, team.zf_gz_relation),
    ycfs: badge,
  }
}

/** What its consorts and children bring. An opponent's hero comes with the sums. */
function attended({ mid, bloodData }: BattleHero, team: TeamInfo, mode: battle_mode) {
  const sent: Row = bloodData ?? {}
  const { noble, sum_tstar, charm, sum_mb_charm } = team.attendants_of?.(mid) ?? {
    noble: sent.heroAttribute?.noble,
    sum_tstar: Number(sent.sum_star?.[1]) || 0,
    charm: Number(sent.totalCharm) || 0,
    sum_mb_charm: Number(sent.mb_inc_charm) || 0,
  }
  return { noble: all_of<Treasure>(noble), xmgl: { sum_tstar, charm }, ...(!check_pvp(mode) && { sum_mb_charm }) }
}

/** An advanced skill does more than its row says. */
function with_advances(skill: HeroSkill): SkillRecord {
  const more = (skill.skill_advance ? new Skill(skill).advance_effects : []).map(
    ({ effect, percent }) => `${effect.EffectParam.split('|')[0]}|0|0|${percent}|0|${effect.cd}|0`,
  )
  if (!more.length) return { ...skill }
  return { ...skill, EffectParam: [get_skill_info(skill.skill_id)?.EffectParam, ...more].filter(Boolean).join('$') }
}

/** She fights with one gem of each kind, the first; one without a kind is never too many. */
const check_herogem = <T extends { type?: number }>(gems: readonly T[]): T[] =>
  gems.filter(({ type }, place) => !type || gems.findIndex((gem) => gem.type === type) === place)

/** A gem with all that it may have grown. */
const battle_gem = ({ equip_gem, star = 1, wings_level = 0, stamp_level = 0, j_inlay = {}, ...gem }: WornGem) => ({
  ...gem,
  equip_gem: Number(equip_gem),
  star,
  wings_level,
  stamp_level,
  j_inlay,
})

/** What attributes have in them already, and only the details after a battle show. */
const told_of = (hero: BattleHero) => ({
  id: hero.id,
  dzmid: hero.dzmid,
  level: hero.level,
  quality: hero.quality,
  star: hero.star,
  talent_star: hero.talent_star,
  shine_star: hero.shine_star,
  use_skin: hero.use_skin,
  battle_skin: hero.use_skin ?? 0,
  sw_level: Number(hero.sw_level) || 0,
  ay_level: Number(hero.ay_level) || 0,
  gem_title: hero.gem_title,
  soul_holy: hero.soul_holy,
  nine_word: hero.nine_word,
  jiuzi_advance: hero.jiuzi_advance,
  liudao_equip_point: score(hero.liudao_equip),
  sugar_level: hero.sugar_level,
})

/** The battle record of one hero, the player's or an opponent's: all that it has beside itself is in `team`. */
export function hero2battle(hero: BattleHero, mode: battle_mode, team: TeamInfo = {}): HeroRecord {
  const { heroSpeedData = 100, fy_skill = {}, keepsake, liudao_sacred } = hero
  const mid = hero.dzhero?.mid ?? hero.mid
  const awake = all_of(hero.csjx).some(({ status }) => status === 1)
  const record: HeroRecord = {
    mp: 0,
    hp_prc: 100,
    ...(hero.zdsxing ?? cal_hero_prop(hero, { team_info: team, mode, fighting: true })),
    ...told_of(hero),
    ...lent_by(team, hero.tbhero ?? hero.mid),
    ...attended(hero, team, mode),
    mid,
    roletype: role_type.hero,
    talent: awake ? AWAKENED_TALENT : get_talent(mid),
    equip_gem: check_herogem(gems_of(hero, team)).map(battle_gem),
    heirloom_skill: heirs_of(hero, team),
    rapt: all_of(hero.rapt),
    keepsake: keepsake ? { keepsake_id: 0, ...keepsake } : undefined,
    exceed_level: Number(hero.exceed_level) || 0,
    level_mount: Number(hero.level_mount) || 0,
    level_river: Number(hero.level_river) || 0,
    csjx: hero.csjx,
    csld: hero.csld,
    liudao_sacred: liudao_sacred && { unlock_image: 0, ...liudao_sacred },
    huashen: embodiment_of(hero.mid, all_of(team.epi_info)),
    yingwu: awake && team.yingwu ? companion_of(mid, team) : undefined,
    cstl: find_proxy('HeroProxy')?.get_cs_tl(hero),
    skill_list: all_of(hero.skills).map(with_advances),
    battle_soul: Object.fromEntries(Object.entries(fy_skill).map(([id, { level }]) => [id, level])),
    zl: 0,
  }
  record.zl = cal_fight_power({ ...record, fy_skill }, { skip: true })
  if (heroSpeedData > 0 && heroSpeedData < 100) {
    record.AttactSpeed = get_attr_num((Number(record.AttactSpeed ?? 0) * heroSpeedData) / 100)
  }
  return record
}

/** What only battles know of her own: the stars of her awakened forms, and the talent of her contraption. */
const own_adds = ({ mid, csjx, jq }: HeroRecord): AttrObject =>
  add_to(
    sum_of(csjx ?? undefined, (form) => awakening_battle_add(form, mid)),
    jq && contraption_battle_add(jq),
  )

/** And of those who fight side by side: each one's talent stars strengthen all, as do joint gear and the weapon. */
function shared_adds(heroes: readonly BattleHero[], mode: battle_mode, { hj_arr, spaceweapon }: TeamInfo): AttrObject {
  const sums = sum_of(heroes, (hero) => (hero.zdsxing ? undefined : talent_battle_add(hero)))
  add_to(sums, sum_of(in_use(hj_arr), joint_battle_add))
  return add_to(sums, spaceweapon && weapon_battle_add(spaceweapon, mode))
}

const FRACTION = '_mul'

/** Adds the amounts to the record's attributes, and then the fractions of what these are. */
function strengthen(record: RoleRecord, adds: AttrObject): void {
  for (const [key, amount] of Object.entries(adds))
    if (!key.endsWith(FRACTION)) set_amount(record, key, amount_in(record, key) + amount)
  for (const [name, more] of Object.entries(adds)) {
    const key = name.replace(FRACTION, '')
    if (key !== name && more) set_amount(record, key, Math.round(amount_in(record, key) * (1 + more)))
  }
}

function side_by_side(heroes: readonly BattleHero[], mode: battle_mode, team: TeamInfo): RoleRecord[] {
  const shared = shared_adds(heroes, mode, team)
  return heroes.map((hero) => {
    const record = hero2battle(hero, mode, team)
    strengthen(record, hero.zdsxing ? shared : add_to(own_adds(record), shared))
    return record
  })
}

/** What a feature changes about the player's heroes, by unit id. */
export type HeroChanges = Record<number, Partial<RoleRecord>>

function changed(record: RoleRecord, change: Partial<RoleRecord> | undefined): RoleRecord {
  if (!change) return record
  const { mid } = change
  if (mid === undefined) return { ...record, ...change }
  const skill_list = record.skill_list?.map((skill) => ({ ...skill, skill_id: 100 * mid + Number(skill.Slot ?? 0) }))
  return { ...record, ...change, use_skin: 0, skill_list }
}

/** What these modes make of her heroes. */
const MADE_BY_MODE: Partial<Record<battle_mode, (record: RoleRecord) => RoleRecord>> = {
  [battle_mode.tower]: climber,
  [battle_mode.fwp]: blessed,
}

/** The player's team in fighting order, keys 1, 2, 3 ...; who has no HP left stays away. */
export function start_battle(
  heroes: readonly BattleHero[],
  mode: battle_mode,
  team: TeamInfo = {},
  changes: HeroChanges = {},
): TeamMap {
  const records = side_by_side(heroes, mode, team)
    .map(MADE_BY_MODE[mode] ?? ((record) => record))
    .filter(({ hp_prc }) => Number(hp_prc) > 0)
  return Object.fromEntries(records.map((record, place) => [String(place + 1), changed(record, changes[record.mid])]))
}

/** In fighting order, keys -1, -2, -3 ... */
export const enemy_keys = (records: readonly RoleRecord[]): TeamMap =>
  Object.fromEntries(records.map((record, place) => [String(-place - 1), record]))

/** A unit that an opponent's team names as a stand-in, with what the team keeps of it. */
export const sent_substitute = (sent: Row, mid: number, team: TeamInfo): Substitute => ({
  star: 1,
  ...sent,
  mid,
  csjx: team.csjx?.[mid] ?? sent.csjx,
  csld: team.cs_liudao?.[mid] ?? sent.csld,
  keepsake: {
    keepsake_id: ApiTool.getAPINode('KEEPSAKE', { hero: mid })?.id ?? 0,
    star: sent.keepsake_star ?? 0,
    level: 1,
  },
})

/** The opponent's team. */
export function enemy_battle(heroes: readonly BattleHero[], mode: battle_mode, team: TeamInfo = {}): TeamMap {
  const fighter = (hero: BattleHero): BattleHero => {
    const other = team.substituteForBattle?.[hero.mid]
    return other ? hero_dz(hero, sent_substitute(other, Number(other.mid), team)) : hero
  }
  return enemy_keys(side_by_side(heroes.map(fighter), mode, team))
}

interface BattleSpirit extends GrownSpirit {
  zdsxing?: AttrObject
  body_level?: number
  /** An opponent's brings the hero who stands by it. */
  assistElfHero?: Partial<Assist>
}

/** The awakened form whose powers a spirit's hero lends. */
const SIX_PATHS = 4

/** The hero who stands by a spirit. An opponent's spirit brings its own, or has none. */
function assist_of({ mid, assist_level, assistElfHero }: BattleSpirit, team: TeamInfo): Assist | undefined {
  const hero_id = assist_level ? ApiTool.getAPINode('ELFSUPPORT', { elf_id: mid })?.hero_id : undefined
  if (!hero_id) return undefined
  const assist = assistElfHero ?? lending(team, hero_id)
  return (
    assist && {
      big_skill_level: 1,
      ...assist,
      csjx_info: forms_of(team, hero_id).find(({ form }) => Number(form) === SIX_PATHS),
    }
  )
}

export const keepsake_in = (team: TeamInfo, mid: number): Keepsake | undefined =>
  team.keepsake?.find(({ hero_id }) => Number(hero_id) === mid)

function weapon_of({ id }: BattleSpirit, { yq_infos }: TeamInfo): SpiritWeapon | undefined {
  const weapon = all_of(yq_infos).find(({ mid }) => Number(mid) === Number(id))
  return weapon && { star: 1, talent_star: 0, ...weapon }
}

/** The spirits of a side. Their quality is 1 whatever they are. */
export function lyao_battle(elves: readonly BattleSpirit[], mode: battle_mode, team: TeamInfo = {}): SpiritRecord[] {
  return elves
    .filter(({ mid }) => mid)
    .map((elf, place) => ({
      id: elf.id ?? place,
      mid: elf.mid,
      quality: 1,
      level: elf.level,
      star: elf.star,
      talent_star: elf.talent_star,
      shine_star: elf.shine_star,
      growth: elf.growth,
      ult_skill: elf.ult_skill,
      special_skill: elf.special_skill,
      talent: get_talent(elf.mid) || 1,
      skill_list: get_ly_skills(elf),
      passive_skill: elf.passive_skill,
      body_level: elf.body_level,
      assist_level: elf.assist_level,
      yq: weapon_of(elf, team),
      assistElfHero: assist_of(elf, team),
      ...(elf.zdsxing ?? cal_elf_prop(elf, { team_info: team, mode })),
    }))
}
