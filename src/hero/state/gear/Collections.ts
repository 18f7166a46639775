import { retrv } from '#core/facade/proxies'
import type { Cost } from '#core/growth/cost'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import type { Replies, Told } from '#core/names/messages'
import { answer } from '#core/system/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { spend_items } from '../spending'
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

/** Raises what she has. A value that she has already is not paid again. */
function raise<T>(record: T | undefined, field: keyof T, value: Id | undefined, cost: Cost): boolean {
  if (!record || !(Number(value) > Number(record[field]))) return false
  Object.assign(record, { [field]: Number(value) })
  spend_items(cost)
  return true
}

/** What a record leaves out is as on a new one. */
const whole_fruit = (fruit: FruitRecord): FruitRecord => ({ ...new_fruit(fruit.fruit_id), ...fruit })
function whole_artifact(artifact: ArtifactRecord): ArtifactRecord {
  const fresh = new_artifact(artifact.artifact_id)
  return { ...fresh, ...artifact, element_advance: { ...fresh.element_advance, ...artifact.element_advance } }
}

const each = <T>(records: Record<string, T>, change: (record: T) => T): Record<string, T> =>
  keyed(Object.fromEntries(Object.entries(records).map(([id, record]) => [id, change(record)])))

/** Her fruits and her artifacts. */
export class Collections {
  fruit_info: Record<string, FruitRecord> = keyed()
  artifact_info: Record<string, ArtifactRecord> = keyed()

  init_collections({ fruit_info, artifact_info }: Told<'SC_HERO_INFO'>): void {
    if (fruit_info) this.fruit_info = each(fruit_info, whole_fruit)
    if (artifact_info) this.artifact_info = each(artifact_info, whole_artifact)
  }

  readonly fruit_hc = answer<'SC_FRUIT_HC'>({
    1: 'err01',
    2: 'gs07',
    3: 'znzban010',
    4: 'p0036',
    5: 'packjx8.2',
    0: ({ active_info }) => {
      const id = active_info?.fruit_id
      if (!id || this.fruit_info[id]) return
      this.fruit_info[id] = new_fruit(id)
      spend_items(awards.arr2cost(active_info?.equip))
      this.grown('GuoShiScreen', 'hc')
    },
  })

  readonly fruit_lvup = answer<'SC_FRUIT_LVUP'>({
    1: 'gs08',
    2: 'err01',
    3: 'gs06',
    4: 'znzban010',
    5: 'p0036',
    0: ({ upgrade_info }) => {
      const { fruit_id = 0, fruit_level, equip } = upgrade_info ?? {}
      if (raise(this.fruit_info[fruit_id], 'fruit_level', fruit_level, awards.arr2cost(equip)))
        this.grown('GuoShiScreen', 'sj')
    },
  })

  /** It works in battle alone. */
  readonly fruit_jlup = answer<'SC_FRUIT_JLUP'>({
    0: 'gs08',
    1: 'err01',
    2: 'gs19',
    3: [
      'gs20',
      ({ level }, { request: { fruit_id = 0 } }) => {
        const own = this.fruit_info[fruit_id]
        const row = ApiTool.getAPINode('FRUIT', { id: fruit_id })
        if (own && row) raise(own, 'refining', level, fruit_refining(row).cost(own.refining, level))
      },
    ],
  })

  readonly fruit_sl = answer<'SC_FRUIT_SL'>({
    0: 'gs08',
    1: 'err01',
    2: 'gs31',
    3: ({ type }, { request }) => {
      const cost = awards.get_award(fruit_pool(Number(request.fruit_id), keepsake_star)?.cost)
      const count = type === TEN_DRAWS ? 10 : 1
      spend_items(cost.map((entry) => ({ ...entry, num: entry.num * count })))
    },
  })

  readonly artifact_hc = answer<'SC_ARTIFACT_HC'>({
    1: 'err01',
    2: 'sq107.0',
    3: 'sq107.1',
    4: 'sq107.2',
    5: 'sq107.3',
    0: ({ need }, { request: { id } }) => {
      if (!id || this.artifact_info[id]) return
      this.artifact_info[id] = new_artifact(Number(id))
      spend_items(awards.arr2cost(need))
      this.grown('ShenQiScreen', 'hc')
    },
  })

  readonly artifact_lvup = answer<'SC_ARTIFACT_LVUP'>({
    1: 'sq108.0',
    2: 'sq108.1',
    3: 'sq108.2',
    4: 'sq108.3',
    5: 'sq108.4',
    0: ({ newLevel, need }, { request: { id = 0 } }) => {
      if (raise(this.artifact_info[id], 'level', newLevel, awards.arr2cost(need))) this.grown('ShenQiScreen', 'sj')
    },
  })

  readonly artifact_dslvup = answer<'SC_ARTIFACT_DSLVUP'>({
    3: 'sq11',
    4: ({ newLevel, need }, { request: { id = 0 } }) => {
      if (!raise(this.artifact_info[id], 'ds_level', newLevel, awards.arr2cost(need))) return
      const info = { id: Number(id), level: newLevel, star: newLevel, talent_star: newLevel }
      fronts.pop_view('JQSXAlert', { type: 'sqds', info })
      retrv('HeroProxy').addzl()
    },
  })

  readonly artifact_ysjs = answer<'SC_ARTIFACT_YSJS'>({ 4: 'sq15', 0: (reply) => this.advanced(reply) })
  readonly artifact_ysjj = answer<'SC_ARTIFACT_YSJJ'>({ 5: 'sq15', 0: (reply) => this.advanced(reply) })

  private advanced(reply: Replies['SC_ARTIFACT_YSJJ']): void {
    const own = this.artifact_info[reply.artifact_id]
    if (!own || !reply.element_advance_arr) return
    own.element_advance = { ...own.element_advance, ...reply.element_advance_arr }
    spend_items(awards.arr2cost(reply.need))
    retrv('HeroProxy').addzl()
  }

  private grown(view: 'GuoShiScreen' | 'ShenQiScreen', type: 'hc' | 'sj'): void {
    retrv('HeroProxy').addzl()
    fronts.fresh_view({ type }, view)
  }
}
