/** The two sides of a battle, from the player's state and from an opponent's combat data. */
import type { AssistTeam } from '#battle/sim/sources/assist'
import { battle_mode } from '#core/battle/battle_mode'
import { Combat } from '#core/battle/Combat'
import { check_mode, mode2team } from '#core/battle/modes'
import { get_team_info } from '#core/battle/power/side'
import { all_of } from '#core/battle/power/sources/rules'
import type { SideExtras, SideInfo, SideRecord, TeamMap } from '#core/battle/record'
import { find_proxy, retrv } from '#core/facade/proxies'
import type { Row } from '#core/names/messages/fields'
import { in_battle } from '#hero/state/awakening/assist_rules'
import { get_enemy_hero, get_enemy_lyao, get_enemy_team_info, get_enemyPower } from '#hero/state/opponents'
import { backed, opponent_backed } from './backing'
import { team2zd } from './side_info'
import type { Team } from './start'
import {
  type BattleHero,
  enemy_battle,
  fields_of,
  hero_dz,
  hero2battle,
  keepsake_in,
  lyao_battle,
  sent_substitute,
  start_battle,
  type TeamInfo,
} from './teams'

type PlayerInfo = NonNullable<SideInfo['player_info']>

/** What stands under her name in the arenas. */
function standing(mode: battle_mode): PlayerInfo {
  const arena = find_proxy('JingJiProxy')
  // A function, so that the server's name is asked for just in the modes that show it.
  const qf = (): string => retrv('GameProxy').get_serd_name()
  if (mode === battle_mode.kfjjc5) return { qf: qf(), value: arena?.duels.rank }
  if (check_mode(mode, 'xbjj|xbjj2')) return { qf: qf(), value: arena?.patrols.rank }
  if (mode === battle_mode.nhjjc) return { value: arena?.empress.rank }
  if (check_mode(mode, 'jjc|kfjj')) return { value: arena?.classic.rank }
  if (mode === battle_mode.lueduo) return { value: find_proxy('LueDuoProxy')?.fangyu }
  // Here the value is the guild's name, not a rank. Modes without a standing give an empty object,
  // which get_my_player turns into the value 0.
  return check_mode(mode, 'kfjjc|kfjjcpve') ? { value: arena?.own_rank_info?.gh_name } : {}
}

export function get_my_player(mode: battle_mode): PlayerInfo {
  const player = retrv('GameProxy')
  // The default covers a rank that is not known yet. What remains is the server's name, present in
  // the arenas that show it.
  const { value = 0, ...more } = standing(mode)
  // A level of 0 counts as not loaded and becomes 1.
  return {
    name: player.user_name,
    avatar: [player.user_avatar, player.user_txkuang],
    level: player.user_lv || 1,
    vip: player.user_vip,
    title_id: player.user_title,
    qpao: player.user_qpao,
    grade_id: player.user_grade_id,
    huizhang_lv: player.get_huizhang_level(),
    jjyk_lv: player.get_jjyk_level(),
    dress: find_proxy('ClothesProxy')?.show_avatar,
    zl: retrv('HeroProxy').teamzl,
    value,
    ...more,
  }
}

/**
 * A copy, so that adding or replacing fields of the result leaves the shared enemy_info as it was.
 */
export const get_enemy_player = (): PlayerInfo => ({ ...Combat.enemy_info })

/** These heroes in fighting order, each as the unit that fights for it in the lineup. */
function own_heroes(ids: readonly number[], team_id: number, team: TeamInfo, mode: battle_mode): BattleHero[] {
  const heroes = retrv('HeroProxy')
  const speeds = heroes.get_team_speed(team_id)
  const sugar_level = mode === battle_mode.jgsl ? find_proxy('UnionProxy')?.sugar_data?.level : undefined
  // The proxy settles the fighting order. An id without a hero record is dropped, and those after
  // it move up.
  return heroes
    .get_chuzhan_team(ids)
    .flatMap((id) => heroes.heroes[id] ?? [])
    .map((record) => {
      const { id, mid } = record
      const skills = heroes.get_hero_skill(record)
      // The speed is looked up by the hero's id, but the keepsake by its unit.
      const hero = { ...record, skills, keepsake: keepsake_in(team, mid), heroSpeedData: speeds[id], sugar_level }
      const other = heroes.substitute_of(team_id, mid)
      // The substitute brings the keepsake of its own unit, while the hero underneath supplies the
      // growth.
      return other ? hero_dz(hero, { ...other, keepsake: keepsake_in(team, other.mid) }) : hero
    })
}

