/*
 * Lays out sample sheets of the text widgets, one function for each name in states. sheet waits
 * for open_content, builds a group 720 wide with ivory paper at its top, lets a callback fill it
 * and hands it back. The callbacks place their widgets with at, area and running. Two sheets also
 * use the engine's clock, to repeat a widget that leaves or to move time on.
 */
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Rect } from '#engine/display/Rect'
import type { States } from '#engine/skin/States'
import { Label } from '#engine/text/Label'
import { colors } from '#ui/theme/colors'
import { open_content } from '../testing'
import { DJSUI } from '../tips/DJSUI'
import { BulletsUI } from './BulletsUI'
import { cpDialog } from './cpDialog'
import { EmptyUI } from './EmptyUI'
import { EmptyUI2 } from './EmptyUI2'
import { EmptyUI3 } from './EmptyUI3'
import { NoticeUI } from './NoticeUI'
import { SayingUI } from './SayingUI'
import { ScreenbgUI } from './ScreenbgUI'
import { type ScroTextData, ScroTextUI } from './ScroTextUI'
import { TYBQUI } from './TYBQUI'
import { TypeWriteUI } from './TypeWriteUI'
import { TypeWriteUI2 } from './TypeWriteUI2'
import { TypeWriteUI3 } from './TypeWriteUI3'
import { ULabel } from './ULabel'
import { UnderlineLabel } from './UnderlineLabel'
import { UnionTrialNoticeUI } from './UnionTrialNoticeUI'
import { ZhanliTiShiUI } from './ZhanliTiShiUI'

const LONG = '给赖床的早朝，怎么看都像刚醒，又怎么看都好看。'

/** On paper above, on lacquer below. */
function sheet(paper: number, fill: (group: Group) => void): () => Promise<DisplayNode> {
  return async () => {
    await open_content()
    const group = Object.assign(new Group(), { width: 720, top: 0, bottom: 0 })
    // Added first, the paper lies beneath whatever fill adds. A height of 0, as for screen, rising
    // and others, leaves none.
    group.addChild(Object.assign(new Rect(), { color: colors.ivory, width: 720, height: paper }))
    fill(group)
    return group
  }
}

/**
 * The position is set before the node joins the group, and the node comes back with its own type,
 * so a caller can go on with set_data.
 */
const at = <T extends DisplayNode>(group: Group, x: number, y: number, node: T): T =>
  group.addChild(Object.assign(node, { x, y }))

const area = (group: Group, y: number, height: number): Group =>
  group.addChild(Object.assign(new Group(), { width: 720, height, y }))

function running(group: Group, y: number, data: ScroTextData): void {
  const label = at(group, 60, y, new ScroTextUI())
  label.set_data(data)
}

