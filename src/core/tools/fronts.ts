import { still_here } from '#core/cause'
import { facade, notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { call_external } from '#core/host/external'
import { oz_log } from '#core/log'
import type { Request, RequestOf } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { answered, asked, is_for_her } from '#core/net/dispatch'
import { cs_data, is_on_its_way } from '#core/net/NetLoader'
import type { NetRequest } from '#core/net/order'
import { give_back } from '#core/net/throttle'
import { Lang } from '#core/tables/Lang'
import type { Opening, Refresh, ViewName } from '#core/views/names'
import type { AlertParam } from '#ui/base/AlertView'

/** Several requests in one exchange: their ids, and the fields of each in the same order. */
type Batch = Required<Pick<NetRequest, 'pt' | 'ps'>>

/** What a question has beside its words. */
export interface QuestionLook extends Omit<AlertParam, 'param' | 'request' | 'success'> {
  /** It stands in the frame of a window, with a title. */
  framed?: boolean
}

export interface RedDotUpdate {
  /** Words joined by "_", from the general to the particular: "risk_jjc_award". */
  key: string
  ret: number
  /** The server remembers it. */
  up?: boolean
  /** Only the view `screen` is told, at once. */
  now?: boolean
  screen?: string
  /** When the server forgets it. */
  expire?: number
}

/** Where a scene or pop-up is asked for by name: each front only sends a notice. */
export const fronts = {
  notice,
  oz_log,

  /** Sends a game request: `t` names the message, its fields are typed by it. The answer arrives as a notice. */
  cs_data<T extends Request['t']>(request: RequestOf<T> | Batch): void {
    cs_data(request as NetRequest)
  },
  /** For what she has agreed to: the same twice, before the first is answered, counts once. She is told so. */
  cs_agreed(request: Request): void {
    if (is_on_its_way({ ...request })) fronts.float(Lang.counts_once)
    fronts.cs_data(request)
  },
  /**
   * Asks for a place, which the answer opens. A toast says when no feature acts on that; then `more` is
   * not asked either. An answer that leads on to a further request does so only while she waits for it.
   */
  enter_by(request: Request, ...more: readonly Request[]): void {
    if (!is_for_her() || !still_here()) return
    if (facade.mayHaveCommand(`${request.t}_1`)) {
      cs_data({ ...(request as NetRequest), enters: true })
      for (const each of more) cs_data(each as NetRequest)
    } else fronts.float(Lang.p0006)
  },
  call_external,

  /** Refreshes the open view of that S_NAME; nothing happens while it is closed. */
  fresh_view<N extends ViewName>(body: NoInfer<Refresh<N>>, view: N): void {
    notice(OZ_NOTICE.FRESH_VIEW, body, view)
  },
  /** What she has only asked to see opens nothing once she has gone elsewhere. */
  pop_view<N extends ViewName>(name: N, ...[param]: NoInfer<Opening<N>>): void {
    if (is_for_her()) notice(OZ_NOTICE.POP_VIEW, { name, param })
  },
  /**
   * Asks her. If she agrees, it sends the request, or does what is to be done. While the same is still to be answered she is
   * told so in place of the question, which might name a price that is no longer true when she agrees.
   */
  ask_first(question: AlertParam['param'], then: Request | (() => void), { framed, ...look }: QuestionLook = {}): void {
    const deed = typeof then === 'function' ? { success: then } : { request: then }
    if ('request' in deed && is_on_its_way({ ...deed.request })) fronts.float(Lang.counts_once)
    else fronts.pop_view(framed ? 'AlertView2' : 'AlertView', { ...look, ...deed, param: question })
  },
  /** Closes that pop-up, or the top one. */
  close_pop(name?: ViewName): void {
    notice(OZ_NOTICE.CLOSE_POP, name)
  },
  /** No answer carries her away from where she has gone meanwhile. */
  scene_change<N extends ViewName>(sname: N, ...[param]: NoInfer<Opening<N>>): void {
    if (is_for_her() && still_here(answered())) notice(OZ_NOTICE.SCENE_CHANGE, { sname, param })
  },

  /**
   * Shows the text as a toast; an empty one shows nothing. What the page has asked by itself is refused in silence: it may
   * be asked again, so that she reads why when she taps for it.
   */
  float(text?: string): void {
    if (!answered().unasked) fronts.tell(text)
    else if (text) give_back(asked().t ?? '')
  },
  /** Shows it whoever has asked: something has happened to her. */
  tell(text?: string): void {
    if (text) notice(OZ_NOTICE.SHOW_TOP_UI, { text })
  },
  /** Shows how the fight power has changed, once what hid it has ended. */
  check_zhanli_ui(change?: { type: 'zhanli'; add: boolean; zl: number }): void {
    if (change) notice(OZ_NOTICE.SHOW_TOP_UI, change)
  },
  /** Shows a tip beside the display object it explains. */
  show_tip(ui: unknown, data: object): void {
    notice(OZ_NOTICE.SHOW_TIP, { ...data, ui })
  },

  /** What is kept for the key: lit when it is true. */
  get_tishi: (key: string): unknown => retrv('DataProxy').get_tishi(key),
}
