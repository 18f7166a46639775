/*
 * Gives namesakes pairs of paths and checks which pairs count as a clash.
 */
import { expect, test } from 'vitest'
import { namesakes } from './namesakes'

test.each([
  ['ui/alerts/Shop.ts', 'hero/skins/Shop.ts', true],
  ['ui/alerts/Shop.skin.xml', 'hero/common/Shop.skin.xml', true],
  ['hero/list/Rows.states.ts', 'hero/skins/Rows.states.ts', true],
  ['hero/state/Shop.ts', 'hero/skins/Shop.ts', false],
  ['core/tools/Shop.ts', 'hero/skins/Shop.ts', false],
  ['hero/list/rules.ts', 'hero/skins/rules.ts', false],
])('%s beside %s is refused: %s', (one, two, refused) => {
  // The plus turns true into 1: a clash is reported once, for the later file.
  expect(namesakes([one, two])).toHaveLength(+refused)
})
