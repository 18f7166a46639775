/*
 * Turns the team-wide state of a side, everything that does not belong to a single hero, into the
 * fields of a battle record. The same path serves the player and an opponent, so it reads nearly
 * everything from the team it is given. Of collections such as pets, guardians and relics, the
 * piece marked as assisting goes into battle, while totals are taken over the whole collection.
 * Missing numbers are filled with defaults that the stored values override.
 */
import type { Guard } from '#battle/sim/sources/guardian'
import { battle_mode } from '#core/battle/battle_mode'
import { check_pvp } from '#core/battle/modes'
import type { Many } from '#core/battle/power/records'
import { guardian_talent_row } from '#core/battle/power/sources/guardians'
import { all_of, total } from '#core/battle/power/sources/rules'
import { type CarriedWeapon, get_beast_hl } from '#core/battle/power/sources/space'
import { get_jqhl_info } from '#core/battle/power/sources/worn_gear'
import type { SideRecord } from '#core/battle/record'
import { find_proxy } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { awakened, in_use } from '#hero/state/gear/team_gear'
import { ARMED } from '../guardians/lines'
import { forms_of, type TeamInfo } from './teams'

/**
 * In other modes the star map level is left undefined, so it has no effect there.
 */
const STAR_TOWER: readonly battle_mode[] = [battle_mode.tower, battle_mode.towerjj]
/** The hero whose awakening feeds the hive. */
const HIVE_KEEPER = 338
/** A side with one weapon carries it in every wave. */
const MOST_WAVES = 5

/**
 * The mark may be a number or text, hence the conversion. With no marked piece the result is
 * undefined, and the callers then leave the field empty.
 */
const assisting = <T extends { is_assist?: number }>(list: Many<T> | undefined): T | undefined =>
  all_of(list).find(({ is_assist }) => Number(is_assist) === 1)
/**
 * Empty pieces do not count: "3#8#" split at # gives 2, and a missing text gives 0.
 */
const count_in = (text: string | undefined, mark: string): number =>
  String(text ?? '')
    .split(mark)
    .filter(Boolean).length

/** The pieces of a collection, changed, by their keys. */
const each_of = <T, U>(pieces: Many<T> | undefined, change: (piece: T) => U): Record<string, U> =>
  Object.fromEntries(Object.entries<T>(pieces ?? {}).map(([key, piece]) => [key, change(piece)]))

/** The hive: its skill, the stars of its keeper, and the keeper's highest form. */
function hive(team: TeamInfo) {
  // Forms without stars are left out first, so the highest form is one that she has really
  // awakened. The 0 in the maximum covers an empty list, which would otherwise give minus
  // infinity.
  const forms = forms_of(team, HIVE_KEEPER).filter(({ star }) => star > 0)
  return {
    fchao_sklv: team.fchao_info?.sk_lv,
    fchao_star: total(forms, ({ star }) => star),
    fchao_jie: Math.max(0, ...forms.map(({ form }) => form)),
  }
}

/** What the mightier guardians bear: their equipment, and the weapon form that assists. */
function arms(team: TeamInfo, id: number): Pick<Guard, 'huanhua_info' | 'equips'> {
  // Written as a negated comparison on purpose of the missing case: a guardian without a row gives
  // NaN, which fails every comparison and so ends here, whereas a plain "less than" would let it
  // through.
  if (!(Number(ApiTool.getAPINode('GUARD', { id })?.Talent) >= ARMED))
    return { huanhua_info: undefined, equips: undefined }
  const forms = all_of(team.beastHuanhuaData)
  const worn = assisting(forms)
  // Summed over all forms, worn or not. They reach the battle only along with a worn form, since
  // without one huanhua_info stays undefined.
  const sums = {
    tlv: total(forms, ({ level }) => Number(level)),
    yhnum: total(forms, ({ unlock_yihua }) => count_in(unlock_yihua, '#')),
  }
  return {
    huanhua_info: worn && { ...worn, ...sums },
    equips: all_of(team.beast_eqiup_infos).filter(({ beast_id }) => Number(beast_id) === id),
  }
}

/**
 * Ids are compared as numbers because either side may be text.
 */
const clothes_of = (team: TeamInfo, id: number) =>
  all_of(team.beast_cloth_info).filter(({ beast_id }) => Number(beast_id) === id)

/** The guardian that assists. */
function guard_of(team: TeamInfo): Guard | undefined {
  const guard = assisting(team.guard_info)
  if (!guard) return undefined
  const id = Number(guard.id)
  const clothes = clothes_of(team, id)
  // Keyed by cloth_id, so of two entries with the same id the later one remains, while cloth_num
  // counts both.
  const shown = {
    cloth_num: clothes.length,
    cloth_info: Object.fromEntries(clothes.map((each) => [each.cloth_id, each])),
  }
  // The order matters: the guardian's own fields come first, and the derived ones replace those of
  // the same name. For a lesser guardian arms gives undefined, which also clears such fields.
  return {
    ...guard,
    ...shown,
    ...arms(team, id),
    is_use: guard.is_use ?? 0,
    secret_level: guard.secret_level,
    secret_advance: guard.secret_advance,
    battle_add: guardian_talent_row(id, Number(guard.talent_star))?.battle_add,
    cloth_dress: find_proxy('TempleProxy')?.get_cloth_str(clothes),
  }
}

