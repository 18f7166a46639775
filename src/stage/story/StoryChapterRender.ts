/*
 * Shows a chapter as a door that tells how many of its sections are read, with the sections listed
 * below while it is unfolded. A tap changes nothing in the row itself: it sends the chapter's
 * number to StoryScreen, and the row folds or unfolds by the data it is given next.
 */
import { retrv } from '#core/facade/proxies'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { place_of } from '../state/side_stories'
import { is_read, sections_of } from '../state/story_chapters'
import skin from './StoryChapterRender.skin.xml'
import { StoryItemRender } from './StoryItemRender'

export const UNFOLD = 300

export class StoryChapterRender extends row(skin)<Row<'JUQING_CHAPTER'> & { unfolded: boolean; ts: boolean }> {
  override init_render(): void {
    this.section_list.renderer = StoryItemRender
    this.oz_evter(this.door, 'touchTap', () => Tools.fresh_view({ index: this.data?.chapter ?? 0 }, 'StoryScreen'))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { chapter, title, unfolded, ts } = this.data
    const place = place_of(this.data, chapter)
    const { section_list } = this
    const sections = sections_of(chapter)
    const read = sections.filter((section) => is_read(section, retrv('StoryProxy').bookmark))
    const desc = Tools.format(Lang.fb001, Tools.num2chinese(chapter, false))
    this.door.set_data({ title, desc, note: Tools.format(Lang.story_read, read.length, sections.length), place, ts })
    // Has to run before the list is filled: an empty list means that the chapter was folded until
    // now. An open chapter that gets new data therefore does not fade in again.
    if (unfolded && !section_list.data.length) this.oz_tween(section_list).set({ alpha: 0 }).to({ alpha: 1 }, UNFOLD)
    section_list.data = unfolded ? [...sections] : []
    section_list.present = unfolded
  }
}
