/*
 * Starts the battles of events, duels and rooms, whose fighters are made from the request, the
 * event's data or the members of a room. A start builds its teams, has them made into a record
 * against a stage, against another side or for a room, and hands that to `begin`, which sets the
 * time and then launches the record or only keeps it. The battles against a stage and those of a
 * room pass through `stage_of`, which also changes the current stage.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { check_mode, check_pvp } from '#core/battle/modes'
import { get_team_info } from '#core/battle/power/side'
import { total } from '#core/battle/power/sources/rules'
import type { LaunchRecord, TeamMap } from '#core/battle/record'
import { find_proxy, retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { SIEGE_COMPANIONS } from '#core/names/activity'
import type { Row } from '#core/names/messages/fields'
import { LOAD_DG } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { server_clock } from '#core/tools/server_clock'
import { supported } from '#core/tools/support'
import { talents_of } from '#pvp/state/arena/sent_gods'
import { brawl_teams } from './brawl'
import { type Challenger, cal_dxwj_hero, cal_hsqx_hero, cal_swjg_hero } from './event_fighters'
import { launch, refuse } from './launch'
import { cal_zdcm_hero, get_zdtype, member_info, type RoomMember } from './room_fighters'
import { career_record, type RoomBattle, room_record, type Seats } from './room_record'
import { get_enemy_player, get_my_player } from './sides'
import { plain, pve_record, pvp_record, type Team } from './start'
import { forms_of, keepsake_in } from './teams'
import type { StartRequest } from './waves'

/** With `waitpop` the record is only made: a room's owner first sends it to the others. */
type Request = StartRequest & Row
type Started = LaunchRecord | undefined

const DUELLIST = 549
const TRIAL_GOD = 321
const GOD_TRIAL_ACT = 181
const FIRST_TRIAL_GOD = 5
const CAREER_ARENA = 529
/** The slots of up to three players' fighters. */
const FRONT = [4, 1, 2]
/**
 * Indexed by the player's place, like `FRONT`: the first player has 6 and 4, the second 3 and 1,
 * the third 5 and 2. No slot occurs twice, so nobody overwrites another's fighter.
 */
const BACK = [6, 3, 5]

/** Whoever fights the same battle on another page has to begin it at the same `time`: it seeds what happens. */
function begin(made: Started, { waitpop, time }: Request): Started {
  if (!made) return refuse('the stage has no enemies')
  // A `time` that is missing, zero or not a number gives way to this page's server clock, so a
  // shared battle needs a real one in its request.
  const record = plain({ ...made, startTime: Number(time) || server_clock.s_time, yao_data: {} })
  // A `cmpvp` battle has two players but opens with the loading screen of the stage battles.
  const versus = check_pvp(record.mode) && !check_mode(record.mode, 'cmpvp')
  if (waitpop) retrv('FubenProxy').loadinfo = record
  else launch(record, { loadui: versus ? LOAD_DG.PVP : LOAD_DG.PVE })
  return record
}

/** The stage that the request names, which is the current one from now on. */
function stage_of({ stage_id }: Request): number {
  // A request without a stage, or with 0, leaves the current one as it is and uses it.
  if (stage_id) retrv('FubenProxy').set_stage_id(stage_id)
  return retrv('FubenProxy').stage_id
}

const against_stage = (mode: battle_mode, request: Request, team: Team): Started =>
  pve_record({ request: { ...request, mode }, stage_id: stage_of(request), team })

function duel(mode: battle_mode, request: Request, ours: Team, theirs: Team): Started {
  // The info of a team is spread last, so a `player_info` that it brings replaces the usual one.
  const sides = {
    ours: { ...ours, info: { player_info: get_my_player(mode), ...ours.info } },
    theirs: { ...theirs, info: { player_info: get_enemy_player(), ...theirs.info } },
  }
  return begin(pvp_record(mode, [sides], request), request)
}

