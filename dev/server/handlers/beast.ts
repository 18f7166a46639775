/** The New Year's beast: one for all servers of a zone. Its level and life follow from the sum of all blows. */
import { event_attributes, event_life } from '#core/battle/attr/points'
import { chance } from '#core/chance'
import { item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import type { BeastHero, BeastRecord, BeastSkill, SentBeast } from '#core/names/messages/festival'
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import {
  BLOW_ENERGY,
  BOON_LEVELS,
  beast_force,
  beast_lives,
  beast_task,
  blows_a_day,
  boon,
  boon_percent,
  boons_to_choose,
  DAWN,
  FULL_ENERGY,
  HEALER,
  HELPS,
  only_strengthens,
  RAGE,
  RAGE_LEVEL,
  STRIKER,
  skill_state,
  surge_force,
} from '#festival/state/beast/rules'
import {
  beast_blow,
  beast_boon,
  beast_entry,
  beast_like,
  beast_ranking,
  beast_revival,
  beast_skill,
  event_award,
} from '#festival/state/outcomes'
import { type Blows, dealt_by_all, no_blows, type Struggle, standing, strike } from '../bosses'
import { act_run, type Held, once_begun, per_run, type Run } from '../calendar'
import { DAY, daily, day_start } from '../daily'
import type { Handlers, Visit } from '../define'
import { event_friends, friends_today, helps, keepsake_star, note_help } from '../event_helps'
import { claim_task, own_counters, told_tasks } from '../event_tasks'
import { power } from '../faces'
import { give, spent } from '../give'
import { guild_of, members } from '../guilds'
import { everybody, is_resident, player_of, shuffled } from '../others'
import { packs_of_act } from '../packs'
import { stars_of, zone_names } from '../rivals'
import { rows } from '../rows'
import { arena_lists, like_in_season, mail_season_prize, season_scores } from '../season_boards'
import { shared } from '../World'
import { bring_back, fighter_of, type Infirmary, revived_today, unhurt } from '../wounded'
import { hero_of } from './heroes'

/** Its editions, by their acts: who strikes, and who heals. The client's texts name them, too. */
export const BEAST_HEROES: Readonly<Record<number, readonly [striker: number, healer: number]>> = { 264: [136, 137] }
/**
 * The runs, the counters of tasks and the check in held all follow from this list.
 */
const BEASTS = Object.keys(BEAST_HEROES).map(Number)

/** So long it sleeps after it has fallen, in seconds. */
const REST = 300
/** What a resident who strikes all day long deals, in blows of the first level's measure. */
const MIGHT = 5000
/**
 * In percent, before the boon of luck is added; a critical blow deals double.
 */
const CRITICAL = 15
/**
 * A share of the damage just taken when the healer acts after a blow, but of full life when a
 * remedy is used.
 */
const HEALING = 0.12

export const runs: Run[] = BEASTS.map((act_id) => ({
  act_id,
  name: '年兽来袭',
  level: 40,
  days: 7,
  results: 2,
  usual: 'open',
  settle: mail_season_prize,
}))

interface Den {
  blows: Blows
  /** Until then it sleeps, after the last of so many falls. */
  rest: number
  /**
   * The falls for which rest has been set; rest_of compares it with the falls that the blows give.
   */
  falls: number
}
/** By act and start: what all have done to it. */
const dens = shared('beast', (): Record<string, Den> => ({}))

export const kept = per_run('beast', () => ({
  wounds: unhurt(),
  energy: 0,
  boons: {} as Record<string, number>,
  offer: [] as number[],
  /** How often her energy has made a blow stronger, and whether it does so for the next one. */
  surges: 0,
  surge: false,
  best: 0,
  skills: {} as Record<number, BeastSkill>,
}))
/** Blows of today. */
const today = daily('beast_day', (): Record<number, { struck: number }> => ({}))

function day_of_event(visit: Visit, { act_id }: Held) {
  const day = today(visit)
  const own = day[act_id] ?? { struck: 0 }
  // Stored even when just made, because callers raise struck on the returned object.
  day[act_id] = own
  return own
}

/**
 * Still answers in the days of results after the end, so whoever needs a live beast must also ask
 * for running.
 */
function held(visit: Visit, act: Num): Held | undefined {
  return BEASTS.includes(Number(act)) ? once_begun(visit, act_run(visit, act)) : undefined
}

/**
 * Places count from 1; an unknown one gives 0.
 */
const hero_in = ({ act_id }: Held, place: number): number => BEAST_HEROES[act_id]?.[place - 1] ?? 0
const owns = ({ player }: Visit, run: Held, place: number): boolean =>
  is_resident(player) || !!hero_of(player, { mid: hero_in(run, place) })

export function den_of({ world }: Visit, { act_id, start }: Held): Den {
  const all = dens(world)
  const key = `${act_id} ${start}`
  const den = all[key] ?? { blows: no_blows(), rest: 0, falls: 0 }
  // Stored at once: others strike at this very object, and a copy would lose their blows. A new
  // start makes a new key and so a fresh beast.
  all[key] = den
  return den
}

/**
 * Made anew for each question, but around the den's own blows. The end of the run caps the time,
 * so that residents deal nothing more during the results.
 */
const struggle = (visit: Visit, run: Held): Struggle => ({
  blows: den_of(visit, run).blows,
  fighters: everybody(visit.world),
  key: `beast ${run.act_id} ${run.start}`,
  since: run.start,
  until: Math.min(visit.now, run.end),
  might: MIGHT,
})

/** Its level, what it has left there, and how often it has fallen. After the last level it comes back as strong as before. */
function beast_now(visit: Visit, run: Held) {
  const lives = beast_lives(run.act_id)
  const at = standing(struggle(visit, run), lives)
  const last = lives.at(-1) ?? 1
  if (at) return { level: at.place + 1, life: at.left, max: lives[at.place] ?? last, falls: at.place }
  // With lives of 100 and 200 and 750 dealt, 450 lie beyond the last level: two more falls and 50
  // into the next life. That gives 150 left and 4 falls.
  const beyond = dealt_by_all(struggle(visit, run)) - lives.reduce((sum, life) => sum + life, 0)
  return {
    level: lives.length,
    life: last - (beyond % last),
    max: last,
    falls: lives.length + Math.floor(beyond / last),
  }
}

/** When it fell for that time. Residents strike it while nobody looks. */
function fell_at(visit: Visit, run: Held, falls: number): number {
  const lives = beast_lives(run.act_id)
  const beyond = Math.max(0, falls - lives.length) * (lives.at(-1) ?? 1)
  // For the fourth fall with lives of 100 and 200, this is 300 for the levels and 400 for two more
  // lives of the last.
  const needed = lives.slice(0, falls).reduce((sum, life) => sum + life, beyond)
  const fight = struggle(visit, run)
  let before = run.start
  let after = fight.until
  // Halves the span until one second is left, with the needed sum reached at its later end. Seven
  // days take at most 20 rounds.
  while (after - before > 1) {
    const until = Math.floor((before + after) / 2)
    // Works on a copy with reached at 0, so that the search leaves that of the den as it is.
    if (dealt_by_all({ ...fight, blows: { ...fight.blows, reached: 0 }, until }) < needed) before = until
    else after = until
  }
  return after
}

/** Until when it sleeps. */
function rest_of(visit: Visit, run: Held): number {
  const den = den_of(visit, run)
  const { falls } = beast_now(visit, run)
  // The costly search runs only when there are falls not yet noted. After several unseen falls
  // only the last one counts.
  if (falls > den.falls) {
    den.falls = falls
    // May already lie in the past: a fall at second 1000 that is noticed at 5000 gives 1300, and
    // the beast is awake.
    den.rest = fell_at(visit, run, falls) + REST
  }
  return den.rest
}

/**
 * Undefined once the run is over, which CS_DNS_FUHUO uses to tell that from a run that is closed.
 */
function infirmary(visit: Visit, act: Num): Infirmary | undefined {
  const run = held(visit, act)
  if (!run?.running) return undefined
  // Without the striker there is no life to give, and so no fighter in that place.
  const life = owns(visit, run, STRIKER) ? event_life(run.act_id, power(visit.player)) : undefined
  return {
    wounds: kept(run).wounds,
    max: (id) => (id === STRIKER ? life : undefined),
    points: 0,
    highest: () => 0,
  }
}

const guild_blows = (visit: Visit, run: Held): number => {
  const guild = guild_of(visit)
  if (!guild) return 0
  const { blows } = den_of(visit, run)
  const days = (Math.min(visit.now, run.end) - run.start) / DAY
  // Residents count two blows a day, rounded down: after 3.6 days each has 7. Others count what
  // the den has noted of them.
  return members(visit.world, guild).reduce(
    (sum, member) => sum + (is_resident(member) ? Math.floor(2 * days) : (blows.dealt[member.user_id]?.times ?? 0)),
    0,
  )
}

// Registered when the module loads, so that event_tasks can ask for these sums by the kind of
// task.
for (const act of BEASTS) {
  own_counters.set(act, {
    // Falls are those of the whole zone, whoever struck; the best blow is her own.
    [beast_task.falls]: (visit, run) => beast_now(visit, run).falls,
    [beast_task.best]: (_, run) => kept(run).best,
    [beast_task.guild]: guild_blows,
  })
}

function allowed(visit: Visit, run: Held): number {
  const hero = hero_in(run, STRIKER)
  // The number grows out of the striker and the star of her keepsake for him, so it is asked anew
  // for each blow.
  return blows_a_day(run.act_id, hero, keepsake_star(visit.player, hero))
}

/** While it rests, it is still what she has felled. */
function sent_beast(visit: Visit, run: Held): SentBeast {
  const { life, falls } = beast_now(visit, run)
  const rest = rest_of(visit, run)
  const rests = rest > visit.now
  // After two falls it is level 2 with no life while it sleeps, and level 3 once awake. This level
  // goes on rising past the last one in the table, unlike that of beast_now.
  return { level: falls + Number(!rests), blood: rests ? 0 : life, deadline: rests ? rest : 0, inc_id: falls }
}

function sent_hero(visit: Visit, run: Held): BeastHero {
  const { AD = 0, HP = 0 } = event_attributes(run.act_id, power(visit.player))
  const place = infirmary(visit, run.act_id)
  // Zero when he has fallen, but also when the run is over or she does not own him.
  const hero_blood = (place && fighter_of(place, STRIKER)?.hp) ?? 0
  return { AD: Math.round(AD), HP: Math.round(HP), hero_blood, SelfHealing: Math.round(HP * HEALING) }
}

/**
 * Reads the state as it stands, so handlers call it after their last change.
 */
function record_of(visit: Visit, run: Held): BeastRecord {
  const { wounds, energy, boons, offer, best, surge, surges } = kept(run)
  return {
    hero_battle: sent_hero(visit, run),
    battle_num: day_of_event(visit, run).struck,
    max_damage: best,
    assist_num: friends_today(visit, run).helped.length,
    get_add_num: helps(run).received,
    revive_num: revived_today(visit, wounds),
    add_num: energy,
    add_data: boons,
    att_type: offer,
    specialSkill: Number(surge),
    cost_power_sum: surges,
  }
}

/** By how many percent a hero's special skill helps with these stars, and for how many minutes. */
function effect_of(mid: number, stars: number): readonly [force: number, minutes: number] {
  const effects = rows('ACTNIANHEROAWAKE').filter(({ hero_id }) => hero_id === mid)
  // Rows of a hero are taken in order of stars, and more stars than rows give the last row. A text
  // of 30#10 means 30 percent for 10 minutes; without a row both are 0.
  const [force = 0, minutes = 0] = (effects[stars - 1] ?? effects.at(-1))?.add.split('#').map(Number) ?? []
  return [force, minutes]
}

/** By what percent a special skill helps now. */
function help_of(visit: Visit, run: Held, place: number): number {
  const mid = hero_in(run, place)
  // Outside its minutes a skill helps by nothing, though its entry stays in the record.
  const works = skill_state(kept(run).skills[mid], visit.now, day_start(visit, DAWN)) === 'working'
  return works ? effect_of(mid, stars_of(visit.player, mid))[0] : 0
}

/** Strikes once, by so many percent harder than usual. */
function blow(visit: Visit, run: Held, harder = 0) {
  const own = kept(run)
  // Taken before the strike, as the only way to know whether this blow brought about a fall.
  const before = beast_now(visit, run)
  const { AD = 0 } = event_attributes(run.act_id, power(visit.player))
  const critical = chance.below(100) < CRITICAL + boon_percent(run.act_id, own.boons, boon.luck)
  // Percentages are added up, not multiplied: 20 from the boon, 30 from the skill and 50 from a
  // surge make the blow twice as strong.
  const force = 1 + (boon_percent(run.act_id, own.boons, boon.force) + help_of(visit, run, STRIKER) + harder) / 100
  // The last factor runs from 0.9 to 1.1. An attack of 1000 at double force and critical deals
  // between 3600 and 4400.
  const damage = Math.round(AD * force * (critical ? 2 : 1) * (0.9 + chance.below(21) / 100))
  strike(struggle(visit, run), visit.player, damage, Infinity)
  const { falls } = beast_now(visit, run)
  const fell = falls > before.falls
  // Noting the fall here, with the exact time, keeps rest_of from searching for it.
  if (fell) Object.assign(den_of(visit, run), { falls, rest: visit.now + REST })
  return { damage, critical, fell }
}

/** Once her energy is full, there are boons to choose from. */
function offer_boons(visit: Visit, run: Held): void {
  const own = kept(run)
  // An offer that is still open is left alone, so that she cannot get other boons by striking
  // again.
  if (own.energy < FULL_ENERGY || own.offer.length) return
  own.offer = boons_to_choose(run.act_id, own.boons, (kinds) => shuffled(kinds, visit.now))
}

/**
 * Values of activityStatus: the first while it can be struck, the other during the days of
 * results.
 */
const RUNNING = 4
const RESULTS = 5

function guild_data(visit: Visit, run: Held) {
  const guild = guild_of(visit)
  const { dealt } = den_of(visit, run).blows
  const best = (guild ? members(visit.world, guild) : []).map(({ user_id }) => dealt[user_id]?.best ?? 0)
  // The 0 is needed for players without a guild, as the maximum of an empty list would be minus
  // infinity.
  return { battle_num: guild_blows(visit, run), max_damage: Math.max(0, ...best) }
}

/** A remedy helps her striker at once, if there is life in him. */
function heal(visit: Visit, run: Held): boolean {
  const place = infirmary(visit, run.act_id)
  const fighter = place && fighter_of(place, STRIKER)
  // One who has fallen is not healed; he needs a revival. The result lets the caller refuse before
  // any energy is spent.
  if (!place || !fighter?.hp) return false
  place.wounds.hp[STRIKER] = Math.min(fighter.max, fighter.hp + sent_hero(visit, run).SelfHealing)
  return true
}

export const handlers: Handlers = {
  CS_DNS_MAIN({ act_id }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: beast_entry.closed }
    const { user_rank, gh_rank, likeNum } = arena_lists(visit, run.act_id)
    return {
      state: beast_entry.open,
      act_id: run.act_id,
      activityStatus: run.running ? RUNNING : RESULTS,
      personData: record_of(visit, run),
      nianBloodData: sent_beast(visit, run),
      ghData: guild_data(visit, run),
      war_list: zone_names(visit.world).map(({ sid_name }) => sid_name),
      getTaskId: told_tasks(visit, run).task_award_data,
      userSpecialAdd: kept(run).skills,
      giftData: packs_of_act(visit, run.act_id),
      userRankList: user_rank,
      ghRankList: gh_rank,
      likeNum,
    }
  },

  CS_DNS_FIGHT({ act_id, to_id }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: beast_blow.closed }
    if (!run.running) return { state: beast_blow.over }
    const place = infirmary(visit, run.act_id)
    const fighter = place && fighter_of(place, STRIKER)
    if (!place || !fighter) return { state: beast_blow.no_hero }
    // Asked before the blow, so that a fall brought about by residents is noted and its sleep
    // respected.
    if (rest_of(visit, run) > visit.now) return { state: beast_blow.resting }
    // Stands before the check of his life and of the day's blows: a fallen striker, or one with no
    // blows left, can still help friends.
    if (to_id) return help(visit, run, to_id)
    if (!fighter.hp) return { state: beast_blow.fallen }
    const day = day_of_event(visit, run)
    if (day.struck >= allowed(visit, run)) return { state: beast_blow.spent }
    const own = kept(run)
    // An open offer has to be taken first, unless her boons leave only a stronger blow to choose.
    if (own.offer.length && !only_strengthens(sent_hero(visit, run), own.boons)) return { state: beast_blow.boon_first }
    const { damage, critical, fell } = blow(visit, run, own.surge ? surge_force(own.surges) : 0)
    // Cleared after the blow has used it, so that it strengthens just one.
    own.surge = false
    day.struck++
    // It strikes back, and the healer does what she can.
    const { level } = beast_now(visit, run)
    // The level was read after her blow, so a beast that has just fallen strikes back with the
    // force of its next level.
    const rage = level >= RAGE_LEVEL && chance.below(100) < RAGE
    const force = beast_force(run.act_id, level) * (rage ? 2 : 1)
    // A guard of 20 percent turns 1000 into 800.
    const taken = Math.round(force * (1 - boon_percent(run.act_id, own.boons, boon.guard) / 100))
    const hurt = Math.max(0, fighter.hp - taken)
    const care = HEALING * (1 + (boon_percent(run.act_id, own.boons, boon.remedy) + help_of(visit, run, HEALER)) / 100)
    // With 4900 of 5000 left and 300 taken, 4600 remain and the healer restores 36 at the plain
    // share of 0.12. If nothing remains she cannot help, and he stays fallen.
    const healed = hurt && owns(visit, run, HEALER) ? Math.min(fighter.max - hurt, Math.round(taken * care)) : 0
    place.wounds.hp[STRIKER] = hurt + healed
    own.best = Math.max(own.best, damage)
    // Only the healer gathers energy, so without her no boons are offered.
    if (owns(visit, run, HEALER)) own.energy = Math.min(FULL_ENERGY, own.energy + BLOW_ENERGY)
    offer_boons(visit, run)
    // One point for ten of damage: 1234 give 123.
    season_scores(run).user_rank += Math.round(damage / 10)
    const more = 1 + boon_percent(run.act_id, own.boons, boon.feast) / 100
    // With a feast of 40 percent, 7 coins for a blow and 28 for one that fells it.
    const coins = Math.round((fell ? 20 : 5) * more)
    const awards = give(visit, item(OZ_ITEM.beast_coin, coins), 'add')
    // Read at the end, so that a fall just caused shows no life and the time of waking.
    const { blood, deadline } = sent_beast(visit, run)
    return {
      state: beast_blow.done,
      personalUpdate: record_of(visit, run),
      nianData: { blood, deadline },
      ghUpdate: guild_data(visit, run),
      damage,
      userBjFlag: Number(critical),
      bossBjFlag: Number(rage),
      awards,
    }
  },

  CS_DNS_ZY({ act_id, type }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: beast_boon.closed }
    if (!run.running) return { state: beast_boon.over }
    const own = kept(run)
    const kind = Number(type)
    if (own.energy < FULL_ENERGY) return { state: beast_boon.early }
    // Type 0 asks for a stronger blow and passes over an open offer only when strengthening is all
    // that is left.
    const strengthens = !kind && only_strengthens(sent_hero(visit, run), own.boons)
    if (own.offer.length && !strengthens) {
      if (!own.offer.includes(kind)) return { state: beast_boon.bad }
      own.boons[kind] = (own.boons[kind] ?? 0) + BOON_LEVELS
      // The boon counts even if he has fallen and cannot be healed, so the result is ignored here.
      if (kind === boon.remedy) heal(visit, run)
    } else if (kind === boon.remedy) {
      // Returns before the energy is cleared, so she keeps it for another choice.
      if (!heal(visit, run)) return { state: beast_boon.fallen }
    } else {
      // Counted first, since the force of the coming blow is reckoned from this number.
      own.surges++
      own.surge = true
    }
    // Reached only by a choice that worked; the refusals above leave energy and offer as they
    // were.
    own.energy = 0
    own.offer = []
    return { state: beast_boon.done, type: kind, update: record_of(visit, run) }
  },

  CS_DNS_CFSKILL({ act_id, hero_id }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: beast_skill.closed }
    if (!run.running) return { state: beast_skill.over }
    const mid = Number(hero_id)
    const stars = stars_of(visit.player, mid)
    if (!BEAST_HEROES[run.act_id]?.includes(mid)) return { state: beast_skill.bad }
    if (!hero_of(visit.player, { mid }) || !stars) return { state: beast_skill.no_hero }
    const { skills } = kept(run)
    const now = skill_state(skills[mid], visit.now, day_start(visit, DAWN))
    // A skill must be ready: one that works now and one that is used up are told apart for the
    // client.
    if (now !== 'ready') return { state: now === 'used' ? beast_skill.used : beast_skill.working }
    const [, minutes] = effect_of(mid, stars)
    // The end is fixed now from her present stars, 10 minutes being 600 seconds, whereas the force
    // is looked up again at each blow.
    const skill = { mid, act_id: run.act_id, time: visit.now, end_time: visit.now + 60 * minutes }
    skills[mid] = skill
    const { hero_battle, add_num, att_type } = record_of(visit, run)
    return { state: beast_skill.done, addData: skill, personData: { hero_battle, add_num, att_type } }
  },

  CS_DNS_FUHUO({ act_id }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: beast_revival.closed }
    const place = infirmary(visit, run.act_id)
    // The run was found above, so a missing place can only mean that it is no longer running.
    if (!place) return { state: beast_revival.over }
    const result = bring_back(visit, run.act_id, place, STRIKER)
    if (result.outcome !== 'done') return { state: beast_revival[result.outcome] }
    const { revive_num, hero_battle } = record_of(visit, run)
    return { state: beast_revival.done, update: { revive_num, hero_battle }, cost: spent(result.cost) }
  },

  CS_DNS_AWARD({ act_id, task_id }, visit) {
    const run = held(visit, act_id)
    // Does not ask for running, so awards can still be claimed during the days of results.
    return { state: run ? event_award[claim_task(visit, run, task_id).outcome] : event_award.closed }
  },

  CS_DNS_RANK({ act_id }, visit) {
    const { user_rank = [], gh_rank = [], own = {}, likeNum = {} } = arena_lists(visit, act_id)
    if (!held(visit, act_id)) return { state: beast_ranking.closed }
    return { state: beast_ranking.done, personalListMsg: user_rank, familyListMsg: gh_rank, own, likeNum }
  },

  CS_DNS_LIKE: (ask, visit) => like_in_season(visit, ask, beast_like),
}

