/** Every kind of battle as the game begins it: a member against monsters, and against herself. */
import { over, step_alone } from '#battle/sim/road'
import '#battle/sim/rules'
import { newBattle } from '#battle/sim/save'
import { takeOrders } from '#battle/sim/show'
import { battle_mode } from '#core/battle/battle_mode'
import { Combat } from '#core/battle/Combat'
import { check_pvp } from '#core/battle/modes'
import type { LaunchRecord } from '#core/battle/record'
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import type { Row } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { gods_in_battle } from '#pvp/state/arena/fights'
import { EMPRESS } from '#pvp/state/ladder_rules'
import type { StartRequest } from '#stage/state/battle_setup/waves'
import { combat, portrait } from '../server/faces'
import { handlers } from '../server/handler_files'
import { heroes, lineups } from '../server/handlers/heroes'
import { ask, open_page } from '../server/playing'
import { menagerie } from '../server/spirits'
import { type Player, seconds } from '../server/World'
import { come_home } from './member'

export type Mode = keyof typeof battle_mode

/** A stage that somebody of level 36 does not win with the first blow. */
const STAGES: { readonly [mode in Mode]?: StartRequest } = {
  fuben: { stage_id: 95 },
  temple_test: { stage_id: 409 },
  tower: { stage_id: 40 },
  ghDungoen: { stage_id: 1 },
  cbt: { stage_id: 582 },
  jiuwu: { stage_id: 41 },
  zhuoyao: { stage_id: 14 },
  ghsecret: { stage_id: 101 },
  fwp: { stage_id: 1, battle_id: 1 },
  wlm: { stage_id: 1 },
  jgsl: { stage_id: 1 },
  nianshou: { stage_id: 12 },
  asurapve: { stage_id: 1 },
  dnpve: { stage_id: 1, battle_id: 1 },
  xbs: { stage_id: 1, battle_id: 20 },
  xbsl: { stage_id: 1 },
  rebellious_raid: { stage_id: 1 },
  wsf: { stage_id: 3 },
  huangyu: { stage_id: 10_003 },
  gxsz2: { stage_id: 1 },
  sszf2: { stage_id: 1 },
  xzjjpve: { stage_id: 1, battle_id: 1 },
  kfjjcpve: { stage_id: 1 },
  cbtmb: { stage_id: 1 },
  shty: { stage_id: 1 },
  dytz: { stage_id: 1 },
  qswd: { stage_id: 1 },
  dmgtest: { stage_id: 1 },
}

/**
 * A function, so that the proxy is looked up at the moment of use and not when this module is
 * loaded.
 */
const stages = () => retrv('FubenProxy')

/** What its event says of her, and of whoever is as strong. */
const power = (): number => retrv('HeroProxy').teamzl
const duellist = () => ({ zhanli: power(), hp: 100, state: 100, anger: 0, add_data: {} })
/**
 * Where duellist gives one number, this gives two, joined by a bar.
 */
const pair = () => ({ zhanli: power(), state: '100|100', anger: '0|0' })

function gods(first: number) {
  // Three neighbouring keys starting at first, all at full health: gods(6) makes 6, 7 and 8.
  const fighters = Object.fromEntries([0, 1, 2].map((place) => [first + place, { hp: 1e9, max: 1e9 }]))
  return gods_in_battle(power(), { fighters, talents: {} } as never)
}

/**
 * Writes a full room straight into the team proxy, with no request to the server. It must run
 * before the fight is started.
 */
function room(act_id: number, stage: number) {
  const team = retrv('ActyTeamProxy')
  Object.assign(team, { act_id, room_cd: { stage }, my_zl: power() })
  const { heroes: own, get_team } = retrv('HeroProxy')
  // An empty lineup or an unknown hero falls back to mid 0 instead of throwing.
  const member = team.get_room_member(own[get_team(lingyao_team.default)[0] ?? 0]?.mid ?? 0)
  // All three places hold the same member, told apart only by uid.
  team.zudui_room = [1, 2, 3].map((uid) => ({ ...member, uid })) as never
}

/** Battles that are not fought by her own heroes. */
const EVENTS: { readonly [mode in Mode]?: () => unknown } = {
  // Her values go in twice, under my_zd_info for herself and spread beside it for the one who is
  // as strong. What these functions return is ignored; the record is read from loadinfo
  // afterwards.
  dxwj: () => stages().start_dxwj_battle({ act_id: 249, my_zd_info: duellist(), ...duellist() }),
  dxxjx: () => stages().start_dxwj2_battle({ stage_id: 1, act_id: 249, my_zd_info: duellist() }),
  ldzz: () => stages().start_ld_battle({ act_id: 500, challenge_num: 0, my_zd_info: pair(), ...pair() }),
  hsqx: () => stages().start_hsqx_battle({ act_id: 189, my_zd_info: gods(1), enemy_zd_info: gods(1) }),
  hylx: () => stages().start_hylx_battle({ act_id: 181, stage_id: 1, my_zd_info: gods(6) }),
  swjg: () => stages().start_swjg_fight({ act_id: 511, stage_id: 1 }),
  cmpvp: () => {
    const member = { ...retrv('ActyTeamProxy').get_room_member2(), zhanli: power(), career_info: { id: 1, level: 12 } }
    return stages().start_cmpvp_fight({ atk_info: member, def_info: { ...member, uid: 1 }, id: 1 } as never)
  },
  zudui: () => {
    room(242, 2)
    return stages().start_zudui_fight({ stage_id: 2 })
  },
  zdcm: () => {
    room(529, 202)
    return stages().start_zdcm_fight({ stage_id: 202 })
  },
  // Begun by a request. As the record is read right after this returns, the answer must have been
  // dealt with by then.
  temple: () => ask({ t: OZ_NETS.CS_GET_TEMPLE_FIGHT }),
}

