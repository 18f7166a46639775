/*
 * Offers named scenes, each showing one kind of tip beside a thing in a garden. `told` makes a
 * function that loads the tables and the tip's view, builds the scene and returns it. The tip
 * opens when the scene comes on the stage and is cleared when it leaves, so no tip stays behind
 * for the next scene.
 */
import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { views } from '#core/views/registry'
import { clear_tips, show_tip } from '#core/views/top'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import type { States } from '#engine/skin/States'
import { colors } from '#ui/theme/colors'
import { open_content } from '../testing'

const TABLES = 'SKILLNEW SKILLNEWGROUP XUETONG ELFACTIVE ELFSKILLEFFECT'
const LONG = '给赖床的早朝，怎么看都像刚醒，又怎么看都好看。'
const { ITEM } = itemtype

/** A thing on a scene, and beside it what is told when it is touched. */
function told(tip: string, x: number, y: number, data: object): () => Promise<DisplayNode> {
  return async () => {
    await open_content(TABLES)
    const scene = Object.assign(new Group(), { left: 0, right: 0, top: 0, bottom: 0 })
    scene.addChild(Object.assign(new Picture('scene-garden_jpg'), { left: 0, right: 0, bottom: 0 }))
    const anchor = Object.assign(new Picture('thing-gift_png'), { x, y, width: 90, height: 90 })
    scene.addChild(anchor)
    // Loaded before the scene is handed over, so the view is there when `addedToStage` fires.
    await views.load(tip)
    // Waits for the stage, since the tip is placed by where its subject stands on it.
    scene.on('addedToStage', () => show_tip({ ui: anchor, ...data }))
    scene.on('removedFromStage', clear_tips)
    return scene
  }
}

const reward = (id: number, num: number) => ({ type: ITEM, id, num })
/**
 * Ids 1001 to 1009 with counts 1, 3, 9 and so on up to 6561, so short and long numbers stand side
 * by side.
 */
const things = Array.from({ length: 9 }, (_, i) => reward(1001 + i, 3 ** i))

/**
 * The first argument names the view to load and must match the tip that the record's `type` opens.
 * Several subjects stand near an edge, where a tip has little room.
 */
export const states: States = {
  item: told('ItemTip', 300, 400, { type: ITEM, id: 1001 }),
  money: told('ItemTip', 20, 20, { type: itemtype.YBAO, id: 2 }),
  look: told('TouXiangTip', 600, 1100, { type: itemtype.TITLE, id: 101 }),
  text: told('TextTip', 300, 400, { type: 'text', text: '魅力越高，赏赐越厚。' }),
  long: told('TextScroTip', 40, 700, {
    type: 'textscro',
    text: LONG.repeat(60),
    width: 520,
    maxh: 400,
    textColor: colors.ivory,
  }),
  items: told('ItemsTip', 600, 300, {
    type: 'items',
    name: '通关奖励',
    items: things.slice(0, 4),
    name2: '首通奖励',
    items2: things,
  }),
  skill: told('SkillTip', 560, 900, { type: 'tip_skill', args: { skill_id: 10102, level: 12 } }),
  blood: told('BloodTip', 100, 900, { type: 'blood', wenhua: 3, daishu: 2, meili: 100, feizi_birth: { 3: 1 } }),
  names: told('OldNameTip', 20, 1180, {
    type: 'oldName',
    initial_name: '沈知微',
    old_name: [{ name: '晨起不梳头' }, { name: '听沙' }],
  }),
  need: told('TextTip', 420, 20, {
    type: 'text',
    width: 563,
    size: 22,
    flow: Tools.setKeywordColor2?.('还需{04200}个', [colors.rose]),
  }),
}
