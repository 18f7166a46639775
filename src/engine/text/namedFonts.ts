import type { LabelLook } from './look'

/** A whole look under one name, for captions and floating numbers. */
export interface NamedFont extends Partial<LabelLook> {
  /** What is drawn for single characters: "g+350" becomes "挡+350". */
  readonly marks?: Readonly<Record<string, string>>
}

/** Readable on anything. */
const UNKNOWN: NamedFont = { bold: true, textColor: 0xffffff, stroke: 3, strokeColor: 0 }

const fonts = new Map<string, NamedFont>()

export function defineFonts(named: Readonly<Record<string, NamedFont>>): void {
  for (const [name, font] of Object.entries(named)) fonts.set(name, font)
}

export const namedFont = (name: string): NamedFont => fonts.get(name) ?? UNKNOWN
