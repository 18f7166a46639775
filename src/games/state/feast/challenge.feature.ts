/*
 * Ties the boss fight of a feast to the game. Replies go to the state kept as ActyZXSYProxy, a
 * battle of mode shty is reported under the act of that feast, and the gift channels of the guild
 * are added on start.
 */
import { why_ended } from '#activity/state/entry'
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import './ActyZXSYProxy'
import { Challenge } from './Challenge'
import { CHANNELS } from './gifts'

const feast = () => retrv('ActyZXSYProxy')

export const feature: Feature = {
  state: { ActyZXSYProxy: () => new Challenge() },
  command: {
    [OZ_NETS.SC_SHTY_JFLQ]: (reply) => feast().shty_lq_cb(reply),
    [OZ_NETS.SC_SHTY_FIGHT]: (reply) => feast().shty_fight_cb(reply),
  },
  reports: {
    [battle_mode.shty]: {
      t: OZ_NETS.CS_SHTY_FIGHT,
      fields: () => ({ act_id: feast().act_id, num: 1, saodang: 0 }),
    },
  },
  challenges: {
    [battle_mode.shty]: {
      tables: ['ACTPEACHSTAGE'],
      // A reason why the event has ended comes before the count of fights: only without one does a
      // challenge_num of 0 give its text. Undefined lets her fight.
      refusal: () => why_ended(feast().act_id) ?? (feast().shty_data.challenge_num > 0 ? undefined : Lang.act256_6[3]),
    },
  },
  start() {
    retrv('UnionProxy').gift_channels.push(...CHANNELS)
  },
}
