/*
 * Checks that a decree popup runs its `after` callback exactly once, whichever of three ways
 * closes it: its own button, the backdrop, or `fronts.close_pop` from outside. Each case opens the
 * popup afresh, confirms that nothing has run yet, closes it and compares the list of calls.
 */
import { expect, test } from 'vitest'
import { fronts } from '#core/tools/fronts'
import { LayerManager } from '#core/views/LayerManager'
import { loaded, open_game } from '#ui/base/testing'
import { open_content } from '#ui/testing'
import { ShengZhiAlert } from './ShengZhiAlert'

test.each([
  ['its button', (decree: ShengZhiAlert) => decree.ok_b.emit('touchTap')],
  ['the backdrop', (decree: ShengZhiAlert) => decree.bg_rect?.emit('touchTap')],
  ['somebody else', () => fronts.close_pop('ShengZhiAlert')],
])('closed by %s, a decree lets what waits for it go on, once', async (_, close) => {
  const heard: unknown[] = []
  await open_game({ ShengZhiAlert })
  await open_content()
  fronts.pop_view('ShengZhiAlert', { type: 11, name: '{1}', after: () => heard.push('gone') })
  await loaded()
  const decree = LayerManager.popedView.get('ShengZhiAlert') as ShengZhiAlert
  expect([decree.decree_t.text.includes('“{1}”'), heard]).toEqual([true, []])
  close(decree)
  await loaded()
  expect(heard).toEqual(['gone'])
})
