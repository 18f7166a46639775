/*
 * Maps names to set-ups of the paying views: which view to open and, where needed, its param, the
 * member who enters, a change to the server's data before entry, or taps afterwards.
 */
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { prayers } from '#dev/server/patron'
import { profile } from '#dev/server/profile'
import type { States } from '#engine/skin/States'

/**
 * Returns the changed prayers record, with 36 paid today. Both prayer states share it; they differ
 * in the tap on pray_b.
 */
const paid = { prepare: (visit: Visit) => Object.assign(prayers(visit), { pay_today: 36 }) }

export const states: States = {
  gold: member('ShopAlert'),
  zijin: member('ShopAlert', { param: { tab: 1 } }),
  pack: member('BuyZhiGouAlert', { param: { key: 11 } }),
  means: member('AppPayAlert', { param: { id: 3, libao: '' } }),
  vip: member('VIPTeQuanView'),
  week: member('MermaidActyAlert'),
  week_closed: member('MermaidActyAlert', {
    // Opens the same view as week, but on a profile whose three user_sc entries are zero.
    prepare: ({ player }) => Object.assign(profile(player), { user_sc: [0, 0, 0] }),
  }),
  fund: member('KFJJView'),
  cards: member('NvHuangKaQuanView'),
  prayer: member('QiFuAlert', paid),
  prayed: member('QiFuAlert', { ...paid, walk: (game) => game.tap('pray_b') }),
  club: member('ActyQKVIPAlert'),
  birthday: member('ActyQKVIPAlert', { who: 'old1', walk: (game) => game.tap('生日好礼') }),
  name_gifts: member('ShiMingLjdlAlert', { who: 'guest1' }),
  name_form: member('ShiMingAlert', { who: 'guest1' }),
}
