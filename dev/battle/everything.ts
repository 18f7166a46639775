import { battle_mode } from '#core/battle/battle_mode'
import { get_elf } from '#core/battle/lookup'
import type { Camp, LaunchRecord, RoleRecord, SideInfo, TeamMap } from '#core/battle/record'
import { hero2battle } from '#stage/state/battle_setup/teams'
import { plainHero } from './team'

const LEVEL = 60
const HEROES: Record<Camp, number[]> = { 1: [128, 120, 131, 123, 103], 2: [195, 111, 113, 112, 104] }
const SPIRITS: Record<Camp, number[]> = { 1: [60001, 60002], 2: [60003] }
/** They last long enough for everything to have its turn. */
const STURDY = 2
const PLAIN_BLOW = 110101

/** Equipment of the heroes of both sides, by place in the team. */
const HERO_GEAR: Partial<RoleRecord>[] = [{ mp: 750 }, { mp: 500 }, { LUCKY: 5000 }, {}, {}]

const SPIRIT_GEAR: Partial<RoleRecord> = {}

/** What each side brings beside its heroes. */
const SIDE_GEAR: Record<Camp, SideInfo> = {
  1: { diemian: 1, shengyu: { advance: 1 }, way_data: { way_id: 64001, level: 8, zhenjue_level: 120 } },
  2: { ssww: 1, mianctrl: 1, way_data: { way_id: 62001, level: 12 } },
}

function team(camp: Camp): TeamMap {
  const members = HEROES[camp].map((mid, place) => {
    const hero = hero2battle(plainHero(mid, LEVEL), battle_mode.jjc)
    return [camp === 1 ? place + 1 : -place - 1, { ...hero, HP: STURDY * Number(hero.HP), ...HERO_GEAR[place] }]
  })
  return Object.fromEntries(members)
}

function spirit(mid: number): RoleRecord {
  const skill_list = [Number(get_elf(mid)?.elf_skill_id), PLAIN_BLOW].map((skill_id) => ({ skill_id, skill_level: 1 }))
  return {
    mid,
    level: LEVEL,
    HP: 6000,
    AD: 900,
    AD_Armor: 400,
    AttactSpeed: 120,
    Accuracy: 100,
    skill_list,
    ...SPIRIT_GEAR,
  }
}

const side = (camp: Camp, name: string): SideInfo => ({
  player_info: { name, level: LEVEL },
  zl: 120_000 + 5000 * camp,
  ...SIDE_GEAR[camp],
})

/** An arena battle in which every system of equipment and companions acts; for the gallery, the bench and the laws. */
export function everything(startTime = 1): LaunchRecord {
  const record: LaunchRecord = {
    mode: battle_mode.jjc,
    startTime,
    hero_data: { 1: team(1), 2: team(2) },
    yao_data: { 1: SPIRITS[1].map(spirit), 2: SPIRITS[2].map(spirit) },
    stage_data: {},
    zdinfo: { 1: side(1, '沈知微'), 2: side(2, '顾晚棠') },
  }
  return JSON.parse(JSON.stringify(record))
}
