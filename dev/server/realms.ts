/** The secret realm of a guild: one boss at a time, which all members fight. */
import type { RealmBoss } from '#core/names/messages/guild'
import {
  better,
  COUNTED,
  check_special_mj,
  group_of,
  is_unlocked,
  MORNING,
  type Reached,
  type RealmStage,
  realm_feat,
  realm_opening,
  support_of,
} from '#guild/state/realm/rules'
import { GUILD_LEVEL } from '#guild/state/tracks'
import { type Blows, by_damage, life_left, no_blows, type Struggle, strike } from './bosses'
import { DAY, day_start, HOUR, week_start } from './daily'
import type { Visit } from './define'
import { by_guild, DAWN, type Guild, leader_of, members, track_level } from './guilds'
import { support_num } from './handlers/supports'
import { is_resident } from './others'
import { rows } from './rows'

/** A boss that has been opened today. */
interface Opened {
  boss_id: number
  time: number
  end_time: number
  blows: Blows
  /** By user id and kind: what is counted in her best fight. */
  feats: Record<number, Record<number, number>>
  felled?: true
}

/** So many bosses a guild opens in a day. */
const OPENINGS = 3
/** The part of a boss's life that a resident takes who does everything while it is open. */
const PART = 0.1
/** What she deals in a day to a boss that cannot be felled. */
const SPECIAL_MIGHT = 400_000

const lasting = by_guild('realm', () => ({ cleared: [] as number[], kills: {} as Record<number, number>, best: 0 }))
const today = by_guild('realm_today', () => ({ opened: [] as Opened[] }), 'day')
const this_week = by_guild('realm_week', () => ({}) as Record<number, Blows>, 'week')

export const realm_stage = (id: unknown): RealmStage | undefined =>
  rows('GHSECRETSTAGE').find((row) => row.id === Number(id))

export const cleared_stages = (guild: Guild, visit: Visit): number[] => lasting(guild, visit).cleared

export function best_blow(guild: Guild, visit: Visit): number {
  return lasting(guild, visit).best
}

/** The fight against a boss that is or was open today. */
function struggle(guild: Guild, visit: Visit, boss: Opened): Struggle {
  const stage = realm_stage(boss.boss_id)
  const { HP = 0, count_down = DAY } = stage ?? {}
  return {
    blows: boss.blows,
    fighters: members(visit.world, guild),
    key: `realm ${boss.boss_id} ${boss.time}`,
    since: boss.time,
    until: Math.min(visit.now, boss.end_time),
    might: check_special_mj(boss.boss_id) ? SPECIAL_MIGHT : (HP * PART * DAY) / count_down,
  }
}

/** Damage of this week to a boss that cannot be felled. */
export function weekly_damage(guild: Guild, visit: Visit, stage: number): Struggle {
  const kept = this_week(guild, visit)
  kept[stage] ??= no_blows()
  const since = week_start(visit, DAWN)
  return {
    blows: kept[stage],
    fighters: members(visit.world, guild),
    key: `realm ${stage}`,
    since,
    until: visit.now,
    might: SPECIAL_MIGHT,
  }
}

export function life_of(guild: Guild, visit: Visit, boss: Opened): number {
  const life = realm_stage(boss.boss_id)?.HP ?? 0
  return check_special_mj(boss.boss_id) ? life : life_left(struggle(guild, visit, boss), life)
}

function reached(guild: Guild, visit: Visit): Reached {
  const { best: damage, cleared } = lasting(guild, visit)
  return { level: track_level(guild, GUILD_LEVEL), damage, cleared }
}

/** What has been felled since somebody last looked counts from now on. */
function count_kills(guild: Guild, visit: Visit): void {
  const own = lasting(guild, visit)
  for (const boss of today(guild, visit).opened) {
    if (boss.felled || life_of(guild, visit, boss)) continue
    boss.felled = true
    own.kills[boss.boss_id] = (own.kills[boss.boss_id] ?? 0) + 1
    if (!own.cleared.includes(boss.boss_id)) own.cleared.push(boss.boss_id)
  }
}

const is_morning = (visit: Visit): boolean => visit.now >= day_start(visit) + MORNING * HOUR
const is_open = (guild: Guild, visit: Visit, boss: Opened): boolean =>
  visit.now <= boss.end_time && life_of(guild, visit, boss) > 0

function begin(guild: Guild, visit: Visit, stage: RealmStage): Opened {
  const { id: boss_id, count_down } = stage
  const boss = { boss_id, time: visit.now, end_time: visit.now + count_down, blows: no_blows(), feats: {} }
  today(guild, visit).opened.push(boss)
  return boss
}

