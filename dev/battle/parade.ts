/*
 * Builds the launch record of one fixed arena battle, two teams of five with spirits, where a
 * second team relieves side 2. The constants are plain data, joined by camp and by place in the
 * team: team dresses the heroes, spirit and relief make the other fighters, and side adds what
 * belongs to a whole side. parade puts them together and returns a deep copy, so callers may
 * change their record freely. Only the start time varies from call to call.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { get_elf } from '#core/battle/lookup'
import type { Camp, LaunchRecord, RoleRecord, SideInfo, TeamMap } from '#core/battle/record'
import { hero2battle } from '#stage/state/battle_setup/teams'
import { plainHero } from './team'

const LEVEL = 60
/**
 * The order matters: a hero's index picks the row of HERO_GEAR, so 128 and 195 wear the same
 * things, and the last of each list also gets the awakening.
 */
const HEROES: Record<Camp, number[]> = { 1: [128, 120, 131, 123, 136], 2: [195, 111, 113, 112, 137] }
const SPIRITS: Record<Camp, number[]> = { 1: [60013, 60002], 2: [60014] }
/** They last long enough for everything to have its turn. */
const STURDY = 2
/**
 * Given to each spirit as its second skill, after the one from its own table row.
 */
const PLAIN_BLOW = 110101

/**
 * The extra fields are spread last, so they would win over the first three.
 */
const gem = (equip_gem: number, quality: number, star: number, more = {}) => ({ equip_gem, quality, star, ...more })

/** Equipment of the heroes of both sides, by place in the team. */
const HERO_GEAR: Partial<RoleRecord>[] = [
  {
    mp: 750,
    mayfly: { mayfly_mid: 104, level: 61, tllv: 60, big_skill_level: 20 },
    equip_gem: [gem(40106, 6, 3, { type: 1, stamp_level: 20 }), gem(40206, 6, 3, { type: 2 })],
    heirloom_skill: [{ type: 1, shine: 2, advance: 2 }],
    keepsake: { keepsake_id: 1, star: 7, level: 25 },
  },
  {
    mp: 500,
    huashen: { id: 203, level: 20, epitome_good_attr: { AD_Armor: 60 }, epitome_evil_attr: { AttactSpeed: 6 } },
    jq: { id: 5, star: 4, gz_star: 8 },
    rapt: [{ rapt_id: 3, level: 20 }],
  },
  {
    LUCKY: 5000,
    huashen: { id: 212, level: 20, epitome_good_attr: { mpup: 60 }, epitome_evil_attr: { AD: 5 } },
    equip_gem: [gem(40506, 6, 3, { type: 5, wings_level: 60, j_inlay: { 50605: 1 } }), gem(40206, 6, 3, { type: 2 })],
    zf: { id: 2, star: 4, gz_star: 2 },
  },
  {
    mayfly: { mayfly_mid: 105, level: 31, big_skill_level: 10 },
    level_mount: 30,
    level_river: 20,
    noble: [{ noble: 46001, level: 1 }],
    space_shengqi_tlv: 60,
    space_shengqi_use: 1,
  },
  { heirloom_skill: [{ type: 3, shine: 1, advance: 1 }], rapt: [{ rapt_id: 5, level: 1 }] },
]
/** Who awakens on each side. */
const AWAKENED: Record<Camp, Partial<RoleRecord>> = {
  1: { csld: 200, liudao_sacred: { hallows_id: 1, level: 40 }, yingwu: { yw_id: 1, level: 400 }, ycfs: 701 },
  2: {},
}
/**
 * Goes to the fifth hero of both sides, even though AWAKENED holds nothing for side 2.
 */
const FORM = { 4: { form: 4, star: 3, status: 1, skill1: 700, skill2: 700, shengM: 20 } }

/**
 * Spread over the fixed values in spirit, so a field named in both places takes its value from
 * here.
 */
const SPIRIT_GEAR: Partial<RoleRecord> = { body_level: 20, assist_level: 31, assistElfHero: { big_skill_level: 20 } }

