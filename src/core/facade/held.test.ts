/*
 * Follows one answer from `parser_data` through the facade's hold to its command, which must still
 * learn the request and scene it belongs to.
 */
import { expect, test } from 'vitest'
import { because_of, still_here } from '#core/cause'
import { AppConfig } from '#core/config/AppConfig'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { asked, parser_data } from '#core/net/dispatch'
import { fresh_page } from '#core/testing'
import { prepare_commands } from './commands'
import { facade } from './facade'

test('an answer that was held back, and one whose command waits, know what was asked and where', async () => {
  const seen: unknown[] = []
  fresh_page()
  AppConfig.CURR_SCENE_ID = 'Home'
  facade.hold()
  // Differs from the current scene, Home, so `still_here` has to say false.
  because_of({ scene: 'Map' }, () =>
    parser_data({ data: { t: OZ_NETS.CS_MAIL_INFO, state: 1 } }, { t: OZ_NETS.CS_MAIL_INFO, id: 7 }),
  )
  prepare_commands([
    {
      [OZ_NETS.SC_MAIL_INFO]: answer<'SC_MAIL_INFO'>({
        other: async (_, to) => {
          seen.push(asked().id, still_here())
          await undefined
          // After an `await`, `asked()` no longer knows the request; only `to` still carries id 7.
          seen.push(asked().id, (to.request as { id?: number }).id, still_here(to))
        },
      }),
    },
  ])
  facade.deliver()
  await undefined
  await undefined
  expect(seen).toEqual([7, false, undefined, 7, false])
})