export const states: States = {
  notes: sheet(1280, (group) => {
    EmptyUI.check_no_tip(area(group, 0, 420), { lang: '还没有来信', x: -60 })
    EmptyUI.check_no_tip(area(group, 0, 420), { lang: LONG, x: 300, scw: 240, bgstyle: { height: 130 }, scy: -4 })
    EmptyUI.check_no_tip(area(group, 420, 420), { image: 'pu', lang: LONG.repeat(12), scale: 0.9 })
    EmptyUI3.check_no_tip(area(group, 860, 160), { text: '暂时没有可以派遣的人' })
    EmptyUI2.check_no_tip(area(group, 1100, 160), { lang: '您的【月卡】已到期，续费可继续享受', textwidth: 260 })
    at(group, 60, 1020, new cpDialog({ text: '娘娘，夜深了。', dir: 1 }))
    at(group, 480, 1020, new cpDialog({ text: '臣告退。' }))
  }),
  labels: sheet(800, (group) => {
    running(group, 30, { text: '柳如烟' })
    // Ten characters against a max_num of 6; the line above has three and sets no limit.
    running(group, 80, { text: '七七四十九日不落之花', size: 26, max_num: 6, textColor: colors.red })
    // Both sides of ULabel's limit of 1e6: 2500000 is written short with a link, 999999 stays as
    // it is.
    at(
      group,
      60,
      140,
      Object.assign(new ULabel(), { size: 26, textColor: colors.ink, text: '战力 2500000，还差 999999' }),
    )
    const label = at(group, 60, 190, Object.assign(new Label(), { size: 26, textColor: colors.ink, text: '128600000' }))
    // The label must hold its text by now, because the constructor reads it once and rewrites it.
    // The stub owner registers nothing, so a tap tells no number here.
    new UnderlineLabel(label, { oz_evter: () => {} })
    at(group, 60, 250, Object.assign(new TYBQUI(), { width: 600, text: '血脉传承' }))
    const news = at(group, 60, 330, Object.assign(new NoticeUI(), { width: 600 }))
    const lines = ['沈知微与裴文渊结为同袍', '顾盼儿赠予柳如烟一枝半枝红梅，礼尚往来', '石敢升为侍卫统领']
    news.set_data({ line: 3, h0: 40, word: 16, size: 24, textColor: colors.ink }, lines)
    at(group, 60, 860, new ZhanliTiShiUI({ type: 'zhanli', add: true, zl: 1286000, mid: 104 }))
    at(group, 60, 960, new ZhanliTiShiUI({ type: 'zhanli', add: false, zl: 88400 }))
  }),
  writers: sheet(500, (group) => {
    const plain = at(group, 40, 40, Object.assign(new TypeWriteUI2(), { width: 640, height: 160 }))
    // This starts writing by itself. At the normal 50 ms, the 46 characters take 2300 ms.
    plain.set_data({ text: LONG.repeat(2), textColor: colors.ink })
    const styled = at(group, 40, 240, Object.assign(new TypeWriteUI3(), { width: 640, height: 160 }))
    // Shared by both runs; the second keeps size 28 and replaces the colour alone.
    const style = { size: 28, textColor: colors.red }
    styled.set_data({
      text: [
        { text: '那一年，', style },
        { text: LONG, style: { ...style, textColor: colors.ink } },
      ],
    })
    // Needed because set_data merely prepares the runs here and leaves the label empty.
    styled.start_play()
    // Its lines are ivory like the paper, so it stands at 560, below the paper's end at 500.
    const guide = at(group, 0, 560, new TypeWriteUI())
    guide.set_pos({ x: 60 })
    // Gives three rows, the middle one empty.
    guide.set_data('雨下了七年|x|有个剪纸的姑娘剪了一只凤凰')
  }),
  screen: sheet(0, (group) => {
    const back = group.addChild(new ScreenbgUI())
    back.set_title('选秀大典')
    back.set_bg('scene-hall_jpg')
    back.set_bg_arr([{ source: 'thing-gift_png', x: 300, y: 600 }])
  }),
  rising: sheet(0, (group) => {
    // It rises for a second and is gone: a new one follows.
    const rise = () => at(group, 260, 500, new DJSUI({ text: '12,800' })).on('removedFromStage', again)
    // The delay lets the removal finish before a new one is added. The onStage check ends the
    // chain once the sheet itself is gone.
    const again = () => clock.after(0, () => group.onStage && rise())
    rise()
    const badge = at(group, 300, 700, new UnionTrialNoticeUI())
    badge.set_data({ img: 'thing-gift_png', type: 'uniontrialnotice' })
  }),
  others: sheet(0, (group) => {
    const news = at(group, 0, 300, Object.assign(new BulletsUI(), { width: 720 }))
    at(group, 200, 800, new SayingUI()).set_data([LONG])
    // The clock moves 5200 before the lines go in and 1800 after, so the sheet shows them already
    // under way.
    clock.after(0, () => {
      clock.step(5200)
      news.add(['柳如烟对千年花妖造成伤害 128万', LONG, '沈知微击败了千年花妖'])
      clock.step(1800)
    })
  }),
}
