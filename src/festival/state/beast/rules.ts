/** The New Year's beast: a whole zone strikes it, each player with a hero of the event, whom a healer strengthens. For client and server alike. */

import { getsx } from '#core/battle/attr/strings'
import { boon_value, boons_offered, FULL_BOON } from '#core/battle/boons'
import type { BeastHero, BeastSkill } from '#core/names/messages/festival'
import { ApiTool } from '#core/tables/ApiTool'
import { times } from '#core/tools/times'

/** How the server numbers both among those who keep their wounds. */
export const STRIKER = 1
export const HEALER = 2

/** The healer's energy: each blow brings some, and so much is needed for a boon. */
export const FULL_ENERGY = 10
export const BLOW_ENERGY = 2
/** By so many levels a chosen boon grows. */
export const BOON_LEVELS = 20
/** By so many percent her energy makes one blow stronger, and by one more each time. */
const SURGE = 100
export const surge_force = (surges: number): number => SURGE + surges

/** Friends whom she may help a day; each of them can then strike once more. */
export const HELPS = 3

/** Kinds of boons in ACTNIANBUFF. */
export enum boon {
  guard = 2,
  feast = 3,
  luck = 4,
  remedy = 6,
  force = 17,
}

/** What its tasks count. */
export enum beast_task {
  /** How often it has fallen. */
  falls = 20,
  best = 21,
  /** Blows of her guild. */
  guild = 22,
}

/** From that hour on she can use a special skill again. */
export const DAWN = 5

/** How it stands with her special skill: `dawn` is when this day began. */
export function skill_state(
  skill: Pick<BeastSkill, 'time' | 'end_time'> | undefined,
  now: number,
  dawn: number,
): 'ready' | 'working' | 'used' {
  if (!skill) return 'ready'
  if (now < skill.end_time) return 'working'
  return skill.time >= dawn ? 'used' : 'ready'
}

/** What she sees of it: from midnight on she may ask for it again, and until dawn the server says whether it works. */
export const skill_shown = (skill: Parameters<typeof skill_state>[0], now: number) =>
  skill_state(skill, now, times.get_hour_time(now, DAWN))

/** Beyond the last level it stays as strong as there. */
export const beast_row = (act_id: number, level: number) =>
  ApiTool.getAPINode('ACTNIANBATTLE', { act_id, level }) ?? ApiTool.getAPINodes('ACTNIANBATTLE', { act_id })?.at(-1)
/** What it strikes back with, before chance. */
export const beast_force = (act_id: number, level: number): number =>
  getsx(String(beast_row(act_id, level)?.att ?? '')).AD ?? 0
export const beast_lives = (act_id: number): number[] =>
  (ApiTool.getAPINodes('ACTNIANBATTLE', { act_id }) ?? []).map(({ hp }) => hp)

/** Blows a day, by the stars of the striker's keepsake. */
export const blows_a_day = (act_id: number, hero_id: number, keepsake_star: number): number =>
  ApiTool.getAPINode('ACTNIANKEEPSAKE', { act_id, hero_id, keepsake_star })?.num ?? 0

/** From that level on the beast flies into a rage now and then, and strikes back twice as hard. */
export const RAGE_LEVEL = 20
/** How often, in percent. */
export const RAGE = 25

/** What a boon adds at her level, in percent. */
export const boon_percent = (act_id: number, boons: Readonly<Record<string, number>>, type: boon): number =>
  boons[type] ? (boon_value({ type, lv: boons[type] }, act_id)?.value ?? 0) : 0

/**
 * Full energy makes her next blow stronger where it can do nothing else: her striker is unhurt, and no boon that she has can grow.
 * Otherwise she chooses one.
 */
export const only_strengthens = (
  { hero_blood = 0, HP = 0 }: Partial<BeastHero> = {},
  boons: Readonly<Record<string, number>>,
): boolean => hero_blood >= HP && Object.values(boons).every((level) => level >= FULL_BOON)

/** Kinds of boons that she may choose from, in the order of `shuffle`; none once all are full. */
export const boons_to_choose = (
  act_id: number,
  boons: Readonly<Record<string, number>>,
  shuffle: (kinds: readonly number[]) => number[],
): number[] => boons_offered(act_id, [], boons, shuffle).filter((kind) => (boons[kind] ?? 0) < FULL_BOON)
