/** How fast somebody rides, and what comes of it. For client and server alike. */
import { prices } from '#core/prices'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { lookup } from '#core/tools/lookup'
import { tier_of } from '#core/tools/tier_of'
import type { ChildRecord, Person } from '#palace/state/records'
import { is_small } from '#palace/state/records'

/** The race between servers, and the hero who opens it. */
export const WORLD_RACE = 281
/** The race between servers can be ridden today, and she has not looked at it yet. */
export const RACE_DOT = 'palace_smc'
export const HORSEMAN = 601

/** The blood line of the horsemen. Where it has no people, those of the dunes ride. */
const HORSEMEN = 71
const DUNES = 5
const riding_line = (): number => (ApiTool.getAPINode('XUETONG', { wh: HORSEMEN }) ? HORSEMEN : DUNES)

/** In metres. */
export const COURSE = 32_000
/** Where her horse can be cheered. */
export const CHEERS = [3000, 12_000, 21_000] as const
/** It is faster by that share for so many seconds. */
const FASTER = 0.2
export const CHEERED = 8

/** Of the ranking of the race between servers: how many ride on the next day. */
export const PLACES: Readonly<Record<number, number>> = { 1: 32, 2: 32, 3: 16, 4: 8 }
export const LIKES = 3
/** So many further races she may buy in the race between servers. */
export const WORLD_PURCHASES = 10
/** What a further race costs, at home too, in zijin. */
export const RACE_PRICE = prices.horse_race

const GENERATIONS = 5
const STAR = 3
const SKILL = 2
const HORSE = 150

/** Two further heroes who know horses, and what each of them adds. */
export const GROOMS: readonly number[] = [173, 174]
const GROOM = 50

/** What a figure of her own, the hero of the horsemen, his keepsake's stars and awakenings add; and how many likes one more. */
export interface Gains {
  figure: number
  hero: number
  star: number
  awakened: number
  likes: number
}

export const can_ride = (who: Person): boolean =>
  lookup.get_fz_whq(who) === riding_line() && !('fenghao' in who && is_small(who as ChildRecord))

function generation(daishu: string): number {
  const place = Number(daishu.split('_')[1])
  return place >= 1 && place <= GENERATIONS ? GENERATIONS + 1 - place : 0
}

const has_own_figure = (avatar: string): boolean =>
  !!Number(avatar) && !!ApiTool.getAPINode('SYSFZINFO', { wenhua: riding_line(), unlock_lihui_id: Number(avatar) })

/** Metres a second, of her own: charm, generation, shine, blood, figure, skills, and the horse. */
export const own_speeds = (who: Person, gains: Gains): number[] => [
  Math.floor(who.meili),
  generation(String(who.daishu)),
  STAR * who.shine_star,
  who.strengthen_level,
  has_own_figure(who.avatar) ? gains.figure : 0,
  SKILL * who.skill_level.reduce((sum, level) => sum + level, 0),
  HORSE,
]

/** Who else makes her faster: how many grooms, the hero of the horsemen, the stars of his keepsake and of awakenings, and likes. */
export interface Backing {
  grooms: number
  hero: boolean
  keepsake: number
  awakened: number
  likes: number
}

export const extra_speeds = ({ grooms, hero, keepsake, awakened, likes }: Backing, gains: Gains): number[] => [
  GROOM * grooms + (hero ? gains.hero : 0),
  hero ? gains.star * keepsake : 0,
  gains.awakened * awakened,
  Math.floor(likes / gains.likes),
]

export const sum_of = (speeds: readonly number[]): number => speeds.reduce((sum, speed) => sum + speed, 0)

/** How far she has come after so many seconds, when cheers have begun at these. */
export function metres_at(speed: number, seconds: number, cheers: readonly number[] = []): number {
  const cheered = cheers.reduce((sum, since) => sum + Math.max(0, Math.min(seconds - since, CHEERED)), 0)
  return speed * (seconds + FASTER * cheered)
}

/** In seconds, with one place behind the point. Each cheer is over before the finish, so it does not matter when it was. */
export const finish_time = (speed: number, cheers = 0): number =>
  Math.round(10 * (COURSE / speed - cheers * CHEERED * FASTER)) / 10

/** What that time gets; nothing for who was too slow. */
export const prize_of = (type: number, time: number): Row<'HORSE_RACE_AWARD'> | undefined =>
  tier_of(ApiTool.getAPINodes('HORSE_RACE_AWARD', { type }) ?? [], time, { below: 'longest_time' })
