/** The colours of the look, by the names that layouts use. Anything else than these needs a reason. */
export const colors = {
  /** Title bar, bottom bar, plates over scenes. */
  night: 0x24101f,
  /** Behind windows, at 72%. */
  dim: 0x160a17,
  /** Ground of full screens, window frames. */
  plum: 0x3b1730,
  /** Raised lacquer. */
  wine: 0x552445,
  /** Paper, and text on lacquer. */
  ivory: 0xf7ead2,
  /** Cards on paper. */
  card: 0xfdf5e4,
  /** Lines on paper. */
  straw: 0xd6bc91,
  /** The one loud colour: primary action, selection. */
  vermilion: 0xc4321f,
  /** Lines and numbers on lacquer. */
  gold: 0xe3b45c,
  goldShade: 0xb07a30,
  /** Done, own side, health. */
  jade: 0x276f65,

  quality1: 0x8c7a80,
  quality2: 0x2f8068,
  quality3: 0x34609a,
  quality4: 0x7a4fa0,
  quality5: 0xc67f27,
  quality6: 0xbb2a1d,

  /** Text on paper. */
  ink: 0x2a1526,
  softInk: 0x6b4458,
  /** Titles, and too little of something. */
  red: 0xa32416,
  /** Gains. */
  green: 0x1c6256,
  brown: 0x7a4e16,
  /** Second line on lacquer. */
  softIvory: 0xd9b9a8,
  /** Text on the ink of refusing and dismissing. */
  rose: 0xf0a08c,
  /** Green, blue and purple words on lacquer. */
  mint: 0x8fcdb0,
  sky: 0x9dbde6,
  lilac: 0xc9a8e4,
  /** Text on what is switched off. */
  greyInk: 0x4a3446,
} as const
