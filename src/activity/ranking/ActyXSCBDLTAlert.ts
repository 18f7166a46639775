/*
 * Fills the podium window with the best three players of the race and leads on into the event.
 * Title and tip are fixed when the window is made, while the list is read whenever tabs() is
 * called.
 */
import { retrv } from '#core/facade/proxies'
import { Avatar } from '#ui/clothes/Avatar'
import { PodiumAlert } from '#ui/ranks/PodiumAlert'
import { RACE } from '../state/ranking/rules'
import { race_title, way_up } from './story_of'

/** Greets her with the best three of the race. */
export class ActyXSCBDLTAlert extends PodiumAlert<unknown> {
  static override readonly S_NAME = 'ActyXSCBDLTAlert'
  static override readonly oz_support = () => [...Avatar.NEEDS, 'api.SSTEXT']

  protected readonly title = race_title()
  protected override readonly ground = 'scene-track_jpg'
  protected override readonly tip = way_up()

  /**
   * Looked up at each use, so enter() goes to the race as it is listed at that moment.
   */
  protected get run() {
    return retrv('Acty2Proxy').get_acty(RACE)
  }

  protected tabs() {
    return [{ list: retrv('Acty2Proxy').xscb_three_personal_data }]
  }

  protected enter(): void {
    retrv('Acty2Proxy').enter_acty(this.run)
  }
}
