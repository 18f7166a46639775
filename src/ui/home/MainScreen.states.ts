/*
 * Prepares the home screen in several situations, each by a function that ends with a finished
 * screen. The clock and the world come first, then the name of the scene, and only then the
 * screen, which finds all of it in place.
 */
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { member } from '#dev/member/member'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { States } from '#engine/skin/States'
import { MainScreen } from './MainScreen'
import { ALL_EVENTS, home_world } from './specimens'

const LIT = ['shouqi_qdao', 'task', 'shouqi_hyou', 'acty_xianshi_247', 'acty_xianshi_sc', 'risk']

const at =
  (hour: number, world?: Parameters<typeof home_world>[0]): (() => Promise<DisplayNode>) =>
  async () => {
    // Months count from zero, so this is 6 May 2024 at the given hour of local time.
    clock.manual(new Date(2024, 4, 6, hour).getTime())
    await home_world({ lit: LIT, ...world })
    // The plates fill their list only while this names the home screen.
    AppConfig.CURR_SCENE_ID = 'MainScreen'
    return new MainScreen(undefined)
  }

export const states: States = {
  day: at(10),
  night: at(21),
  events: at(21, { acts: [247, ...ALL_EVENTS] }),
  quiet: at(10, { acts: [] }),
  async more() {
    const screen = (await at(21)()) as MainScreen
    // Put off to the clock's next turn, so the screen is returned before the tap comes.
    clock.after(0, () => screen.show_b.emit('touchTap'))
    return screen
  },
  async talk() {
    const screen = (await at(10)()) as MainScreen
    Object.assign(retrv('Acty2Proxy'), { time_out_list: [1, 2] })
    const content = '今晚七灯渡放河灯，陛下来不来？我们给您留了最亮的一盏。'
    clock.after(0, () => screen.chat_ui.fresh_cview({ user_id: 102, content }))
    return screen
  },
  dressed: at(21, { player: { cloth_flag: 1 }, clothes: [1005, 2005, 3005, 4005, 5005] }),
  member: member('MainScreen'),
  rich: at(10, {
    power: 98_765_432_100,
    player: { user_name: '一二三四五六七', user_lv: 120, user_txkuang: 206, cloth_flag: 1 },
  }),
}
