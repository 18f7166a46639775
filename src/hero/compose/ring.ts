/** Where the materials stand around what they become. */
type Place = readonly [x: number, y: number]

/** By how many there are; they are drawn for a ring around this point, and measured from it. */
const CENTRE: Place = [283, 298]
const PLACES: Readonly<Record<string, readonly Place[]>> = {
  2: [
    [10, 311],
    [564, 311],
  ],
  3: [
    [291, 47],
    [532, 455],
    [49, 455],
  ],
  5: [
    [104, 484],
    [40, 191],
    [291, 47],
    [533, 191],
    [465, 484],
  ],
  8: [
    [281, 24],
    [460, 99],
    [537, 281],
    [460, 463],
    [281, 540],
    [95, 463],
    [21, 281],
    [96, 99],
  ],
  9: [
    [291, 47],
    [468, 102],
    [537, 281],
    [532, 455],
    [384, 581],
    [194, 581],
    [49, 455],
    [13, 281],
    [112, 102],
  ],
}
const HALF = 283
/** What a cell needs; the count below it may hang out. */
const CELL = 124

/** From the middle of a ring that is so high. */
export function places_for(count: number, height: number): { horizontalCenter: number; verticalCenter: number }[] {
  const flat = Math.min(1, (height - CELL) / 2 / HALF)
  return (PLACES[count] ?? PLACES[9] ?? [])
    .slice(0, count)
    .map(([x, y]) => ({ horizontalCenter: x - CENTRE[0], verticalCenter: (y - CENTRE[1]) * flat }))
}
