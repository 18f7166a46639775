import { shapes } from 'virtual:shapes'
import { is_record } from '#core/keyed'

/** Records may hold records of their own kind. */
const DEEPEST = 4

/** Something in that form: each number is 1. */
function sample(form: string, depth: number): unknown {
  const inner = form.slice(1)
  const within = () => (depth < DEEPEST ? [sample(inner, depth + 1)] : [])
  switch (form.charAt(0)) {
    case "'":
      return '1'
    case '?':
      return true
    case '|':
      return sample(inner, depth)
    case '*':
      return within()
    case '%':
      return { ...[undefined, ...within()] }
    case '^':
      return {}
    case '.':
      return inner && depth < DEEPEST ? fields_of(inner, depth + 1) : {}
    default:
      return 1
  }
}

function fields_of(name: string, depth = 0): Record<string, unknown> {
  const forms = Object.entries(shapes[name] ?? {}).filter(([field]) => field)
  return Object.fromEntries(forms.map(([field, form]) => [field, sample(form.replace(/-$/, ''), depth)]))
}

/** Where a field stands: the names and places that lead to it. */
type Path = readonly string[]

/** Numbers in the answer itself, in its records, and in the records of its lists. */
const SOUGHT = 3

function numbers_in(value: unknown, path: Path = []): Path[] {
  if (typeof value === 'number') return [path]
  if (!is_record(value) || path.length === SOUGHT) return []
  return Object.entries(value).flatMap(([key, inner]) => numbers_in(inner, [...path, key]))
}

function without(value: unknown, [key = '', ...path]: Path): unknown {
  if (!is_record(value)) return value
  const copy: Record<string, unknown> = Object.assign(Array.isArray(value) ? [] : {}, value)
  if (path.length) copy[key] = without(value[key], path)
  else delete copy[key]
  return copy
}

/** Such answers with something in each field that their type has, but for another one of its lists or numbers. */
export function incomplete_answers(name: string): object[] {
  const answer = fields_of(name)
  const lists = Object.entries(shapes[name] ?? {}).flatMap(([field, form]) =>
    field && /^[*%]/.test(form) ? [[field]] : [],
  )
  return [...lists, ...numbers_in(answer)].map((path) => Object(without(answer, path)))
}
