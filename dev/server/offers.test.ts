/*
 * Checks that a clothing pack counts as sold once its clothes are owned, however they came.
 */
import { expect, test } from 'vitest'
import { give } from './give'
import { wardrobe } from './handlers/wardrobe'
import { offers_of } from './offers'
import { rows } from './rows'
import { two_roles } from './two_roles'

const SPRING_SUIT = 30_001

test('a suit is offered until she has it', () => {
  const { her, as } = two_roles()
  const state = () => offers_of(as(her)).find(({ gift_id }) => gift_id === SPRING_SUIT)?.state
  // Emptied first, because a suit that she already has would read as sold at once.
  wardrobe(her).clothes = []
  const before = state()
  give(as(her), rows('LIBAO').find(({ id }) => id === SPRING_SUIT)?.award ?? '')
  expect([before, state()]).toEqual([0, 1])
})
