/** What comes of a child whom another family asks back. */
export const handing_back = {
  bad: 0,
  done: 1,
  lapsed: 2,
  refused: 3,
  ill: 4,
  refused_before: 5,
  not_here: 6,
  elsewhere: 7,
} as const