/** The assist team that she has bound to a lineup, in the modes that know them. */
function own_assist(team_id: number, mode: battle_mode): Row[] {
  const heroes = retrv('HeroProxy')
  const bound = heroes.assist_team_binding_info.find((each) => each.team_id === team_id)
  const team = bound && heroes.get_assist_team(bound.assist_team_id)
  // The configuration lists modes by name, so the number is turned back into its name before the
  // search.
  if (!team || !Combat.fconfig.tbmode.includes(battle_mode[mode])) return []
  // One team in a list, the shape in which an opponent's assist teams arrive, so that assist_teams
  // can serve both sides.
  return [in_battle(team, (mid) => heroes.get_hero_by_mid(mid))]
}

/** The player's side with the lineup of a mode; the three-team arena has one for each fight. */
export function own_team(mode: battle_mode, fight = 1): Required<Team> {
  const team_id = mode2team(mode, fight)
  const fighters = retrv('HeroProxy').fighters_of(team_id)
  const team: TeamInfo = get_team_info({ team_id })
  // Spirits that the team cannot resolve are passed over.
  const spirits = fighters.spirits.flatMap((id) => team.spirit_of?.(id) ?? [])
  // Kept apart from the finished fighters, because the assist teams need the heroes' growth as it
  // was before they became battle records.
  const led = own_heroes(fighters.heroes, team_id, team, mode)
  const heroes = backed(start_battle(led, mode, team, retrv('FubenProxy').hero_change), mode)
  // Must come after the fighters are made, since units that already fight may not assist. The
  // binding is looked up without the number of the fight, so later fights use the same assist team
  // as the first.
  const tb_info = assist_teams(led, heroes, mode, { ...team, assistCombatData: own_assist(mode2team(mode), mode) })
  // Later entries win, so teyin from the proxy replaces the one that team2zd took from the team.
  // With no assist team the length is 0, and spreading it adds no field.
  const info: SideRecord = {
    ...team2zd(team, mode),
    ...(tb_info.length && { tb_info }),
    teyin: retrv('HeroProxy').teyin,
    ...(mode === battle_mode.kfjjc_jht && { jht_data: retrv('JingJiProxy').own_challenger }),
    player_info: get_my_player(mode),
    zl: retrv('HeroProxy').get_fightPower({ team_id }),
  }
  return { heroes, elves: lyao_battle(spirits, mode, team), info }
}

/** Modes of several fights, and those with a second part of their own, leave no room for an assist team. */
const check_tb_mode = (mode: battle_mode): boolean => !check_mode(mode, 'nhjjc|hysz|xiuluo|kfjjc_jht')

/** The teams that take over when the opponent's has fallen: each of their units steps into the growth of one of its heroes. */
export function assist_teams(
  heroes: readonly BattleHero[],
  fighting: TeamMap,
  mode: battle_mode,
  team: TeamInfo,
): AssistTeam[] {
  // Taken from the finished fighters, so a substitute's unit counts as present and the hero it
  // replaces does not.
  const present = Object.values(fighting).map(({ mid }) => mid)
  const manned = all_of<Row>(team.assistCombatData).map((entry) => {
    // A unit needs data of its own and must not be fighting. A missing list becomes NaN, for which
    // there is no data, and leaves the team empty.
    const units = String(entry.unlock_hero)
      .split('|')
      .map(Number)
      .filter((mid) => entry.heroData?.[mid] && !present.includes(mid))
    // Units and heroes are paired by place and the shorter list decides. With heroes 101 and 102
    // fighting and units 103, 104 and 128 free, 103 steps into the growth of 101, 104 into that of
    // 102, and 128 stays out.
    const members = heroes.slice(0, units.length).map((hero, place) => {
      const tbhero = units[place] ?? 0
      const stand_in = hero_dz(hero, sent_substitute(entry.heroData[tbhero], tbhero, team), true)
      // Negative keys from -1 on, as opponents have them; tbhero keeps the unit that came in.
      return [-place - 1, hero2battle({ ...stand_in, tbhero }, mode, team)]
    })
    const { assist_team_id, level } = entry
    return {
      ...entry,
      assist_team_id: Number(assist_team_id) || 0,
      level: Number(level) || 0,
      herodata: Object.fromEntries(members),
    }
  })
  // Empty teams go before the cut, so they do not use up the number of teams that the
  // configuration allows.
  return manned.filter(({ herodata }) => Object.keys(herodata).length).slice(0, Combat.fconfig.tbon)
}

/** The heroes whose presence an arena's stage rewards. */
const STAGE_HERO = { kfjjc: 183, asura: 318, galaxy: 321 }

/**
 * Read from the guild's state and not from the combat data, unlike the other extras.
 */
