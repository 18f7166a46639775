import { beforeEach, expect, test } from 'vitest'
import { chance } from '#core/chance'
import { AppConfig } from '#core/config/AppConfig'
import { OZ_MARK } from '#core/names/common'
import { OZ_TAG } from '#core/names/tags'
import { Lang } from '#core/tables/Lang'
import { fresh_page, stand_in } from '#core/testing'
import type { ServerRecord } from '#player/state/game/Login'
import { default_server, server_entries, server_groups } from './servers'

const page = globalThis as unknown as Record<string, unknown>
const server = (id: number, more: Partial<ServerRecord> = {}): ServerRecord => ({ id, name: `S${id}`, ...more })

/**
 * Puts an account in place with a role on each server named in `roles`. Having no roles also makes
 * her a new member, because `is_new_member` looks at the mark and not at `user_info`.
 */
function member(servers: readonly ServerRecord[], roles: readonly number[] = [], last_ser = 0): void {
  const role = (id: number) => ({ user_id: id, name: '月下听雨人', level: 9 })
  OZ_MARK.NEW_ROLE = roles.length ? 0 : 2
  stand_in('GameProxy', {
    serds: Object.fromEntries(servers.map((each) => [each.id, each])),
    user_info: Object.fromEntries(roles.map((id) => [id, role(id)])),
    last_ser,
  })
}

beforeEach(() => {
  fresh_page()
  Object.assign(Lang, { ji: '级', st001: '#', st010: 'mine', allServers: 'all' })
  for (const name of ['oz_share_sid', 'get_pay_sid']) Reflect.deleteProperty(page, name)
})

const PLAIN = [server(1), server(2), server(3)]
const FRESH = [server(1), server(2, { is_new: 1 }), server(3)]
const AS_TEXT: ServerRecord[] = JSON.parse('[{"id":"1","apptype":"0"},{"id":"2","apptype":"0"},{"id":"3"}]')
/**
 * Only server 1 has a weight, so the draw has one candidate and needs no seed; new server 2 is
 * passed over.
 */
const WEIGHED = [server(1, { new_weight: 5 }), server(2, { is_new: 1 }), server(3)]

// The last two columns are the expected `sid` and `sent`. With nothing to draw from, PLAIN falls
// through to the end of the newest-first list, server 1, and `sent` stays false. A host's choice
// equal to the last server is not `sent` either.
test.each([
  ['a new member: the oldest server', PLAIN, [], 0, {}, 1, false],
  ['a new member: a new server', FRESH, [], 0, {}, 2, true],
  ['a new member: weights before new servers', WEIGHED, [], 0, {}, 1, true],
  ['a friend has sent her', WEIGHED, [], 0, { oz_share_sid: '3' }, 3, true],
  ['a friend plays elsewhere', PLAIN, [], 0, { oz_share_sid: 9 }, 1, false],
  ['the last server', FRESH, [1, 3], 3, { oz_share_sid: 2 }, 3, false],
  ['the last server, of ids that come as text', AS_TEXT, [2], 2, {}, 2, false],
  ['the role on the last server is gone', FRESH, [3], 2, {}, 3, false],
  ['the host has chosen', PLAIN, [1], 1, { get_pay_sid: () => 2 }, 2, true],
  ['the host has chosen the same', PLAIN, [1], 1, { get_pay_sid: () => 1 }, 1, false],
])('%s', (_, servers, roles, last, options, sid, sent) => {
  member(servers, roles, last)
  Object.assign(page, options)
  // The host is asked only under this tag.
  if ('get_pay_sid' in options) AppConfig.OZTag = OZ_TAG.PF_WANBA
  const chosen = default_server(server_entries())
  expect([chosen.entry?.sid, chosen.sent]).toEqual([sid, sent])
})

test('every new server is drawn', () => {
  member([server(1), server(2, { is_new: 1 }), server(3, { is_new: 1 })])
  // One draw could not show that both are reachable, so 40 seeds are tried.
  const drawn = Array.from({ length: 40 }, (_, seed) => {
    chance.seed(seed)
    return default_server(server_entries()).entry?.sid
  })
  expect([...new Set(drawn)].sort()).toEqual([2, 3])
})

test('the list shows own roles, then the newest servers, ten a group; merged servers by their new name', () => {
  // Ids 1 to 25 make three groups of ten ids, the newest one holding just 21 to 25.
  const many = Array.from({ length: 25 }, (_, index) => server(index + 1))
  member([...many.slice(0, 24), server(25, { coop_name: 'Union' })], [3], 3)
  const groups = server_groups(server_entries())
  expect(groups.map(({ txt }) => txt)).toEqual(['mine', '21-30#', '11-20#', '1-10#'])
  expect(groups.map(({ entries }) => entries.length)).toEqual([1, 5, 10, 10])
  expect(groups[1]?.entries[0]?.txt).toBe('Union')
  expect(groups[0]?.entries[0]).toMatchObject({ sid: 3, name: '月下听...', level: '9级' })
})
