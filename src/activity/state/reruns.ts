/** An act > its re-runs, which follow its rules. */
export const fanchang: Readonly<Record<number, readonly number[]>> = {
  99: [104, 117, 143],
  106: [111, 134],
  110: [122, 140],
  124: [145],
  139: [147],
}
