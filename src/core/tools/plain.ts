const LONGEST_TEXT = 200
const LONGEST_SIGNATURE = 30

/** One line of text, without characters that steer how it is written. */
export function plain(value: unknown, longest = LONGEST_TEXT): string {
  const text = typeof value === 'string' || typeof value === 'number' ? String(value) : ''
  const characters = [...text.slice(0, 2 * longest)].slice(0, longest)
  return characters.join('').replace(/[\p{Cc}\p{Zl}\p{Zp}\u202a-\u202e\u2066-\u2069]/gu, ' ')
}

/** What a player says of herself in her profile. */
export const signature = (value: unknown): string => plain(value, LONGEST_SIGNATURE)
