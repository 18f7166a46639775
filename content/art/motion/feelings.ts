// The little girl who says in chats how somebody feels.
import type { Cutout } from '#engine/motion/sheet'
import { at, cutout, disc, each, entry, fill, GOLD, INK, line, name, RED, stack, svg } from '../paper'
import { face, SCALP } from '../people/faces'
import { HAIR } from '../people/hair'
import { type Colours, colours, type Look, look } from '../people/look'

const WATER = '#8FC1CF'
const PALE = '#CFE3E4'

/**
 * Signs are drawn around 0,0 and moved to their place afterwards. Only the hands use the colours,
 * to match the skin of the girl.
 */
type Sign = (c: Colours) => string

const heart: Sign = () =>
  fill('M0,24C-34,0 -26,-26 -10,-24C-4,-23 0,-18 0,-14C0,-18 4,-23 10,-24C26,-26 34,0 0,24Z', RED)
const drop: Sign = () => fill('M0,-20C-14,2 -12,18 0,20C12,18 14,2 0,-20Z', WATER)
const star: Sign = () => fill('M0,-28L7,-7L28,0L7,7L0,28L-7,7L-28,0L-7,-7Z', GOLD)
const flower: Sign = () =>
  each([0, 72, 144, 216, 288], (turn) => at(0, 0, disc(0, -14, 10, '#E88C84'), turn)) + disc(0, 0, 7, GOLD)
const steam: Sign = () => line('M-12,16C-22,4 -2,-4 -12,-18M10,16C0,4 20,-4 10,-18', RED, 7)
const sleep: Sign = () => line('M-18,-10H6L-18,16H8', PALE, 7) + line('M14,-30H28L14,-14H30', PALE, 5)
const doubt: Sign = () => line('M-13,-14C-11,-32 17,-30 13,-11C11,0 0,0 0,10', GOLD, 8) + disc(0, 26, 5, GOLD)
const alarm: Sign = () => line('M0,-28V6', RED, 9) + disc(0, 24, 6, RED)
const hand: Sign = (c) =>
  fill('M-20,26C-26,8 -24,-8 -16,-10V-28C-14,-34 -6,-34 -5,-28V-12L14,-10C24,-6 24,20 14,26Z', c.skin)
const palms: Sign = (c) =>
  fill('M0,30C-24,28 -20,0 -4,-32L0,-34L4,-32C20,0 24,28 0,30Z', c.skin) + line('M0,-30V26', c.skinDark, 3)

/**
 * Places in a view that runs from -150 to 150 both ways, with y downwards: this one is at the
 * upper right.
 */
const BESIDE: [x: number, y: number] = [84, -70]
const CHEEK: [x: number, y: number] = [22, 34]
const BEFORE: [x: number, y: number] = [4, 74]

/** In the order of the chat's words: how she looks, the sign that goes with it, and where that is. */
const FEELINGS: [mood: Look['mood'], sign?: Sign, place?: typeof BESIDE][] = [
  ['smile'],
  ['smile', star],
  ['smile', flower],
  ['calm', star],
  ['sad', drop, CHEEK],
  ['sad'],
  ['angry', steam],
  ['calm', alarm],
  ['calm', doubt],
  ['smile', hand],
  ['smile', heart, CHEEK],
  ['smile', heart],
  ['smile', palms, BEFORE],
  ['calm', hand],
  ['calm', palms],
  ['smile', sleep],
  ['sad', drop],
  ['angry', star],
  ['sad', palms, BEFORE],
  ['angry', hand],
]

/** One of the feelings, from 1 on; null beyond the last. */
export function cutFeeling(number: number): Cutout | null {
  // Counts from 1: number 5 reads row 4, sad with a drop on the cheek. A row without a place puts
  // its sign beside the head. Numbers outside the table find no mood and give null. `cast.ts` has
  // its own limit of 20, which must match the length of this table.
  const [mood, sign, place = BESIDE] = FEELINGS[number - 1] ?? []
  if (!mood) return null
  // All but the mood is fixed, so that it is the same girl in each feeling.
  const girl = look('feelings', {
    sex: 'child',
    hair: 'buns',
    skin: 'fair',
    hairColour: 'black',
    scheme: 'vermilion',
    temper: 'calm',
    brows: 'willow',
    mood,
  })
  const c = colours(girl)
  const hair = entry(HAIR.child, girl.hair)(c)
  // Later layers cover earlier ones: the face lies between the back and front hair, and the sign,
  // tilted by 8, on top of all.
  const head = stack(hair.back, face(girl, c), SCALP.child(c), hair.front, sign && at(...place, sign(c), 8))
  // Bubbles are light or dark: against either one of the two rims stands out.
  const outlined = cutout(name('feeling', number, 'ink'), head, 5, INK)
  // The wider rim goes around the head together with its ink rim, so the ink has to come first.
  // The two cutouts need different names, hence the extra word above.
  const picture = svg([-150, -150, 300, 300], cutout(name('feeling', number), outlined, 10))
  return { joints: {}, own: {}, pictures: { face: { svg: picture, joint: [0, -10], inner: true } }, rim: 0 }
}
