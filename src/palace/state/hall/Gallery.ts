/*
 * Keeps how often portraits are liked and what is said of the one loaded last, and brings both up
 * to date from the server's replies. `init_likes` fills the counts for all, and `init_lihui` then
 * loads one portrait with its comments and opens its page. Later replies to likes and comments
 * change these numbers in place instead of loading again. Since a reply may come after another
 * portrait was loaded, they check it against `target_lihui` before they touch what belongs to the
 * page.
 */
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { Main } from '#core/Main'
import type { Replies } from '#core/names/messages'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { fronts } from '#core/tools/fronts'
import { palace } from '#core/tools/palace'
import { pictures } from '#core/tools/pictures'
import { texts } from '#core/tools/texts'
import { state_changed } from '#core/views/changed'
import { portrait_like, remark_like, remark_writing } from './outcomes'

/**
 * `liked` counts everybody's likes; `user_liked` is 1 once the player has given hers, else 0.
 */
export interface PortraitComment {
  id: number
  user_id: number | undefined
  name: string
  avatar: Cell | readonly Cell[]
  content: string
  type: number
  liked: number
  user_liked: number
}

/**
 * The type that replies carry; whatever is not 1 is counted with the consorts. It is a different
 * numbering from the page kinds below.
 */
const CHILDREN = 1
/** Kinds of the page that shows a portrait. */
const PORTRAIT = 2
const CONSORT = 4

const no_such = ({ type }: { type: number }): void =>
  fronts.float(texts.format(Lang.tj00001, type === CHILDREN ? Lang.zn : Lang.fz))

/** What players say of a portrait. */
export class Gallery {
  /**
   * Likes by portrait, apart from those of children, so one portrait number can have a count in
   * both.
   */
  fz_like = keyed<number>()
  zn_like = keyed<number>()
  /** The portrait that was loaded last. */
  target_lihui = 0
  /**
   * Either list may be missing, so readers fall back to an empty one.
   */
  target_lihui_comment: { top?: PortraitComment[]; normal?: PortraitComment[] } = {}
  target_lihui_comment_num = 0
  target_lihui_userlike = 0
  /**
   * A copy of the loaded portrait's entry in the like counts; a new like has to raise both.
   */
  target_lihui_alllike = 0

  init_likes({ feizi_like, zinv_like }: Pick<Replies['SC_TUJIAN_INFO'], 'feizi_like' | 'zinv_like'>): void {
    this.fz_like = keyed(feizi_like ?? {})
    this.zn_like = keyed(zinv_like ?? {})
  }

  /**
   * A reply without a portrait changes nothing. The fields are filled before the page is opened,
   * so that it finds them ready. A portrait that is neither in LIHUI nor a consort of the game has
   * its numbers kept, but no page opens.
   */
  init_lihui({ type, avatar, like_count, comment, comments_count, user_like }: Replies['SC_TUJIAN_DETAIL']): void {
    if (!avatar) return
    const likes = like_count || 0
    this.#likes(type)[avatar] = likes
    this.target_lihui = avatar
    this.target_lihui_comment = comment ?? {}
    this.target_lihui_comment_num = comments_count ?? 0
    this.target_lihui_userlike = user_like
    this.target_lihui_alllike = likes
    const is_consort = pictures.is_systemFZ(avatar)
    const row = ApiTool.getAPINode('LIHUI', { lihui_id: avatar })
    if (row || is_consort)
      fronts.pop_view('TuJianSceneDetailAlert', {
        type: is_consort ? CONSORT : PORTRAIT,
        lihui_id: avatar,
        name: row ? palace.get_wh_name(row.whq_id) + Lang.fzxt : Lang.cjg0022,
      })
  }

  tujian_zan_cb = answer<'SC_TUJIAN_ZAN'>({
    [portrait_like.done]: [
      'tj00005',
      ({ type, avatar }) => {
        if (!avatar) return
        const likes = this.#likes(type)
        // The count by portrait rises even if another one is loaded by now: 4 becomes 5, and a
        // missing count becomes 1. What follows concerns the loaded portrait only.
        likes[avatar] = (likes[avatar] ?? 0) + 1
        if (avatar !== this.target_lihui) return
        this.target_lihui_userlike = 1
        this.target_lihui_alllike++
        state_changed()
      },
    ],
    [portrait_like.unknown]: no_such,
    [portrait_like.twice]: null,
  })

  tujian_pinlun_cb = answer<'SC_TUJIAN_PINL'>({
    [remark_writing.done]: ({ type, content, com_id }, { request }) => {
      // The portrait is taken from the request, and the loaded one stands in if the request names
      // none. A comment on a portrait she has left since is not added to the wrong list.
      if (!com_id || Number(request.avatar ?? this.target_lihui) !== this.target_lihui) return
      const { user_avatar: avatar, user_name: name } = retrv('GameProxy')
      // Put together from her own name and picture, since only the id, type and text are taken
      // from the reply. It starts without likes.
      const own = { id: com_id, user_id: Main.USER_ID, name, avatar, content, type, liked: 0, user_liked: 0 }
      // A new list with hers in front, which also works when no list was there yet.
      this.target_lihui_comment.normal = [own, ...(this.target_lihui_comment.normal ?? [])]
      this.target_lihui_comment_num++
      state_changed()
    },
    [remark_writing.bad]: no_such,
    [remark_writing.used_up]: 'tj00002',
    [remark_writing.silenced]: 'tj00007',
  })

  pinlun_zan_cb = answer<'SC_PINLUN_ZAN'>({
    [remark_like.done]: [
      'tj00003',
      ({ id }) => {
        const { top = [], normal = [] } = this.target_lihui_comment
        // A comment may stand in both lists. Two objects with the same id are both raised, while
        // one object shared by the lists is raised once, thanks to the set. If neither list has
        // it, nothing is raised.
        const same = (comment: PortraitComment): boolean => comment.id === id
        for (const found of new Set([top.find(same), normal.find(same)]))
          if (found) {
            found.user_liked = 1
            found.liked++
          }
        state_changed()
      },
    ],
    [remark_like.twice]: 'tj00004',
  })

  /**
   * Hands out the map itself, so what callers write into it is kept.
   */
  #likes(type: number): Record<string, number> {
    return type === CHILDREN ? this.zn_like : this.fz_like
  }
}
