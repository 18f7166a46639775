import { AppConfig } from '#core/config/AppConfig'
import type { Replies } from '#core/names/messages'
import { answer, entry_by_state } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import type { Bookmark } from '../story_chapters'
import { chronicle_look, section_reading } from './outcomes'

const UNREAD: Bookmark = { avg_type: 0, chapter: 0 }

/** How far she has read the chronicle. */
export class Chapters {
  bookmark = UNREAD
  /** She has come from the map, and goes back there. */
  from_map = false

  /** The server is asked once; later the throttle answers, and the screen opens with what is known. */
  init_storyData({ state, avg_type, chapter }: Replies['SC_JQ_INFO']): void {
    if (state === chronicle_look.unread) this.bookmark = UNREAD
    if (state === chronicle_look.told && avg_type) this.bookmark = { avg_type, chapter }
    this.from_map = AppConfig.CURR_SCENE_ID === 'FubenScreen'
    fronts.scene_change('StoryScreen')
  }

  refresh_userData = answer<'SC_TAKA_AWARD'>({
    // The reply to her first reading was lost: she goes on.
    [section_reading.twice]: ['jq_lq_tps.1', (reply) => this.#mark(reply)],
    [section_reading.done]: (reply) => this.#mark(reply),
    other: entry_by_state('jq_lq_tps'),
  })

  #mark({ thisData }: Replies['SC_TAKA_AWARD']): void {
    if (!thisData) return
    const [avg_type = 0, chapter = 0] = thisData.split('|').map(Number)
    this.bookmark = { avg_type, chapter }
    fronts.fresh_view(undefined, 'StoryScreen')
  }
}
