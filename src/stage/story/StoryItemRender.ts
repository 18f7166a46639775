/*
 * Draws one section of a chapter as a row and plays it when tapped. Whether it is read, locked or
 * new is worked out from the bookmark in the StoryProxy at each drawing and again at each tap, so
 * the row holds no state of its own. A locked section floats its reason, and any other opens in
 * the reader.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_AVG } from '#core/names/stage'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { is_read, next_section, opening_level, type Section, section_key, sections_of } from '../state/story_chapters'
import skin from './StoryItemRender.skin.xml'

/**
 * An empty string means that it may be played. Read sections pass first, so they stay open for
 * rereading whatever the level. Then the level is checked before the order: at level 28, a section
 * for level 30 names the level even if earlier ones are unread.
 */
function why_locked(section: Section): string {
  const { bookmark } = retrv('StoryProxy')
  if (is_read(section, bookmark)) return ''
  const level = opening_level(section)
  if (level > retrv('GameProxy').user_lv) return Tools.format(Lang.jq_tips[0], level)
  return section === next_section(bookmark) ? '' : Lang.jq_tips[1]
}

/** The first reading ends in the claim of its reward. */
function play(section: Section): void {
  const { avg_type, chapter, title } = section
  // The nearest earlier section of the same chapter; findLast needs the list in ascending order.
  // Section 3 sends the key of section 2 as lastData, and the first section sends none.
  const last = sections_of(avg_type).findLast((other) => other.chapter < chapter)
  const claim = {
    t: OZ_NETS.CS_TAKA_AWARD,
    thisData: section_key(section),
    ...(last && { lastData: section_key(last) }),
  }
  // For a section already read this is false, and spreading false adds nothing, so no reward is
  // claimed again.
  const ending = !is_read(section, retrv('StoryProxy').bookmark) && {
    request: claim,
  }
  Tools.pop_view('AVGView', { type: OZ_AVG.SYSFZ, avg_type, chapter, title, ...ending })
}

export class StoryItemRender extends row(skin)<Section> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => {
      if (!this.data) return
      const locked = why_locked(this.data)
      if (locked) Tools.float(locked)
      else play(this.data)
    })
  }

  override oz_dataChanged(): void {
    const section = this.data
    if (!section) return
    const read = is_read(section, retrv('StoryProxy').bookmark)
    const locked = !!why_locked(section)
    const is_new = !read && !locked
    this.face_p.source = is_new ? 'row-on_png' : 'row_png'
    // The number shown is the place within its own chapter, counted from 1. indexOf compares by
    // identity, so the row must hold the very object that sections_of returns.
    this.index_t.text = String(sections_of(section.avg_type).indexOf(section) + 1)
    this.title_t.text = section.title
    this.title_t.textColor = locked ? colors.softInk : colors.ink
    // Once read, the award is emptied, as it has been claimed.
    this.award_ui.set_data(read ? [] : section.award)
    this.sign_p.source = read ? 'check_png' : locked ? 'lock_png' : ''
    this.new_p.visible = is_new
  }
}
