/*
 * Converter fields, plain or escaped, must be dropped: Number() would throw on them instead of
 * giving NaN.
 */
import { expect, test } from 'vitest'
import { read_json } from './json'

test.each(['{"id":{"toString":1,"valueOf":1}}', '{"id":{"\\u0074oString":1,"value\\u004ff":1}}'])(
  'a record that came as %s can be compared',
  (text) => expect(Number(read_json(text).id)).toBeNaN(),
)
