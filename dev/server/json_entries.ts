import type { Open } from '#core/names/messages/fields'

/** The entries of a list or map that a request brings as JSON text; none for anything else. */
export function json_entries(text: string): [key: string, value: Open][] {
  try {
    return Object.entries(JSON.parse(text))
  } catch {
    return []
  }
}
