/** The siege: towers that a hero holds against bosses who come back stronger, with up to two friends beside her. */
import type { SiegeStanding } from '#core/names/messages/festival'
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { awards } from '#core/tools/awards'
import { event_help, siege_entry, siege_fight } from '#festival/state/outcomes'
import {
  ALLIES,
  COMPANION,
  DEFENDER,
  defender_life,
  HELP_ENERGY,
  HELPS,
  highest_siege_talent,
  REFILLS,
  refill_price,
  SIEGE_HEROES,
  SIEGE_SUPPORT,
  SIEGES,
  siege_task,
} from '#festival/state/siege/rules'
import {
  after_stage,
  first_step,
  type GodStage,
  is_cleared,
  is_recovering,
  stage_prizes,
  stage_row,
  stages_of,
} from '#pvp/state/god_stages'
import { star_bonus } from '#pvp/state/season_rules'
import { read_lives } from '#pvp/state/waves'
import { act_run, type Held, per_run, type Run } from '../calendar'
import type { Handlers, Visit } from '../define'
import { energy_of } from '../energies'
import { event_friends, friends_today, helps, note_help } from '../event_helps'
import { own_counters } from '../event_tasks'
import { power } from '../faces'
import { give, item, take } from '../give'
import { is_resident, player_of } from '../others'
import { stars_of } from '../rivals'
import { mail_season_prize, season_lists, season_scores, season_zone } from '../season_boards'
import { fighter_of, free_points, type Infirmary, infirmaries, revived_today, unhurt } from '../wounded'
import { bag } from './bag'
import { hero_of } from './heroes'
import { tries_bought, tries_terms } from './tries'

/** What helping a friend brings. */
const HELP_COINS = 5

tries_terms.set(OZ_ITEM.gcl, { limit: () => REFILLS, price: refill_price, gauge: true })

export const runs: Run[] = SIEGES.map((act_id, place) => ({
  act_id,
  name: '守阁之战',
  level: 50,
  days: 7,
  results: 2,
  // The first edition is open to everybody, the others to whoever asks for them.
  ...(!place && { usual: 'open' }),
  settle: mail_season_prize,
}))

export const kept = per_run('siege', () => ({
  stages: {} as Record<number, GodStage>,
  wounds: unhurt(),
  /** Talent points that she has won, bosses whom she has felled, and the highest level on which that was. */
  talents: 0,
  felled: 0,
  level: 0,
}))

function stages_in(run: Held): Record<number, GodStage> {
  const { stages } = kept(run)
  for (const { stage } of stages_of(run.act_id)) stages[stage] ??= first_step(run.act_id, stage)
  return stages
}

const hero_in = ({ act_id }: Held): number => SIEGE_HEROES[act_id] ?? 0

function held(visit: Visit, act: Num): Held | undefined {
  const run = SIEGES.includes(Number(act)) ? act_run(visit, act) : undefined
  return run && visit.now >= run.start ? run : undefined
}

function infirmary(visit: Visit, act: Num): Infirmary | undefined {
  const run = held(visit, act)
  if (!run?.running) return undefined
  const { wounds, talents } = kept(run)
  const mid = hero_in(run)
  const owned = is_resident(visit.player) || !!hero_of(visit.player, { mid })
  const life = owned ? defender_life(run.act_id, power(visit.player), stars_of(visit.player, mid)) : undefined
  const max = (id: number) => (id === DEFENDER || id === COMPANION ? life : undefined)
  return { wounds, max, points: talents, highest: highest_siege_talent }
}

for (const act of SIEGES) {
  infirmaries.set(act, (visit) => infirmary(visit, act))
  const guilds = (visit: Visit) => season_lists(visit, act).gh_rank ?? []
  own_counters.set(act, {
    [siege_task.everybody]: (visit) => guilds(visit).reduce((sum, { point }) => sum + Number(point), 0),
    [siege_task.bosses]: (_, run) => kept(run).felled,
    [siege_task.level]: (_, run) => kept(run).level,
    [siege_task.guild]: (visit) => Number(guilds(visit).find(({ is_own }) => is_own)?.point ?? 0),
  })
}

function told(visit: Visit, run: Held): SiegeStanding {
  const { wounds } = kept(run)
  const place = infirmary(visit, run.act_id)
  const fighters = [DEFENDER, COMPANION].flatMap((id) => {
    const fighter = place && fighter_of(place, id)
    return fighter ? [[id, fighter]] : []
  })
  return {
    power: power(visit.player),
    fighters: Object.fromEntries(fighters),
    revive: revived_today(visit, wounds),
    skill: wounds.talents,
    skill_res: place ? free_points(place) : 0,
    stages: stages_in(run),
    energy: energy_of(visit, OZ_ITEM.gcl),
    refills: tries_bought(visit, OZ_ITEM.gcl),
    points: season_scores(run).user_rank,
    helped: friends_today(visit, run).helped.length,
    helped_by: helps(run).received,
  }
}

