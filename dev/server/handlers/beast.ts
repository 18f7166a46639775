/** The New Year's beast: one for all servers of a zone. Its level and life follow from the sum of all blows. */
import { chance } from '#core/chance'
import { itemtype } from '#core/names/items'
import type { BeastBlow, BeastStanding } from '#core/names/messages/festival'
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import {
  BEAST_HEROES,
  BEASTS,
  BLOW_ENERGY,
  BOON_LEVELS,
  beast_lives,
  beast_row,
  beast_task,
  blows_a_day,
  boon,
  boon_percent,
  boons_to_choose,
  FULL_ENERGY,
  HEALER,
  HELPS,
  RAGE,
  RAGE_LEVEL,
  type Skill,
  STRIKER,
  skill_force,
  skill_state,
  skill_time,
  striker_attributes,
  striker_life,
  surge_force,
} from '#festival/state/beast/rules'
import { beast_blow, beast_boon, beast_entry, beast_skill } from '#festival/state/outcomes'
import { type Blows, dealt_by_all, no_blows, type Struggle, standing, strike } from '../bosses'
import { act_run, type Held, per_run, type Run } from '../calendar'
import { DAY, daily, day_start } from '../daily'
import type { Handlers, Visit } from '../define'
import { event_friends, friends_today, helps, keepsake_star, note_help } from '../event_helps'
import { own_counters } from '../event_tasks'
import { power } from '../faces'
import { give, item } from '../give'
import { guild_of, members } from '../guilds'
import { everybody, is_resident, player_of, shuffled } from '../others'
import { stars_of } from '../rivals'
import { mail_season_prize, season_scores, season_zone } from '../season_boards'
import { shared } from '../World'
import { fighter_of, type Infirmary, infirmaries, revived_today, unhurt } from '../wounded'
import { hero_of } from './heroes'

/** So long it sleeps after it has fallen, in seconds. */
const REST = 300
const DAWN = 5
/** What a resident who strikes all day long deals, in blows of the first level's measure. */
const MIGHT = 5000
const CRITICAL = 15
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
  skills: {} as Record<number, Skill>,
}))
/** Blows of today, and how many friends have given her. */
const today = daily('beast_day', (): Record<number, { struck: number; given: number }> => ({}))

function day_of_event(visit: Visit, { act_id }: Held) {
  const day = today(visit)
  const own = day[act_id] ?? { struck: 0, given: 0 }
  day[act_id] = own
  return own
}

function held(visit: Visit, act: Num): Held | undefined {
  const run = BEASTS.includes(Number(act)) ? act_run(visit, act) : undefined
  return run && visit.now >= run.start ? run : undefined
}

const hero_in = ({ act_id }: Held, place: number): number => BEAST_HEROES[act_id]?.[place - 1] ?? 0
const owns = ({ player }: Visit, run: Held, place: number): boolean =>
  is_resident(player) || !!hero_of(player, { mid: hero_in(run, place) })

export function den_of({ world }: Visit, { act_id, start }: Held): Den {
  const all = dens(world)
  const key = `${act_id} ${start}`
  const den = all[key] ?? { blows: no_blows(), rest: 0, falls: 0 }
  all[key] = den
  return den
}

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
  const needed = lives.slice(0, falls).reduce((sum, life) => sum + life, beyond)
  const fight = struggle(visit, run)
  let before = run.start
  let after = fight.until
  while (after - before > 1) {
    const until = Math.floor((before + after) / 2)
    if (dealt_by_all({ ...fight, blows: { ...fight.blows, reached: 0 }, until }) < needed) before = until
    else after = until
  }
  return after
}

/** Until when it sleeps. */
function rest_of(visit: Visit, run: Held): number {
  const den = den_of(visit, run)
  const { falls } = beast_now(visit, run)
  if (falls > den.falls) {
    den.falls = falls
    den.rest = fell_at(visit, run, falls) + REST
  }
  return den.rest
}

function infirmary(visit: Visit, act: Num): Infirmary | undefined {
  const run = held(visit, act)
  if (!run?.running) return undefined
  const life = owns(visit, run, STRIKER) ? striker_life(run.act_id, power(visit.player)) : undefined
  return {
    wounds: kept(run).wounds,
    max: (id) => (id === STRIKER ? life : undefined),
    points: 0,
    highest: () => 0,
    revives_only: true,
  }
}

