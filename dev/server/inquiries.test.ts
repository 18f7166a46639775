/*
 * Sends every inquiry twice to a server with a new world, and expects the second round to leave
 * the player as the first did.
 */
import { inquiries } from 'virtual:answers'
import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { fresh_page } from '#core/testing'
import { GameServer } from './GameServer'
import { World } from './World'

test('a request that only asks takes and gives nothing', () => {
  fresh_page()
  const server = new GameServer(new World())
  const account = server.world.account('old1')
  const ask = (t: string) =>
    server.answer(`${new URLSearchParams({ t, member_id: 'old1', key: account.key, sid: '1' })}`)
  const ask_all = () => {
    for (const name of inquiries) ask(Reflect.get(OZ_NETS, name))
    // The copy is needed: two references to the same live player would be equal whatever the
    // requests had changed.
    return structuredClone(account.players[1])
  }
  ask(OZ_NETS.CS_SERVER_INFO)
  ask(OZ_NETS.CS_USER_INFO)
  // The first time may bring what the day brings.
  const before = ask_all()
  expect(ask_all()).toEqual(before)
})
