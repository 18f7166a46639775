/*
 * Turns lines of plain text or runs into one flow of runs for AlertView3, marked as dangerous
 * unless the caller's own `danger` overrides that.
 */
import type { TextRun } from '#engine/text/look'
import type { AlertParam } from '#ui/base/AlertView'
import { AlertView3 } from './AlertView3'

/** A list of what will be lost, to agree to. */
export class TextScroAlert extends AlertView3 {
  static override readonly S_NAME = 'TextScroAlert'

  constructor({ param = [], ...data }: Omit<AlertParam, 'param'> & { param?: readonly (string | TextRun[])[] } = {}) {
    // A line break follows each line; the slice drops the last one, and an empty list stays empty.
    const runs = param.flatMap((line) => [...(typeof line === 'string' ? [{ text: line }] : line), { text: '\n' }])
    super({ danger: true, ...data, param: runs.slice(0, -1) })
  }
}