/** Nobody begins these, or only as a part of another. */
const NEVER: readonly Mode[] = ['tiaoxi', 'test', 'fwd', 'kfjj', 'pintu', 'hysz2', 'kfjjc_jht', 'kfjjc_jht2']

/**
 * At run time a numeric enum also has its numbers as keys, leading back to the names.
 * Number.isNaN(Number(name)) keeps the names and drops keys such as '23'.
 */
export const MODES = Object.keys(battle_mode).filter(
  (name): name is Mode => Number.isNaN(Number(name)) && !NEVER.includes(name as Mode),
)
export const is_duel = (name: Mode): boolean => check_pvp(battle_mode[name])

/** The empress's arena takes three lineups, each with heroes and spirits of its own. */
function set_three_teams(player: Player): void {
  const { all, teams } = menagerie(player)
  const own = heroes(player)
  // The lineups of each arena have consecutive ids, so first + fight reaches all three. Attack and
  // defence get the same teams.
  for (const fight of [0, 1, 2])
    for (const first of [lingyao_team.nhjjcg1, EMPRESS.defence]) {
      // Slices that do not overlap keep a hero out of two lineups: fight 2 takes heroes 10 to 14,
      // and the next line spirits 6 to 8. With fewer than 15 heroes the last lineups come out
      // short or empty.
      lineups(player)[first + fight] = own.slice(5 * fight, 5 * fight + 5).map(({ id }) => id)
      teams[first + fight] = all.slice(3 * fight, 3 * fight + 3).map(({ id }) => id)
    }
}

/** Begins a battle of a kind, against monsters on the stage that is named or on the usual one. */
export type Begin = (mode: Mode, stage?: StartRequest) => LaunchRecord | undefined

/** A member who can begin all of these. */
export async function challenger(name: string): Promise<Begin> {
  // The page has to be open before the member can enter the game on it.
  const { world } = open_page().server
  await come_home(name)
  const [player] = world.players
  if (!player) throw new Error(`${name} has no role`)
  set_three_teams(player)
  // The lineups were changed on the server's side after the first entry, so she enters again for
  // the client to fetch them.
  await come_home(name)
  ask({ t: OZ_NETS.CS_TOWER_MAIN })
  const squad = retrv('HeroProxy').get_team(lingyao_team.default)
  // Everyone in the default lineup starts this mode with full health and no mp.
  retrv('PickStarProxy').team_data = Object.fromEntries(squad.map((id) => [id, { hp_prc: 100, mp: 0 }])) as never

  // Stands in for a real request when a handler is called directly; say and add do nothing, so
  // what the handler would send or add goes nowhere.
  const visit = { world, account: world.account(name), player, now: seconds(), say() {}, add() {} }
  const herself = (mode: Mode): Row => {
    // This one mode gets its data from its own handler, asked about her own id, because it is
    // fought with three lineups. All others use her usual combat data.
    if (mode !== 'nhjjc') return combat(player)
    const told = handlers.get(OZ_NETS.CS_NHJJC_ENEMY)?.({ to_id: player.user_id } as never, visit) as Row
    return told.combatData
  }
  // The usual stage also steps in when undefined is passed explicitly. Events and duels do not
  // look at the stage.
  return (mode, stage = STAGES[mode]) => {
    // Cleared first, so that a battle that fails to begin returns undefined and not the record of
    // the one before.
    stages().loadinfo = undefined
    // Events are tried before the duel check, so a mode listed there uses its own function even if
    // it is also a duel.
    if (EVENTS[mode]) EVENTS[mode]()
    else if (is_duel(mode)) {
      const combatData = herself(mode)
      // The opponent has to be known before the fight is set up. It is her own portrait, with the
      // power from the same data she will face.
      Combat.save_enemy_info({ ...portrait(player), value: 0, zl: combatData.zl } as never)
      stages().init_pvp_fight({ combatData }, battle_mode[mode])
    } else stages().start_pve_fight({ ...stage, mode: battle_mode[mode] })
    return stages().loadinfo
  }
}

/**
 * All values are averages per battle, so won and undecided lie between 0 and 1. What they leave of
 * 1 are the battles lost and those in which both sides fell.
 */
export interface Odds {
  rounds: number
  won: number
  undecided: number
  /** How often either side strikes. */
  strikes: number
  struck: number
}

/** So many battles from the same record. */
export function odds(record: LaunchRecord, battles: number): Odds {
  const sums: Odds = { rounds: 0, won: 0, undecided: 0, strikes: 0, struck: 0 }
  // Seeds run from 1 to battles, so two calls with the same count fight under the same seeds.
  for (let startTime = 1; startTime <= battles; startTime++) {
    const b = newBattle({ ...record, startTime })
    b.show = []
    while (!over(b)) {
      step_alone(b)
      for (const order of takeOrders(b)) {
        if (order.kind === 'round') sums.rounds++
        // The sign of an id tells the side: an attack by 3 counts as a strike, one by -2 as being
        // struck.
        if (order.kind === 'attack') sums[order.id > 0 ? 'strikes' : 'struck']++
      }
    }
    sums.won += Number(b.fight_result === 1)
    sums.undecided += Number(b.fight_result === -1)
  }
  // Sums become averages here: 12 won of 30 gives 0.4. With no battles each value would be 0 / 0,
  // which is NaN.
  return Object.fromEntries(Object.entries(sums).map(([key, sum]) => [key, sum / battles])) as unknown as Odds
}