/**
 * All guardians by id, each with the number of its clothes, and not just the one that assists.
 */
const guardians = (team: TeamInfo) =>
  Object.fromEntries(
    all_of(team.guard_info).map((beast) => [
      beast.id,
      { ...beast, cloth_num: clothes_of(team, Number(beast.id)).length },
    ]),
  )

/**
 * A list by wave wins over the single weapon. The single one fills five places with the same
 * object, so a change to one place would show in all; with neither, the list is empty.
 */
function weapons_of({ spaceWeaponData, spaceweapon }: TeamInfo): readonly (CarriedWeapon | null)[] {
  return spaceWeaponData ?? (spaceweapon ? Array(MOST_WAVES).fill(spaceweapon) : [])
}

/**
 * Where the awakenings are known, their keys name the units; otherwise the units that the team
 * lists are asked one by one.
 */
function awakening_stars(team: TeamInfo): number {
  const units = team.csjx ? Object.keys(team.csjx).map(Number) : (team.add_mid ?? []).map(({ mid }) => mid)
  return total(units, (mid) => total(forms_of(team, mid), ({ star }) => star))
}

/** What attributes have in them already, and only the details after a battle show. */
const told_of = (team: TeamInfo, mode: battle_mode) => ({
  all_way_info: team.all_way_info,
  space_skilljj: team.space_skilljj,
  hjjy_info: team.hjjy_info,
  huizhang_lv: team.huizhang_lv,
  jjyk_lv: team.jjyk_lv,
  tower_stage: team.tower_stage,
  guard_info: guardians(team),
  jqhl: team.jq_infos && get_jqhl_info(team.jq_infos),
  pettlv: total(all_of(team.pet_infos), ({ level }) => Number(level)),
  ...(!check_pvp(mode) && { csstarall: awakening_stars(team) }),
})

/** The team-wide part of a side, the player's or an opponent's. */
export function team2zd(team: TeamInfo, mode: battle_mode): Omit<SideRecord, 'zl'> {
  const { battleCloth, gj_info } = team
  const pet = assisting(team.pet_infos)
  const relic = assisting(team.space_shengqi)
  const beast = assisting(team.space_beast)
  // The defaults stand before each spread, so a stored value wins. Fields set after a spread are
  // corrections: mask_id must end as a number, and an artifact's level falls back to
  // artifact_level, then to 0. A missing costume, relic or pet stays missing instead of becoming a
  // record of zeros.
  return {
    ...told_of(team, mode),
    ...hive(team),
    way_data: team.way_info,
    zhenfa_jjie: all_of(team.zhenfa_jjie),
    battleCloth: battleCloth && {
      level: 0,
      suit_id: 0,
      huoxin_level: 0,
      ...battleCloth,
      mask_id: Number(battleCloth.mask_id) || 0,
    },
    mask_star: team.mask_star,
    gj_info: gj_info && { gj_level: 0, morale_lv: 0, evil: 0, ...gj_info },
    dqlv: team.dqlv,
    unionjx: team.unionjx,
    fruit_info: each_of(team.fruit_info, (fruit) => ({ refining: 0, ...fruit })),
    artifact_info: each_of(team.artifact_info, (artifact) => ({
      ds_level: 0,
      element_advance: {},
      ...artifact,
      level: artifact.level ?? artifact.artifact_level ?? 0,
    })),
    hj_arr: in_use(team.hj_arr).map((piece) => ({
      star: 1,
      talent_star: 0,
      ...piece,
      awake_num: awakened(piece.id, team),
    })),
    space_shengqi: relic && { use_skin: 0, ...relic },
    space_shengqi_txx: total(all_of(team.space_shengqi), ({ skin }) => count_in(skin, '|')),
    guard: guard_of(team),
    space_skill: team.space_skill,
    space_wing: team.space_wing,
    shengyu: team.shengyu,
    spaceWeaponData: weapons_of(team),
    space_scene_id: team.space_scene_id,
    pet: pet && { ...pet, id: pet.pet_id },
    space_beast: beast && { level: 0, star: 0, talent_star: 0, hl_advance: 0, ...beast },
    space_hero: assisting(team.unrealHeroData),
    hl_info: team.space_beast && get_beast_hl(team.space_beast),
    teyin: team.teyin,
    star_map_practice_level: STAR_TOWER.includes(mode) ? team.star_map_practice_level : undefined,
  }
}
