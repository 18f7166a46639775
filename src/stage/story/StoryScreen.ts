/*
 * Lists the main story's chapters on one tab and the side stories on the other. Opening takes over
 * the tab and the story that another screen left in TransferTagTools, fills both lists and then
 * selects the tab. Which chapters appear follows from the bookmark and the player's level, and one
 * of them at most is unfolded. A refresh without a tapped chapter unfolds the newest, while a tap
 * toggles; both rebuild the list, the line below it and the red dots.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { TransferTagTools } from '#core/tools/transfer'
import { view } from '#ui/base/view'
import { opening_time } from '../state/chronicle/SideStories'
import { in_race, is_complete, type SideStory, story_row } from '../state/side_stories'
import { next_section, opening_level, STORY_DOT, waiting_section } from '../state/story_chapters'
import { lacks_companion } from './locks'
import { SideStoryRender } from './SideStoryRender'
import { StoryChapterRender, UNFOLD } from './StoryChapterRender'
import skin from './StoryScreen.skin.xml'

const FATE_LEVEL = 25
const CHAPTERS = 0
const SIDE_STORIES = 1

/** A race first, then what can still be won, and last what is done. */
function paixu(story: SideStory): number {
  const { type } = story
  // Sorted from high to low: 10,000 for a story to be won, 5,000 where the companion is missing, 0
  // when complete. A race with no opening time pending adds 20,000 and so leads even when
  // complete. Without a paixu in the table the type is subtracted: types 3 and 4 give 9997 and
  // 9996.
  const open = is_complete(story) ? 0 : lacks_companion(type) ? 5000 : 10_000
  return open + (story_row(type)?.paixu || -type) + (in_race(type) && !opening_time(type) ? 20_000 : 0)
}

/** The first chapter, and those that her reading and her level have opened. */
function open_chapters() {
  // With every section read there is no next one; infinity then leaves the level as the sole bar.
  const newest = next_section(retrv('StoryProxy').bookmark)?.avg_type ?? Number.POSITIVE_INFINITY
  return ApiTool.getAPI('JUQING_CHAPTER').filter(
    ({ chapter, unlock_level }, place) => !place || (chapter <= newest && unlock_level <= retrv('GameProxy').user_lv),
  )
}

export class StoryScreen extends view(skin) {
  static override readonly music = 'music2'
  static override readonly oz_support = () => [
    `data.${OZ_NETS.CS_JQ_FUBEN}`,
    ...['JUQING_CHAPTER', 'JUQING_DETAILS', 'SSTEXT', 'XUETONG', 'HEROHOUGONG'].map((table) => `api.${table}`),
  ]

  override screen_all = true
  private unfolded = 0
  private moving = false

  override init_view(): void {
    const stories = retrv('StoryProxy')
    // Read before the two lines below reset them, so that a wish left by another screen is used
    // once and not on the next visit.
    const { ss_tabid, lpy_go_fubenid } = TransferTagTools
    TransferTagTools.ss_tabid = SIDE_STORIES
    TransferTagTools.lpy_go_fubenid = -1
    this.oz_evter(this.back_b, 'touchTap', () =>
      stories.from_map
        ? Tools.scene_change('FubenScreen', { stage_type: retrv('FubenProxy').fb_type })
        : Tools.scene_change('JingChengScreen'),
    )
    this.oz_evter(this.yfen_b, 'touchTap', this.to_exchange)
    this.yfen_b.visible = retrv('GameProxy').user_lv >= FATE_LEVEL
    this.jq_list.renderer = StoryChapterRender
    this.fuben_list.renderer = SideStoryRender
    this.fuben_list.data = Object.values(stories.fuben_info ?? {}).sort((a, b) => paixu(b) - paixu(a))
    this.fresh_cview()
    // The tab is chosen after fresh_cview, which gives the tab bar its entries. onTabClick is then
    // called by hand to show the matching list.
    this.tab_ui.selectedIndex = ss_tabid
    this.onTabClick()
    // -1 stands for no story to open. The timer puts the call off until the present opening has
    // finished.
    if (lpy_go_fubenid >= 0) this.oz_time(() => stories.open_fanwai(lpy_go_fubenid), this, 0)
  }

  /** It unfolds the latest chapter. */
  readonly by_name = true

  /** Folds or unfolds a chapter; without one, shows where she has come to. */
  override fresh_cview(tapped?: { index: number }): void {
    // 0 stands for no chapter unfolded, which works because chapters count from 1.
    if (!tapped) this.unfolded = open_chapters().at(-1)?.chapter ?? 0
    else if (this.moving) return
    else {
      this.unfolded = tapped.index === this.unfolded ? 0 : tapped.index
      // Further taps are ignored for UNFOLD, the time of the folding, so a second tap cannot turn
      // a list that is still moving.
      this.moving = true
      this.oz_time(() => Object.assign(this, { moving: false }), this, UNFOLD)
    }
    this.init_list_data()
  }

  private init_list_data(): void {
    const { jq_list, jq_s, unfolded } = this
    const { bookmark } = retrv('StoryProxy')
    const chapters = open_chapters()
    const next = next_section(bookmark)
    const waiting = waiting_section(bookmark, retrv('GameProxy').user_lv)
    jq_list.data = chapters.map((row) => ({
      ...row,
      unfolded: row.chapter === unfolded,
      ts: row.chapter === waiting?.avg_type,
    }))
    const last = chapters.length === ApiTool.getAPI('JUQING_CHAPTER').length
    // Tells whether the next section lies in a chapter not yet listed: with 4 chapters shown and
    // the next section in chapter 5, the second text is used. This takes chapters to be numbered
    // without gaps from 1.
    const ahead = next && next.avg_type > chapters.length
    this.more_t.text = !next
      ? Lang.story_more[2]
      : last
        ? ''
        : Tools.format(Lang.story_more[ahead ? 1 : 0], opening_level(next))
    // Brings the unfolded chapter to the top, but no further than the end of the list. Chapter n
    // sits at place n - 1.
    if (unfolded) jq_s.scrollV = Math.min(jq_s.endV, jq_list.element(unfolded - 1)?.y ?? 0)
    // The server lights it for a single section, below the key of them all.
    if (waiting) light(STORY_DOT, true)
    else retrv('DataProxy').clear_tishi(STORY_DOT)
    const dots = [!!waiting, !!Tools.get_tishi('risk_story_fw')]
    this.tab_ui.set_list(
      { data: dots.map((ts, type) => ({ type, ts, txt: Lang.story_tabs[type] })) },
      this.onTabClick,
      this,
    )
  }

  private onTabClick(): void {
    this.jq_s.visible = this.tab_ui.selectedIndex === CHAPTERS
    this.fuben_s.visible = !this.jq_s.visible
  }

  /** She will come back to the same tab. */
  private to_exchange(): void {
    // Opening this screen has set the side stories as the tab to return to, so the present one
    // must be stored before leaving.
    TransferTagTools.ss_tabid = this.tab_ui.selectedIndex
    Tools.scene_change('YFDHScreen')
  }
}
