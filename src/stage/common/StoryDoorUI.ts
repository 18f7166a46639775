/*
 * Fills a door with its texts, banner, host, lock and red dot. All of it goes through
 * `when_ready`, so `set_data` does not touch the skin's parts directly.
 */
import { widget } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './StoryDoorUI.skin.xml'

interface Door {
  title: string
  desc: string
  note: string
  place: string
  /** The hero who stands there. */
  host?: number
  locked?: boolean
  ts: boolean
}

export class StoryDoorUI extends widget(skin) {
  set_data({ title, desc, note, place, host, locked = false, ts }: Door): void {
    this.when_ready(() => {
      this.name_t.text = title
      this.text_t.text = desc
      this.note_t.text = note
      this.banner_p.source = `banner-${place}_png`
      // A host of 0 counts as nobody, just like a missing one.
      this.host_p.source = host ? `mnan${host}_png` : ''
      this.veil_r.visible = this.lock_p.visible = locked
      set_tishi(this, ts, { right: 0, top: 0 })
    })
  }
}
