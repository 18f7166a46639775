/*
 * Makes launch records of battles to look at, one maker for each name in records. The makers read
 * tables synchronously, so loaded wraps each and runs it only once the tables are there. Most
 * start from a plain stage or from parade and replace parts in a copy, while careers builds a team
 * room from its members.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { role_type } from '#core/battle/enums'
import type { LaunchRecord } from '#core/battle/record'
import { Main } from '#core/Main'
import { ApiTool } from '#core/tables/ApiTool'
import { load_table } from '#core/tables/load'
import type { Game } from '#dev/member/Game'
import { cal_zdcm_hero, member_info, type RoomMember } from '#stage/state/battle_setup/room_fighters'
import { pve_record } from '#stage/state/battle_setup/start'
import { parade } from './parade'
import { plainRecord } from './record'

/**
 * Takes a function instead of a finished record, because building one at import would come before
 * the tables are loaded.
 */
const loaded =
  (make: () => LaunchRecord, more: readonly string[] = []) =>
  async (game: Game): Promise<LaunchRecord> => {
    // Loading starts here and is awaited after the game has settled, so both go on side by side.
    const tables = ['STAGE', 'CSTL', ...more].map((name) => ApiTool.getAPI2(name) ?? load_table(name))
    await game.settle()
    await Promise.all(tables)
    const record = make()
    // Merged into the maker's own stage_data, so that an act_id set there stays.
    return { ...record, stage_data: { ...record.stage_data, testf: true } }
  }

/**
 * The id must be one that gives a record: spreading undefined would leave nothing but startTime.
 */
const stage = (id: number): LaunchRecord => ({ ...(plainRecord(battle_mode.fuben, id) as LaunchRecord), startTime: 1 })

function against_boss(): LaunchRecord {
  const record = stage(20)
  // Side 2 is replaced as a whole: the boss stands alone at place 4.
  return { ...record, hero_data: { ...record.hero_data, 2: { 4: { mid: 128, roletype: role_type.boss, HP: 90_000 } } } }
}

const event_boss = (id: number): LaunchRecord => ({
  ...(plainRecord(battle_mode.nianshou, id) as LaunchRecord),
  startTime: 1,
})

function three_waves(): LaunchRecord {
  const weak = { 1: { mid: 1101, roletype: role_type.monster, HP: 100 } }
  const record = stage(20)
  // Side 2 on the field and wave 1 are the same weak monster; the stage's own monsters come as
  // wave 2.
  return {
    ...record,
    hero_data: { ...record.hero_data, 2: weak },
    monster_info: { 1: weak, 2: record.hero_data[2], 3: weak },
  }
}

/** The asura heroes of both sides fight before the others. */
function trial(): LaunchRecord {
  const record = parade()
  const ours = Object.entries(record.hero_data[1])
  const theirs = Object.entries(record.hero_data[2])
  // Heroes beyond the end of mids keep their own: with two mids, the third of their side stays as
  // it was.
  const with_asura = (team: typeof ours, mids: number[]) =>
    Object.fromEntries(team.map(([key, hero], place) => [key, { ...hero, mid: mids[place] ?? hero.mid }]))
  return {
    ...record,
    mode: battle_mode.asurapvp,
    hero_data: { 1: with_asura(ours, [318, 311, 678]), 2: with_asura(theirs, [318, 678]) },
  }
}

function brawl(): LaunchRecord {
  const record = parade()
  const pair = { 1: record.hero_data[1][1], 2: record.hero_data[1][2] } as LaunchRecord['hero_data'][1]
  // The opponents are copies of the same pair with other mids, under negative keys.
  const hero_data = { 1: pair, 2: { '-1': { ...pair[1], mid: 129 }, '-2': { ...pair[2], mid: 128 } } }
  const data = { mode: battle_mode.ldzz, stage_data: { act_id: 500 }, yao_data: {} }
  return { ...record, ...data, hero_data, zdinfo: { 1: { add_val: 10 }, 2: { add_val: 10 } } } as LaunchRecord
}

/** Three members of a team room with a career each, the player first. Without a room's number she fights it alone. */
export function careers(members: readonly number[] = [Main.USER_ID ?? 0, 0, 0], room_id?: number): LaunchRecord {
  // The seat chooses everything: seat 0 gets career 2 and mount 1, seat 1 career 1 and mount 3,
  // seat 2 career 3 and no mount.
  const players = members.map((uid, seat): RoomMember => {
    const career_info = { id: [2, 1, 3][seat] ?? 1, level: 12 }
    const mount_info = seat < 2 ? { id: 1 + 2 * seat, level: 1 } : undefined
    const sk_suit_id = [1001, 1006, 0][seat]
    return {
      uid,
      czhero: 0,
      zhanli: 120_000,
      user_name: ['阿满', '小满', '大满'][seat],
      career_info,
      mount_info,
      sk_suit_id,
    }
  })
  // Keys follow the seats from 1, while pos_id places them at 1, 4 and 2.
  const heroes = players.map((player, seat) => [
    seat + 1,
    { ...cal_zdcm_hero(player, seat), pos_id: [1, 4, 2][seat], auradi: [3, 1, 2][seat] },
  ])
  const info = { player_infos: players.map(member_info), xltype: 0 }
  const request = { mode: battle_mode.zdcm, room_id, act_id: 529, fangzhu: members[0] }
  const record = pve_record({ request, stage_id: 202, team: { heroes: Object.fromEntries(heroes), info } })
  return { ...record, startTime: 1 } as LaunchRecord
}

/** Battles to look at, made once a member is at home. None of them is reported. */
export const records = {
  story: loaded(() => stage(20)),
  arena: loaded(parade),
  /** The same, as whoever was attacked watches it. */
  attacked: loaded(() => ({ ...parade(), huifang: 2 })),
  waves: loaded(three_waves),
  boss: loaded(against_boss),
  rage: loaded(() => event_boss(12), ['JMWJBATTLE']),
  stand_ins: loaded(() => event_boss(15), ['JMWJBATTLE']),
  trial: loaded(trial),
  brawl: loaded(brawl),
  careers: loaded(careers, ['zudui_cig', 'CMWDTYPE', 'SPACEWEAPON']),
}
