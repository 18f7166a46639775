/*
 * Keeps the owned fruits and artifacts by id and applies the server's answers about them. Hero
 * info fills both maps through init_collections; later answers change single records in place. A
 * finished answer usually changes the record first, then spends the cost, then refreshes power and
 * screen. Growth in a single value goes through raise, whose result tells the caller whether
 * anything is left to show. Some answers name their item themselves, while others are matched to
 * it through the request that was sent.
 */
import { retrv } from '#core/facade/proxies'
import { type Cost, multiplied } from '#core/growth/cost'
import { spend_items } from '#core/growth/spending'
import { keyed, mapped } from '#core/keyed'
import type { Id } from '#core/Main'
import type { Replies, Told } from '#core/names/messages'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import {
  type ArtifactRecord,
  type FruitRecord,
  fruit_pool,
  fruit_refining,
  keepsake_star,
  new_artifact,
  new_fruit,
  TEN_DRAWS,
} from './collecting'
import {
  activation,
  artifact_growth,
  artifact_stage,
  element_activation,
  element_growth,
  fruit_growth,
  fruit_use,
} from './outcomes'

/** Raises what she has. A value that she has already is not paid again. */
function raise<T>(record: T | undefined, field: keyof T, value: Id | undefined, cost: Cost): boolean {
  // A missing value becomes NaN, which is never greater, so it is refused like an equal or lower
  // one. At level 5, an answer of 5 returns false and spends nothing, while 6 is stored and paid.
  if (!record || !(Number(value) > Number(record[field]))) return false
  Object.assign(record, { [field]: Number(value) })
  spend_items(cost)
  return true
}

/** What a record leaves out is as on a new one. */
const whole_fruit = (fruit: FruitRecord): FruitRecord => ({ ...new_fruit(fruit.fruit_id), ...fruit })
function whole_artifact(artifact: ArtifactRecord): ArtifactRecord {
  const fresh = new_artifact(artifact.artifact_id)
  // The nested element_advance is merged on its own, because the outer spread would replace the
  // fresh one as a whole and lose the entries that the server left out.
  return { ...fresh, ...artifact, element_advance: { ...fresh.element_advance, ...artifact.element_advance } }
}

/** Her fruits and her artifacts. */
export class Collections {
  fruit_info: Record<string, FruitRecord> = keyed()
  artifact_info: Record<string, ArtifactRecord> = keyed()

  init_collections({ fruit_info, artifact_info }: Told<'SC_HERO_INFO'>): void {
    // Hero info that lacks one of the two maps leaves the map held so far untouched.
    if (fruit_info) this.fruit_info = mapped(fruit_info, whole_fruit)
    if (artifact_info) this.artifact_info = mapped(artifact_info, whole_artifact)
  }

  readonly fruit_hc = answer<'SC_FRUIT_HC'>({
    [activation.bad]: 'err01',
    [activation.twice]: 'gs07',
    [activation.short]: 'znzban010',
    [activation.too_poor]: 'p0036',
    [activation.early]: 'packjx8.2',
    [activation.done]: ({ active_info }) => {
      const id = active_info?.fruit_id
      // A fruit that is already owned stops here; going on would replace it with a new one and
      // lose its levels, and spend the cost again.
      if (!id || this.fruit_info[id]) return
      this.fruit_info[id] = new_fruit(id)
      spend_items(awards.arr2cost(active_info?.equip))
      this.grown('GuoShiScreen', 'hc')
    },
  })

  readonly fruit_lvup = answer<'SC_FRUIT_LVUP'>({
    [fruit_growth.unknown]: 'gs08',
    [fruit_growth.bad]: 'err01',
    [fruit_growth.top]: 'gs06',
    [fruit_growth.short]: 'znzban010',
    [fruit_growth.too_poor]: 'p0036',
    [fruit_growth.done]: ({ upgrade_info }) => {
      // Without upgrade_info the id falls back to 0 and the level stays undefined, so raise
      // refuses it.
      const { fruit_id = 0, fruit_level, equip } = upgrade_info ?? {}
      if (raise(this.fruit_info[fruit_id], 'fruit_level', fruit_level, awards.arr2cost(equip)))
        this.grown('GuoShiScreen', 'sj')
    },
  })

