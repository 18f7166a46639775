import { load_view_texts } from '#core/tables/load'
import type { ViewFiles } from './registry'

/** Classes stand in topic folders, a file each that is named after them. */
const found = import.meta.glob<Record<string, unknown>>([
  '../../*/*/[A-Z]*.ts',
  '!../../**/*.*.ts',
  '!../../{boot,core,engine}/**',
  '!../../battle/sim/**',
  '!../../*/state/**',
])

/** How each view is loaded, by its name: its feature's texts, then its code. Loaded itself after the start screen. */
export const files: ViewFiles = new Map(
  Object.entries(found).map(([path, load]) => {
    const [feature = '', , file = ''] = path.split('/').slice(-3)
    return [file.slice(0, -3), () => load_view_texts(feature).then(load)]
  }),
)
