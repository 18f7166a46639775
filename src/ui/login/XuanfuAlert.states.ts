/*
 * Offers the server chooser for a player with roles, server 3 being chosen, and for a newcomer
 * without any. In both, `players` must run before server_entries is asked for the entry to open
 * with.
 */
import type { States } from '#engine/skin/States'
import { server_entries } from './servers'
import { players, SERVERS } from './specimens'
import { XuanfuAlert } from './XuanfuAlert'

const ROLES = {
  3: { user_id: 101, name: '云初', level: 36 },
  12: { user_id: 102, name: '临渊阁主人', level: 120 },
  31: { user_id: 103, name: '沈知微', level: 8 },
}

export const states: States = {
  roles() {
    players({ serds: SERVERS, user_info: ROLES, last_ser: 3 })
    return new XuanfuAlert(server_entries().find(({ sid }) => sid === 3))
  },
  newcomer() {
    players({ serds: SERVERS, user_info: {}, last_ser: 0 })
    return new XuanfuAlert(server_entries()[0])
  },
}
