/*
 * Turns table rows into the wave rows from which the monsters are made, for modes whose strength
 * follows a round, a stage or a fixed boss. A builder picks its row, turns attribute text into
 * sums where it has to scale or replace values, and writes them back as text. `difficulty` then
 * reaches every monster of the wave, `difficulty1` the first slot alone. Without a table row the
 * result is an empty list, which makes no monsters.
 */
import { attrAll } from '#core/battle/attr/keys'
import { cutProp } from '#core/battle/attr/numbers'
import { getatt, getsx, reatt } from '#core/battle/attr/strings'
import { battle_mode } from '#core/battle/battle_mode'
import { fconfig } from '#core/battle/fconfig'
import { generator } from '#core/chance'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { StartRequest, WaveRow } from './waves'

/** A power that repeated multiplying gives on every client alike. */
function power(factor: number, times: number): number {
  // Zero or negative `times` leave this 1, so a round at or before its row's `num` gets no growth.
  let result = 1
  for (let left = times; left > 0; left--) result *= factor
  return result
}
/**
 * Defaults at the callers fill only entries that are absent; an empty text becomes 0.
 */
const factorsOf = (text: string): number[] => text.split('|').map(Number)

const CAPPED = ['AD_CRT', 'CRT_Eff', 'CRT_Rdc', 'AD_Prc', 'IM_Suck', 'Tenacity']

/** Galaxy: the last row of the wave that the round has reached, grown by the rounds since. */
export function get_dn_battle({ stage_id: wave = 1, battle_id: round = 1 }: StartRequest): WaveRow[] {
  // With rows at 1, 10 and 20, round 14 takes the row of 10 and grows it four times.
  const row = ApiTool.getAPINodes('KFJJC3STAGE', { wave })?.findLast(({ num }) => num <= round)
  if (!row) return []
  const [growth = 1, hpGrowth = 1] = factorsOf(row.val)
  const sums = getsx(row.difficulty)
  for (const key of attrAll) if (sums[key] !== undefined) sums[key] *= power(growth, round - row.num)
  // The cap must follow the growth, which could otherwise carry these past 10000.
  for (const key of CAPPED) if ((sums[key] ?? 0) > 10000) sums[key] = 10000
  // Set after the loop, so the `hp` column with its own factor replaces any HP from the difficulty
  // text.
  sums.HP = row.hp * power(hpGrowth, round - row.num)
  return [{ ...row, difficulty: reatt(sums) }]
}

/** One of the heroes, the same on every client. */
function unitOf(seed: number): number {
  const heroes = ApiTool.getAPI('HERO').filter(({ UnitType }) => UnitType === 'Hero')
  // A fresh generator for each call makes the pick depend on the seed and the hero table alone.
  return heroes[Math.floor(generator(seed)() * heroes.length)]?.id ?? 0
}
/**
 * Five seeds to a round keep stages apart: round 2 stage 5 gives 15, round 3 stage 1 gives 16.
 */
const get_xbs_id = (battle_id: number, stage_id: number): number => unitOf(battle_id * 5 + stage_id)
const get_xbsl_id = (stage_id: number): number => {
  const bosses = ApiTool.getAPI('XBSBOSSTXT')
  // Stages past the end start over: with 7 bosses, stage 8 gives index 0.
  return bosses[(stage_id - 1 + bosses.length) % bosses.length]?.mid ?? 0
}

const BOSS_STAGE = 5
const LAST_PROPORTIONAL = 1500