/** What each side brings beside its heroes. */
const SIDE_GEAR: Record<Camp, SideInfo> = {
  1: {
    shengyu: { advance: 1 },
    way_data: { way_id: 64001, level: 8, zhenjue_level: 120 },
    battleCloth: { suit_id: 8, level: 30, huoxin_level: 12, mask_id: 7004 },
    fchao_sklv: 12,
    fchao_star: 6,
    dqlv: 12,
    unionjx: { 9: 12, 12: 3, 13: 5 },
    gj_info: { gj_level: 40, morale_lv: 8 },
    zhenfa_jjie: [2, 4].map((en_id) => ({ en_id, en_level: 2 })),
    artifact_info: { 1: { artifact_id: 1, level: 12, ds_level: 1, element_advance: { 2: 1 } } },
    space_shengqi: { sacred_id: 1, level: 12 },
    space_shengqi_txx: 6,
    hj_arr: [{ id: 1, star: 2, awake_num: 1 }],
    guard: {
      id: 4,
      level: 60,
      star: 4,
      equips: [{ equip_id: 1, advance: 2 }],
      huanhua_info: { huanhua_id: 1, level: 10 },
    },
    space_skill: { '1002_1': 61, '1002_2': 31, '1002_3': 11 },
    space_wing: 61,
    pet: { id: 1001, level: 30 },
    space_beast: { unreal_beast_id: 1, level: 61 },
    hl_info: { 1: { level: 61, tstar: 6 }, 2: { level: 61, tstar: 6 }, 3: { level: 61, tstar: 6 } },
    space_hero: { hero_id: 138 },
    fruit_info: [{ fruit_id: 2, fruit_level: 20, refining: 30 }],
  },
  2: {
    way_data: { way_id: 62001, level: 12 },
    battleCloth: { suit_id: 7, level: 20 },
    fchao_sklv: 10,
    fchao_star: 2,
    dqlv: 8,
    unionjx: { 9: 2, 12: 12, 13: 5 },
    gj_info: { gj_level: 80, morale_lv: 12, evil: 2 },
    zhenfa_jjie: [{ en_id: 2, en_level: 1 }],
    artifact_info: { 2: { artifact_id: 2, level: 3 } },
    hj_arr: [{ id: 2, star: 1, awake_num: 0 }],
    guard: { id: 9, level: 60, star: 2 },
    space_skill: { '1005_1': 31, '1005_2': 31 },
    space_wing: 31,
    pet: { id: 1003, level: 30 },
    space_beast: { unreal_beast_id: 2, level: 31 },
  },
}

function team(camp: Camp): TeamMap {
  const members = HEROES[camp].map((mid, place) => {
    // A plain hero of level 60, converted for the same mode that the record names. The gear is
    // laid over the result afterwards and wins: the first hero's mp is 750 whatever the conversion
    // gave. HP is doubled before that, and stays so because no gear row sets it.
    const hero = hero2battle(plainHero(mid, LEVEL), battle_mode.jjc)
    // Index 0 to 4 becomes place 1 to 5 on side 1 and -1 to -5 on side 2. The sign marks the side,
    // and there is no place 0.
    return [
      camp === 1 ? place + 1 : -place - 1,
      {
        ...hero,
        HP: STURDY * Number(hero.HP),
        ...HERO_GEAR[place],
        ...(place === 4 && { ...AWAKENED[camp], csjx: FORM }),
      },
    ]
  })
  return Object.fromEntries(members)
}

function spirit(mid: number): RoleRecord {
  // A mid without a table row would give NaN as its first skill_id, which the JSON copy in parade
  // turns into null.
  const skill_list = [Number(get_elf(mid)?.elf_skill_id), PLAIN_BLOW].map((skill_id) => ({ skill_id, skill_level: 1 }))
  return {
    mid,
    level: LEVEL,
    HP: 6000,
    AD: 900,
    AD_Armor: 400,
    AttactSpeed: 120,
    skill_list,
    ...SPIRIT_GEAR,
    yq: { id: 60008, star: 3 },
    passive_skill: [3212001, 3212003],
  }
}

/** Who relieves the second side when it has fallen. */
const RELIEF = [118, 134, 132]

function relief(): SideInfo {
  // The places -1 to -3 are those of side 2's own first heroes, which suits a team that comes on
  // after them. These heroes get neither gear nor doubled HP, so they fall sooner than the ones
  // they relieve.
  const members = RELIEF.map((mid, place) => [-place - 1, hero2battle(plainHero(mid, LEVEL), battle_mode.jjc)])
  return { tb_info: [{ assist_team_id: 1, level: 1, herodata: Object.fromEntries(members) }] }
}

/**
 * The zl comes to 125000 for side 1 and 130000 for side 2. For side 1 the last spread is of false,
 * which adds nothing.
 */
const side = (camp: Camp, name: string): SideInfo => ({
  player_info: { name, level: LEVEL },
  zl: 120_000 + 5000 * camp,
  ...SIDE_GEAR[camp],
  ...(camp === 2 && relief()),
})

/**
 * An arena battle for the gallery: arranged by hand, so that each system has its show, and early. What players can really wear
 * fights in ./everything.
 */
export function parade(startTime = 1): LaunchRecord {
  // HEROES and SPIRITS are read by camp here, so both sides go through the same functions and
  // differ only in their data.
  const record: LaunchRecord = {
    mode: battle_mode.jjc,
    startTime,
    hero_data: { 1: team(1), 2: team(2) },
    yao_data: { 1: SPIRITS[1].map(spirit), 2: SPIRITS[2].map(spirit) },
    stage_data: {},
    zdinfo: { 1: side(1, '沈知微'), 2: side(2, '顾晚棠') },
  }
  // The round trip through JSON cuts all ties to the constants above; otherwise a battle that
  // changes its record could alter FORM or SIDE_GEAR for the next one. It also drops undefined
  // fields, so nothing in the record may depend on values that JSON cannot hold.
  return JSON.parse(JSON.stringify(record))
}
