/*
 * Shows a side story as a door with title, progress and a note, and opens the story on a tap. New
 * data make the door's whole content be worked out again from the story's type and its table row.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { opening_time } from '../state/chronicle/SideStories'
import { fund_dot, host_of, in_race, is_complete, place_of, type SideStory, story_row } from '../state/side_stories'
import { why_locked } from './locks'
import skin from './SideStoryRender.skin.xml'

export class SideStoryRender extends row(skin)<SideStory> {
  override init_render(): void {
    // Reads the data at the tap, not when the listener is set, so it follows whatever story the
    // row holds by then.
    this.oz_evter(this, 'touchTap', () => this.data && retrv('StoryProxy').open_fanwai(this.data.type))
  }

  override oz_dataChanged(): void {
    const text = this.data && story_row(this.data.type)
    if (!this.data || !text) return
    const { type, stage } = this.data
    const { title } = text
    const place = place_of(text, type)
    const host = host_of(text)
    // Either text closes the door and is also its note; the opening time goes before the lock, and
    // both before the race.
    const closed = opening_time(type) || why_locked(type)
    const desc = is_complete(this.data) ? Lang.story_cleared : Lang.acty7587 + stage
    const note = closed || (in_race(type) ? Lang.story_race : '')
    this.door.set_data({ title, desc, note, place, host, locked: !!closed, ts: !!Tools.get_tishi(fund_dot(type)) })
  }
}
