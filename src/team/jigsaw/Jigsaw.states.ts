/*
 * Sets up the named situations in which the jigsaw's screen and its alerts are put on show, with
 * act538 as the player. An entry names a screen and what it opens with: a plain param, or an async
 * function that first writes into the shared Acty533Proxy. An entry may also stock the bag
 * beforehand, or walk on with taps once the screen is there.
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
import { CITIES } from '../state/cities/rules'
import { FRAGMENTS, JIGSAW } from '../state/jigsaw/rules'

const who = 'act538'
const jigsaw = () => retrv('Acty533Proxy')

/** Some places are filled. */
const begun =
  (picture: number, filled: readonly number[]) =>
  async (game: Game): Promise<undefined> => {
    // The wait comes first, so whatever reaches the proxy within this second is overwritten by the
    // picture and places below, not the other way round.
    await game.settle(1000)
    Object.assign(jigsaw(), { cur_pic: picture, pic_unlock_arr: [...filled] })
    return undefined
  }

/** Who plays together is shown once. */
async function first_visit(game: Game): Promise<void> {
  Tools.close_pop('Acty533Server')
  await game.settle()
}

async function at_hosts(game: Game): Promise<{ act_id: number }> {
  const host = residents(game.server.world)[4]
  // The host has to be known before look_around, as answers about somebody other than to_data are
  // passed over.
  jigsaw().to_data = { user_id: host?.user_id ?? 0, name: host?.name ?? '' }
  jigsaw().look_around(JIGSAW)
  await game.settle()
  return { act_id: JIGSAW }
}

const shop = { act_open_id: 53_800, net: [{ t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id: 53_800 }] }

export const states: States = {
  begun: member('Acty538Screen', {
    who,
    // Places 2 to 6 get fragments; of the bare places 2, 4, 7 and 8, the first two can thus be
    // stocked.
    prepare: (visit) =>
      give(
        visit,
        FRAGMENTS.slice(2, 7).map((id) => item(id, 2)),
      ),
    param: begun(2, [0, 1, 3, 5, 6]),
    walk: first_visit,
  }),
  whole: member('Acty538Screen', {
    who,
    param: begun(2, [0]),
    async walk(game) {
      await first_visit(game)
      await game.tap('left_b')
    },
  }),
  later: member('Acty538Screen', {
    who,
    param: begun(2, [0]),
    async walk(game) {
      await first_visit(game)
      await game.tap('right_b')
    },
  }),
  packs: member('Acty538LiBaoAlert', { who, param: { act_id: JIGSAW, ...shop } }),
  shop: member('ActyTeamFishShopScreen', { who, param: { act_id: JIGSAW, ...shop } }),
  loot: member('Acty538OtherAlert', { who, param: at_hosts }),
  notes: member('Acty538JLuAlert', {
    who,
    param: { act_id: JIGSAW },
    async walk(game) {
      const note = { user_id: 1, name: '赫连驼', item_id: FRAGMENTS[4] ?? 0, time: Tools.s_time - 5000 }
      // Four notes, one for each pair of own and won, which is why total is 4.
      const data = [0, 1].flatMap((own) => [0, 1].map((won) => ({ ...note, own, won })))
      jigsaw().theft_notes[`${JIGSAW} 1`] = { data, total: 4 }
      Tools.fresh_view(undefined, 'Acty538JLuAlert')
      await game.settle()
    },
  }),
  friends: member('Acty538FriendAlert', { who, param: { act_id: CITIES } }),
  feats: member('Acty538CJAlert', { who, param: { act_id: JIGSAW } }),
}
