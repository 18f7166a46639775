/*
 * Feeds rankings straight into season objects, without asking a server, and checks what they make
 * of her own line. Every test calls `play()` first, then `kfjjc_rank` or `enter`, and reads the
 * line back from the season or from the season that the proxy holds as entered.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import type { SeasonPlace } from '#core/names/messages/arena'
import { play } from '#dev/server/playing'
import { season } from './seasons'

const ROBOT = 1
const PLAYER = 2
/**
 * All places have her user id, so `type` alone tells her from a robot. Points are ten times the
 * rank: 80 can only come from rank 8.
 */
const place = (rank: number, type: number, more = {}): SeasonPlace =>
  ({ user_id: Main.USER_ID, type, rank, point: 10 * rank, ...more }) as SeasonPlace

const guild = {
  gh_id: 6,
  gh_name: '听雨楼',
  gh_logo: 1,
  frame_id: 0,
  gh_sid_name: '晴都',
  rank: 4,
  point: 90,
  is_own: 1,
}

test('her own line has what the rankings tell of her, and keeps what they leave out', () => {
  play()
  const own = () => season(148).own_rank_info
  season(148).kfjjc_rank({ user_rank: [place(3, ROBOT), place(8, PLAYER)], pve_rank: [place(2, PLAYER)] }, 900)
  expect(own()).toMatchObject({ rank: 8, pve_rank: 2, damage_rank: undefined, my_num: 80, gh_name: '' })
  // No player ranking comes this time, so the given 900 replaces rank 8, while the stored monster
  // ranking still yields 2.
  season(148).kfjjc_rank({ damage_rank: [place(5, PLAYER)], gh_rank: [guild], own: { gh_name: '听雨楼' } }, 900)
  expect(own()).toMatchObject({ rank: 900, pve_rank: 2, damage_rank: 5, max_damage: 50, gh_rank: 4, gh_name: '听雨楼' })
})

test('two seasons at once keep what is theirs; a battle shows the line of the one that she has entered', () => {
  play()
  season(148).kfjjc_rank({ own: { gh_name: '听雨楼' } })
  season(189).kfjjc_rank({ own: { gh_name: '七灯会' } })
  season(189).enter({ first: true })
  // The last `enter` decides whose line the proxy shows, so 148 has to come after 189.
  season(148).enter({ servers: [{ sid: 1 }] })
  expect([season(148).first, season(189).first]).toEqual([false, true])
  expect(retrv('JingJiProxy').own_rank_info.gh_name).toBe('听雨楼')
})
