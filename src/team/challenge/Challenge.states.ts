/*
 * Lists the states in which the views of a challenge can be opened on their own, each with a view
 * name, an account and the steps that lead there. The steps build on each other: enter_challenge
 * opens the challenge, own_room adds a room with a guest, and card_of_guest reads that guest from
 * the proxy. Each step settles the game before the next, since the later ones need the answers of
 * the earlier.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import { manner, residents } from '#dev/server/others'
import type { States } from '#engine/skin/States'

/** She taps the challenge's row, and is in its screen. */
const enter_challenge =
  (act_id: number) =>
  async (game: Game): Promise<undefined> => {
    // The init request opens the challenge, and the popup of its servers has to be closed before
    // the view itself is shown.
    Tools.enter_by({ t: OZ_NETS.CS_ZDTZ_INIT, act_id })
    await game.settle()
    Tools.close_pop('ActyTeamServer')
    await game.settle()
    return undefined
  }

/** A room of hers, with a friend in it. */
const own_room =
  (act_id: number, stage: number) =>
  async (game: Game): Promise<undefined> => {
    await enter_challenge(act_id)(game)
    // Only a resident whose manner is 'willing' will do as a guest. If there is none, the
    // invitation goes to id 0.
    const guest = residents(game.server.world).findLast((player) => manner(player) === 'willing')
    Tools.cs_data({ t: OZ_NETS.CS_ZDTZ_CR_ROOM, act_id, stage, zhaomu: 0 })
    await game.settle()
    Tools.cs_data({ t: OZ_NETS.CS_ZDTZ_INVITE, act_id, to_id: guest?.user_id ?? 0 })
    await game.settle()
    return undefined
  }

/**
 * The card needs every number present, so missing ones become 0, and fangzhu_uid is added to the
 * member's own fields.
 */
const card_of_guest = async (game: Game, act_id: number, stage: number) => {
  await own_room(act_id, stage)(game)
  const { zudui_room, fangzhu_uid } = retrv('ActyTeamProxy')
  // In a room with one member the owner stands in for the guest; in an empty one all the fields
  // fall back to 0.
  const [owner, guest = owner] = zudui_room
  return { ...guest, uid: guest?.uid ?? 0, czhero: guest?.czhero ?? 0, zhanli: guest?.zhanli ?? 0, fangzhu_uid }
}

export const states: States = {
  entry: member('ActyTeamScreen', { who: 'act242', param: enter_challenge(242) }),
  bane: member('ActyTeamScreen', { who: 'act242', param: enter_challenge(242), walk: (game) => game.tap('克敌') }),
  entry_careers: member('ActyTeamScreen', { who: 'act529', param: enter_challenge(529) }),
  exchange: member('ActyTeamLDDHAlert', {
    who: 'act297',
    // This view takes a parameter of its own, so the steps return it; enter_challenge by itself
    // returns undefined.
    param: async (game) => {
      await enter_challenge(297)(game)
      return { act_id: 297 }
    },
  }),
  missed: member('ActyTeamLX', { param: { detail: '', act_id: 242 } }),
  supply: member('ActyTeamCMWDBJScreen', { who: 'act529', param: enter_challenge(529) }),
  create: member('ActyTeamCreateRoom', { who: 'act242', param: enter_challenge(242) }),
  room: member('ActyTeamRoomScreen', { who: 'act242', param: own_room(242, 1) }),
  room_careers: member('ActyTeamRoomScreen', { who: 'act529', param: own_room(529, 201) }),
  invite: member('ActyTeamYQAlert', {
    who: 'act242',
    param: own_room(242, 1),
    // The candidates are asked for in the walk, after the steps of own_room have made the room.
    walk: async (game) => {
      Tools.cs_data({ t: OZ_NETS.CS_ZDTZ_INVITE_LIST, type: 0, act_id: 242 })
      await game.settle()
    },
  }),
  rooms: member('ActyTeamTZListAlert', {
    who: 'act242',
    param: async (game) => {
      await enter_challenge(242)(game)
      // Asks for the rooms without a shaixuan, so no filter narrows them.
      Tools.cs_data({ t: OZ_NETS.CS_ZDTZ_ROOM_LIST, act_id: 242 })
      await game.settle()
      return { act_open_id: 24_200 }
    },
  }),
  invitations: member('ActyTeamRYQAlert', { who: 'act242', param: enter_challenge(242) }),
  card: member('ActyTeamDYAlert', { who: 'act242', param: (game) => card_of_guest(game, 242, 1) }),
  card_career: member('ActyTeamDYAlert', { who: 'act529', param: (game) => card_of_guest(game, 529, 201) }),
}
