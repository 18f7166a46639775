import { battle_mode } from '#core/battle/battle_mode'
import { type Boon, boon_choices, boon_value, type Choice, FULL_BOON } from '#core/battle/boons'
import { skill_type, target_type } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import type { Camp, Input } from '#core/battle/record'
import { generator } from '#core/chance'
import { creatFactorys } from '../buffs/factory'
import { source } from '../hooks'
import { random_arr } from '../random'
import { input, need } from '../road'
import { findRoles, signOf } from '../roles/table'
import type { Battle, Role } from '../state'
import { reads } from '../tables'

/*
 * In a brawl each side gets a boon before every round but the first: the player chooses hers from three, the other side draws.
 * Boons grow, and act anew in every round.
 */

const { ldzz } = battle_mode
const OFFERED = 3

const boonsOf = (b: Battle, camp: Camp): Boon[] => (b.side[camp].own.boons ?? []) as Boon[]
const actOf = ({ rec }: Battle): number => Number(rec.stage_data?.act_id ?? 0)
const fighters = (b: Battle, camp: Camp): Role[] => findRoles(b, signOf(camp), { type: 1 })
const choices = (b: Battle, camp: Camp): Choice[] =>
  boon_choices(
    actOf(b),
    fighters(b, camp).map(({ mid }) => mid),
    boonsOf(b, camp),
  )

/** A choice as one number. */
export const boon_number = ({ hero_id, type }: Choice): number => hero_id * 100 + type
export const boon_of = (offered: number): Choice => ({ hero_id: Math.floor(offered / 100), type: offered % 100 })

/** She has paid for others so often in this round. */
const renewals = (b: Battle): number => b.inputs.filter(({ kind, step }) => kind === 'renew' && step === b.steps).length

/** The same three however often they are asked for; the battle's own chance goes on as if nobody had looked. */
function offer(b: Battle): number[] {
  const next = generator(b.startTime + b.round_num + 1000 * renewals(b))
  const left = choices(b, 1).map(boon_number)
  return Array.from(
    { length: Math.min(OFFERED, left.length) },
    () => left.splice(Math.floor(next() * left.length), 1)[0] ?? 0,
  )
}

/** The roles that a boon covers: one hero, or all. */
const get_ld_idarr = (b: Battle, camp: Camp, hero_id: number): Role[] =>
  fighters(b, camp).filter(({ mid }) => !hero_id || mid === hero_id)

function add_nian_buff(b: Battle, camp: Camp, { hero_id, type }: Choice): void {
  const boons = boonsOf(b, camp)
  const known = boons.find((boon) => boon.type === type && boon.hero === hero_id)
  const boon = known ?? { type, hero: hero_id, lv: 0 }
  boon.lv = Math.min(boon.lv + Math.max(Number(b.zdinfo[camp].add_val) || 1, 1), FULL_BOON)
  b.side[camp].own.boons = known ? boons : [...boons, boon]
  for (const { hero_id: id } of get_ld_idarr(b, camp, hero_id)) {
    b.show?.push({ kind: 'figure', id, op: 'effect', name: 'eff_dragon' })
  }
}

need('round', (b) => {
  if (b.mode !== ldzz || b.round_num < 2) return null
  const offered = offer(b)
  return offered.length ? { kind: 'boon', offer: offered, unasked: { choice: offered[0] } } : null
})

input('boon', (b, { choice }: Input) => {
  const offered = b.mode === ldzz && b.at === 'round' ? offer(b) : []
  const [first] = offered
  if (first === undefined) return
  add_nian_buff(b, 1, boon_of(offered.find((one) => one === choice) ?? first))
  const theirs = random_arr(b, choices(b, 2))
  if (theirs) add_nian_buff(b, 2, theirs)
})

/** Boons whose amount is no share, and shares of one. */
const factor = (type: number): number => (type === 17 ? 1 : type === 14 || type === 15 ? 10_000 : 100)

/** What the boons of both sides do in a round. */
export function nian2buff(b: Battle): void {
  for (const camp of [1, 2] as const) {
    for (const boon of boonsOf(b, camp)) {
      const template = fconfig.nian2buff[boon.type]
      const value = boon_value(boon, actOf(b))?.value
      if (!template || !value) continue
      const effect = template.replaceAll('{0}', String(Math.round(value * factor(Number(boon.type)))))
      for (const { hero_id } of get_ld_idarr(b, camp, Number(boon.hero))) {
        const skill = {
          hero_id,
          skill_id: -99,
          skill_level: 1,
          skill_type: skill_type.rule,
          type_info: `boon${boon.type}`,
        }
        creatFactorys(b, skill, hero_id, effect)
      }
    }
  }
}

/** The items that a side has paid for. */
export type BrawlSettings = Partial<Record<keyof typeof fconfig.brawl_items, number>>
const settings = (b: Battle, camp: Camp): BrawlSettings => b.zdinfo[camp].ld_set ?? {}

/** May the player still use the first one in this battle? */
export const pill_left = (b: Battle): boolean => !settings(b, 1).tp_set

/** An item strengthens its side, once a battle: from the start, or the first one also when the player uses it. */
function use_item(b: Battle, camp: Camp, effect: string, skill_id: number): void {
  const hero_id = signOf(camp) * target_type.stage
  creatFactorys(b, { hero_id, skill_id, skill_level: 1, skill_type: skill_type.tp }, signOf(camp), effect)
}

input('tpuse', (b) => {
  if (b.mode !== ldzz || !pill_left(b)) return
  b.zdinfo[1].ld_set = { ...settings(b, 1), tp_set: 1 }
  use_item(b, 1, fconfig.brawl_items.tp_set, 1)
})

reads('ld_set', ['ACTNIANBUFF', 'ACTNIANBUFFHERO'])
source(
  {
    'side.set': [
      80,
      (b, camp) => {
        for (const [slot, [field, effect]] of Object.entries(fconfig.brawl_items).entries())
          if (settings(b, camp)[field as keyof BrawlSettings]) use_item(b, camp, effect, slot + 1)
      },
    ],
    'round.start': [80, nian2buff],
  },
  [ldzz],
)