function own_duellist({ zhanli: zl, add_data }: Row, state: { hp_prc?: number; mp?: number } = {}): Team {
  // Pairs of form and star become a map: form 2 with 3 stars gives `{ 2: 3 }`.
  const forms = forms_of(get_team_info(), DUELLIST).map(({ form, star }) => [form, star])
  return { heroes: { 1: cal_dxwj_hero({ zl, csjx: Object.fromEntries(forms), ...state }) }, info: { add_data } }
}

/** The gods of a side by the keys that `key` gives their ids. */
function gods({ blood_info, skill, zhanli: zl }: Row, key: (id: number) => number, more: object = {}): TeamMap {
  // Each entry is a god's id with its remaining health; without `blood_info` the side is empty.
  const made = Object.entries<number>(blood_info ?? {}).map(([god, hp]) => {
    const id = Number(god)
    // The sign of the key tells the side, while `pos` stays positive: god 7 of the enemy has key
    // -7 and `pos` 7.
    return [key(id), cal_hsqx_hero({ id, pos: Math.abs(key(id)), zl, hp, talents: skill?.[id], ...more })]
  })
  return Object.fromEntries(made)
}

/** The player, then the friends whom she has chosen. */
function challengers(mid: number): (Challenger & Row)[] {
  const event = retrv('Acty2Proxy')
  const team = get_team_info()
  // The event's own health, power and skills come after `player_info`, so they win over fields of
  // the same name there.
  const own = {
    ...retrv('GameProxy').player_info,
    hp: event.swjg_personData?.hp,
    zhanli: event.swjg_power,
    skill: event.swjg_skill,
    keepsake_star: keepsake_in(team, mid)?.star ?? 0,
    awake_star: total(forms_of(team, mid), ({ star }) => star),
  }
  const friends = event.swjg_friend_sel.map((friend) => ({ ...friend, skill: talents_of(friend.skill) }))
  // She stands first and is never cut off; of three chosen friends the last would be dropped.
  return [own, ...friends].slice(0, FRONT.length)
}

const room_seats = (): Seats => find_proxy('ActyTeamProxy')?.zudui_room ?? []

/** The battle of her own room. */
function room_battle({ waitpop, ...request }: Request): RoomBattle {
  const room = find_proxy('ActyTeamProxy')
  // `waitpop` has been taken out, so it does not get into the record. The room's ids come after
  // the request and win over the same fields in it.
  return {
    ...request,
    stage_id: stage_of(request),
    act_id: room?.act_id,
    room_id: room?.cur_room_id,
    fangzhu: room?.fangzhu_uid,
  }
}

function career_side(member: RoomMember, key: 1 | -1): Team {
  const { zhanli: zl, csjj = 0 } = member
  // Both sides use `pos_id` 4; the key, 1 or -1, is what sets them apart, and it also picks the
  // side number 0 or 1 for the fighter.
  const hero = { ...supported(cal_zdcm_hero(member, key > 0 ? 0 : 1), csjj), pos_id: 4, auradi: 1 }
  return { heroes: { [key]: hero }, info: { player_info: member_info(member), zl, csjj, xltype: 0 } }
}

/** Battles that are not fought by her own heroes. Each start answers its record. */
export class EventStarts {
  /**
   * Holds the imported function as a field, so that it can be called on the joined proxy too.
   */
  get_zdtype = get_zdtype

  /** The duel hero against a stage's monsters. */
  start_dxwj2_battle(request: Request): Started {
    const { mode = battle_mode.dxxjx, my_zd_info = {} } = request
    const { heroes, info } = own_duellist(my_zd_info)
    return begin(against_stage(mode, request, { heroes, info: { ...info, player_info: get_my_player(mode) } }), request)
  }

