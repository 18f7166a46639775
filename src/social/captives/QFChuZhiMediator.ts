/*
 * Turns three notices into calls on the captive's screen. UPDATE_QFG_QUFU comes with two kinds of
 * body: one that holds qufu tells of a gift that was taken, and any other merely lets her tap
 * again.
 */
import type { Mediator } from '#core/facade/facade'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { OZ_NOTICE } from '#core/names/notices'
import { on_notices } from '#hero/common/on_notices'

export type ItemUse = Extract<NoticeBodies['UPDATE_QFG_QUFU'], { qufu: number }>

interface Screen {
  /** A thing has been given to her. */
  eff_play(use: ItemUse): void
  /** The server has not taken it. */
  set_free(): void
  item_change(item: string): void
  toggle_controls(): void
}

export const QFChuZhiMediator = (screen: Screen): Mediator =>
  on_notices({
    [OZ_NOTICE.HIDE_SCREEN]: () => screen.toggle_controls(),
    [OZ_NOTICE.ITEM_NUM_CHANGED]: ({ body }) => screen.item_change(String(body)),
    [OZ_NOTICE.UPDATE_QFG_QUFU]({ body }) {
      const use = body as NoticeBodies['UPDATE_QFG_QUFU']
      if ('qufu' in use) screen.eff_play(use)
      else screen.set_free()
    },
  })
