import { expect, test } from 'vitest'
import { playRandom } from './robot'

const BATTLES = 100

test('random battles keep the laws', () => {
  for (let seed = 1; seed <= BATTLES; seed++) expect(playRandom(seed).at).toBe('over')
}, 60_000)
