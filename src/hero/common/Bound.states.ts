/*
 * Offers named sample states of three views, each built anew from fixed data when its function is
 * called. The two alerts are abstract in what they show, so small subclasses supply it; the list
 * of heroes is put together directly from its renderer.
 */
import { Group } from '#engine/display/Group'
import { List } from '#engine/kit/List'
import { HorizontalLayout } from '#engine/kit/layouts/HorizontalLayout'
import type { States } from '#engine/skin/States'
import { colors } from '#ui/theme/colors'
import { MasterLevelAlert } from './MasterLevelAlert'
import { type BoundHero, MayflyHeroRender } from './MayflyHeroRender'
import { RollAlert } from './RollAlert'

const nothing = () => {}

/**
 * It takes no parameter, and both choices do nothing, so either button can be pressed without any
 * effect on records.
 */
class SampleRoll extends RollAlert<void> {
  protected roll() {
    const old = [{ name: '攻击', value: '+120' }]
    const rolled = [{ name: '攻击', value: '+260', color: colors.quality5 }]
    return {
      title: '淬炼结果',
      hint: '请选择要保留的属性',
      keep: nothing,
      discard: nothing,
      before: ['淬炼前', old] as const,
      after: ['淬炼后', rolled] as const,
    }
  }
}

/**
 * The value 25 lies past the stages at 10 and 20 and short of 30, so reached and open stages are
 * seen together.
 */
class SampleMaster extends MasterLevelAlert<void> {
  protected master() {
    const stages = [10, 20, 30, 40].map((at) => ({ at, text: `攻击+${at * 10}`, hint: `总等级达到${at}级` }))
    return { title: '化身成就', level: '2级', gain: '攻击+300', next: '再达成2项成就可提升', stages, value: 25 }
  }
}

/**
 * One entry for each look: the current hero, one with a `gm_mid`, a plain one and a locked one.
 */
const heroes: BoundHero[] = [
  { hero: { mid: 128, level: 12, quality: 3 }, state: '当前', cur_gm: true },
  { hero: { mid: 131, level: 8, quality: 3 }, state: '8级', gm_mid: 120 },
  { hero: { mid: 136, level: 1, quality: 3 }, state: '1级' },
  { hero: { mid: 137, quality: 3 }, state: '未拥有', locked: true },
]

export const states: States = {
  roll: () => new SampleRoll(),
  master: () => new SampleMaster(),
  heroes: () => {
    const list = Object.assign(new List<BoundHero>(), { layout: new HorizontalLayout(), x: 40, y: 40 })
    Object.assign(list.layout, { gap: 16 })
    list.renderer = MayflyHeroRender
    list.data = heroes
    // `addChild` gives back the list, so `parent` leads from it to the group again.
    return Object.assign(new Group(), { width: 640, height: 240 }).addChild(list).parent as Group
  },
}
