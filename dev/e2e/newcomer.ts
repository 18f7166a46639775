/** What a new player taps, of several the first. */

export const MAP = 'FubenScreen.next_b'
export const SPEED = 'FightView.finfo.speed_b'

/** What asks for a tap wherever it shows. */
export const OFFERED = [
  ...['GuideScreen.hole_r', 'GuideSelectScreen.left_b', 'GuideNewAniScreen.skip_b'],
  ...['AVGView.on_r', 'AVGView.juanzhou_g', 'AVGView.fun1_b'],
  ...['AVGView.opt_list.0', 'AVGView.tap_r', 'FightResult2View.ok_b', 'UserLVUpAlert.ok_b', 'PRewardAlert.ok_b'],
  ...['DailySignAlert.close_b', 'TaskView.title_ui.back_b', 'XXiuHeroAlert.ok_b', 'XXiuResAlert.exit_b'],
  ...['HPLevelUpSucceedPop.ok_b'],
]

/** From wherever a guide leaves her, back to the next stage. */
export const ONWARDS = [
  ...['FBTZhanAlert.tzhan_b', MAP, 'MainScreen.ozbottom_ui.dock_list.0', 'XXiuNewScreen.back_b'],
  ...['HeroTrainScreen.back_ui.back_b', 'HeroFunScreen.back_ui.back_b', 'TeamScreen.back_b'],
]
