import { beforeEach, expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import type { FriendEntry } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { parser_data } from '#core/net/dispatch'
import { type Playing, play } from '#dev/server/playing'
import { friend_list } from './friends'

const { in_laws, friends, enemies, applications } = friend_list
const proxy = () => retrv('FriendProxy')
const entry = (user_id: number, more?: Partial<FriendEntry>): FriendEntry => ({
  user_id,
  name: `${user_id}`,
  qinmi: 5,
  guanxi: 1,
  bf: 0,
  ...more,
})
const intimacies = (type: Exclude<friend_list, 0 | 3>) =>
  Object.fromEntries(proxy().lists[type].entries.map(({ user_id, qinmi }) => [user_id, qinmi]))
const send_gift = (to_id: number, qmzj: number): void =>
  proxy().friend_gift_cb({ state: 4, to_id, to_name: '', liwu: 2007, num: 1, qmzj })
/** Her visit to that player went well. */
const visited = (to_id: number): void =>
  parser_data({ data: { t: OZ_NETS.CS_FRIEND_VISIT, state: 3, qmzj: 10 } }, { to_id })
let page: Playing

beforeEach(() => {
  page = play()
  proxy().init_friend_data({
    list1: [entry(2), entry(3)],
    tot1: 2,
    list2: [2, 4, 5, 6, 7].map((id) => entry(id)),
    tot2: 6,
    baifang2: 1,
    list4: [entry(8, { qinmi: -5 }), entry(9, { qinmi: -5 })],
    tot4: 2,
  })
})

test('a late answer changes the player whom it names, in every list, and nobody else', () => {
  visited(2)
  expect([intimacies(in_laws), intimacies(friends)]).toEqual([
    { 2: 15, 3: 5 },
    { 2: 15, 4: 5, 5: 5, 6: 5, 7: 5 },
  ])
  const before = [in_laws, friends, enemies].map((type) => intimacies(type as typeof enemies))
  const bond = { marry_user_id: 77, qinmi: '5' }
  Object.assign(retrv('TongPaoProxy'), { tp_info: bond })
  for (const stranger of [77, 78]) send_gift(stranger, 20)
  expect(bond.qinmi).toBe('25')
  expect([in_laws, friends, enemies].map((type) => intimacies(type as typeof enemies))).toEqual(before)
})

test('an enemy becomes a friend at 0, not before', () => {
  send_gift(8, 4)
  expect([intimacies(enemies), page.sent(OZ_NETS.CS_FRIEND_DATA)]).toEqual([{ 8: -1, 9: -5 }, []])
  send_gift(8, 1)
  expect([proxy().lists[enemies].total, proxy().lists[friends].rows()]).toEqual([1, undefined])
  expect(page.sent(OZ_NETS.CS_FRIEND_DATA)).toMatchObject([{ type: '4' }, { type: '2' }])
})

test('all can be visited at once until each friend has been, also those whose page has not come', () => {
  Object.assign(retrv('GameProxy'), { user_vip: 11 })
  proxy().init_friend_data({
    list2: [2, 4, 5, 6, 7].map((id) => entry(id, { bf: Number(id > 2) })),
    tot2: 6,
    baifang2: 1,
  })
  visited(2)
  expect([proxy().lists[friends].entries.length, proxy().baifang2]).toEqual([6, true])
  proxy().init_friend_data({ list2: [entry(10)], page2: 2, tot2: 6, baifang2: 1 })
  visited(10)
  expect(proxy().baifang2).toBe(false)
})

test('the service desk stands on the first page, also of no friends, and counts as none', () => {
  Object.assign(retrv('GameProxy'), { user_vip: 11 })
  const list = proxy().lists[friends]
  const shown = [[], [2, 3, 4, 5, 6]].map((ids) => {
    proxy().init_friend_data({ list2: ids.map((id) => entry(id)), tot2: ids.length && 12 })
    return [list.rows()?.length, list.total, list.count]
  })
  expect(shown).toEqual([
    [1, 0, 1],
    [6, 12, 3],
  ])
})

test('visiting everybody also brings her closer to her companion', () => {
  const bond = { marry_user_id: 4, qinmi: '5' }
  Object.assign(retrv('TongPaoProxy'), { tp_info: bond })
  proxy().yjbaifang_cb({ state: 1, num: 2, last: [5, 6, 7] })
  expect([bond.qinmi, intimacies(friends)]).toEqual(['15', { 2: 15, 4: 15, 5: 5, 6: 5, 7: 5 }])
})

test('a page of applications that has been emptied is asked for as applications', () => {
  const log = [entry(20), entry(21), entry(22), entry(23), entry(24)]
  proxy().init_friend_sq_data({ page: 2, total: 6, log: [entry(25)] })
  parser_data({ data: { t: OZ_NETS.CS_FRIEND_ACCEPT, state: 0 } }, { to_id: 25 })
  expect(page.sent(OZ_NETS.CS_FRIEND_SQ_DATA)).toMatchObject([{ page: '1' }])
  expect(page.sent(OZ_NETS.CS_FRIEND_DATA)).toEqual([])
  proxy().init_friend_sq_data({ page: 1, total: 5, log })
  expect(proxy().lists[applications].rows()).toHaveLength(5)
})
