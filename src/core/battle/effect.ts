import { buff_name } from './buff_name'
import { buff_type } from './enums'

/** What follows a condition's key: a number, a text, or 1 for a bare key. */
export type Conditions = Readonly<Record<string, number | string>>

/**
 * One entry of an effect string:
 *
 *     name#kind#target#condition&condition|value|value_add|valuePre|valuePre_add|rounds|0
 *
 * The kind may be left out, and then the conditions too. `value` is flat, `valuePre` in percent; both at the level it was
 * parsed for.
 */
export interface EffectInfo {
  readonly EffectParam: string
  /** 0 for a name that no rule knows. */
  readonly type: buff_name | 0
  readonly bufftype: buff_type
  /** A code from 0 to 5, "atk", "randomhero" or "skill_camp_count_rule". */
  readonly target_type: string
  readonly target_info: { readonly affectcamp: number; readonly target: string; readonly aoenum: number }
  readonly condition: string
  readonly con_info: Conditions
  readonly buffDatas: readonly number[]
  readonly value: number
  readonly value_add: number
  readonly valuePre: number
  readonly valuePre_add: number
  readonly cd: number
}

const numbersOf = (names: object): Map<string, number> =>
  new Map(Object.entries(names).filter((entry): entry is [string, number] => typeof entry[1] === 'number'))
const NAMES = numbersOf(buff_name)
const KINDS = numbersOf(buff_type)

/** Battles also write effect strings of their own, with numbers of the moment: the store starts anew when it is full. */
const parsed = new Map<string, Map<number, readonly EffectInfo[]>>()
const MOST = 4000

/** A table may write 0 where there is no effect, and that is joined with the effects of other rows. */
const is_effect = (entry: string): boolean => Number(entry) !== 0

/** The entries of an effect string at a skill level. Parsed once and shared: never change the result. */
export function parseEffects(text: string, level = 1): readonly EffectInfo[] {
  const known = parsed.get(text)?.get(level)
  if (known) return known
  if (parsed.size >= MOST) parsed.clear()
  const levels = parsed.get(text) ?? new Map<number, readonly EffectInfo[]>()
  const written = text ? text.split('$').filter(is_effect) : []
  const entries = written.map((entry) => parseEntry(entry, level))
  levels.set(level, entries)
  parsed.set(text, levels)
  return entries
}

/** No amount gets further: sums and products of a few stay finite. */
const LARGEST = 1e100
const bounded = (value: number): number => Math.max(-LARGEST, Math.min(value, LARGEST))

/** Written before an entry: its creator keeps it for the whole battle, and passes it on with every hit. */
export const CARRIED = 'hiteff#'
const CARRIER = 'hiteff#state#1|0|0|0|0|999|0'

function parseEntry(EffectParam: string, level: number): EffectInfo {
  const { head, numbers } = splitHead(EffectParam.startsWith(CARRIED) ? CARRIER : EffectParam)
  const [name = '', ...fields] = head.split('#')
  const [kind, target_type, ...terms] = fields.length > 1 ? fields : ['', fields[0]]
  const buffDatas = [0, 1, 2, 3, 4, 5].map((place) => bounded(Number(numbers[place]) || 0))
  const [flat = 0, value_add = 0, percent = 0, valuePre_add = 0, cd = 0] = buffDatas
  const condition = terms.join('#')
  return Object.freeze({
    EffectParam,
    type: NAMES.get(name) ?? 0,
    bufftype: KINDS.get(kind ?? '') ?? buff_type.effect,
    target_type: target_type ?? '0',
    target_info: parseTarget(target_type ?? '0'),
    condition,
    con_info: parseConditions(condition),
    buffDatas,
    value: bounded(flat + value_add * (level - 1)),
    value_add,
    valuePre: bounded(percent + valuePre_add * (level - 1)),
    valuePre_add,
    cd,
  })
}

