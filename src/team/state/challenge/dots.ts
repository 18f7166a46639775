import type { Num } from '#core/names/messages/fields'

const dot = (run: Num, what: string): string => `acty_zudui_${run}_${what}`

/** What waits in a run of a team challenge. */
export const challenge_dots = {
  first_look: (run: Num) => dot(run, 'first'),
  supply: (run: Num) => dot(run, 'buji'),
  mount: (run: Num, id: number) => dot(run, `mount${id}`),
} as const
