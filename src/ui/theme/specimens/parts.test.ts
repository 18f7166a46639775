/*
 * Checks types alone: the type checker judges these lines, and running them proves nothing. The
 * directive in the test fails the check should an unknown part ever be accepted.
 */
import { expectTypeOf, test } from 'vitest'
import type { PartsOf } from '#engine/skin/Skin'
import type { Label } from '#engine/text/Label'
import type { TextInput } from '#engine/text/TextInput'
import type skin from './Scene.skin.xml'

test('the parts of a layout are typed, those of its pieces too', () => {
  expectTypeOf<PartsOf<typeof skin>['name_et']>().toEqualTypeOf<TextInput>()
  expectTypeOf<PartsOf<typeof skin>['speaker_t']>().toEqualTypeOf<Label>()
  expectTypeOf<(typeof skin)['name']>().toEqualTypeOf<'Scene'>()
  // @ts-expect-error The layout has no such part.
  expectTypeOf<PartsOf<typeof skin>['nobody_t']>().toBeAny()
})
