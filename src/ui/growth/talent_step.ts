import { AttrTools } from '#core/battle/AttrTools'
import { attrAll } from '#core/battle/attr/keys'
import { getatt, getatt2 } from '#core/battle/attr/strings'
import { ApiTool } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'

type StepRow = { readonly star: number } & Readonly<Record<string, Cell | undefined>>

export interface TalentStep {
  api: StepRow
  /** "gem", "xw" for a keepsake, "elf"; else a hero. */
  type?: string
  /** A gem's row before this one. */
  oldapi?: StepRow | undefined
}

function row_before({ api, type }: TalentStep): Readonly<Record<string, Cell | undefined>> | undefined {
  const star = api.star - 1
  if (type === 'xw') return ApiTool.getAPINode('KEEPSAKE_ADVANCE', { star, hero_type: Number(api.hero_type) })
  const key = { Talent: Number(api.Talent), hero_type: Number(api.hero_type), type: Number(api.type), star }
  return type === 'elf' ? ApiTool.getAPINode('ELFADVANCE', key) : ApiTool.getAPINode('STARADVANCE', key)
}

const line = (attr: string, now: number, before: number, percent: unknown): string =>
  AttrTools.attr_gain(attr, Number((now - before).toFixed(4)), percent ? '%' : '')

/** What a talent star adds to the one before it, a text an attribute: for the rows of TFYLAlert. */
export function talent_gains(step: TalentStep): string[] {
  const { api, type, oldapi } = step
  if (type === 'gem') {
    const before = getatt2(oldapi?.att_add)
    return getatt2(api.att_add).map(({ attr, value, per }) =>
      line(attr, value, before.find((old) => old.attr === attr && old.per === per)?.value ?? 0, per),
    )
  }
  const [now, before] = [api, row_before(step)].map((row) => (api.self_add ? getatt(row?.self_add) : row))
  return attrAll
    .filter((attr) => Number(now?.[attr]))
    .map((attr) => line(attr, Number(now?.[attr]), Number(before?.[attr] ?? 0), api.self_add))
}
