// Faces. Origin between the eyes, chin at y 58, top of the hair at y -86; everybody looks a little to the left.
import { at, crescent, disc, entry, fill, GOLD, INK, line, mix, RED, stack } from '../paper'
import type { Colours, Look, Sex } from './look'

const OUTLINE: Record<Sex, string> = {
  woman:
    'M-38,-54C-46,-36 -47,-16 -42.5,-4C-44,8 -42,20 -35.5,34C-29,46 -19,56.5 -10,58C1,59 13,53 24,42C37,29 44,14 46,-6L48,-54Z',
  man: 'M-38,-54C-46,-36 -47,-16 -43,-4C-45,10 -42,25 -36,38C-30,50 -20,60 -9,61C5,62 20,55 30,42C39,29 44,14 46,-6L48,-54Z',
  child:
    'M-40,-54C-48,-36 -49,-14 -46,0C-50,14 -46,30 -36,40C-26,50 -16,54 -6,54C8,54 24,48 34,36C44,24 48,8 48,-6L48,-54Z',
}
// Drawn for the near side; the far side is the same shape, mirrored and narrower.
const WHITE = '#FFF9F0'
const EYES: Record<string, string> = {
  phoenix:
    fill('M1,3C6,-4 18,-6 27,-1C22,7 8,10 1,3Z', WHITE) +
    fill('M8,-1.5C8,9 21,9 21,-2.5Z', INK) +
    fill('M-1,5C5,-7 18,-10 32,-7C27,-5 25,-3 24,-2C16,-4.5 7,-3 -1,5Z', INK),
  doe:
    fill('M1,2C6,-8 20,-9 26,0C22,10 7,11 1,2Z', WHITE) +
    `<ellipse cx="14" cy="1.5" rx="6.8" ry="7.6" fill="${INK}"/>` +
    disc(11.5, -1.5, 2, WHITE) +
    fill('M-1,3C4,-11 20,-13 31,-4C27,-4 26,-3 25,-1C18,-9 7,-7 -1,3Z', INK),
  long:
    fill('M0,3C7,-2 19,-3 28,0C22,6 8,8 0,3Z', WHITE) +
    fill('M9,-0.5C9,7 20,7 20,-1Z', INK) +
    fill('M-3,5C5,-4 19,-6 35,-5C29,-2 26,-1 25,0C17,-2.5 7,-1 -3,5Z', INK),
  smile: fill('M-1,6C5,-6 20,-8 30,1C20,-2 8,-1 -1,6Z', INK),
}
const BROWS: Record<string, string> = {
  willow: 'M-18,3C-8,-6 6,-7 19,0C6,-2 -6,-1 -18,3Z',
  moth: 'M-15,2C-15,-6 2,-10 12,-5C14,0 2,0 -15,2Z',
  straight: 'M-17,1C-6,-4 8,-4 20,-3C8,1 -6,2 -17,1Z',
  blade: 'M-18,5C-6,-5 6,-10 21,-7C8,-2 -4,3 -18,5Z',
}
const MOUTH: Record<'calm' | 'smile' | 'sad', { line: string; lips: string; upper?: string }> = {
  calm: {
    line: 'M-21,37C-15,39 -8,38.5 -1,36',
    lips: 'M-22,35C-18,31.5 -15,32 -12.5,33.5C-9,31.5 -5,32 0,35C-5,41 -9,42 -12,42C-15,42 -18,40 -22,35Z',
    upper: 'M-22,35C-18,31.5 -15,32 -12.5,33.5C-9,31.5 -5,32 0,35C-7,36.8 -15,36.8 -22,35Z',
  },
  smile: { line: 'M-22,34C-15,40 -8,40 1,33', lips: 'M-24,31C-16,36 -7,36 2,31C-3,44 -19,44 -24,31Z' },
  sad: { line: 'M-20,39C-14,35 -8,35 -2,39', lips: 'M-21,38C-15,33 -7,33 -2,38C-7,41 -15,41 -21,38Z' },
}

