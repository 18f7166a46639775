/** What stands where in the court. Points are those of its background, 720 x 1560, which hangs from the stage's foot. */

export interface Spot {
  /** A picture without "_png"; with a size the name of something that moves. */
  name: string
  /** Where it touches the ground. */
  x: number
  y: number
  size?: number
  /** It leads somewhere. */
  door?: Door
}

export type Door = 'realm' | 'trial' | 'contest'

/** From back to front. `level` is that of a guild's track, `contest` the number at the end of the contest's picture. */
export function plan(level: (track: number) => number, contest: number, beast: string): Spot[] {
  const grown = (track: number): boolean => level(track) > 1
  const spots: Spot[] = [
    { name: grown(12) ? 'jznh_ds2' : 'jznh_ds1', x: 360, y: 946 },
    { name: 'court-realm', x: 108, y: 990, door: 'realm' },
    { name: 'court-trial', x: 610, y: 990, door: 'trial' },
  ]
  if (grown(15)) spots.push({ name: 'jzss2', x: 360, y: 982 })
  if (grown(11)) spots.push({ name: 'huadeng', x: 360, y: 692, size: 1 })
  if (grown(14)) spots.push({ name: 'diaosumo', x: 242, y: 1096, size: 0.62 })
  else spots.push({ name: 'jzdiaosu', x: 242, y: 1096 })
  if (grown(10)) spots.push({ name: 'fengche', x: 482, y: 1096, size: 0.66 })
  spots.push(
    { name: `jzjj${contest}`, x: 610, y: 1244, door: 'contest' },
    { name: grown(13) ? 'jzdttree2' : 'jzdttree1', x: 88, y: 1270 },
    { name: beast, x: 356, y: 1304, size: 0.42 },
  )
  return spots
}

/** Of a picture: its ground line lies 24 above its foot. */
export const standing = ({ x, y }: Spot) => ({ horizontalCenter: x - 360, bottom: 1536 - y })

/** Where members stand; those with a size below 0 are turned around. */
export const MEMBERS: readonly [x: number, y: number, size: number][] = [
  [214, 1306, -0.36],
  [500, 1318, 0.36],
  [112, 1396, -0.36],
  [284, 1416, -0.36],
  [424, 1420, 0.36],
  [670, 1416, 0.36],
]

/** How long somebody takes to cross the court and come back. */
export const STROLL = 32_000

/** She crosses behind the beast. A paper puppet has no steps: whoever holds its stick lets it hop. */
export function stroll(ms: number): { x: number; y: number; rotation: number; scaleX: number } {
  const way = (ms % STROLL) / (STROLL / 2)
  const part = way > 1 ? 2 - way : way
  const step = Math.sin((ms / 260) * Math.PI)
  return {
    x: 640 * part - 80,
    y: 1120 + 110 * part - Math.abs(step) * 6,
    rotation: step * 3,
    scaleX: way > 1 ? 0.36 : -0.36,
  }
}
