/**
 * The patrol and its hunt as her screens know them, by what the server tells of them. An answer tells only what has changed:
 * all else stays, and her battles are counted here.
 */
import type { Told } from '#core/names/messages'
import type { SentWave } from '#core/names/messages/stage'
import { FIRST_WAVE, told_wave, type WaveRecord } from '#pvp/state/waves'

export interface March {
  wave: WaveRecord
  /** Battles of today, and of this week. */
  pve_num: number
  week_num: number
  /** Whom the hunt is after. */
  boss?: number
  /** The most that she has done to it. */
  max_damage: number
}

export const START: March = {
  wave: FIRST_WAVE,
  pve_num: 0,
  week_num: 0,
  max_damage: 0,
}

/** How the wave stands, or the next one. */
const at_wave = (march: March, news: Partial<SentWave>): March => ({
  ...march,
  wave: told_wave(march.wave, news),
  pve_num: news.pve_num ?? march.pve_num,
})

const count = (march: March, battles: number): March => ({
  ...march,
  pve_num: march.pve_num + battles,
  week_num: march.week_num + battles,
})

export const entered = (march: March, { self_pve, week_num }: Told<'SC_XBS_MAIN'>): March => ({
  ...at_wave(march, self_pve ?? {}),
  week_num: week_num ?? march.week_num,
})

/** A battle counts from its beginning. */
export const begun = (march: March): March => count(march, 1)

export const fought = (march: March, reply: Told<'SC_XBS_FIGHT_OVER'>): March => at_wave(march, reply)

/** Battles that were repeated without being played. */
export const repeated = (march: March, { update = {}, num = 0 }: Told<'SC_XBS_FIGHT_QUICK'>): March =>
  at_wave(count(march, num), update)

export const hunting = (march: March, { xbsl_boss, xbsl_saodang = 0 }: Told<'SC_XBSL_MAIN'>): March =>
  xbsl_boss ? { ...march, boss: xbsl_boss, max_damage: xbsl_saodang } : march

export const hunted = (march: March, damage: number): March => ({
  ...march,
  max_damage: Math.max(march.max_damage, damage),
})
