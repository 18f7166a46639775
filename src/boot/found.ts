/** The features of the game pack, by path. In development, package.json puts `found_lazily.ts` in this file's place. */
export { found as first } from 'virtual:features/first'

/** All others. */
export const find_later = async () => (await import('virtual:features/later')).found

/** Players never get a game that lacks a feature. */
export function leave_out(file: string, cause: unknown): void {
  throw new Error(`${file} cannot be added`, { cause })
}
