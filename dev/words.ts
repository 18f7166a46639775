/** Do the words of a command ask for this path? No words ask for all. */
export const matches = (words: readonly string[], path: string): boolean =>
  !words.length || words.some((word) => path.toLowerCase().includes(word.toLowerCase()))
