import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { heroes, lineups } from '../server/handlers/heroes'
import { profile } from '../server/profile'
import { rows } from '../server/rows'
import { open_house } from './house'
import { MAP, OFFERED, ONWARDS, SPEED } from './newcomer'
import type { Player } from './Player'

const house = open_house()

const MEMBER = 'new-road'
const FASTEST = '三倍速'

const role = () => house.role(MEMBER)
const won = (): number => profile(role()).tg_stage_id

/** Taps what is shown and watches battles at the highest speed, until the control that comes next is the one waited for. */
async function play(player: Player, enough: (next: string) => boolean): Promise<void> {
  for (;;) {
    const next = await player.reaches(...OFFERED, ...ONWARDS, SPEED)
    if (enough(next)) return
    if (next === SPEED && (await player.text(SPEED)) === FASTEST) await player.pause()
    else await player.try_tap(next)
  }
}

test('a new player is led to her first wins, her palace and a draw, and plays into the second chapter', async () => {
  house.server.faults.add(OZ_NETS.CS_FUBEN_GET_AWARD, 'cut')
  const player = await house.player()
  player.hurried = true
  await player.login(MEMBER)
  await player.tap('UserAgreementAlert.ok_b')

  await play(player, (next) => next === 'DailySignAlert.close_b')
  await player.tap('DailySignAlert.sign_b')
  await player.sees('PRewardAlert')

  // She leaves with a stage won that the guide has not seen the end of.
  await play(player, () => won() === 2)
  await player.load()
  await player.login(MEMBER)
  await player.tap('StartScreen.start_g')
  await play(player, () => won() === 3)
  // She has read to each of her three: battles alone teach them less.
  const battles = rows('STAGE').reduce((sum, { id, HeroExpReward }) => (id <= 3 ? sum + HeroExpReward : sum), 0)
  const taught = heroes(role()).filter(({ exp }) => exp > battles)
  expect(taught.length).toBeGreaterThanOrEqual(3)
  await play(player, (next) => next === MAP && won() === 9)
  await player.reads('FubenScreen.title_t', '柳津渡')
  expect(profile(role())).toMatchObject({ user_lv: 8, guide: { yd_id: 16 } })

  await player.tap('FubenScreen.fun_list.0')
  await player.tap('FubenAchieveAlert.all_b')
  await player.taps_away('PRewardAlert.ok_b')
  await player.tap('FubenAchieveAlert.close_b')

  // Nobody beats the market's master with three. She has lost, and was led to the hero whom she had drawn.
  expect(lineups(role())[1]?.filter(Boolean)).toHaveLength(4)
})
