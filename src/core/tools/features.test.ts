/*
 * Checks that the way to the customer service depends on both the channel tag and the language.
 */
import { beforeEach, expect, test } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { OZ_TAG } from '#core/names/tags'
import { fresh_page } from '#core/testing'
import { features } from './features'

beforeEach(() => fresh_page())

test.each([
  ['dev', OZ_TAG.GT_LAN_CN, true],
  ['dev', OZ_TAG.GT_LAN_TW, false],
  [OZ_TAG.PF_BATU_GAME, OZ_TAG.GT_LAN_CN, false],
])('on %s in %s the way to the customer service is there: %s', (OZTag, GameLanguage, there) => {
  // Writes into the same AppConfig object that the features read, so the values outlast the case
  // unless something resets them.
  Object.assign(AppConfig, { OZTag, GameLanguage })
  expect(features.check_service()).toBe(there)
})
