/*
 * Makes a story chapter into a row that can be read and claimed. In a festival the claim is a
 * function that opens the story and sends the request on success; elsewhere it is the request
 * itself, apart from reading.
 */
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_AVG } from '#core/names/stage'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { is_contained } from '../state/blood/acts'
import { type Chapter, is_festival } from '../state/bloodgoods/feats'
import type { ReadableRow } from './ChapterRender'

/**
 * Three requests fit the same chapter number: one for contained acts, one for the act that the
 * proxy holds as `hh_actid`, and one for the rest.
 */
function claim_of({ act_id, chapter: box_id }: Chapter): Request {
  if (is_contained(act_id)) return { t: OZ_NETS.CS_139_AVGLQ, act_id, box_id }
  const first = retrv('Acty2Proxy').hh_actid === act_id
  return { t: first ? OZ_NETS.CS_ACTY82_AVGLQ : OZ_NETS.CS_HH_LQ, act_id, box_id }
}

/** Why a chapter cannot be read yet. */
function barrier({ act_id, barred, unlock_value, chapter }: Chapter): string {
  if (!is_festival(act_id)) return Tools.format(Lang.blood_chapter_phase, Lang.numword2[chapter])
  return barred ? Lang.acty_msj15[0] : Tools.format(Lang.acty_msj15[1], unlock_value)
}

/** In a festival the first reading brings the award. */
function read(chapter: Chapter): void {
  const { act_id, title, done, chapter: number } = chapter
  // Once the award is taken this is false and adds no `success`, so reading again sends no second
  // claim.
  const award = is_festival(act_id) && !done && { success: () => Tools.cs_data(claim_of(chapter)) }
  Tools.pop_view('AVGView', { type: OZ_AVG.ACT, title, cd: { act_id, chapter: number }, ...award })
}

export function chapter_row(chapter: Chapter): ReadableRow {
  const { act_id, title, desc, award, done } = chapter
  // A chapter whose award is taken stays open even if `reached` no longer holds.
  const open = !!chapter.reached || !!done
  const why = barrier(chapter)
  return {
    text: `${Tools.format(Lang.blood_chapter, Lang.numword2[chapter.chapter])} ${title}`,
    note: open ? desc : why,
    icon: `thing-${open ? 'book' : 'lock'}_png`,
    award,
    reached: open,
    done,
    claim: is_festival(act_id) ? () => read(chapter) : claim_of(chapter),
    label: is_festival(act_id) && open ? Lang.avg5 : undefined,
    too_early: why,
    // A tap on a locked chapter floats the same reason that its note gives.
    read: () => (open ? read(chapter) : Tools.float(why)),
  }
}
