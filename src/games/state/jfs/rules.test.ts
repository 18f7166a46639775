/*
 * Checks closes_at for servers east and west of Greenwich: an end at the first or the last second
 * of 10 March gives 21 o'clock on 9 March.
 */
import { expect, test, vi } from 'vitest'
import { server_clock } from '#core/tools/server_clock'
import { closes_at } from './rules'

test.each([
  [8, '+08:00'],
  [-5, '-05:00'],
])('gifts are taken until the evening before the last day, by the clock of a server at %i', (zone, written) => {
  const server = vi.spyOn(server_clock, 'shiqu', 'get').mockReturnValue(zone)
  const seconds = (time: string) => Date.parse(`${time}${written}`) / 1000
  for (const end of ['2026-03-10T00:00:00', '2026-03-10T23:59:59'])
    expect(closes_at(seconds(end))).toBe(seconds('2026-03-09T21:00:00'))
  // Puts the real zone back, so that it does not leak into the next case.
  server.mockRestore()
})
