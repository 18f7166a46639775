/*
 * Names the states in which the dig's screens and popups can be shown, all opened as the same
 * member. Where a param is a function, it first asks the server for what the view draws from and
 * lets the game settle. A walk then brings the view further, by closing the first popup, feeding
 * it a result, changing the proxy or tapping.
 */
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import { give } from '#dev/server/give'
import { residents } from '#dev/server/others'
import type { States } from '#engine/skin/States'
import { RUINS, TOWERS } from '../state/digs/rules'

const who = 'act533-543'
const digs = () => retrv('Acty533Proxy')

/** The board has come. */
const board = (act_id: number) => async (game: Game) => {
  // The request is made for what it leaves in the proxy; the screen itself gets no param from
  // here.
  Tools.cs_data({ t: OZ_NETS.CS_KG_INIT, act_id })
  await game.settle()
  return undefined
}

/** Who digs together is shown once. */
async function first_visit(game: Game): Promise<void> {
  Tools.close_pop('Acty533Server')
  await game.settle()
}

const visit = (act_id: number) => async (game: Game) => {
  await board(act_id)(game)
  // The first resident is the host; without one, the id is 0 and the name empty.
  const [host] = residents(game.server.world)
  // The proxy's to_data and the request below have to name the same player.
  digs().to_data = { user_id: host?.user_id ?? 0, name: host?.name ?? '' }
  Tools.cs_data({ t: OZ_NETS.CS_KG_OTHER, act_id, to_user_id: host?.user_id ?? 0 })
  await game.settle()
  return undefined
}

export const states: States = {
  ruins: member('Acty533Screen', { who, param: board(RUINS), walk: first_visit }),
  demon: member('Acty533Screen', {
    who,
    param: board(RUINS),
    async walk(game) {
      // The popup is closed first, so that it does not lie over the blow.
      await first_visit(game)
      Tools.fresh_view(
        { type: 'ss', index: 20, cell: digs().kg_info[20] ?? undefined, demon: '洪听螺' },
        'Acty533Screen',
      )
      // The demon comes out only after the blow has fallen, so time has to pass.
      await game.pass(1500)
    },
  }),
  empty: member('Acty533Screen', {
    who,
    param: board(RUINS),
    async walk(game) {
      // Each cell becomes null but the list keeps its length, from which the board reckons its
      // rows.
      Object.assign(digs(), { kg_info: digs().kg_info.map(() => null), js_info: {} })
      Tools.fresh_view(undefined, 'Acty533Screen')
      await first_visit(game)
    },
  }),
  towers: member('Acty543Screen', { who, param: board(TOWERS), walk: first_visit }),
  other: member('Acty533OtherAlert', { who, param: visit(RUINS) }),
  other_towers: member('Acty543OtherAlert', { who, param: visit(TOWERS) }),
  antique: member('Acty533RewardAlert', { who, param: { antique_id: 13, act_id: RUINS } }),
  best: member('Acty533NewAlert', { who, param: { antique_id: 85, act_id: RUINS, tag: 'max', is_best: true } }),
  finds: member('Acty533CKDJScreen', { who, param: { act_id: RUINS } }),
  feats: member('Acty533CJiuAlert', { who, param: { act_id: RUINS } }),
  friends: member('Acty533FriendAlert', {
    who,
    param: { net: [{ t: OZ_NETS.CS_KG_FRIEND, act_id: RUINS }] },
  }),
  notes: member('Acty533JLuAlert', {
    who,
    param: { net: [{ t: OZ_NETS.CS_KG_RECORD, act_id: RUINS }] },
    async walk(game) {
      const time = Tools.s_time - 4000
      // Player 1 comes twice, so that the names are seen without the repeat: two names, but a
      // count of three.
      const players = [1, 2, 1].map((user_id) => ({ user_id, user_name: user_id === 1 ? '赫连驼' : '一碗桂花酿' }))
      // The four entries take each pairing of own and triggered, and so each sentence that story()
      // can build for known players.
      digs().qumo_record_data = [
        { time, players, own: false, triggered: false },
        { time, players, own: false, triggered: true },
        { time, players, own: true, triggered: false },
        { time, players, own: true, triggered: true },
      ]
      await game.tap('小妖')
    },
  }),
  supply: member('Acty543BJScreen', { who, param: { net: [{ t: OZ_NETS.CS_146_MAIN, act_id: 54300 }] } }),
  hammers: member('FishXZYGAlert', {
    who,
    prepare: (player) => give(player, item(89_301)),
    param: async (game) => {
      await board(RUINS)(game)
      return { act_id: RUINS }
    },
  }),
}
