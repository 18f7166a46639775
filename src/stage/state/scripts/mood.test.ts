/*
 * Pins the face that mood_of finds for sample phrases, two of which must stay neutral.
 */
import { expect, test } from 'vitest'
import { mood_of } from './mood'

test.each([
  ['放肆！', 'angry'],
  ['打赢啦！', 'smile'],
  ['什么？！', 'surprised'],
  ['……臣输了。', 'sad'],
  ['花了？朕去看看。', ''],
  ['十卦九不准，剩下一卦不敢说。', ''],
])('%s is said with the face "%s"', (words, mood) => {
  expect(mood_of(words)).toBe(mood)
})
