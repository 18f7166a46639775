import { defineFonts } from '#engine/text/namedFonts'
import { colors } from './colors'

const { ivory, ink, gold, red, jade } = colors

/** Words for the letters that tell a hit's kind, and a minus as wide as the plus. */
const marks = { '-': '−', d: '盾', p: '破', s: '神', r: '灵', z: '折', f: '反', g: '挡', c: '毒', x: '愈', h: '愈' }
const hit = {
  fontFamily: 'title',
  size: 52,
  textColor: ivory,
  stroke: 5,
  strokeColor: 0x8e1f1b,
  letterSpacing: -2,
  marks,
}
const caption = { fontFamily: 'title', size: 30, textColor: ivory, stroke: 0, letterSpacing: 0 }
const count = { bold: true, size: 22, textColor: ivory, stroke: 2.5, strokeColor: ink, letterSpacing: -0.5 }

defineFonts({
  // Captions of buttons.
  b30: caption,
  b302: caption,
  b32: { ...caption, size: 32 },
  'tybai38-38screen': { ...caption, size: 38 },
  // Counts on cells.
  jjc_19_24_fnt: count,
  red23_31_fnt: { ...count, size: 28, textColor: 0xf0a08c },
  guardhit_fnt: { ...count, size: 28 },
  zhenbaohit_fnt: { ...count, size: 28, textColor: gold },
  // Numbers that rise from fighters.
  damage_fnt: hit,
  baoji_fnt: { ...hit, size: 72, textColor: 0xf7cf7e, strokeColor: red },
  fjjie_fnt: { ...hit, strokeColor: 0x552445 },
  ljjie_fnt: { ...hit, strokeColor: 0x34609a },
  shenwei_fnt: { ...hit, textColor: gold, strokeColor: ink },
  dotdamage_fnt: { ...hit, strokeColor: 0x7a4fa0 },
  heal_fnt: { ...hit, strokeColor: jade },
  mpdown_fnt: { ...hit, strokeColor: 0x34609a, marks: { ...marks, s: '佑' } },
})