/** A friend's help brings her energy. */
function receive_help(visit: Visit, run: Held): void {
  helps(run).received++
  const { num } = energy_of(visit, OZ_ITEM.gcl)
  bag(visit.player)[OZ_ITEM.gcl] = num + HELP_ENERGY
}

export const handlers: Handlers = {
  CS_JG_MAIN({ act_id }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: siege_entry.closed }
    if (!run.running) return { state: siege_entry.over, act_id: run.act_id }
    return { state: siege_entry.open, act_id: run.act_id, siege: told(visit, run), servers: season_zone(visit, run) }
  },

  CS_JG_FIGHT({ act_id, stage_id, blood, own, allies }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: siege_fight.closed }
    if (!run.running) return { state: siege_fight.over }
    const id = Number(stage_id)
    const row = stage_row(run.act_id, id)
    const standing = kept(run)
    const stage = stages_in(run)[id]
    const place = infirmary(visit, run.act_id)
    const fighter = place && fighter_of(place, DEFENDER)
    if (!row || !stage || !blood) return { state: siege_fight.bad }
    if (!place || !fighter) return { state: siege_fight.no_hero }
    if (!fighter.hp) return { state: siege_fight.fallen }
    if (is_cleared(stage)) return { state: siege_fight.cleared }
    if (is_recovering(stage, visit.now)) return { state: siege_fight.resting }
    const { beside } = friends_today(visit, run)
    const friends = event_friends(visit, run, hero_in(run))
    const chosen = String(allies || '')
      .split('|')
      .filter(Boolean)
      .map(Number)
    const free = new Set(friends.filter(({ state }) => !state).map(({ user_id }) => Number(user_id)))
    if (chosen.length > ALLIES || !chosen.every((ally) => free.has(ally))) return { state: siege_fight.no_ally }
    energy_of(visit, OZ_ITEM.gcl)
    if (!take(visit, row.cost)) return { state: siege_fight.short }
    beside.push(...chosen)
    const after = after_stage(run.act_id, id, stage, read_lives(blood), visit.now)
    const prizes = stage_prizes(row, stage.step_id)
    const won = [prizes.battle, ...(after.beaten ? [prizes.boss] : []), ...Array(after.fallen).fill(prizes.guard)]
    const point = won.reduce((sum, { points }) => sum + points, 0)
    const bonus = star_bonus(SIEGE_SUPPORT, stars_of(visit.player, hero_in(run)))?.num ?? 0
    const talents = after.beaten ? 1 + bonus : 0
    const share = Math.min(100, Math.max(0, Number(own) || 0))
    place.wounds.hp[DEFENDER] = Math.min(fighter.hp, Math.round((fighter.max * share) / 100))
    standing.stages[id] = after.stage
    standing.talents += talents
    standing.felled += Number(after.beaten)
    standing.level = Math.max(standing.level, stage.step_id)
    season_scores(run).user_rank += point
    const things = awards.costhb(won.flatMap(({ award }) => award))
    return {
      state: siege_fight.done,
      siege: told(visit, run),
      beaten: after.beaten,
      point,
      talents,
      awards: give(visit, things, 'add'),
    }
  },

  CS_JG_FRIEND_SELECT({ act_id, friend_id }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: event_help.closed }
    if (!run.running) return { state: event_help.over }
    const hero = hero_in(run)
    const friend = event_friends(visit, run, hero).find(({ user_id }) => Number(user_id) === Number(friend_id))
    const other = player_of(visit.world, friend_id)
    if (!friend || !other) return { state: event_help.bad }
    if (!hero_of(visit.player, { mid: hero })) return { state: event_help.no_hero }
    if (friend.today_assist) return { state: event_help.twice }
    if (friends_today(visit, run).helped.length >= HELPS) return { state: event_help.used_up }
    note_help(visit, run, other)
    const theirs: Visit = { ...visit, player: other }
    const their_run = is_resident(other) ? undefined : held(theirs, act_id)
    // A resident returns the favour at once.
    if (is_resident(other)) receive_help(visit, run)
    else if (their_run?.running) receive_help(theirs, their_run)
    give(visit, item(OZ_ITEM.siege_coin, HELP_COINS))
    return { state: event_help.done, siege: told(visit, run), data: event_friends(visit, run, hero) }
  },
}
