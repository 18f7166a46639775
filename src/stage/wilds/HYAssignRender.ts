import type { TouchEvent } from '#engine/display/TouchEvent'
import { head_of } from '#palace/common/heads'
import type { Person } from '#palace/state/records'
import { row } from '#ui/base/view'
import skin from './HYAssignRender.skin.xml'

export interface Slot {
  who?: Person
  /** Her name and what she adds, or what the place waits for. */
  text: string
  locked?: boolean
  /** Sends her home. */
  home?: () => void
}

/** A place for an officer in a district. */
export class HYAssignRender extends row(skin)<Slot> {
  override init_render(): void {
    this.oz_evter(this.home_b, 'touchTap', (event: TouchEvent) => {
      event.stop()
      this.data?.home?.()
    })
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { who, text, locked } = this.data
    this.head_p.source = who ? head_of(who) : ''
    this.sign_p.source = who ? '' : locked ? 'lock_png' : 'sign-plus_png'
    this.name_t.text = text
    this.home_b.visible = !!who
  }
}
