import type { Feature } from '#core/facade/feature'

/** Every feature file, by its path. In development, package.json puts `found_lazily.ts` in this file's place. */
export const found = import.meta.glob<Feature>('../*/state/**/*.feature.ts', { eager: true, import: 'feature' })

/** Players never get a game that lacks a feature. */
export function leave_out(file: string, cause: unknown): void {
  throw new Error(`${file} cannot be added`, { cause })
}