const guild_blows = (visit: Visit, run: Held): number => {
  const guild = guild_of(visit)
  if (!guild) return 0
  const { blows } = den_of(visit, run)
  const days = (Math.min(visit.now, run.end) - run.start) / DAY
  return members(visit.world, guild).reduce(
    (sum, member) => sum + (is_resident(member) ? Math.floor(2 * days) : (blows.dealt[member.user_id]?.times ?? 0)),
    0,
  )
}

for (const act of BEASTS) {
  infirmaries.set(act, (visit) => infirmary(visit, act))
  own_counters.set(act, {
    [beast_task.falls]: (visit, run) => beast_now(visit, run).falls,
    [beast_task.best]: (_, run) => kept(run).best,
    [beast_task.guild]: guild_blows,
  })
}

const allowed = (visit: Visit, run: Held): number =>
  blows_a_day(run.act_id, keepsake_star(visit.player, hero_in(run, STRIKER))) + day_of_event(visit, run).given

/** By how many percent her gathered energy makes the next blow stronger. */
function surge_of(run: Held): number {
  const { surge, surges } = kept(run)
  return surge ? surge_force(surges) : 0
}

function told(visit: Visit, run: Held): BeastStanding {
  const { wounds, energy, boons, offer, best, skills } = kept(run)
  const place = infirmary(visit, run.act_id)
  return {
    beast: { ...beast_now(visit, run), rest: rest_of(visit, run) },
    power: power(visit.player),
    striker: place && fighter_of(place, STRIKER),
    healer: owns(visit, run, HEALER),
    revive: revived_today(visit, wounds),
    struck: day_of_event(visit, run).struck,
    allowed: allowed(visit, run),
    energy,
    boons,
    offer,
    surge: surge_of(run),
    best,
    points: season_scores(run).user_rank,
    skills,
    dawn: day_start(visit, DAWN),
    helped: friends_today(visit, run).helped.length,
    helped_by: helps(run).received,
  }
}

/** By what percent a special skill helps now. */
function help_of(visit: Visit, run: Held, place: number): number {
  const mid = hero_in(run, place)
  const works = skill_state(kept(run).skills[mid], visit.now, day_start(visit, DAWN)) === 'working'
  return works ? skill_force(stars_of(visit.player, mid)) : 0
}

/** Strikes once, by so many percent harder than usual: what that takes of the beast, and whether it falls. */
function blow(visit: Visit, run: Held, harder = 0): BeastBlow {
  const own = kept(run)
  const before = beast_now(visit, run)
  const { AD = 0 } = striker_attributes(run.act_id, power(visit.player))
  const critical = chance.below(100) < CRITICAL + boon_percent(run.act_id, own.boons, boon.luck)
  const force = 1 + (boon_percent(run.act_id, own.boons, boon.force) + help_of(visit, run, STRIKER) + harder) / 100
  const damage = Math.round(AD * force * (critical ? 2 : 1) * (0.9 + chance.below(21) / 100))
  strike(struggle(visit, run), visit.player, damage, Infinity)
  const { falls } = beast_now(visit, run)
  const fell = falls > before.falls
  if (fell) Object.assign(den_of(visit, run), { falls, rest: visit.now + REST })
  return { damage, critical, fell, taken: 0, rage: false, healed: 0, awards: [] }
}

