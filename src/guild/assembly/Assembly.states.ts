/*
 * Lists the situations in which the assembly screen can be looked at, each as a member's visit
 * with its requests, its tab and, where needed, preparation and taps.
 */
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { member } from '#dev/member/member'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

const who = 'act214'
/**
 * The two requests that the screen is opened with, both for the same run of the event.
 */
const net = [OZ_NETS.CS_UNION_ASSEMBLY, OZ_NETS.CS_ASSEMBLY_HB_MAIN].map((t) => ({ t, act_id: 21_400 }))

export const states: States = {
  packs: member('UnionAssemblyScreen', { who, param: { net } }),
  wheel: member('UnionAssemblyScreen', { who, param: { net, tab: 1 } }),
  packets: member('UnionAssemblyScreen', { who, param: { net, tab: 2 } }),
  sending: member('UnionAssemblyScreen', {
    who,
    param: { net, tab: 2 },
    // Without slips in her bag the tap would only float a message, and the sending alert would not
    // open.
    prepare: (visit) => give(visit, item(OZ_ITEM.cfq, 40)),
    walk: (game) => game.tap('发送家族红包'),
  }),
  sent: member('UnionAssemblyScreen', {
    who,
    param: { net, tab: 2 },
    prepare: (visit) => give(visit, item(OZ_ITEM.cfq, 40)),
    // Goes one tap further than `sending`, so the packet is really sent.
    walk: (game) => game.tap('发送家族红包', '发出'),
  }),
  over: member('UnionAssemblyScreen', { who: 'act214_over', param: { net, tab: 1 } }),
  opened: member('UnionAssemblyScreen', { who, param: { net, tab: 2 }, walk: (game) => game.tap('领取') }),
  ranking: member('UnionAssemblyScreen', { who, param: { net, tab: 2 }, walk: (game) => game.tap('红包排行') }),
  rules: member('UnionAssemblyScreen', { who, param: { net }, walk: (game) => game.tap('sm_b') }),
}
