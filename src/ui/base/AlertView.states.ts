/*
 * Shows `AlertView` over a garden scene, once for each kind of look: a dangerous question, a
 * message with one button, runs of styled text, a long notice and an alert that cannot be closed.
 * The alert goes onto the scene after the picture, so its backdrop covers it.
 */
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import type { States } from '#engine/skin/States'
import { colors } from '#ui/theme/colors'
import { type AlertParam, AlertView } from './AlertView'

/** Over a scene, as a player sees it. */
const shown = (param: AlertParam) => () => {
  const scene = Object.assign(new Group(), { left: 0, right: 0, top: 0, bottom: 0 })
  scene.addChild(Object.assign(new Picture('scene-garden_jpg'), { left: 0, right: 0, verticalCenter: 0 }))
  scene.addChild(new AlertView(param))
  return scene
}

/**
 * `long` repeats this twelve times, which takes it past `CENTRED_LINES` and so aligns it to the
 * left.
 */
const LONG = '本次更新将于子时开始，预计持续两个时辰。更新期间无法进入游戏，请女皇大人提前安排好后宫与前朝事务。'

export const states: States = {
  question: shown({
    title: '放出宫去？',
    param: '「柳如烟」将离开后宫，她的衣饰与记忆一并带走，此举不可收回。',
    tishi: '返还 诗卷 ×120',
    exit_b: '再想想',
    ok_b: '放她走',
    danger: true,
  }),
  message: shown({ param: '登录已经失效，请重新进入游戏', btn_n: 1 }),
  plain: shown({ param: '消耗 100 元宝立即完成修炼？' }),
  flow: shown({
    title: '恭贺',
    param: [{ text: '获得 ' }, { text: '诗卷', style: { textColor: colors.red, bold: true } }, { text: ' ×120' }],
    close_b: 'button-close_png',
  }),
  long: shown({ title: '停服公告', param: LONG.repeat(12), btn_n: 1, setqueding: '知道了' }),
  locked: shown({ param: '依照防沉迷规定，现在不能进入游戏', btn_n: 0 }),
}
