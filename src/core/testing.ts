import { chance } from '#core/chance'
import { leave_channels } from '#core/chat/send'
import { chat_socket } from '#core/chat/socket'
import { AppConfig } from '#core/config/AppConfig'
import { type Command, prepare_commands } from '#core/facade/commands'
import { facade } from '#core/facade/facade'
import { clear_proxies, type ProxyName, type ProxyOf, register_proxy } from '#core/facade/proxies'
import { clear_rows } from '#core/facade/rows'
import { BindWeChat, Main, PlayerData } from '#core/Main'
import { OZ_MARK } from '#core/names/common'
import { doubts } from '#core/net/doubts'
import { NetCommand } from '#core/net/NetCommand'
import { NetLoader } from '#core/net/NetLoader'
import { forget_all } from '#core/net/throttle'
import { later, pack } from '#core/pack'
import { monitors } from '#core/system/monitors'
import { timers } from '#core/system/timers'
import { ApiTool } from '#core/tables/ApiTool'
import { server } from '#core/time'
import { touch } from '#core/touch'
import { forget_changes } from '#core/views/changed'
import { clock } from '#engine/clock'

const RECORDS = [Main, PlayerData, BindWeChat, AppConfig, OZ_MARK, server]

/** The record's data, without functions and getters. */
const data_of = (record: object): object =>
  Object.fromEntries(
    Object.entries(Object.getOwnPropertyDescriptors(record))
      .filter(([, member]) => 'value' in member && typeof member.value !== 'function')
      .map(([name, member]) => [name, structuredClone(member.value)]),
  )

const at_first = RECORDS.map(data_of)

function empty_storage(): Pick<Storage, 'getItem' | 'setItem'> {
  const entries = new Map<string, string>()
  return { getItem: (key) => entries.get(key) ?? null, setItem: (key, value) => void entries.set(key, value) }
}

/**
 * The frame as it is when a page has just been opened at the given time (ms since 1970), on a clock that only
 * `clock.step` moves. Nothing is stored, loaded or sent; the network's command and the given ones are registered.
 */
export function fresh_page(commands: readonly Command[] = [], epoch = 1_700_000_000_000): void {
  // What leaves the page before is none of this one's business.
  chat_socket.logout()
  clock.manual(epoch)
  chance.seed(1)
  chat_socket.clear()
  leave_channels()
  RECORDS.forEach((record, index) => {
    Object.assign(record, structuredClone(at_first[index]))
  })
  Object.defineProperty(globalThis, 'localStorage', { value: empty_storage(), configurable: true })
  for (const part of [pack, later]) Object.assign(part, { fetch: async () => {}, coming: null })
  later.awaited = false
  for (const part of [facade, touch, ApiTool, timers, NetLoader.busy, NetLoader.LOAD_RECORD, NetLoader.unsure])
    part.clear()
  doubts.clear()
  forget_all()
  forget_changes()
  monitors.forget()
  clear_proxies()
  clear_rows()
  prepare_commands([NetCommand, ...commands])
}

/** Puts a plain object in the place of a proxy: only the members that the test needs. */
export function stand_in<K extends ProxyName>(name: K, proxy: { [M in keyof ProxyOf<K>]?: unknown }): void {
  register_proxy(name, proxy as ProxyOf<K>)
}

/** What a road left behind that has not ended: empty when all is well. */
export function left_over(): string[] {
  return [
    ...[...NetLoader.busy].map(() => 'an order is under way'),
    ...[...NetLoader.LOAD_RECORD.keys()].map((key) => `a request waits: ${key}`),
    ...(touch.free ? [] : ['taps are held back']),
  ]
}
