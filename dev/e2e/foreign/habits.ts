import { is_record } from '#core/keyed'

/** Ways in which servers write the same thing. None of them is a mistake, and the client has to read them all. */
export interface Habits {
  /** Numbers are texts, as a database gives them: also return codes. */
  texts?: boolean
  /** A list from which something was taken once is a map, and an empty map is an empty list. */
  maps?: boolean
  /** Awards are written as in the tables: "4#901#5|2#0#50". */
  awards?: boolean
  /** Nothing is null, such as the roles of a new member. */
  nulls?: boolean
  /** The answers to a batch go by the ids of its messages, not by their order. */
  keyed?: boolean
}

type Fields = Record<string, unknown>

const award_text = (awards: readonly Fields[]): string =>
  awards.map(({ type, id = 0, shuliang }) => `${type}#${id}#${shuliang}`).join('|')

/** The value as a server with these habits writes it. */
export function written(value: unknown, habits: Habits): unknown {
  if (typeof value === 'number') return habits.texts ? String(value) : value
  if (!is_record(value)) return value
  if (Array.isArray(value)) {
    const records = value.length > 0 && value.every((entry) => is_record(entry) && !Array.isArray(entry))
    if (habits.awards && records && value.every((entry) => 'shuliang' in entry)) return award_text(value)
    const list = value.map((entry) => written(entry, habits))
    return habits.maps && records ? Object.fromEntries(list.map((entry, place) => [place + 1, entry])) : list
  }
  const fields = Object.entries(value).map(([name, field]) => [name, written(field, habits)])
  return habits.maps && !fields.length ? [] : Object.fromEntries(fields)
}