  start_dxwj_battle(request: Request): Started {
    // The opponent's figures lie in the request itself, while her own are nested in `my_zd_info`.
    const { my_zd_info: own = {}, zhanli: zl, state, anger, add_data } = request
    // A missing form counts as 0: with only `hero_form2` at '4' the map is `{ 1: 0, 2: 4, 3: 0 }`.
    const csjx = Object.fromEntries([1, 2, 3].map((form) => [form, Number(request[`hero_form${form}`]) || 0]))
    const theirs = { heroes: { '-1': cal_dxwj_hero({ zl, hp_prc: state, mp: anger, csjx }) }, info: { add_data } }
    return duel(battle_mode.dxwj, request, own_duellist(own, { hp_prc: own.hp, mp: own.anger }), theirs)
  }

  /** Her gods against a stage's boss. */
  start_hylx_battle(request: Request): Started {
    const { mode = battle_mode.hylx, mid = TRIAL_GOD, act_id = GOD_TRIAL_ACT, my_zd_info = {} } = request
    // Slots are counted from the first trial god, so god 8 stands in slot 3.
    const heroes = gods(my_zd_info, (id) => id - FIRST_TRIAL_GOD, { mid, act_id })
    // `act_id` is written back so that its default reaches the record as well.
    return begin(
      against_stage(mode, { ...request, act_id }, { heroes, info: { player_info: get_my_player(mode) } }),
      request,
    )
  }

  start_hsqx_battle(request: Request): Started {
    const { mode = battle_mode.hsqx, my_zd_info = {} } = request
    const ours = gods(my_zd_info, (id) => id)
    // Negated ids keep the two sides apart even when both have the same god.
    const theirs = gods(request.enemy_zd_info ?? {}, (id) => -id)
    return duel(mode, { ...request, my_zd_info }, { heroes: ours }, { heroes: theirs })
  }

  /** The brawl; the request is the opponent's entry. */
  start_ld_battle(request: Request): Started {
    const { ours, theirs } = brawl_teams(request)
    return duel(battle_mode.ldzz, request, ours, theirs)
  }

  /** She and up to two friends, each with a main hero and its partner, against a stage's boss. */
  start_swjg_fight(request: Request): Started {
    const { mode = battle_mode.swjg, act_id = retrv('Acty2Proxy').swjg_act_id } = request
    const mid = Number(Lang.dns30[act_id])
    const partner = SIEGE_COMPANIONS[act_id]
    const players = challengers(mid)
    const heroes: TeamMap = {}
    players.forEach((player, pos) => {
      const place = (slots: number[], unit: number, rtype: 0 | 1): void => {
        // Counts the heroes placed so far, so the numbers run on across players: the first has 1
        // in slot 6 and 2 in slot 4, the second 3 in slot 3 and 4 in slot 1. Without a partner
        // each player takes one number.
        const hero_id = Object.keys(heroes).length + 1
        heroes[slots[pos] ?? 0] = cal_swjg_hero({ ...player, act_id, mid: unit, pos, hero_id, rtype })
      }
      place(BACK, mid, 0)
      if (partner) place(FRONT, partner, 1)
    })
    // Keeps the order of the players, so an index here is the `pos` given to their heroes; the
    // power is repeated under the name `zl`.
    const player_infos = players.map((player) => ({ ...player, zl: player.zhanli }))
    return begin(against_stage(mode, { ...request, act_id }, { heroes, info: { player_infos } }), request)
  }

  start_zudui_fight(request: Request): Started {
    // `begin` gets the whole request, since it still needs the `waitpop` that `room_battle` leaves
    // out.
    return begin(room_record(room_seats(), room_battle(request)), request)
  }

  start_zdcm_fight(request: Request): Started {
    return begin(career_record(room_seats(), room_battle(request)), request)
  }

  start_cmpvp_fight(request: Request & Record<'atk_info' | 'def_info', RoomMember>): Started {
    // The request's `id` is the room's, and both fighters come with the request, so the seats of
    // her own room are not read.
    const { mode = battle_mode.cmpvp, act_id = CAREER_ARENA, id: room_id, atk_info, def_info } = request
    const sides = { ours: career_side(atk_info, 1), theirs: career_side(def_info, -1) }
    return begin(pvp_record(mode, [sides], { act_id, room_id, fangzhu: Main.USER_ID }), request)
  }
}
