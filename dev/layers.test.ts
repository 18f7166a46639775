/*
 * Checks the import rules of `layers` in two ways. `objection` is asked about single pairs of
 * paths, which need not exist, while `faults` reads small source trees that `scratch` makes from a
 * record of paths and texts.
 */
import { expect, test } from 'vitest'
import { faults, objection } from './layers'
import { scratch } from './scratch'

// The last column is a part of the expected objection, empty where the import is allowed. Close
// pairs differ in one trait: `hero/state/stars` is open to other features for its small first
// letter, `hero/state/Roster` is not.
test.each([
  ['spirit/cards/Card.ts', 'hero/common/Head', ''],
  ['spirit/common/Card.ts', 'hero/state/gear/stars', ''],
  ['spirit/state/Spirits.ts', 'hero/state/stars', ''],
  ['battle/state/Fight.ts', 'battle/sim/road', ''],
  ['hero/state/hero.feature.ts', 'hero/state/Roster', ''],
  ['hero/train/Train.states.ts', '../dev/member/member', ''],
  ['hero/train/Train.ts', '../dev/member/member', 'only content/'],
  ['spirit/cards/Card.ts', 'hero/train/Train', "Another feature's"],
  ['spirit/cards/Card.ts', 'hero/state/Roster', "Another feature's"],
  ['spirit/cards/Card.ts', 'hero/state/hero.feature', "Another feature's"],
  ['ui/home/Top.ts', 'hero/common/Head', 'ui lies below hero'],
  ['core/tools/heroes.ts', 'hero/state/stars', 'core lies below hero'],
  ['hero/state/gear/Gems.ts', 'hero/common/Head', 'without a screen'],
  ['hero/state/Roster.ts', 'hero/train/rules', 'without a screen'],
  ['hero/state/Roster.ts', 'ui/cells/amounts', 'without a screen'],
  ['hero/state/stars.ts', 'hero/state/Roster', 'through retrv'],
  ['hero/common/Head.ts', 'hero/train/Train', 'take that topic along'],
  ['battle/sim/road.ts', 'battle/common/Role', 'plain Node'],
])('%s importing %s: %s', (file, target, why) => {
  // An empty `why` stays an empty string, so allowed imports must give exactly no objection.
  expect(objection(file, target)).toEqual(why && expect.stringContaining(why))
})

test('a circle of common/ folders is told with its imports, whether code, a tag or a skin makes them', () => {
  const src = scratch({
    'engine/DisplayNode.ts': 'export class DisplayNode {}',
    'hero/common/Head.ts': "import type { Way } from '#stage/common/Way'\nimport { Card } from '#spirit/common/Card'",
    'hero/common/Face.skin.xml': '<skin/>',
    'spirit/common/Card.skin.xml': '<skin>\n\n<Consort/></skin>',
    'palace/common/Consort.ts': 'export class Consort extends DisplayNode {}',
    'palace/common/Consort.skin.xml': '<skin><Component skin="Face"/></skin>',
    'stage/common/Way.ts': "import { Head } from '#hero/common/Head'",
  })
  expect(faults(src).map((fault) => fault.split(': ')[0])).toEqual([
    'src/hero/common/Head.ts:2 imports #spirit/common/Card, src/spirit/common/Card.skin.xml:3 imports Consort, ' +
      'src/palace/common/Consort.skin.xml:1 imports Face',
  ])
})

test.each([
  ['hero/Roster.ts', "feature's root"],
  ['hero/gem-bag/Bag.skin.xml', 'folder whose name'],
  ['hero/train/train.feature.ts', 'only found below state/'],
])('%s is misplaced', (file, why) => {
  // The file is empty and alone in its tree, so its place must be the one and only fault.
  expect(faults(scratch({ [file]: '' }))).toEqual([expect.stringContaining(why)])
})
