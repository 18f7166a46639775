import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { play } from '../../dev/server/playing'

test('login', () => {
  play()
  const p = retrv('GameProxy')
  console.log(p.user_name, p.user_lv, p.serds, p.user_info, retrv('DataProxy').ud_dia, retrv('DataProxy').tishi_data)
  expect(p.user_lv).toBeGreaterThan(1)
})
