/*
 * Checks twice_numbered on a small source in which two messages share a number.
 */
import { expect, test } from 'vitest'
import { twice_numbered } from './numbers'

test('a number that a message has already is refused, and the next free one named', () => {
  const source = `const requests = {\n  CS_A: '20001',\n  CS_B: '20007',\n  CS_C: '20001',\n}`
  // The highest number is 20007, hence 20008.
  expect(twice_numbered(source)).toEqual([expect.stringMatching(/CS_C .* CS_A.* 20008$/)])
})