/** The stages of a boss follow each other. */
const follows = (stage: RealmStage, cleared: readonly number[]): boolean =>
  stage.difficulty === 1 || cleared.includes(stage.id - 1)

/** Where a resident leads, she opens a boss each day: the easiest that nobody has felled. */
function open_for_leader(guild: Guild, visit: Visit): void {
  const { opened } = today(guild, visit)
  const leader = leader_of(visit.world, guild)
  if (opened.length || !is_morning(visit) || !leader || !is_resident(leader)) return
  const have = reached(guild, visit)
  const first = (stage: RealmStage) => realm_stage(100 * group_of(stage.id) + 1) ?? stage
  const open = rows('GHSECRETSTAGE').filter(
    (stage) => !check_special_mj(stage.id) && is_unlocked(first(stage), have) && follows(stage, have.cleared),
  )
  const next = open.find(({ id }) => !have.cleared.includes(id)) ?? open.at(-1)
  if (next) begin(guild, visit, next)
}

/** All that has been opened today. */
export function opened_today(guild: Guild, visit: Visit): Opened[] {
  open_for_leader(guild, visit)
  count_kills(guild, visit)
  return today(guild, visit).opened
}

export const told_boss = (guild: Guild, visit: Visit, boss: Opened): RealmBoss => ({
  boss_id: boss.boss_id,
  hp: life_of(guild, visit, boss),
  time: boss.time,
  end_time: boss.end_time,
  gh_id: guild.id,
})

/** The stage that somebody with the right to it wants to open. */
export function open_boss(guild: Guild, visit: Visit, id: unknown): realm_opening | Opened {
  const stage = realm_stage(id)
  const opened = opened_today(guild, visit)
  const have = reached(guild, visit)
  if (!stage) return realm_opening.bad
  if (!is_morning(visit)) return realm_opening.closed
  if (opened.some((boss) => is_open(guild, visit, boss))) return realm_opening.busy
  const again = opened.some((boss) => group_of(boss.boss_id) === group_of(stage.id))
  if (opened.length >= OPENINGS || again) return realm_opening.enough_today
  const first = realm_stage(100 * group_of(stage.id) + 1) ?? stage
  if (have.level < Number(first.unlock.split('|')[0])) return realm_opening.low_level
  if (!is_unlocked(first, have) || !follows(stage, have.cleared)) return realm_opening.locked
  return begin(guild, visit, stage)
}

export function open_now(guild: Guild, visit: Visit, id: number): Opened | undefined {
  return opened_today(guild, visit).find((boss) => boss.boss_id === id)
}

/** Her blows, each as strong; what is counted in a fight is kept where it is her best. */
export function strike_boss(
  guild: Guild,
  visit: Visit,
  boss: Opened,
  { damage, times, counted }: { damage: number; times: number; counted?: Record<number, number> },
): void {
  const { player } = visit
  const own = lasting(guild, visit)
  const before = struggle(guild, visit, boss)
  own.best = Math.max(own.best, damage)
  if (check_special_mj(boss.boss_id))
    strike(weekly_damage(guild, visit, boss.boss_id), player, damage, Number.POSITIVE_INFINITY, times)
  strike(before, player, damage, life_of(guild, visit, boss), times)
  if (!counted) return
  const feats = boss.feats[player.user_id] ?? {}
  boss.feats[player.user_id] = feats
  for (const type of COUNTED) {
    const known = feats[type]
    const now = Number(counted[type]) || 0
    feats[type] = known === undefined ? now : better(type, known, now)
  }
  count_kills(guild, visit)
}

/** Most bosses have none. */
export function supports_of(guild: Guild, visit: Visit, stage: number): number {
  const kind = support_of(stage)
  return kind ? support_num(guild, visit, kind) : 0
}

/** For achievements: how a boss of today stands, and what the visitor has done. */
export function deeds_with(guild: Guild, visit: Visit, boss: Opened) {
  const fight = struggle(guild, visit, boss)
  const order = by_damage(fight).map(({ player }) => player.user_id)
  const own = boss.feats[visit.player.user_id] ?? {}
  return {
    untouched: !order.length,
    order,
    hp: life_of(guild, visit, boss),
    rank: order.indexOf(visit.player.user_id) + 1,
    kills: lasting(guild, visit).kills[boss.boss_id] ?? 0,
    supports: supports_of(guild, visit, boss.boss_id),
    feats: own,
    own: (type: number) => own[type] ?? 0,
  }
}

export const counts = (ask: Record<string, unknown>): Record<number, number> => ({
  [realm_feat.crits]: Number(ask.baoji_num),
  [realm_feat.losses]: Number(ask.die_num),
  [realm_feat.minions]: Number(ask.monster_die_num),
  [realm_feat.confusions]: Number(ask.bechaos_num),
})
