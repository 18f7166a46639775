/** The contest beside the boss stages: one boss for everybody, and the greatest damage counts. */
import {
  BOSS_CONTEST,
  CONTEST_FIGHTS,
  contest_award,
  contest_entry,
  contest_fight,
  contest_like,
  contest_skill,
  highest_talent,
  talent_price,
} from '#stage/state/bosses/contest_rules'
import { believed_damage } from '../blows'
import { act_run, type Held, per_run, type Run } from '../calendar'
import { daily } from '../daily'
import type { Handlers, Visit } from '../define'
import { give, multiplied } from '../give'
import { like, likes_given } from '../likes'
import { war_zone } from '../rivals'
import {
  arena_lists,
  heart_in_season,
  mail_season_prize,
  season_hall,
  season_scores,
  with_total,
} from '../season_boards'

/** The most that are repeated at once, and places of the last ranking. */
const MOST = 10
const PLACES = 50

export const runs: Run[] = [
  {
    act_id: BOSS_CONTEST,
    name: '奇书试炼',
    level: 40,
    usual: 'open',
    days: 7,
    results: 2,
    settle: mail_season_prize,
  },
]

/**
 * Talents are all the points she has earned in this run and are not lowered when she spends them.
 * What is left is found by subtracting the price of her skills, which are kept as type to level.
 */
const kept = per_run('boss_contest', () => ({
  best: 0,
  talents: 0,
  skills: {} as Record<string, number>,
}))
/**
 * Claimed is 0 until she fetches the day's fights; what she has left is claimed minus used.
 */
const today = daily('boss_contest_day', () => ({ claimed: 0, used: 0 }))
const held = (visit: Visit): Held | undefined => act_run(visit, BOSS_CONTEST)

/** By what has kept her from a like. */
const LIKES = { ...contest_like, over: contest_like.closed, nobody: contest_like.faulty }

/**
 * Adds up the price of every step up to each level, so a skill at level 3 costs the prices of 1, 2
 * and 3 together. Levels are the only record of spending, so changed prices would change what she
 * has left.
 */
const spent = (skills: Readonly<Record<string, number>>): number =>
  Object.values(skills).reduce((sum, level) => {
    let price = 0
    for (let step = 1; step <= level; step++) price += talent_price(step)
    return sum + price
  }, 0)

/** While the contest runs, each victory in the boss stages brings her a point for her talents. */
export function earn_talents(visit: Visit, count: number): number {
  // Returns what was really credited, which is 0 outside the running contest, so that the caller
  // can tell her the true number.
  const run = held(visit)
  if (!run?.running) return 0
  kept(run).talents += count
  return count
}

/** Before it begins its ranking is that of the last one. */
const last = season_hall(BOSS_CONTEST, PLACES)
/**
 * Without a run the start counts as infinitely far away, so the last ranking is shown then too.
 */
const is_next = (visit: Visit): boolean => visit.now < (held(visit)?.start ?? Infinity)

export const handlers: Handlers = {
  CS_WSF_QS_MAIN(_, visit) {
    const run = held(visit)
    if (!run) return {}
    const { best, talents, skills } = kept(run)
    const { claimed, used } = today(visit)
    return {
      state: contest_entry.open,
      personData: {
        challenge_num: claimed,
        use_num: used,
        max_damage: best,
        talent_num: talents,
        use_talent_num: spent(skills),
      },
      war_list: war_zone(visit.world),
      skillData: Object.entries(skills).map(([type, num]) => ({ skill_type: Number(type), num })),
    }
  },

  CS_WSF_QS_LQ(_, visit) {
    if (!held(visit)?.running) return { state: contest_fight.closed }
    const day = today(visit)
    // Fights can be fetched once a day, and any number above zero shows that it has been done.
    if (day.claimed) return { state: contest_fight.claimed }
    day.claimed = CONTEST_FIGHTS
    return { state: contest_fight.done, add_num: CONTEST_FIGHTS }
  },

  CS_WSF_QS_BATTLE({ type, num = 1, damage = 0 }, visit) {
    const run = held(visit)
    if (!run?.running) return { state: contest_fight.closed }
    const own = kept(run)
    const repeated = Number(type) === 1
    const day = today(visit)
    const left = day.claimed - day.used
    // A repetition is cut to what is possible: 20 asked for with 3 left gives 3, and with 15 left
    // gives 10. A single battle counts 1 whatever num says.
    const count = repeated ? Math.min(MOST, Number(num), left) : 1
    // A num that is no number or has a fraction ends here, before anything is booked.
    if (!Number.isSafeInteger(count)) return { state: contest_fight.faulty }
    // The first half catches a repetition with nothing left or a count below one, the second a
    // single battle when the day's fights are gone.
    if (count < 1 || left < count) return { state: contest_fight.spent }
    // A repetition reuses her best damage and ignores the one sent; a fresh battle's damage first
    // goes through believed_damage. Zero is refused below, so a repetition needs an earlier
    // result.
    const dealt = repeated ? own.best : believed_damage(visit.player, undefined, damage)
    if (!dealt) return { state: repeated ? contest_fight.untried : contest_fight.faulty }
    day.used += count
    own.best = Math.max(own.best, dealt)
    // The season's score follows her best, so a weaker battle does not lower it.
    season_scores(run).user_rank = own.best
    const won = multiplied(contest_award(dealt), count)
    return {
      state: contest_fight.done,
      type: Number(repeated),
      cishu: count,
      damage: dealt,
      max_damage: own.best,
      awards: give(visit, won, 'add'),
    }
  },

  CS_WSF_QS_PH(_, visit) {
    const { key, leaders } = last(visit)
    // Before the start, own is left empty and the leaders are those of the last season. Afterwards
    // the lists of the current one are used.
    const {
      user_rank = [],
      own = {},
      likeNum,
    } = is_next(visit)
      ? { user_rank: leaders().map(with_total), likeNum: { 1: likes_given(visit, key) } }
      : arena_lists(visit, BOSS_CONTEST)
    return {
      state: contest_fight.done,
      warZoneList: war_zone(visit.world),
      personalListMsg: user_rank,
      own,
      likeNum: { num: Number(likeNum?.[1]?.num) },
    }
  },

  CS_WSF_QS_DZAN({ target_id }, visit) {
    const target = Number(target_id)
    // An undefined answer from like becomes used_up, so on both paths a string is a reason for
    // refusal and anything else holds the fields to send back.
    const given = is_next(visit)
      ? (like(visit, last(visit).key, target) ?? 'used_up')
      : heart_in_season(visit, BOSS_CONTEST, 1, target)
    if (typeof given === 'string') return { state: LIKES[given] }
    return { state: contest_like.done, target_id: target, ...given }
  },

  CS_WSF_QS_SKILLUP({ skill_type }, visit) {
    const run = held(visit)
    if (!run?.running) return { state: contest_skill.closed }
    const own = kept(run)
    const type = Number(skill_type)
    const top = highest_talent(type)
    const level = own.skills[type] ?? 0
    // No highest level means there is no such skill.
    if (!top) return { state: contest_skill.faulty }
    if (level >= top) return { state: contest_skill.highest }
    // Only the next level is paid for. With 10 points earned and 7 spent, its price may be 3 at
    // most.
    if (own.talents - spent(own.skills) < talent_price(level + 1)) return { state: contest_skill.no_points }
    // Raising the level is the payment itself, since spent works from the levels; taking points
    // off talents too would charge her twice.
    own.skills[type] = level + 1
    return { state: contest_skill.done }
  },
}
