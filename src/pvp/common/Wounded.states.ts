/*
 * Sample states for talents, life bars and the reward popups. `talents` and `lives` build their
 * display objects by hand from fixed data, while the others open a popup through `member` with
 * parameters made of the shared `best` and `extra`, or with a plain number.
 */
import { OZ_NETS } from '#core/names/nets'
import { member } from '#dev/member/member'
import { Group } from '#engine/display/Group'
import { List } from '#engine/kit/List'
import type { States } from '#engine/skin/States'
import { open_content } from '#ui/testing'
import { JHTChaSkillRender, type Talent } from './JHTChaSkillRender'
import { LifeUI } from './LifeUI'

const thing = (id: number, num: number) => ({ type: 4, id, num })
const best = { damage: 184_200_000, awards: [thing(1077, 120), thing(1001, 3), thing(1059, 12)] }
const extra = { title: '觉醒18星额外奖励', awards: [thing(617, 2)] }
const raise = { t: OZ_NETS.CS_KFJJC_JHTSKILL_LVUP, act_id: 148, skill_type: 1 } as const

/**
 * Covers four cases: partly raised, at its highest level, not learnt, and not learnt with
 * something lacking.
 */
const TALENTS: Talent[] = [
  { name: '攻势', effect_text: '攻击提高20%', lv: 2, max_lv: 3, skill_p: 'skill-slash', raise },
  { name: '气血', effect_text: '生命提高30%', lv: 3, max_lv: 3, skill_p: 'skill-heal', raise },
  { name: '先机', effect_text: '开场获得200点怒气', lv: 0, max_lv: 3, skill_p: 'skill-thunder', raise },
  { name: '连携', effect_text: '与同伴一同出手', lv: 0, max_lv: 3, skill_p: 'skill-wind', raise, lacks: '玉玲珑' },
]

export const states: States = {
  async talents() {
    await open_content()
    const list = new List()
    list.renderer = JHTChaSkillRender
    list.data = TALENTS
    return list
  },
  async lives() {
    await open_content()
    const page = Object.assign(new Group(), { width: 320, height: 160 })
    // Full, wounded and dead: 7300 of 20,000 is 36.5%. The bars stand 50 apart, at 10, 60 and 110,
    // which fits the page's height of 160.
    for (const [place, hp] of [20_000, 7300, 0].entries()) {
      const life = Object.assign(new LifeUI(), { x: 20, y: 10 + 50 * place })
      life.set_data({ hp, max: 20_000, act_id: 148, revived: 1 })
      page.addChild(life)
    }
    return page
  },
  offer: member('JJCKuaFuSLYJAlert', {
    param: { ...best, extra, left: 7, note: '按最高伤害发放奖励', ask: () => raise },
  }),
  repeated: member('JJCKuaFuSLYJ2Alert', { param: { ...best, extra, num: 3 } }),
  claimed: member('JJCKuaFuSLLQAlert', { param: 4 }),
}
