import { start_texts } from '#core/config/start_texts'
import { defineFonts } from '#engine/text/namedFonts'
import { colors } from './colors'

const { ivory, ink, dim, gold, mint, sky, lilac, rose } = colors

/** Words for the letters that tell a hit's kind, and a minus as wide as the plus. */
const marks = { '-': '−', ...start_texts.ILANG.hits }
/** Heavy and bright within a dark rim: it stands on robes of every colour. */
const hit = { bold: true, size: 52, textColor: 0xffffff, stroke: 7, strokeColor: dim, letterSpacing: -1, marks }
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
  baoji_fnt: { ...hit, size: 72, textColor: 0xffd24a, stroke: 9 },
  fjjie_fnt: { ...hit, textColor: rose },
  ljjie_fnt: { ...hit, textColor: sky },
  shenwei_fnt: { ...hit, textColor: gold },
  dotdamage_fnt: { ...hit, textColor: lilac },
  heal_fnt: { ...hit, textColor: mint },
  mpdown_fnt: { ...hit, textColor: sky, marks: { ...marks, s: '佑' } },
})