export const handlers: Handlers = {
  CS_DNS_MAIN({ act_id }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: beast_entry.closed }
    if (!run.running) return { state: beast_entry.over, act_id: run.act_id }
    return { state: beast_entry.open, act_id: run.act_id, standing: told(visit, run), servers: season_zone(visit, run) }
  },

  CS_DNS_FIGHT({ act_id, to_id }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: beast_blow.closed }
    if (!run.running) return { state: beast_blow.over }
    const place = infirmary(visit, run.act_id)
    const fighter = place && fighter_of(place, STRIKER)
    if (!place || !fighter) return { state: beast_blow.no_hero }
    if (rest_of(visit, run) > visit.now) return { state: beast_blow.resting }
    if (to_id) return help(visit, run, to_id)
    if (!fighter.hp) return { state: beast_blow.fallen }
    const day = day_of_event(visit, run)
    if (day.struck >= allowed(visit, run)) return { state: beast_blow.spent }
    const own = kept(run)
    if (own.offer.length) return { state: beast_blow.boon_first }
    const struck = blow(visit, run, surge_of(run))
    own.surge = false
    day.struck++
    // It strikes back, and the healer does what she can.
    const { level } = beast_now(visit, run)
    const rage = level >= RAGE_LEVEL && chance.below(100) < RAGE
    const force = (Number(String(beast_row(run.act_id, level)?.att ?? '').split('#')[1]) || 0) * (rage ? 2 : 1)
    const taken = Math.round(force * (1 - boon_percent(run.act_id, own.boons, boon.guard) / 100))
    const hurt = Math.max(0, fighter.hp - taken)
    const care = HEALING * (1 + (boon_percent(run.act_id, own.boons, boon.remedy) + help_of(visit, run, HEALER)) / 100)
    const healed = hurt && owns(visit, run, HEALER) ? Math.min(fighter.max - hurt, Math.round(taken * care)) : 0
    place.wounds.hp[STRIKER] = hurt + healed
    own.best = Math.max(own.best, struck.damage)
    if (owns(visit, run, HEALER)) own.energy = Math.min(FULL_ENERGY, own.energy + BLOW_ENERGY)
    if (own.energy >= FULL_ENERGY)
      own.offer = boons_to_choose(run.act_id, own.boons, (kinds) => shuffled(kinds, visit.now))
    season_scores(run).user_rank += Math.round(struck.damage / 10)
    const more = 1 + boon_percent(run.act_id, own.boons, boon.feast) / 100
    const coins = Math.round((struck.fell ? 20 : 5) * more)
    const awards = give(visit, item(OZ_ITEM.beast_coin, coins), 'add')
    return { state: beast_blow.done, standing: told(visit, run), blow: { ...struck, taken, rage, healed, awards } }
  },

  CS_DNS_ZY({ act_id, type }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: beast_boon.closed }
    if (!run.running) return { state: beast_boon.over }
    const own = kept(run)
    const kind = Number(type)
    if (own.energy < FULL_ENERGY) return { state: beast_boon.early }
    if (own.offer.length) {
      if (!own.offer.includes(kind)) return { state: beast_boon.bad }
      own.boons[kind] = (own.boons[kind] ?? 0) + BOON_LEVELS
    } else {
      own.surges++
      own.surge = true
    }
    own.energy = 0
    own.offer = []
    return { state: beast_boon.done, standing: told(visit, run) }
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
    if (now !== 'ready') return { state: now === 'used' ? beast_skill.used : beast_skill.working }
    skills[mid] = { time: visit.now, end: visit.now + skill_time(stars) }
    return { state: beast_skill.done, standing: told(visit, run) }
  },
}

/** She strikes for a friend, who can then strike once more herself. */
function help(visit: Visit, run: Held, to_id: Num) {
  const friend = event_friends(visit, run, hero_in(run, STRIKER)).find(
    ({ user_id }) => Number(user_id) === Number(to_id),
  )
  const other = player_of(visit.world, to_id)
  if (!friend || !other || friend.today_assist) return { state: beast_blow.bad }
  if (friends_today(visit, run).helped.length >= HELPS) return { state: beast_blow.used_up }
  const struck = blow(visit, run)
  note_help(visit, run, other)
  const theirs: Visit = { ...visit, player: other }
  const their_run = is_resident(other) ? undefined : held(theirs, run.act_id)
  // A resident returns the favour at once.
  const [whose, which] = their_run ? [theirs, their_run] : [visit, run]
  day_of_event(whose, which).given++
  helps(which).received++
  give(visit, [{ type: itemtype.ITEM, id: OZ_ITEM.beast_coin, num: 5 }])
  return {
    state: beast_blow.done,
    standing: told(visit, run),
    blow: struck,
    data: event_friends(visit, run, hero_in(run, STRIKER)),
  }
}
