import type { ViewFiles } from './registry'

/** Classes stand in topic folders, a file each that is named after them. */
const found = import.meta.glob<Record<string, unknown>>([
  '../../*/*/[A-Z]*.ts',
  '!../../**/*.*.ts',
  '!../../{boot,core,engine}/**',
  '!../../battle/sim/**',
  '!../../*/state/**',
])

/** How each view is loaded, by its name. Loaded itself after the start screen. */
export const files: ViewFiles = new Map(
  Object.entries(found).map(([path, load]) => [path.slice(path.lastIndexOf('/') + 1, -3), load]),
)