  /** It works in battle alone. */
  readonly fruit_jlup = answer<'SC_FRUIT_JLUP'>({
    [fruit_use.unknown]: 'gs08',
    [fruit_use.bad]: 'err01',
    [fruit_use.short]: 'gs19',
    [fruit_use.done]: [
      'gs20',
      ({ level }, { request: { fruit_id = 0 } }) => {
        const own = this.fruit_info[fruit_id]
        const row = ApiTool.getAPINode('FRUIT', { id: fruit_id })
        // The cost is worked out before raise runs, so own.refining is still the old value here:
        // from 2 to 3 it asks for cost(2, 3).
        if (own && row) raise(own, 'refining', level, fruit_refining(row).cost(own.refining, level))
      },
    ],
  })

  readonly fruit_sl = answer<'SC_FRUIT_SL'>({
    [fruit_use.unknown]: 'gs08',
    [fruit_use.bad]: 'err01',
    [fruit_use.short]: 'gs31',
    [fruit_use.done]: ({ type }, { request }) => {
      const cost = awards.get_award(fruit_pool(Number(request.fruit_id), keepsake_star)?.cost)
      // The answer carries no cost, so the price of one draw comes from the fruit's pool and is
      // multiplied: a cost of 3 becomes 30 for ten draws.
      const count = type === TEN_DRAWS ? 10 : 1
      spend_items(multiplied(cost, count))
    },
  })

  readonly artifact_hc = answer<'SC_ARTIFACT_HC'>({
    [activation.bad]: 'err01',
    [activation.twice]: 'sq107.0',
    [activation.short]: 'sq107.1',
    [activation.too_poor]: 'sq107.2',
    [activation.early]: 'sq107.3',
    [activation.done]: ({ need }, { request: { id } }) => {
      // The id comes from the request, because the handler gets just the cost from the answer. An
      // artifact already owned keeps its record.
      if (!id || this.artifact_info[id]) return
      this.artifact_info[id] = new_artifact(Number(id))
      spend_items(awards.arr2cost(need))
      this.grown('ShenQiScreen', 'hc')
    },
  })

  readonly artifact_lvup = answer<'SC_ARTIFACT_LVUP'>({
    [artifact_growth.unknown]: 'sq108.0',
    [artifact_growth.top]: 'sq108.1',
    [artifact_growth.short]: 'sq108.2',
    [artifact_growth.too_poor]: 'sq108.3',
    [artifact_growth.low_stage]: 'sq108.4',
    [artifact_growth.done]: ({ newLevel, need }, { request: { id = 0 } }) => {
      if (raise(this.artifact_info[id], 'level', newLevel, awards.arr2cost(need))) this.grown('ShenQiScreen', 'sj')
    },
  })

  readonly artifact_dslvup = answer<'SC_ARTIFACT_DSLVUP'>({
    [artifact_stage.short]: 'sq11',
    [artifact_stage.done]: ({ newLevel, need }, { request: { id = 0 } }) => {
      if (!raise(this.artifact_info[id], 'ds_level', newLevel, awards.arr2cost(need))) return
      // The pop-up gets the new stage under three names, though the record itself changes in
      // ds_level alone.
      const info = { id: Number(id), level: newLevel, star: newLevel, talent_star: newLevel }
      fronts.pop_view('JQSXAlert', { type: 'sqds', info })
      retrv('HeroProxy').addzl()
    },
    other: null,
  })

  readonly artifact_ysjs = answer<'SC_ARTIFACT_YSJS'>({
    [element_activation.short]: 'sq15',
    [element_activation.done]: (reply) => this.advanced(reply),
    other: null,
  })
  readonly artifact_ysjj = answer<'SC_ARTIFACT_YSJJ'>({
    [element_growth.short]: 'sq15',
    [element_growth.done]: (reply) => this.advanced(reply),
    other: null,
  })

  /**
   * Shared by activating and raising an element, as both answers bring the new element values and
   * the cost in the same fields.
   */
  private advanced(reply: Omit<Replies['SC_ARTIFACT_YSJJ'], 'state'>): void {
    const own = this.artifact_info[reply.artifact_id]
    if (!own || !reply.element_advance_arr) return
    // Elements that the answer does not name keep their value: { 1: 2, 2: 1 } with { 2: 2 } gives
    // { 1: 2, 2: 2 }.
    own.element_advance = { ...own.element_advance, ...reply.element_advance_arr }
    spend_items(awards.arr2cost(reply.need))
    retrv('HeroProxy').addzl()
  }

  /**
   * Callers change the record before they come here, so that power and view are refreshed from the
   * new values. The type is 'hc' after a new item and 'sj' after a raise.
   */
  private grown(view: 'GuoShiScreen' | 'ShenQiScreen', type: 'hc' | 'sj'): void {
    retrv('HeroProxy').addzl()
    fronts.fresh_view({ type }, view)
  }
}
