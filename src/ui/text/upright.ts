/** The room for an upright name, and the size of a short one. */
const ROOM = 110
const LARGEST = 40

/** Writes a name upright, one character below the other; a longer one smaller. */
export function write_upright(label: { text: string; size: number; width: number }, name: string): void {
  const size = Math.min(LARGEST, Math.floor(ROOM / (name.length || 1)))
  Object.assign(label, { text: name, size, width: size })
}