/** Patrol: six of a kind that grow with every round; on the fifth stage their leader alone. */
export function get_xbs_battle({ battle_id: round = 1, stage_id = 1 }: StartRequest): WaveRow[] {
  const rows = ApiTool.getAPI('XBSSTAGE')
  // Relies on rows in ascending `num`. A row whose `num` equals the round is not yet passed, so
  // the one before it counts.
  const next = rows.findIndex(({ num }) => num >= round)
  const passed = next < 0 ? rows : rows.slice(0, next)
  const row = passed.findLast(({ difficulty }) => difficulty) ?? rows[0]
  if (!row) return []
  const [hp = 1, ad = 1, armour = 1, poison = 1, boss = 1] = factorsOf(row.val)
  const growth: Record<string, number> = { HP: hp, AD: ad, AD_Armor: armour, Poison: poison }
  const sums = { ...getsx(row.difficulty), HP: row.hp }
  for (const [key, value] of Object.entries(sums)) {
    // Attributes without a factor of their own grow in proportion: round 80 on a row of 50 gives
    // 1.6. Past the limit they keep the row's value.
    const proportional = round <= LAST_PROPORTIONAL ? round / (row.num || 1) : 1
    const factor = growth[key] ? power(growth[key], round - row.num) : proportional
    sums[key as 'HP'] = value * factor * (stage_id === BOSS_STAGE ? boss : 1)
  }
  const unit = get_xbs_id(round, stage_id)
  const slots = stage_id === BOSS_STAGE ? [4] : [1, 2, 3, 4, 5, 6]
  const units = Object.fromEntries(slots.map((slot) => [`monster${slot}`, unit]))
  // Must name the slot filled above, since the boss is recognised by its position.
  const leader = stage_id === BOSS_STAGE ? { boss_position: 4 } : {}
  return [{ ...units, ...leader, difficulty: `${reatt(cutProp(sums))}|noskill:1` }]
}

export function get_xbsl_battle({ stage_id = 1 }: StartRequest): WaveRow[] {
  const row = ApiTool.getAPINode('XBSSLSTAGE', { id: 1 })
  const mid = get_xbsl_id(stage_id)
  if (!row) return []
  const difficulty = `${reatt(cutProp({ ...getsx(row.difficulty), HP: row.hp }))}|noskill:1`
  const name = ApiTool.getAPINode('XBSBOSSTXT', { mid })?.name ?? ''
  // A ratio of 0 counts as absent and becomes 2 too.
  const att_ratio = row.att_ratio || 2
  // That one is for the soldiers behind whom he hides.
  const { effect: _encouragement, ...stage } = row
  return [
    { ...stage, name, att_ratio, monster1: mid, boss_position: 1, difficulty, difficulty1: 'pos_id:4|boss_size:1.28' },
  ]
}

/** A boss with five guards; all have the stage's skill, the boss has none but is far stronger. */
export function get_ptqx_battle(row: WaveRow | undefined): WaveRow[] {
  if (!row) return []
  const [skill, level] = String(row.monster_skill).split('#')
  const guards = Object.fromEntries([2, 3, 4, 5, 6].map((slot) => [`monster${slot}`, row.monster_id]))
  const more = fconfig.pt_boss_add
  // Applied after the common difficulty, so these percentages and `noskill` come on top of what
  // the guards share.
  const boss = `AD_PCT:${more}|AD_Armor_PCT:${more}|HP_PCT:${more}|pos_id:4|boss_size:1.28|noskill:1`
  return [
    {
      ...row,
      ...guards,
      monster1: row.boss_id,
      boss_position: 1,
      difficulty: `${row.monster_add}|skill:${skill}_${level}`,
      difficulty1: `${boss}|wing:|aura:bossguang${row.wing_color}`,
    },
  ]
}

const GUILD_BOSSES = {
  [battle_mode.gxsz2]: { table: 'GXSZGUAIDIAN', unit: 72, name: 208, more: 'SKIN_ID:7218002|noskill:1' },
  [battle_mode.sszf2]: { table: 'SSZFGUAIDIAN', unit: 310, name: 229, more: 'noskill:1|skill:910801' },
} as const

export function get_guild_boss(mode: keyof typeof GUILD_BOSSES): WaveRow[] {
  const { table, unit, name, more } = GUILD_BOSSES[mode]
  const row = ApiTool.getAPINode(table, { id: 1 })
  if (!row) return []
  // HP stands after the spread so that it overrides whatever the row's text says.
  const strength = reatt(cutProp({ ...getatt(row.att), HP: 1e18 }))
  const looks = mode === battle_mode.sszf2 ? '|rolexx:role310_1' : ''
  const difficulty = `zattr:0|${strength}|${more}|pos_id:4|boss_size:1.28${looks}`
  return [{ ...row, name: Lang.uniontrail160?.[name] ?? '', monster1: unit, boss_position: 1, difficulty }]
}
