import { Label } from '#engine/text/Label'
import { widget } from '#ui/base/view'
import { styled } from '#ui/theme/styled'
import type { Offer } from '../state/room'
import type { Place } from '../state/show'
import skin from './ZDRoomUI.skin.xml'
import { ZDSkillUI } from './ZDSkillUI'

/** From the middle of a figure to the word beside her head. */
const BESIDE = 62

/** The controls of a team room's battle. */
export class ZDRoomUI extends widget(skin) {
  /** `chosen` is the skill or emote that is on its way; `idle` while there is nothing to choose. */
  show_skills(offers: readonly Offer[], chosen: number, idle: boolean, choose: (offer: Offer) => void): void {
    this.skills_g.removeChildren()
    for (const offer of offers) {
      const button = { ...offer, chosen: offer.skill_id === chosen, idle, choose: () => choose(offer) }
      this.skills_g.addChild(Object.assign(new ZDSkillUI(button), { name: `skill${offer.skill_id}` }))
    }
  }

  /** A word beside the head of everybody who is to choose, towards the enemy: above her stands somebody else. */
  show_marks(marks: readonly [text: string, place: Place][]): void {
    this.marks_g.removeChildren()
    for (const [text, { x, y, height }] of marks) {
      const mark = styled(new Label(), 'count')
      mark.text = text
      mark.x = x + BESIDE
      mark.y = y - 0.85 * height
      this.marks_g.addChild(mark)
    }
  }

  /** `text` has a place for the seconds; without an end nothing is counted. */
  count_down(text = '', until = 0): void {
    this.time_g.visible = until > 0
    this.ftimeshow.set_data(until ? { until, text: (left) => text.replace('{0}', String(left)) } : undefined)
  }
}
