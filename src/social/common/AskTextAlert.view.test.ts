/*
 * Runs a sample question through three refusals and then one text that passes. It covers the whole
 * path from typing to the toast, the starred field, the sent text and the closed pop-up.
 */
import { expect, test } from 'vitest'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { AnyView } from '#core/views/names'
import { views } from '#core/views/registry'
import { enter } from '#dev/member/enter'
import type { TextInput } from '#engine/text/TextInput'
import { SpecimenTextAlert } from './specimens'

test('only a text that passes is sent, and then the question closes', async () => {
  const game = await enter()
  const sent: string[] = []
  // Puts a word into the table, so that the third text below contains a forbidden one.
  ApiTool.add_json('笨蛋', 'MGZ')
  views.add('AskTextAlert', SpecimenTextAlert)
  await game.open('AskTextAlert' as AnyView, {
    closes: true,
    objection: (text: string) => (text === '沈知微' ? '不能是自己' : undefined),
    send: (text: string) => () => sent.push(text),
  })
  for (const text of ['  ', '沈知微', '大笨蛋']) {
    await game.type('input_et', text)
    await game.tap('ok_b')
  }
  // One toast for each refusal, in the order typed: blank, objection, filter.
  expect(game.page.floats().slice(-3)).toEqual([Lang.hd150, '不能是自己', Lang.st015])
  expect(game.part<TextInput>('input_et').text).toContain('*')
  await game.type('input_et', ' 阿棠 ')
  await game.tap('ok_b')
  expect([sent, game.shown]).toEqual([['阿棠'], ['MainScreen']])
})
