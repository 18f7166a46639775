import { found } from 'virtual:answers'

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
