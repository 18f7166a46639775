/*
 * Describes the fishing views in prepared states, so that they can be opened with something to
 * show. A param is either the view's data or a function that first prepares the game, by sending
 * requests or by writing into TeamFishProxy. A walk goes on with taps, closed popups or time that
 * passes.
 */
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { state_changed } from '#core/views/changed'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import { manner, residents } from '#dev/server/others'
import type { States } from '#engine/skin/States'

const who = 'act516'

/** At a pond of hers, with a friend. */
async function at_pond(game: Game): Promise<undefined> {
  // Takes a resident whose manner is 'willing', so that the pond can get its guest; if there is
  // none the invitation goes to id 0.
  const guest = residents(game.server.world).find((player) => manner(player) === 'willing')
  Tools.cs_data({ t: OZ_NETS.CS_ZDDY_CREATE_ROOM, act_id: 516, stage: 1 })
  // The room has to exist before anyone is invited to it, so the first request settles before the
  // second is sent.
  await game.settle()
  Tools.cs_data({ t: OZ_NETS.CS_ZDDY_INVITE, act_id: 516, to_id: guest?.user_id ?? 0 })
  await game.settle()
  return undefined
}

const asked =
  (...requests: readonly (keyof typeof OZ_NETS)[]) =>
  async (game: Game): Promise<undefined> => {
    // Sends the requests in order without waiting in between, then settles once. The cast is
    // needed because a name chosen at run time does not tell the compiler which message shape
    // applies.
    for (const name of requests) Tools.cs_data({ t: OZ_NETS[name], type: 0, act_id: 516 } as never)
    await game.settle()
    return undefined
  }

/** Who fishes with whom is shown once. */
async function first_visit(game: Game): Promise<void> {
  Tools.close_pop('FishServer')
  await game.settle()
}

const caught = { fish_id: 16_003, tag: 'new_species' }

export const states: States = {
  ponds: member('TeamFishScreen', { who, walk: first_visit }),
  locked: member('TeamFishScreen', {
    who,
    walk: async (game) => {
      await first_visit(game)
      await game.tap('雾螺湾')
    },
  }),
  pond: member('FishScreen', { who, param: at_pond }),
  bite: member('FishScreen', {
    who,
    param: at_pond,
    walk: async (game) => {
      await game.tap('抛竿')
      await game.pass(6500)
    },
  }),
  company: member('FishScreen', {
    who,
    param: at_pond,
    walk: async (game) => {
      const { show_arr, zudui_room } = retrv('TeamFishProxy')
      const thing = { item_type: 4, item_id: 901, item_num: 5 }
      const [first = {}] = zudui_room
      // The first member of the room lends its fields to both catches, and an empty room lends
      // nothing. What is spread or written after it wins where names are the same, so user_id is 1
      // in both.
      show_arr.push(
        { ...first, ...thing, user_id: 1, index: 1, award_type: 2, fish_id: 3003 },
        { ...first, ...thing, user_id: 1, index: 2, award_type: 1, fish_id: 0 },
      )
      // Pushing changes the array in place, so the change is announced by hand.
      state_changed()
      await game.pass(1500)
    },
  }),
  fish: member('FishRewardAlert', { who, param: caught }),
  new_fish: member('FishNewAlert', { who, param: caught }),
  rods: member('FishXZYGAlert', { who, param: { act_id: 516 } }),
  settled: member('FishJieSuanAlert', {
    who,
    param: () => {
      const { user_name: name } = retrv('GameProxy')
      const thing = { award_type: 2, item_type: 4, item_id: 901, item_num: 5 }
      const own = [16_003, 3002, 1001].map((fish_id) => ({ ...thing, user_id: Main.USER_ID, name, fish_id }))
      retrv('TeamFishProxy').jiesuan_data = { 1: own }
      return undefined
    },
  }),
  invite: member('FishYQAlert', { who, param: asked('CS_ZDDY_INVITE_LIST') }),
  invited: member('FishRoomListAlert', { who }),
  rules: member('TeamFishShuoMingAlert', { who, param: { type: 'teamfish' } }),
  boss: member('FishTZAlert', {
    who,
    param: () => {
      Object.assign(retrv('TeamFishProxy'), { stage_state: 1, sur_barrier: 64, max_damage: 4_000_000 })
      return undefined
    },
  }),
  boss_called: member('FishTZAlert', { who }),
  friends_boss: member('FishTZAlert2', {
    who,
    param: async (game) => {
      await asked('CS_ZDDY_YZ_LIST')(game)
      const { yz_list } = retrv('TeamFishProxy')
      // The list can be read here because asked has settled. A friend whose boss still has a
      // barrier is picked, so the window shows fight and sweep and not the box.
      const cur_yz_data = yz_list.find(({ barrier }) => barrier > 0)
      Object.assign(retrv('TeamFishProxy'), { cur_yz_data, max_damage: 4_000_000 })
      return undefined
    },
  }),
  helpers: member('FishYZAlert', { who, param: asked('CS_ZDDY_YZ_LIST') }),
  wish: member('FishXYAlert', { who }),
  shop: member('ActyTeamFishShopScreen', { who, param: { act_open_id: 51_600 } }),
  ranking: member('TeamFishRankAlert', {
    who,
    param: () => {
      // Points shrink a hundredfold with each place, 38,211,800, then 382,118, then 3,821.18, so
      // long and short amounts stand side by side.
      const rank = ['一碗桂花酿', '赫连驼', '洪听螺'].map((name, place) => ({
        name,
        rank: place + 1,
        // She can be visited, however much she has.
        user_id: 900 + place,
        point: 38_211_800 / 100 ** place,
      }))
      return { act_id: 540, rank }
    },
  }),
  address: member('FishAddressAlert', { who }),
}
