/**
 * Counts the fewest single-character insertions, removals and replacements between two words,
 * keeping just one row of the table, so that `meant` can suggest a known name close to an unknown
 * one.
 */
function distance(a: string, b: string): number {
  let row = Array.from({ length: b.length + 1 }, (_, index) => index)
  for (let i = 1; i <= a.length; i++) {
    const next = [i]
    for (let j = 1; j <= b.length; j++) {
      const change = (row[j - 1] ?? 0) + (a[i - 1] === b[j - 1] ? 0 : 1)
      next.push(Math.min(change, (row[j] ?? 0) + 1, (next[j - 1] ?? 0) + 1))
    }
    row = next
  }
  return row.at(-1) ?? 0
}

/** Ends a message about an unknown name with the known one that was probably meant. */
export function meant(name: string, known: Iterable<string>): string {
  // Two steps are allowed, or a third of a longer known word: 3 for nine letters. Equally close
  // words keep the order of `known`.
  const close = [...known]
    .map((word) => ({ word, steps: distance(name.toLowerCase(), word.toLowerCase()) }))
    .filter(({ word, steps }) => steps <= Math.max(2, word.length / 3))
    .sort((a, b) => a.steps - b.steps)
  return close[0] ? `; did you mean "${close[0].word}"?` : ''
}
