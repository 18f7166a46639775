/*
 * Applies the server's answers about the dyes of a garment: feeding, opening and putting on. An
 * answer that names a garment goes through one helper, which writes the new fields into the record
 * from ClothesProxy and then sends a notice with the kind of change.
 */
import { retrv } from '#core/facade/proxies'
import type { Question, Replies } from '#core/names/messages'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { OZ_NOTICE } from '#core/names/notices'
import { answer, entry_by_state } from '#core/net/answer'
import type { Asked } from '#core/net/dispatch'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { dye_feeding, dye_opening, dye_use } from './outcomes'
import type { ClothRecord } from './records'
import { spent } from './spent'

type Change = NoticeBodies['FRESH_CLOTH_COLOR']

/**
 * The record changes before the notice goes out, so listeners read the new values. For a garment
 * without a record the fields land on a throwaway object, but the notice is still sent.
 */
function keep({ cloth_id, colorid }: Omit<Change, 'type'>, type: Change['type'], fields: Partial<ClothRecord>): void {
  Object.assign(retrv('ClothesProxy').get_cloth_detail(cloth_id) ?? {}, fields)
  fronts.notice(OZ_NOTICE.FRESH_CLOTH_COLOR, { cloth_id, colorid, type })
}

function fed(reply: Replies['SC_COLOR_SJ']): void {
  const { cloth_id, color_exp, color_level, level } = reply
  if (!cloth_id) return
  awards.check_xh(spent(reply))
  keep(reply, 'color_sj', { color_exp, color_level })
  // This is not color_level: at level 1 the record changes and nothing more happens, from 2 on the
  // hero is told as well.
  if (level > 1) retrv('HeroProxy').addzl()
}

const tell_use = entry_by_state('clothcolor09')

/**
 * The notice carries the colorid that was asked for, 0 if none was, while the record takes
 * use_colorid from the answer.
 */
function used(reply: Replies['SC_COLOR_USE'], { request: { colorid = 0 } }: Asked<Question<'SC_COLOR_USE'>>): void {
  const { cloth_id, use_colorid } = reply
  if (!cloth_id) return
  keep({ cloth_id, colorid: Number(colorid) }, 'color_xx', { colorid: use_colorid })
  tell_use(reply)
}

/** What becomes of the dyes of the clothes of space. */
export class Dyes {
  readonly space_color_sj = answer<'SC_COLOR_SJ'>({
    [dye_feeding.done]: fed,
    [dye_feeding.done_8]: fed,
    [dye_feeding.done_9]: fed,
    other: null,
  })

  readonly space_color_jh = answer<'SC_COLOR_JH'>({
    [dye_opening.done]: (reply) => {
      const { cloth_id, colors, color_exp, color_level } = reply
      if (!cloth_id) return
      keep(reply, 'color_jh', { colors, color_exp, color_level })
      retrv('HeroProxy').addzl()
    },
    other: entry_by_state('guard54'),
  })

  readonly space_color_use = answer<'SC_COLOR_USE'>({
    [dye_use.put_on]: used,
    [dye_use.changed]: used,
    [dye_use.taken_off]: used,
    other: tell_use,
  })
}