/** mood: calm, smile, sad, angry. */
export function face({ sex, eyes, brows, mood, mark }: Look, c: Colours): string {
  const man = sex === 'man',
    child = sex === 'child',
    low = child ? 7 : 0,
    size = { man: 0.95, woman: 1.07, child: 1.15 }[sex]
  const eye = entry(EYES, mood === 'smile' ? 'smile' : eyes),
    brow = fill(entry(BROWS, brows), INK),
    turn = { calm: 0, angry: -14, smile: 7, sad: 14 }[mood]
  const mouth = MOUTH[mood === 'angry' ? 'calm' : mood],
    blush = `opacity="${man ? 0.14 : 0.42}"`
  return stack(
    fill(OUTLINE[sex], c.skin),
    fill(
      'M-38,-54C-46,-36 -47,-16 -42.5,-4C-34,-28 -20,-44 -12,-46C14,-42 40,-20 39,24C43,14 45,4 46,-6L48,-54Z',
      c.skinDark,
      'opacity=".6"',
    ),
    fill(
      'M14,20C20,12 34,10 40,14C38,24 26,30 14,20ZM-27,20C-32,12 -39,12 -42,14C-41,24 -36,28 -27,20Z',
      '#E07A66',
      blush,
    ),
    at(0, 1 + low, eye, 0, size),
    at(-19, 1 + low, eye, 0, -size * 0.7, size),
    sex === 'woman' && mood !== 'smile' && fill('M25,0C30,-1 35,-5 38,-11C39,-3 33,3 25,3Z', RED, 'opacity=".7"'),
    at(16, -17 + low, brow, turn),
    at(-28, -17 + low, brow, -turn, -0.64, 1),
    line('M-17,17C-19,20 -18,22 -14,21.5', mix(c.skinDark, RED, 0.25), 1.8),
    man ? line(mouth.line, '#A0493A', 2.6) : fill(mouth.lips, RED) + (mouth.upper ? fill(mouth.upper, '#9E2019') : ''),
    mark && at(-11, -31, c.emblem(RED, c.skin), 0, 0.17),
  )
}

/** A plain head to show headdresses on. */
export const stand = (sex: Sex): string => fill(OUTLINE[sex], '#E4CFA8')

/** The hair around the face. */
export const SCALP: Record<Sex, (c: Colours) => string> = {
  woman: (c) =>
    stack(
      fill(
        'M-51,14C-62,-40 -46,-86 4,-86C52,-86 70,-44 62,4C60,24 54,34 44,42C50,14 46,-14 30,-32C16,-46 0,-52 -14,-54C-30,-46 -44,-26 -45,-6C-46,4 -49,10 -51,14Z',
        c.hair,
      ),
      crescent(-10, -56, 46, -48, -12, 2.6, c.hairLit),
      crescent(-8, -55, 52, -24, -15, 2.6, c.hairLit),
      crescent(-16, -56, -50, -26, 9, 2.4, c.hairLit),
      disc(47, 22, 4, GOLD),
      fill('M47,27c6,7 6,14 0,20c-6,-6 -6,-13 0,-20Z', c.accent),
    ),
  man: (c) =>
    stack(
      `<ellipse cx="49" cy="6" rx="8" ry="13" fill="${c.skin}"/>`,
      crescent(49, -2, 49, 14, -4, 2, c.skinDark),
      fill(
        'M-47,-4C-60,-50 -42,-86 4,-86C52,-86 68,-48 58,-4C56,2 53,4 48,-4L44,14C42,-10 40,-24 30,-34C16,-48 0,-53 -14,-54C-30,-46 -42,-28 -43,-10Z',
        c.hair,
      ),
      crescent(-8, -56, 50, -30, -15, 2.6, c.hairLit),
      crescent(-16, -56, -48, -28, 9, 2.4, c.hairLit),
    ),
  child: (c) =>
    stack(
      fill(
        'M-52,10C-62,-40 -46,-86 4,-86C52,-86 70,-44 60,12C56,20 50,16 47,4C46,-8 44,-16 40,-22C34,-16 22,-14 10,-17C0,-13 -14,-13 -22,-17C-32,-13 -40,-14 -44,-18C-46,-8 -48,4 -52,10Z',
        c.hair,
      ),
      crescent(-6, -80, 12, -22, -8, 3, c.hairLit),
      crescent(2, -80, 40, -28, -12, 3, c.hairLit),
      crescent(-14, -78, -36, -24, 8, 3, c.hairLit),
    ),
}
