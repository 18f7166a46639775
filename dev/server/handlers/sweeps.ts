/*
 * Wins the awards of cleared stages without a battle, and turns what they drop into gear. A sweep
 * names one stage, or lets the server pick stages for the parts that a hero's gear still lacks;
 * both go through the same single run, which takes the stamina, counts the run and gives the
 * awards. The day's record is shared by them and by the sale of extra runs. Making gear is a
 * separate request that spends the parts and silver.
 */
import { gold, item, silver } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import type { Award } from '#core/names/messages/fields'
import { yjsaodang_end_type as ended } from '#core/names/stage'
import { prices } from '#core/prices'
import { cal_need_item, recipe_of } from '#core/system/recipes'
import type { Row } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { unworn } from '#hero/state/outfit'
import { crafting_of_all, item_crafting } from '#player/state/bag/outcomes'
import { gear_sweep, stage_sweep, sweep_purchase } from '#stage/state/progress/outcomes'
import { drops_of, is_elite, SWEEPS } from '#stage/state/stage_lines'
import { daily } from '../daily'
import type { Handlers, Visit } from '../define'
import { give, lacking, owned, take } from '../give'
import { rows } from '../rows'
import { has_cleared, stage_row } from '../stage_progress'
import { hero_of } from './heroes'
import { run_stage, stamina_for } from './stages'

type Stage = Row<'STAGE'>

/** Runs a day that are free, of each stage; and that can be bought, of all together. */
const FREE = 30
const FREE_ELITE = 10
const FOR_SALE = 50

/** `spare`: runs that are bought and not used. */
const today = daily('sweeps', () => ({ runs: {} as Record<number, number>, bought: 0, spare: 0 }))

/**
 * An elite stage swept 4 times has 10 - 4 = 6 left; the result never falls below 0.
 */
const free_runs = (visit: Visit, { id }: Stage): number =>
  Math.max(0, (is_elite(id) ? FREE_ELITE : FREE) - (today(visit).runs[id] ?? 0))
/**
 * Bought runs belong to no stage, so the same `spare` is added for each one and shrinks for all
 * when used.
 */
const runs_left = (visit: Visit, stage: Stage): number => free_runs(visit, stage) + today(visit).spare
const can_sweep = ({ player }: Visit, stage: Stage): boolean => !!stage.KeyStage && has_cleared(player, stage.id)

/** One run. Nothing when stamina or today's runs are used up. */
function run(visit: Visit, stage: Stage): Award[] | undefined {
  const own = today(visit)
  // The stamina is taken last, so nothing is spent when no run is left.
  if (!runs_left(visit, stage) || !take(visit, stamina_for(stage))) return undefined
  // Free runs go first, and `runs` counts only those. `spare` cannot fall below 0 here, because a
  // run was left and it was not a free one.
  if (free_runs(visit, stage)) own.runs[stage.id] = (own.runs[stage.id] ?? 0) + 1
  else own.spare--
  return give(visit, awards.costhb(run_stage(visit, stage)), 'add')
}

const stock_of = (visit: Visit) => (thing: Parameters<typeof owned>[1]) => owned(visit, thing)

/** A stage that can be swept now and drops something that these pieces still lack. */
function source_for(visit: Visit, pieces: readonly number[]): Stage | undefined {
  // One of each piece is wanted; `need` is keyed by item id and holds what her stock does not
  // cover.
  const wanted = pieces.map((item_id) => ({ item_id, num: 1 }))
  const { need } = cal_need_item(wanted, stock_of(visit))
  const helps = (stage: Stage) => drops_of(stage).some(({ type, id }) => type === itemtype.ITEM && need[id])
  // The first match in table order wins. Stamina is not looked at here, so `run` may still refuse
  // the stage.
  return rows('STAGE').find((stage) => can_sweep(visit, stage) && runs_left(visit, stage) && helps(stage))
}

