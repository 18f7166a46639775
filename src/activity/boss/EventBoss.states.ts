import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

const CHALLENGE = 3088

export const states: States = {
  fresh: member('ActyScreen', { who: 'act155', param: { act_id: 155 }, walk: (game) => game.tap('听沙蚁后') }),
  soon: member('ActyScreen', { who: 'act183_soon', param: { act_id: 183 }, walk: (game) => game.tap('雾湾巨螺') }),
  over: member('ActyScreen', { who: 'act193_over', param: { act_id: 193 }, walk: (game) => game.tap('第八盏灯') }),
  feats: member('ActyScreen', {
    who: 'act156',
    param: { act_id: 156 },
    walk: (game) => game.tap('赤窑母火', 'award_b'),
  }),
  packs: member('ActyScreen', { who: 'act155', param: { act_id: 155 }, walk: (game) => game.tap('听沙蚁后', 'dh_b') }),
  lineup: member('ActyScreen', {
    who: 'act155',
    param: { act_id: 155 },
    prepare: (visit) => void give(visit, item(CHALLENGE, 3)),
    walk: (game) => game.tap('听沙蚁后', 'fight_b'),
  }),
  buy: member('ActyScreen', {
    who: 'act155',
    param: { act_id: 155 },
    walk: (game) => game.tap('听沙蚁后', 'item_ui.add_b'),
  }),
  ways: member('ActyScreen', {
    who: 'act187',
    param: { act_id: 187 },
    walk: (game) => game.tap('云脊石将军', 'item_ui.add_b'),
  }),
  revive: member('Acty264FuHuoAlert', { param: { revive_num: 1, act_id: 264 } }),
  no_revive: member('Acty264FuHuoAlert', { param: { revive_num: 3, act_id: 264 } }),
}
