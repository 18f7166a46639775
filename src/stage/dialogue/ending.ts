/** What follows a dialogue. */

import { build } from '#core/config/build'
import { is_guided } from '#core/guide/new_player'
import { OZ_MARK } from '#core/names/common'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_AVG } from '#core/names/stage'
import { fronts } from '#core/tools/fronts'
import { type DialogueParam, subject } from '../state/scripts/param'

/**
 * `tell_end` treats read and skipped alike except for the new player's record and the scene after
 * `new_yun`; closed takes the exit path.
 */
export type Ending = 'read' | 'skipped' | 'closed'

const TALKS: Record<string, number> = {
  szw1001: 10015,
  hlc1003: 10016,
  byz1002: 10016,
  sq1004: 10017,
  hcs1001: 10019,
  cm1010: 10020,
  tb1005: 10021,
  yl1001: 10024,
  cn1008: 10028,
  hz1001: 10031,
  hzwc1001: 10032,
}
const STAGES: Record<string, number> = { 1: 10022, 2: 10023, 3: 10029, 4: 10030 }
/** By fifties of the child's closeness. */
const QUESTIONS = [undefined, 10025, 10026, 10027]

/** Under which number it is counted that a new player skipped this. */
function record_of(param: DialogueParam): number | undefined {
  if (param.type === OZ_AVG.GUIDE) return TALKS[String(param.cd)]
  if (param.type === OZ_AVG.FB) return STAGES[String(param.id)]
  // A closeness of 120 gives index 2 and so 10026. Below 50 the entry is undefined and nothing is
  // recorded; from 150 on the index stays at 3.
  if (param.type === OZ_AVG.ZNXG) return QUESTIONS[Math.min(3, Math.floor((subject(param).guanxi ?? 0) / 50))]
  return undefined
}

function follow(request?: Request, deed?: () => void): void {
  if (request) fronts.cs_data(request)
  deed?.()
}

/**
 * Settles a dialogue in a fixed order: the record, the scene changes, the request with its
 * callback, and AVG_END last but for the award notice.
 */
export function tell_end(param: DialogueParam, how: Ending): void {
  const { type, child } = param
  const record = how === 'skipped' && is_guided() && record_of(param)
  if (record) fronts.cs_data({ t: OZ_NETS.CS_GUIDE_RECORD, yd_id: String(record) })
  if (build.CURR_SCENE_ID === 'YXDQueen') fronts.notice(OZ_NOTICE.CHENGJIU_JINDU)
  if (param.new_yun && !OZ_MARK.IN_GUIDE) {
    // Only a story read to its end gets the animation; a skipped or closed one goes straight to
    // the child's view.
    if (how === 'read') fronts.scene_change('GuideNewAniScreen', { jqid: 'hyani', child, skil_step: 5 })
    else fronts.pop_view('ShowHzDataView', { child })
  }
  // Exactly one pair is followed, so a closed dialogue neither sends `request` nor calls
  // `success`.
  if (how === 'closed') follow(param.request_exit, param.cancel)
  else follow(param.request, param.success)
  fronts.notice(OZ_NOTICE.AVG_END, param, type)
  if (type === OZ_AVG.SCDJ && param.sctype === 'fz_cg') fronts.notice(OZ_NOTICE.SHOW_AWARD)
}