function guild_of_opponent(mode: battle_mode): SideExtras {
  const guilds = find_proxy('UnionProxy')
  const { gh_awake_data, beast_exp = 0, beast_skill_exp = 0 } = guilds?.pvp_gh_info ?? {}
  // Outside hysz this is false, and spreading it adds nothing. The experience defaults to 0, so
  // the levels can be worked out without guild data.
  const beast = check_mode(mode, 'hysz') && {
    beast_lv: guilds?.get_beast_lv(beast_exp),
    beast_skill_lv: guilds?.get_pvp_lv(beast_skill_exp, 1).lv,
  }
  return { gh_awake_data, ...beast }
}

/** What the rules of single arenas read of an opponent. */
function mode_extras(combat: Row, team: TeamInfo, mode: battle_mode): SideExtras {
  const { gh_awake_data, jht_data, round_num = 0 } = combat
  // Gives 1 when the hero is in the opponent's lineup, otherwise 0, also when no lineup is known.
  const leads = (mid: number): number => Number(!!team.hero_arr?.includes(mid))
  if (check_mode(mode, 'kfjjc|kfjjc_jht'))
    return {
      gh_awake_data,
      jht_data,
      has_stage_hero: leads(STAGE_HERO.kfjjc),
      inspire_num: Number(combat.inspire_num) || 0,
    }
  if (check_mode(mode, 'xbjj|xbjj2')) return { gh_awake_data, xbs_num: round_num }
  if (mode === battle_mode.kfjjc5) return { gh_awake_data }
  if (mode === battle_mode.dnpvp) return { gh_awake_data, has_stage_hero: leads(STAGE_HERO.galaxy) }
  if (mode === battle_mode.asurapvp) {
    // Here owning the hero is enough: the search goes through all her units and not the lineup.
    // Ids may come as text.
    const owned = all_of<Row>(combat.add_mid).some(({ mid }) => Number(mid) === STAGE_HERO.asura)
    return { gh_awake_data, has_stage_hero: Number(owned) }
  }
  return check_mode(mode, 'hysz') || mode === battle_mode.gxsz || mode === battle_mode.sszf
    ? guild_of_opponent(mode)
    : {}
}

/** The advances of the skills that her costume has. */
function costume({ space_skill, space_skilljj }: TeamInfo): SideExtras {
  // An advance counts only while its skill is among space_skill. With advances for skills 5 and 6
  // and a costume that has just 5, the one for 6 is dropped.
  const advances = Object.entries(space_skilljj ?? {}).filter(([skill]) => skill in (space_skill ?? {}))
  return { space_skilljj: Object.fromEntries(advances) }
}

/** An opponent's side; in the three-team arena her data holds three lineups, and `fight` names one. */
export function enemy_team(
  combat: Row,
  mode: battle_mode,
  fight?: number,
  player_info: PlayerInfo = get_enemy_player(),
): Required<Team> {
  // Without a fight number the data is used as it was sent; with one, its lineup and its spirits
  // are picked by that key, and a missing entry gives undefined.
  const [query, elves] = [combat.query, combat.goblin_info].map((sent) => (fight ? sent?.[fight] : sent))
  // The chosen lineup replaces the full query, so the team is worked out from the heroes of this
  // fight alone.
  const team: TeamInfo = get_enemy_team_info({ ...combat, query })
  // Heroes and skills are copied, so that building the side does not write into the combat data,
  // which may be read again for another fight. The skills also become a plain list here.
  const led = get_enemy_hero(query, team).map((hero) => ({
    ...hero,
    skills: Object.values(hero.skills).map((skill) => ({ ...skill })),
  }))
  const heroes = opponent_backed(enemy_battle(led, mode, team), mode, combat)
  const tb_info = check_tb_mode(mode) ? assist_teams(led, heroes, mode, team) : []
  // The costume must follow team2zd, which puts in all advances, for its shorter list to replace
  // them. The two levels from the team likewise override those in player_info.
  const info: SideRecord = {
    ...team2zd(team, mode),
    ...costume(team),
    ...mode_extras(combat, team, mode),
    ...(tb_info.length && { tb_info }),
    player_info: { ...player_info, ...fields_of(team, ['huizhang_lv', 'jjyk_lv']) },
    union_name: combat.gh_exp?.name ?? '',
    addition_buff: team.addition_buff,
    zl: Number(combat.zl) || get_enemyPower({ query, gob: elves, team_info: team }),
  }
  // Spirits come from the part chosen for this fight, the same one that the computed strength uses
  // when none was sent.
  return { heroes, elves: lyao_battle(get_enemy_lyao(elves), mode, team), info }
}