/** The head ends at the first "|" outside parentheses: an attribute string inside them has its own. */
function splitHead(entry: string): { head: string; numbers: string[] } {
  let depth = 0
  for (let place = 0; place < entry.length; place++) {
    const sign = entry[place]
    if (sign === '(') depth++
    else if (sign === ')') depth--
    else if (sign === '|' && depth === 0)
      return { head: entry.slice(0, place), numbers: entry.slice(place + 1).split('|') }
  }
  return { head: entry, numbers: [] }
}

function parseTarget(text: string): EffectInfo['target_info'] {
  const [, camp, count, ...rule] = text.startsWith('skill_') ? text.split('_') : []
  return Object.freeze({
    affectcamp: Number(camp ?? text) || 0,
    aoenum: Number(count) || 0,
    target: rule.join('_') || text,
  })
}

function parseConditions(text: string): Conditions {
  const found: Record<string, number | string> = {}
  for (const term of text.split('&')) {
    if (!term) continue
    const [, key = term, written] = /^([^:]+):(.*)$/.exec(term) ?? /^(.*?[^\d.-])(-?[\d.]+)$/.exec(term) ?? []
    const value = written?.replace(/^\((.*)\)$/, '$1') ?? ''
    found[key] = value === '' ? 1 : Number.isFinite(Number(value)) ? Number(value) : value
  }
  return Object.freeze(found)
}

/** Writes an entry back, after `change` was laid over it. */
export function toEffect(
  info: EffectInfo,
  change: Partial<Pick<EffectInfo, 'target_type' | 'condition' | 'buffDatas'>> = {},
): string {
  if (info.EffectParam.startsWith(CARRIED)) return info.EffectParam
  const { type, bufftype, target_type, condition, buffDatas } = { ...info, ...change }
  const name = type ? buff_name[type] : info.EffectParam.split(/[#|]/, 1)[0]
  const kind =
    bufftype === buff_type.effect && !condition && !info.EffectParam.includes('#effect#')
      ? ''
      : `#${buff_type[bufftype]}`
  return `${name}${kind}#${target_type}${condition && `#${condition}`}|${buffDatas.join('|')}`
}

/** Camp, count and rule of a target written as a skill's, joined by "|"; else empty. */
export function get_skill_tinfo({ target_type }: EffectInfo): string {
  return target_type.startsWith('skill_') ? target_type.slice(6).replace('_', '|').replace('_', '|') : ''
}

const IDENTITY = ['byattr', 'tnum', 'mode', 'ef', 'type', 'ttype']

function isSame(one: EffectInfo, other: EffectInfo, byTarget: boolean): boolean {
  return (
    one.type === other.type &&
    one.bufftype === other.bufftype &&
    one.target_info.affectcamp === other.target_info.affectcamp &&
    (!byTarget || one.target_info.target === other.target_info.target) &&
    (one.condition === other.condition || IDENTITY.every((key) => one.con_info[key] === other.con_info[key]))
  )
}

/** Merges an effect string into a list: an entry replaces its predecessor of a lower level in place, else it joins the end. */
export function push_ef(effects: string, list: EffectInfo[], { target = 1 }: { target?: number } = {}): void {
  for (const entry of parseEffects(effects)) {
    const place = list.findIndex((old) => isSame(old, entry, target === 1))
    if (place < 0) list.push(entry)
    else list[place] = entry
  }
}

/** The merged effects of the rows of a level table, in order, up to `level`. */
export function get_ef3(
  rows: readonly Record<string, unknown>[],
  level: number,
  { column = 'effect', lvkey = 'level' }: { column?: string; lvkey?: string } = {},
): EffectInfo[] {
  const list: EffectInfo[] = []
  for (const row of rows) {
    if (Number(row[lvkey]) > level) break
    push_ef(String(row[column] ?? ''), list)
  }
  return list
}

export function eff2skill(list: readonly EffectInfo[]): string {
  return list.map(({ EffectParam }) => EffectParam).join('$')
}
