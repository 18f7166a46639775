/** Monsters who come in waves and keep their wounds from one battle to the next, for client and server alike. */
import { getsx } from '#core/battle/attr/strings'
import { battle_mode } from '#core/battle/battle_mode'
import { get_dn_battle, get_xbs_battle } from '#stage/state/battle_setup/growth'

/** How far a player has come. */
export interface WaveRecord {
  round_num: number
  wave_num: number
  /** What each monster of the wave has left. */
  boss_hp: readonly number[]
  /** The most that one battle has done to this wave: as much a quick fight does. */
  boss_damage: number
  /** 1: she has beaten such a wave before, and beats it again without a battle. */
  wave_is_ok: number
}

/** Before the server has told of any. */
export const FIRST_WAVE: WaveRecord = { round_num: 1, wave_num: 1, boss_hp: [], boss_damage: 0, wave_is_ok: 0 }

/** The wave as an answer tells of it. What that leaves out stays as it was. */
export function told_wave(wave: WaveRecord, news: Partial<WaveRecord>): WaveRecord {
  const { round_num, wave_num, boss_hp, boss_damage, wave_is_ok } = { ...wave, ...news }
  return { round_num, wave_num, boss_hp, boss_damage, wave_is_ok }
}

/** Where the waves of a mode come from. */
const WAVES = { [battle_mode.dnpve]: get_dn_battle, [battle_mode.xbs]: get_xbs_battle }
export type WaveMode = keyof typeof WAVES

/** A patrol's round has four waves of six monsters, then one boss. Of other rounds their table tells. */
const WAVES_A_ROUND = 5
const SLOTS = [1, 2, 3, 4, 5, 6]

interface Wave {
  /** Who stands there, and the life of each. */
  monsters: readonly number[]
  life: number
}

export function wave_of(mode: WaveMode, { round_num, wave_num }: Pick<WaveRecord, 'round_num' | 'wave_num'>): Wave {
  const [row = {}] = WAVES[mode]({ stage_id: wave_num, battle_id: round_num })
  const monsters = SLOTS.map((slot) => Number(row[`monster${slot}`])).filter(Boolean)
  return { monsters, life: Math.round(getsx(String(row.difficulty ?? '')).HP ?? 0) }
}

/** Who comes alone is the boss, and ends the round. */
export const is_boss = (mode: WaveMode, wave: Pick<WaveRecord, 'round_num' | 'wave_num'>): boolean =>
  wave_of(mode, wave).monsters.length === 1

/** How far she has come, in waves. */
export const waves_beaten = ({ round_num, wave_num }: WaveRecord): number =>
  (round_num - 1) * WAVES_A_ROUND + wave_num - 1

/** The round and the wave behind so many others. */
export const wave_after = (beaten: number): [round: number, wave: number] => [
  Math.floor(beaten / WAVES_A_ROUND) + 1,
  (beaten % WAVES_A_ROUND) + 1,
]

export const has_passed = (before: WaveRecord, now: WaveRecord): boolean =>
  now.round_num > before.round_num || (now.round_num === before.round_num && now.wave_num > before.wave_num)

/** Nobody there has been hurt. */
export function fresh_wave(mode: WaveMode, round_num = 1, wave_num = 1): WaveRecord {
  const { monsters, life } = wave_of(mode, { round_num, wave_num })
  const wave_is_ok = Number(round_num > 1 && !is_boss(mode, { round_num, wave_num }))
  return { round_num, wave_num, boss_hp: monsters.map(() => life), boss_damage: 0, wave_is_ok }
}

const sum = (lives: readonly number[]): number => lives.reduce((all, life) => all + life, 0)

/** What is left of the whole wave, in percent. */
export function wave_left(mode: WaveMode, record: WaveRecord): number {
  const { monsters, life } = wave_of(mode, record)
  return (100 * sum(record.boss_hp)) / (monsters.length * life || 1)
}

/** What quick fights have taken of a boss, in percent of its whole life; nothing where they began with other monsters. */
export function taken_of_boss(mode: WaveMode, before: WaveRecord, now: WaveRecord): number | undefined {
  if (!is_boss(mode, before)) return undefined
  return wave_left(mode, before) - (has_passed(before, now) ? 0 : wave_left(mode, now))
}

/** As reports write them. */
export const read_lives = (text: unknown): number[] =>
  String(text ?? '')
    .split('|')
    .filter(Boolean)
    .map(Number)

/** After a battle that has left them these lives. Nobody has more than before it. */
export function after_battle(mode: WaveMode, record: WaveRecord, left: readonly unknown[]): WaveRecord {
  const { round_num, wave_num, boss_hp, boss_damage } = record
  const now = boss_hp.map((life, place) => {
    const rest = Number(left[place])
    return rest >= 0 ? Math.min(life, Math.round(rest)) : life
  })
  if (!sum(now))
    return is_boss(mode, record) ? fresh_wave(mode, round_num + 1, 1) : fresh_wave(mode, round_num, wave_num + 1)
  return { ...record, boss_hp: now, boss_damage: Math.max(boss_damage, sum(boss_hp) - sum(now)) }
}

export const can_repeat = ({ boss_damage, wave_is_ok }: WaveRecord): boolean => !!wave_is_ok || boss_damage > 0

/** What a quick fight does to the wave, and which part of its whole life that is, in percent. */
export function quick_blow(mode: WaveMode, record: WaveRecord): { damage: number; share: number } {
  const { monsters, life } = wave_of(mode, record)
  const damage = record.wave_is_ok ? sum(record.boss_hp) : record.boss_damage
  return { damage, share: (100 * damage) / (monsters.length * life || 1) }
}

/** After a quick fight. */
export function repeated(mode: WaveMode, record: WaveRecord): WaveRecord {
  let { damage } = quick_blow(mode, record)
  const left = record.boss_hp.map((life) => {
    const rest = Math.max(0, life - damage)
    damage -= life - rest
    return rest
  })
  return after_battle(mode, record, left)
}
