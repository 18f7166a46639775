/*
 * Fades in the three parts of a change of rank one after another, old rank first.
 */
import { widget } from '#ui/base/view'
import skin from './RankChangeUI.skin.xml'
import { arrive, type Step } from './Reveal'

export class RankChangeUI extends widget(skin)<{ before: string; now: string }> {
  steps(): Step[] {
    return [this.oldrank_t, this.jjcjt_p, this.newrank_t].map((part) => arrive(this, part))
  }
}
