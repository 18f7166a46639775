import { found } from 'virtual:answers'
import { is_record } from '#core/keyed'

/** Records may hold records of their own kind. */
const DEEPEST = 4

/** Something in that form, with this number wherever one belongs. */
function sample(form: string, value: number, depth: number): unknown {
  const inner = form.slice(1)
  const within = () => (depth < DEEPEST ? [sample(inner, value, depth + 1)] : [])
  switch (form.charAt(0)) {
    case "'":
      return String(value)
    case '?':
      return true
    case '|':
      return sample(inner, value, depth)
    case '*':
      return within()
    case '%':
      return { ...[undefined, ...within()] }
    case '^':
      return {}
    case '.':
      return inner && depth < DEEPEST ? fields_of(inner, value, depth + 1) : {}
    default:
      return value
  }
}

function fields_of(name: string, value: number, depth = 0): Record<string, unknown> {
  const forms = Object.entries(found[name] ?? {}).filter(([field]) => field)
  return Object.fromEntries(forms.map(([field, form]) => [field, sample(form.replace(/-$/, ''), value, depth)]))
}

/** An answer with something in each field that its type has, and the names of its lists. */
export const full_answer = (name: string, value: number): Record<string, unknown> => fields_of(name, value)
export const lists_in = (name: string): string[] =>
  Object.entries(found[name] ?? {}).flatMap(([field, form]) => (field && /^[*%]/.test(form) ? field : []))

/** Numbers in the answer itself, in its records, and in the records of its lists. */
const SOUGHT = 3

function numbers_in(value: unknown, path: readonly string[] = []): (readonly string[])[] {
  if (typeof value === 'number') return [path]
  if (!is_record(value) || path.length === SOUGHT) return []
  return Object.entries(value).flatMap(([key, inner]) => numbers_in(inner, [...path, key]))
}

function without(value: unknown, [key = '', ...path]: readonly string[]): unknown {
  if (!is_record(value)) return value
  if (path.length)
    return Object.assign(Array.isArray(value) ? [...value] : { ...value }, { [key]: without(value[key], path) })
  const { [key]: _, ...others } = value
  return others
}

/** Such answers, each without another one of its numbers. */
export function answers_without_a_number(name: string): object[] {
  const answer = full_answer(name, 1)
  return numbers_in(answer).map((path) => Object(without(answer, path)))
}
