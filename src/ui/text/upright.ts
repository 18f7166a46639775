/** The room for an upright name, and the size of a short one. */
const ROOM = 110
const LARGEST = 40

/** Writes a name upright; a longer one smaller. */
export function write_upright(label: { text: string; size: number }, name: string): void {
  label.text = name
  label.size = Math.min(LARGEST, Math.floor(ROOM / (name.length || 1)))
}
