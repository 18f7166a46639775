/*
 * Answers a player who wants to borrow a hero for a stage. The willing players are picked and
 * ordered first, then cut to the page she asks for, and only those on it have their hero worked
 * out. Each offer joins the lender's card with a battle record, and is marked when the lender is
 * among today's helpers.
 */
import { cal_fight_power } from '#core/battle/power/fight_power'
import { cal_hero_prop } from '#core/battle/power/hero_attributes'
import type { Supporter } from '#core/names/messages/stage'
import { get_enemy_hero, get_enemy_team_info } from '#hero/state/opponents'
import { supporters_look } from '#stage/state/progress/outcomes'
import { daily } from '../daily'
import type { Handlers, Visit } from '../define'
import { card, combat, entry_of, team_of } from '../faces'
import { everybody } from '../others'
import { profile } from '../profile'
import { find_tie } from '../ties'
import type { Player } from '../World'
import { hero_of, support } from './heroes'

/** How many are offered beside her friends. */
const STRANGERS = 5
/**
 * Used when the request names no size, or 0.
 */
const PAGE = 5

/** Those who have helped her to a win today. */
export const helpers = daily('helpers', (): number[] => [])

/** The battle record of the hero whom she has chosen to lend, in her lineup or not. */
const lent_by = (player: Player) => {
  // Without a chosen hero the list handed on is empty, and the lineup in `team_info` is all there
  // is to go by. If no hero comes back this throws, so callers pass players whose team is not
  // empty.
  const chosen = hero_of(player, { mid: support(player).support_mid })
  const options = { team_info: get_enemy_team_info(combat(player)), enemy: true, iscal: true }
  const [hero] = get_enemy_hero(chosen ? [entry_of(player, chosen)] : [], options.team_info)
  if (!hero) throw new Error(`${player.name} has no hero to lend`)
  const zl = cal_fight_power(hero, options)
  const { mid, level, quality, star, talent_star, use_skin, skills, fy_skill } = hero
  // The spread stands first, so the fields named after it win over calculated ones of the same
  // name. `battle_soul` keeps just the levels: { 7: { level: 3 } } becomes { 7: 3 }.
  return {
    ...cal_hero_prop(hero, options),
    // No hero of the borrower's has this record id.
    id: -player.user_id,
    mid,
    level,
    quality,
    star,
    hero_star: star,
    talent_star,
    use_skin,
    zl,
    skill_list: Object.values(skills),
    battle_soul: Object.fromEntries(Object.entries(fy_skill).map(([id, seal]) => [id, seal.level])),
  }
}

function supporter(player: Player, is_friend: boolean): Supporter {
  const { user_id, sid, name, vip, level, avatar } = card(player)
  const lent = lent_by(player)
  return {
    user_id,
    sid,
    name,
    vip,
    level,
    avatar,
    is_ff: Number(is_friend),
    zhanli: lent.zl,
    heroCombatData: lent,
    hero_id: lent.mid,
    hero_level: lent.level,
    hero_quality: lent.quality,
    hero_star: lent.star,
  }
}

/** Her friends, then the players of her server who are nearest to her level. */
function willing({ world, player }: Visit): [other: Player, is_friend: boolean][] {
  // Unsigned: to a player of level 50, levels 45 and 55 are equally near.
  const distance = (other: Player): number => Math.abs(profile(other).user_lv - profile(player).user_lv)
  const is_friend = (other: Player): boolean => !!find_tie(world, player, other)?.friends
  // Players without a tie count as 0 and stay; a tie below 0 shuts them out.
  const near = everybody(world, player.sid)
    .filter((other) => other !== player && (find_tie(world, player, other)?.qinmi ?? 0) >= 0)
    .sort((a, b) => distance(a) - distance(b))
  // Friends come out by distance too, since both halves are cut from the sorted list. Strangers
  // are counted before empty teams are dropped, so fewer than five may remain.
  const offered = [...near.filter(is_friend), ...near.filter((other) => !is_friend(other)).slice(0, STRANGERS)]
  return offered.filter((other) => team_of(other).length).map((other) => [other, is_friend(other)])
}

export const handlers: Handlers = {
  CS_FUBEN_ZHUZHAN(ask, visit) {
    const all = willing(visit)
    const page = Number(ask.page)
    const size = Number(ask.size) || PAGE
    // Pages start at 1: with 17 offers and size 5, page 4 holds the last two. Page 0 or none gives
    // the whole list, and then the answer has no `totalNum`.
    const listData = (page ? all.slice((page - 1) * size, page * size) : all).map(([other, is_friend]) => ({
      ...supporter(other, is_friend),
      is_assist: Number(helpers(visit).includes(other.user_id)),
    }))
    return { state: supporters_look.told, listData, ...(page ? { page, totalNum: all.length } : {}) }
  },
}
