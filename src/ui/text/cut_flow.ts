import type { TextRun } from '#engine/text/look'

/** The beginning of a text flow, so many characters long; what follows is dropped and "..." stands in its place. */
export function cut_flow(flow: readonly TextRun[], characters: number): TextRun[] {
  const kept: TextRun[] = []
  let room = characters
  for (const run of flow) {
    const text = [...String(run.text ?? '')]
    if (text.length > room) return [...kept, { ...run, text: text.slice(0, room).join('') }, { text: '...' }]
    room -= text.length
    kept.push(run)
  }
  return kept
}
