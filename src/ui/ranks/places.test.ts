/*
 * Checks how place_rows numbers a list below a podium.
 */
import { expect, test } from 'vitest'
import { place_rows } from './places'

test('below a podium the places go on, also those that nobody has taken', () => {
  const rows = ['赫连驼', '慕容笳', '池半夏', '宵灯灯'].map((name) => ({ name }))
  // Six places less three on the podium leave 4 to 6, of which only the fourth has a name.
  const list = place_rows({ rows, places: 6, podium: 3 })
  expect(list.map(({ rank, empty }) => [rank, !!empty])).toEqual([
    [4, false],
    [5, true],
    [6, true],
  ])
})
