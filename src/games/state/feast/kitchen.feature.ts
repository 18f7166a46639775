/*
 * Hands the replies about pots and dishes to the feast's state. A timer of type acty234 ends there
 * too: it runs auto_cb and then check_table, without a reply of its own.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import './ActyZXSYProxy'
import { Kitchen } from './Kitchen'

const feast = () => retrv('ActyZXSYProxy')

export const feature: Feature = {
  state: { ActyZXSYProxy: () => new Kitchen() },
  command: {
    [OZ_NETS.SC_ZXSY_UNLOCK]: (reply) => feast().unlock_cb(reply),
    [OZ_NETS.SC_ZXSY_COOK]: (reply) => feast().cook_cb(reply),
    [OZ_NETS.SC_ZXSY_GET]: (reply) => feast().get_cb(reply),
    [OZ_NETS.SC_ZXSY_SPEED]: (reply) => feast().speed_cb(reply),
  },
  timers: {
    [auto_type.acty234]() {
      feast().auto_cb()
      feast().check_table()
    },
  },
}