export const handlers: Handlers = {
  CS_FUBEN_SAODANG(ask, visit) {
    const stage = stage_row(ask.stage)
    const asked = Math.min(Number(ask.type), SWEEPS.many)
    // Written as a negation so that a `type` that is no number is refused too.
    if (!stage || !can_sweep(visit, stage) || !(asked >= 1)) return { state: stage_sweep.bad }
    if (!runs_left(visit, stage)) return { state: stage_sweep.used_up }
    if (lacking(visit, stamina_for(stage))) return { state: stage_sweep.no_stamina }
    const wanted = awards.costhb(drops_of(stage)).find(({ id }) => id === Number(ask.need_id))
    // Stops at what she needs: for 5 items at 2 a run, ceil(5 / 2) = 3 runs, even if she asked for
    // 10. When the stage does not drop the item, or no amount is given, the number asked stands.
    const most = Math.min(asked, (wanted && Math.ceil(Number(ask.need_num) / wanted.num)) || asked)
    // Runs that fail for want of stamina or runs are dropped, so `type` tells how many were really
    // made.
    const won = Array.from({ length: most }, () => run(visit, stage)).filter((each) => !!each)
    return { state: stage_sweep.done, type: won.length, cishu: runs_left(visit, stage), awards: won }
  },

  /** Sells as many of them as are left today. */
  CS_FUBEN_BUY_SAODANG({ num }, visit) {
    const own = today(visit)
    // With 45 bought today, a request for 10 gets the last 5.
    const count = Math.min(Number(num), FOR_SALE - own.bought)
    if (!count) return { state: sweep_purchase.used_up }
    if (!take(visit, [gold(prices.stage_sweep)], count)) return { state: sweep_purchase.too_poor }
    // `bought` only grows, as it limits the day's sale; `spare` goes down again as runs are used.
    own.bought += count
    own.spare += count
    return { state: sweep_purchase.done, num: own.spare }
  },

  CS_ZB_YJSD({ id }, visit) {
    const hero = hero_of(visit.player, { id })
    if (!hero) return { state: gear_sweep.no_hero }
    const lacks = (piece: number) =>
      Object.keys(cal_need_item([{ item_id: piece, num: 1 }], stock_of(visit)).need).length
    const outfit = unworn(hero)
    const pieces = outfit.filter(lacks)
    if (!pieces.length) return { state: gear_sweep.complete }
    if (!source_for(visit, outfit)) return { state: gear_sweep.no_stage }
    // Worked out before the sweeping, which changes both stock and runs left. Place and piece make
    // up the key, as in `0_1203`, so two equal pieces stay apart.
    const resultArr = Object.fromEntries(
      pieces.map((piece, place) => [`${place}_${piece}`, source_for(visit, [piece]) ? ended.normal : ended.wkqi]),
    )
    const won: Award[][] = []
    let xhTili = 0
    while (won.length < SWEEPS.for_equipment) {
      // Looked up anew for each run, since the last one may have brought the part or used up the
      // stage.
      const stage = source_for(visit, outfit)
      const given = stage && run(visit, stage)
      if (!given) break
      won.push(given)
      xhTili += stage.VitalityCost
    }
    // A stage with runs left was found above, so when not even one run was made it was the stamina
    // that was short.
    return won.length
      ? { state: gear_sweep.done, id: hero.id, cishu: won.length, xhTili, resultArr, awards: won }
      : { state: gear_sweep.no_stamina_7 }
  },

  /** Makes those of the pieces that she has the parts and the silver for. */
  CS_EQUIP_YJHC({ item_id_str }, visit) {
    // Pieces are made in the order asked, and earlier ones use up parts and silver first. One that
    // she cannot pay for is skipped and the rest go on.
    const made = String(item_id_str)
      .split('|')
      .flatMap((id) => {
        const recipe = recipe_of(id)
        const parts = recipe?.parts.map(({ item_id, num }) => item(item_id, num)) ?? []
        if (!recipe || !take(visit, [...parts, silver(recipe.cost)])) return []
        give(visit, item(id), 'add')
        return { id, back: Object.fromEntries(parts.map((part) => [part.id, part.num])) }
      })
    if (!made.length) return { state: crafting_of_all.short }
    // A piece made twice stands twice in `need_back` but once in `requipArr`, which is keyed by
    // id.
    return {
      state: crafting_of_all.done,
      need_back: made.map(({ back }) => ({ back })),
      requipArr: Object.fromEntries(made.map(({ id }) => [id, item_crafting.done])),
    }
  },
}
