/*
 * Plays the mail rules through the development server and checks the three places where they show:
 * the list of the proxy, the dot on the mail button, and the floating messages. Requests go in by
 * `ask`, whose order matters, because each test builds on what the earlier requests have left. One
 * test hands replies straight to the proxy instead, and the last checks the mails that the client
 * makes itself.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { build } from '#core/config/build'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_TAG } from '#core/names/tags'
import { Lang } from '#core/tables/Lang'
import { send_mail } from '#dev/server/handlers/mail'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { decline_invitation, local_mails, mail_type } from './mails'

const dot = () => retrv('DataProxy').get_tishi('mail')
const listed = () => retrv('MailProxy').mails.map(({ id }) => id)
const read = (id: number): Request => ({ t: OZ_NETS.CS_READ_MAIL, id, kind: 0 })
const claim = (id: number): Request => ({ t: OZ_NETS.CS_MAIL_REWARD, id })
const LIST = { t: OZ_NETS.CS_MAIL_INFO }

// All five mails are read before the clearing, yet 4 and 1 stay because their gifts still wait,
// and 4 survives its deletion too. After the claims and a fresh list only 4 is left, and the dot
// is out.
test('a gift is neither cleared nor deleted before it is claimed, and is claimed once', () => {
  const game = play('m1')
  ask(LIST, ...[1, 2, 3, 4, 5].map(read), { t: OZ_NETS.CS_CLEAR_READ }, { t: OZ_NETS.CS_DELETE_MAIL, id: 4 })
  expect([listed(), dot(), game.floats()]).toEqual([[4, 1], 1, [Lang.m0007, Lang.m0001]])
  game.hush()
  ask(claim(1), claim(1), { t: OZ_NETS.CS_LINGQU_ALL }, claim(4), { t: OZ_NETS.CS_LINGQU_ALL }, LIST)
  expect([listed(), dot(), game.floats()]).toEqual([[4], 0, [Lang.p0014, Lang.p0014, Lang.m0012]])
  // The purse is read on the server's side, where a gift paid out twice would show even if the
  // client's list looked right.
  expect(game.server.world.players[0]?.corners.purse).toMatchObject({ 1: 3_730_000, 2: 12_910 })
})

test('a gift code arrives as a mail, once', () => {
  const game = play('m1')
  ask(LIST, { t: OZ_NETS.CS_LINGQU_ALL }, { t: OZ_NETS.CS_CLEAR_READ })
  game.hush()
  // `__proto__` is a name that every plain object inherits, so a careless lookup in a table of
  // codes would find something there. The last two differ only in spaces and case; all four
  // together bring a single mail, 6.
  ask(...['__proto__', 'QINIANYU', ' xinqing ', 'XINQING'].map((cdkey) => ({ t: OZ_NETS.CS_CDKEY, cdkey })))
  expect([game.floats(), dot()]).toEqual([[Lang.m0002, Lang.m0003, Lang.m0005, Lang.p0014], 1])
  ask(LIST)
  expect(listed()).toEqual([6])
})

// A new parcel is sent before each of the three requests. Claiming all takes it at once, so the
// dot stays at 0; the unrelated request in the middle leaves it waiting and gives 1; the last
// claim takes that one and the newest together.
test('a parcel that comes while she plays lights the dot with the next answer, unless that has brought its gift', () => {
  const [player] = play('m1').server.world.players
  const lit = [OZ_NETS.CS_LINGQU_ALL, OZ_NETS.CS_YXD_DATA, OZ_NETS.CS_LINGQU_ALL].map((t) => {
    if (player) send_mail(player, { title: '家书', text: '平安。', award: '1#0#5' })
    ask({ t })
    return dot()
  })
  expect(lit).toEqual([0, 1, 0])
})

test('a code with a pack for the next recharge, and gifts that have run out, are told as such', () => {
  const game = play('m1')
  const box = retrv('MailProxy')
  ask(LIST)
  // State 3 is `over` in `letter_gift_claim`. Neither this reply nor the next may remove a mail
  // from the list or light the dot.
  box.mail_reward_cb({ state: 3, id: 1 })
  box.lingqu_all({ state: 1, gh_item_expire: 1 })
  expect([listed(), dot()]).toEqual([[5, 4, 3, 2, 1], 0])
  box.cdkey_cb({ state: 7, renyu: 1 })
  clock.step(2000)
  expect([game.floats(), dot()]).toEqual([[Lang.acty228_17, Lang.acty228_17, Lang.m0015], 1])
  expect(retrv('GameProxy').recharge_android_libao).toBe(22_001)
  expect(game.sent(OZ_NETS.CS_RECHARGE_INFO)).toHaveLength(1)
})

// The bounds of the season are seconds from now and both exclusive: -1 to 1 celebrates, while a
// start or an end at exactly 0 does not. On the channel with a level limit, 20 is still too low
// and 21 is enough. The new year comes first in the list.
test.each([
  ['dev', 36, -1, 1, [mail_type.new_year, mail_type.invitation]],
  ['dev', 36, 0, 1, [mail_type.invitation]],
  ['dev', 36, -1, 0, [mail_type.invitation]],
  [OZ_TAG.PF_WANBA, 20, -1, 1, []],
  [OZ_TAG.PF_WANBA, 21, -1, 1, [mail_type.invitation]],
])('local mails on %s at level %i, the new year from %i to %i s away', (tag, level, start, end, types) => {
  play('m1')
  const now = Math.floor(clock.epoch() / 1000)
  const before = build.OZTag
  // Registered before anything is changed, so that the shared build tag and the globals are
  // restored even when an expectation fails.
  onTestFinished(() => {
    Object.assign(build, { OZTag: before })
    vi.unstubAllGlobals()
  })
  vi.stubGlobal('qqTeamUrl', 'https://group.example')
  vi.stubGlobal('offline_acty', { newyear: [now + start, now + end] })
  Object.assign(build, { OZTag: tag })
  retrv('GameProxy').user_lv = level
  expect(local_mails().map(({ type }) => type)).toEqual(types)
  decline_invitation()
  expect(local_mails().map(({ type }) => type)).not.toContain(mail_type.invitation)
})
