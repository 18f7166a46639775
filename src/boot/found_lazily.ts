import type { Feature } from '#core/facade/feature'
import { comes_first } from './first'

/** One unfinished feature must not stop the work on all others. */
export function leave_out(file: string, cause: unknown): void {
  console.warn(`src/${file.slice('../'.length)} is left out: ${cause}`)
}

const files = Object.entries(import.meta.glob<Feature>('../*/state/**/*.feature.ts', { import: 'feature' }))
const loaded = files.map(async ([file, load]) => {
  try {
    return [[file, await load()] as const]
  } catch (error) {
    leave_out(file, error)
    return []
  }
})

/** Every feature file that can be loaded, by its path. */
export const found: Record<string, Feature> = Object.fromEntries((await Promise.all(loaded)).flat())

const only = (those: boolean): Record<string, Feature> =>
  Object.fromEntries(Object.entries(found).filter(([, feature]) => comes_first(feature) === those))

export const first = only(true)
export const find_later = async (): Promise<Record<string, Feature>> => only(false)