/** She strikes for a friend, whose healer gains energy by it. */
function help(visit: Visit, run: Held, to_id: Num) {
  // Answers bad for one who is not among her friends in this event or whom today_assist marks as
  // helped.
  const friend = event_friends(visit, run, hero_in(run, STRIKER)).find(
    ({ user_id }) => Number(user_id) === Number(to_id),
  )
  const other = player_of(visit.world, to_id)
  if (!friend || !other || friend.today_assist) return { state: beast_blow.bad }
  if (friends_today(visit, run).helped.length >= HELPS) return { state: beast_blow.used_up }
  // An ordinary blow at the shared beast: it uses up neither a surge nor a blow of the day, and
  // the beast does not strike back.
  blow(visit, run)
  note_help(visit, run, other)
  // The same visit in the friend's name, so that the record, the ownership of the healer and the
  // offer are those of the friend.
  const theirs: Visit = { ...visit, player: other }
  const their_run = is_resident(other) ? undefined : held(theirs, run.act_id)
  // A resident returns the favour at once.
  const [whose, which] = their_run ? [theirs, their_run] : [visit, run]
  // The friend's record, or her own if the friend is a resident or has no such run.
  const own = kept(which)
  if (owns(whose, which, HEALER)) own.energy = Math.min(FULL_ENERGY, own.energy + 1)
  offer_boons(whose, which)
  helps(which).received++
  give(visit, [{ type: itemtype.ITEM, id: OZ_ITEM.beast_coin, num: 5 }])
  // Her own record, even when the energy went to the friend.
  return { state: beast_blow.done, to_id: other.user_id, personalUpdate: record_of(visit, run) }
}
