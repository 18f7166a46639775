/*
 * Lists the states in which the cat's popups can be looked at, each a member with an account and,
 * where needed, data or taps. The helper writes the cat's numbers straight into the proxy,
 * repaints, and taps last.
 */
import { retrv } from '#core/facade/proxies'
import { state_changed } from '#core/views/changed'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const FED = { qinmi: 320, feed_num: 12, feed: 1, play_num: 1, play_cd: 0 }

/** The cat as somebody knows it who has come for some days. */
const cat = (who: string, data: Partial<typeof FED>, ...taps: string[]) =>
  member('ActyMmwyAlert', {
    who,
    async walk(game) {
      // Later spreads win: `ready` gets feed_num 20 and feed 8 and keeps qinmi 320.
      const told = { ...FED, ...data }
      retrv('ActyProxy').init_mmwy_data({ state: 1, data: told, lq: [1, 2], day: 3, has_pet: 0 })
      state_changed()
      await game.tap(...taps)
    },
  })

export const states: States = {
  new: member('ActyMmwyAlert', { who: 'act403' }),
  known: cat('act403', {}),
  ready: cat('act403', { feed_num: 20, feed: 8 }),
  diary: cat('act403', {}, 'diary_b'),
  awards: cat('act403', {}, 'award_b'),
  over: member('ActyMmwyAlert', { who: 'act403_over' }),
  fed: member('MmwyQmdAniAlert', { who: 'act403', param: { type: 'eat', qinmi: 10 } }),
}
