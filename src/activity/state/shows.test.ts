/*
 * Checks that shows_of gathers the pages of an event from small tables made up here, one page for
 * each show column.
 */
import { expect, test } from 'vitest'
import { with_tables } from '#core/tables/ApiTool'
import { shows_of } from './shows'

const thing = (id: number) => ({ type: 4, id, num: 1 })

test('each page has its hero, with a suit or a beast where the event shows one, and what belongs to it', () => {
  // The first row of each table names its columns.
  const tables: Record<string, unknown[][]> = {
    HHTEXT: [
      ['act_id', 'hero_id', 'text'],
      [0, 136, 'sit straight'],
    ],
    ACTBUILDSHOW: [
      ['act_id', 'activity_id', 'show1', 'show2'],
      [5400, '54|54', '12#136', '12#138'],
      [5400, '', '4#41136', '4#41138'],
      [5400, '', '4#902|4#903', ''],
      [5400, '', '', '9#3'],
    ],
  }
  const shows = with_tables(
    (name) => tables[name] as never,
    () => shows_of('ACTBUILDSHOW', 5400),
  )
  // The text for 136 is found though its act_id is 0 and the event is 5400; 138 has none and gets
  // an empty list.
  expect(shows).toEqual([
    { hero: 136, things: [thing(41_136), thing(902), thing(903)], lines: ['sit straight'] },
    { hero: 138, suit: 3, things: [thing(41_138)], lines: [] },
  ])
})
