import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { heroes } from '../server/handlers/heroes'
import { profile } from '../server/profile'
import { open_house } from './house'
import type { Player } from './Player'

const house = open_house()

const MEMBER = 'new-road'
const MAP = 'FubenScreen.next_b'
const SPEED = 'FightView.finfo.speed_b'
/** ms between two looks at a battle. */
const WATCHING = 500
const TO_MAP = 'MainScreen.ozbottom_ui.dock_list.0'
/** What asks for a tap wherever it shows. */
const OFFERED = [
  ...['GuideScreen.hole_r', 'GuideSelectScreen.left_b', 'GuideNewAniScreen.skip_b'],
  ...['AVGView.opt_list.0', 'AVGView.tap_r', 'FightResult2View.ok_b', 'UserLVUpAlert.ok_b'],
  ...['DailySignAlert.close_b', 'TaskView.title_ui.back_b'],
]
/** From wherever a guide leaves her, back to the next stage. */
const ONWARDS = [
  ...['FBTZhanAlert.tzhan_b', MAP, TO_MAP, 'JingChengScreen.back_b'],
  ...['HeroTrainScreen.back_ui.back_b', 'HeroFunScreen.back_ui.back_b', 'TeamScreen.back_b'],
]

function role() {
  const [player] = Object.values(house.server.world.account(MEMBER).players)
  if (!player) throw new Error('She has no role')
  return player
}
const won = (): number => profile(role()).tg_stage_id

/** Taps what is shown and watches battles, until the control that comes next is the one waited for. */
async function play(player: Player, controls: string[], enough: (next: string) => boolean): Promise<void> {
  for (;;) {
    const next = await player.reaches(...controls, SPEED)
    if (enough(next)) return
    await (next === SPEED ? player.page.waitForTimeout(WATCHING) : player.tap(next))
  }
}

async function reload(player: Player): Promise<void> {
  await player.load()
  await player.login(MEMBER)
  await player.tap('StartScreen.start_g')
  await player.reaches(...OFFERED)
}

test('a new player is led to her first wins and her palace, then plays into the second chapter', {
  timeout: 600_000,
}, async () => {
  house.server.faults.add(OZ_NETS.CS_FUBEN_GET_AWARD, 'cut')
  const player = await house.player()
  await player.login(MEMBER)
  await player.tap('UserAgreementAlert.ok_b')

  // She leaves with a stage won that the guide has not seen the end of.
  await play(player, OFFERED, (next) => next === SPEED)
  await player.tap(SPEED)
  await player.reaches('FightResult2View.ok_b')
  await reload(player)
  await play(player, OFFERED, () => won() === 3)
  expect(heroes(role()).some(({ exp }, _, all) => exp > (all.at(-1)?.exp ?? 0))).toBe(true)
  await reload(player)
  await play(player, [...OFFERED, '!GuideScreen'], (next) => next === '!GuideScreen')
  expect(profile(role()).guide).toMatchObject({ yd_id: 15 })

  await play(player, [...OFFERED, ...ONWARDS], (next) => next === MAP && won() === 8)
  await player.reads('FubenScreen.title_t', '柳津渡')
  await play(player, [...OFFERED, ...ONWARDS], (next) => next === MAP && won() === 9)
  await player.tap('FubenScreen.fun_list.0')
  await player.tap('FubenAchieveAlert.all_b')
  await player.sees('PRewardAlert')
  expect(profile(role()).user_lv).toBe(6)

  await player.tap('PRewardAlert.ok_b')
  await player.tap('FubenAchieveAlert.close_b')
  await player.tap('FubenScreen.back_b')
  await player.tap('MainScreen.tab_ui.tab_list.1')
  await player.tap('XXiuNewScreen.bar.first_b')
  await player.sees('XXiuResAlert')
})
