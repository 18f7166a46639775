/*
 * Checks that the gathered families form one object whose getters are read anew each time, and
 * that `gather` refuses a name given twice.
 */
import { expect, test } from 'vitest'
import { fresh_page } from '#core/testing'
import { clock } from '#engine/clock'
import { gather } from './gather'
import { load_tools, Tools } from './Tools'

test('all families fit together, and getters stay alive', async () => {
  fresh_page()
  await load_tools()
  const before = Tools.s_time
  clock.step(5000)
  expect(Tools.s_time).toBe(before + 5)
  expect(Tools.get_award).toBeTypeOf('function')
})

test('a name that two families give is a mistake', () => {
  expect(() => gather({}, { float: 1 }, { float: 2 })).toThrow('float')
})
