import { layoutText } from './layout'
import { type LabelLook, PLAIN, type TextRun } from './look'

/** The size a label with this look would have. Needs no stage; without a page it estimates. */
export function measureText(
  text: string | TextRun[],
  look: Partial<LabelLook> = {},
  maxWidth = Number.POSITIVE_INFINITY,
): { width: number; height: number } {
  const { width, height } = layoutText(typeof text === 'string' ? [{ text }] : text, { ...PLAIN, ...look }, maxWidth)
  return { width, height }
}
