/*
 * Sets up the hall and the page of a single consort in the situations that change their look.
 * `prepare` shapes the household before the member enters, and `walk` taps or opens what leads to
 * the page.
 */
import { retrv } from '#core/facade/proxies'
import { fz_zt } from '#core/names/palace'
import { state_changed } from '#core/views/changed'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import { FIRST_CARD, with_crowd, with_favourite } from '#dev/palace/hall'
import { may_share } from '#dev/server/share_events'
import type { States } from '#engine/skin/States'

/**
 * Gives the favourite the wanted fields, then opens her by the first card; the further taps go on
 * from her page.
 */
const consort = (fields: Parameters<typeof with_favourite>[0], ...taps: string[]) =>
  member('YXDianScreen', {
    who: 'top1',
    prepare: with_favourite(fields),
    walk: (game) => game.tap(FIRST_CARD, ...taps),
  })

/**
 * The current consort must be set before YXDQueen opens, because that page reads her from
 * PalaceProxy. The list yields a `mid`, which is turned into the record's id, or null if there is
 * no hero.
 */
async function to_hero(game: Game): Promise<void> {
  retrv('PalaceProxy').set_curr_mn(
    retrv('PalaceProxy').get_curr_mn_bymid(retrv('PalaceProxy').get_mn_list('hero')[0] ?? 0)?.id ?? null,
  )
  await game.open('YXDQueen')
}

/**
 * The times are counted from `now`, so these effects are still running whenever the state is
 * opened.
 */
const gifted = (now: number) => ({
  wqj_res: now + 9000,
  jplj_res: now + 600_000,
  deadline: now + 90_000,
  daoju1: 12,
  dew_num: 9900,
  tianshi: 3,
  is_associated: [128, 0],
  cizi: '安宁',
  succinct_type: 2,
  shine_star: 5,
  shine_talent_star: 2,
  improve_charm: 1,
  skill: [3, 12],
  skill_level: [5, 2],
})

export const states: States = {
  hall: member('YXDianScreen'),
  news: member('YXDianScreen', { who: 'old1', prepare: (visit) => may_share(visit, 'newcomer') }),
  blood_lines: member('YXDianScreen', { who: 'top1', prepare: with_crowd, walk: (game) => game.tap('查看血脉') }),
  nobody: member('YXDianScreen', {
    async walk(game) {
      // The palace is changed directly in the proxy, so `state_changed` has to follow for the hall
      // to take it up.
      retrv('PalaceProxy').palace_id = 1
      state_changed()
      await game.settle()
    },
  }),
  friend: member('FriendScreen', { walk: (game) => game.tap('一键领取', 'PRewardAlert.ok_b', 'second_b', '逛逛后宫') }),
  hero: member('YXDianScreen', { walk: to_hero }),
  whisper: member('YXDianScreen', { walk: (game) => to_hero(game).then(() => game.tap('私语')) }),
  gifted: consort(gifted),
  skill: consort(gifted, 'jneng1_t'),
  resting: consort((now) => ({ status: fz_zt.zyz, zyz_time: now + 9000 })),
  medicines: consort(() => ({ status: fz_zt.zdu, ill_value: 40 }), '医治'),
  gifts: consort(undefined, 'shangci_b'),
}
