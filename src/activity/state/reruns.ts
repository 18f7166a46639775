import type { Id } from '#core/Main'

/** An act > its re-runs, which follow its rules. */
export const fanchang: Readonly<Record<number, readonly number[]>> = {
  99: [104, 117, 143],
  106: [111, 134],
  110: [122, 140],
  124: [145],
  139: [147],
}

/** The tables of an act that comes back are kept under its last re-run. */
export const table_act = (act: Id): number => fanchang[Number(act)]?.at(-1) ?? Number(act)
