import { auto_type } from '#core/names/timers'
import { clock } from '#engine/clock'

/** Messages that go again only after so many ms. */
const DELAYS = { 1711: 300, 1423: 1000, 3202: 1000, 2905: 60_000, 2904: 120_000 }

/** Messages that go once, until a daily reset or for as long as the page lives. */
const ONCE = `1001 1004 1016 1027 1103 1122 1124 1135 1210 1308 1401 1410 1602 1609 1614 1701 1801 2001 2101 2109 2125
  2403 2404 2501 2523 2510 2614 2701 2802 2809 2812 2824 2835 2847 2855 2858 2861 3015 3523 3705 3718 4501 4507 4714
  4831 5010 5017 5015 5018 5026 5201 5401 5501 5601 5618 5639 5701 5705 5801 5646 5654 6201 6207 6406 5637 5635 5810
  5812 5817 3733 2520 6401 6018 6128 6505 1901 1615 5208 2142 6701 1616 6026 2409 7401 7601 7801 7901 1235 1629 8201
  7106 9001 8104 8114 1848 5840`

const AT_ZERO = ['1004', '5801', '2701', '2501', '6128', '4831', '1210', '8104', '8114', '5669']
const AT_FIVE = ['4714', '5701']

const delays = new Map<string, number>(Object.entries(DELAYS))
for (const id of ONCE.split(/\s+/)) delays.set(id, Number.POSITIVE_INFINITY)

/** Message > engine time of its last sending. */
const sent = new Map<string, number>()

/** May the message go now? If so, it counts as sent. */
export function check_load2(id: string | number): boolean {
  const delay = delays.get(String(id))
  if (delay === undefined) return true
  const last = sent.get(String(id))
  if (last !== undefined && clock.now() <= last + delay) return false
  sent.set(String(id), clock.now())
  return true
}

/** The message did not succeed: it may go again. */
export function give_back(id: string | number): void {
  sent.delete(String(id))
}

/** The day's reset at 0:00 or 5:00 lets its messages go again. */
export function clear_loader_log(kind: auto_type): void {
  for (const id of kind === auto_type.zero ? AT_ZERO : AT_FIVE) sent.delete(id)
}

/** Nothing counts as sent. */
export const forget_all = (): void => sent.clear()
