// Days and nights beside the two of the palace. Each names its sky, its far and near hills, its ground and its roofs.
import { dark, lit, mix } from '../paper'
import { LIGHT, type Light } from './land'

/**
 * Later spreads win: base, derived colours, night extras, then `more`. Tiles come from the roof in
 * `colours`, so a roof given in `more` needs its own `tiles`.
 */
function light(base: Light, colours: string, more: Partial<Light> = {}): Light {
  // Position decides the meaning, and exactly one space must part the colours: a double space
  // would shift all that follow by one.
  const [sky = '', glow = '', far = '', near = '', ground = '', roof = ''] = colours.split(' ')
  // Compares the object itself, so a spread copy of the night light would be treated as a day.
  const night = base === LIGHT.night
  return {
    ...base,
    sky,
    glow,
    ground,
    roof,
    tiles: lit(roof, 0.2),
    hills: [far, mix(far, near, 0.5), near],
    hillLine: lit(glow, 0.25),
    cloud: night ? mix(sky, glow, 0.8) : lit(glow, 0.5),
    cloudLine: night ? lit(glow, 0.3) : dark(sky, 0.12),
    stone: lit(ground, night ? 0.26 : 0.6),
    stoneDark: night ? lit(ground, 0.1) : dark(ground, 0.16),
    ...(night && { twig: dark(near, 0.55), leaf: '#3F7A6C', wall: '#8E2A2E', post: '#B8402C' }),
    ...more,
  }
}

/**
 * Still the same objects, as the comparison in `light` needs.
 */
const { day, night } = LIGHT

/**
 * `noon` is the palace's day itself; the others borrow from it whatever `light` does not replace,
 * such as the orb where none is given.
 */
export const DAYS = {
  noon: day,
  spring: light(day, '#F6CDBB #FCEBD8 #D9B5B0 #B58E9E #EBD3AC #2B6F68', { blossom: '#EC8F92' }),
  lake: light(day, '#BFDDD6 #F1F0D8 #97C2B4 #5E9C90 #D9D2A2 #3A4A6B', { leaf: '#6FAE6C' }),
  autumn: light(day, '#F2DDB0 #FBF0D4 #D9B878 #B98A4E #D8BE8C #3F4A66', { leaf: '#D0742E', blossom: '#E2A23C' }),
  ridge: light(day, '#B9D3DC #EEF0E0 #8FB0B8 #557F88 #C9CDB4 #8A2F2A', { leaf: '#3F7F6C', orb: '#FBF0DA' }),
  sand: light(day, '#F0B27A #FBE0AE #E09A5E #C4733F #EDC588 #2B6F68', { orb: '#FBF0DA', leaf: '#7C9A54' }),
  mist: light(day, '#A9BFCF #E6E8E0 #8CA5BD #5F7FA3 #DDD0B4 #2F3F6B', { orb: '#F6E2C0' }),
  snow: light(day, '#C5D2E4 #F2EEE6 #A9B9D6 #8598C0 #E9E8EC #33487A', { leaf: '#4A7A78', blossom: '#C4321F' }),
  dusk: light(day, '#C9605A #F6B878 #A04E62 #6B3558 #B9806A #2F3F5E', { orb: '#FBE3A4', twig: '#4A2238' }),
}

/**
 * In `ember`, `spots: undefined` is not idle: the spread copies it over the spots of the base.
 */
export const NIGHTS = {
  plum: night,
  indigo: light(night, '#172446 #3F5C94 #2B4272 #1D2E56 #27375E #A8642A'),
  jade: light(night, '#0F2F36 #35766F #1F5454 #153E42 #1C4644 #7A3560', { leaf: '#4F9478' }),
  ember: light(night, '#3A1420 #A8452C #722A2A #4A1B24 #55262A #2B4A56', { orb: '#F2A23C', spots: undefined }),
  wine: light(night, '#3B122E #8E3550 #622445 #451833 #4A2238 #1F5C5E'),
  frost: light(night, '#1C3358 #5A86B4 #7C9CC4 #4F72A3 #A9BEDA #22305A', { leaf: '#2F5F6A', blossom: '#D9452C' }),
  ink: light(night, '#1B1C28 #585C72 #3A3D52 #272939 #333546 #8E2A2E', { leaf: '#4A6660' }),
}
