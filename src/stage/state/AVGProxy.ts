import { OZ_AVG } from '#core/names/stage'
import type { Cell } from '#core/tables/rows/cells'
import { init_ld, init_ldzn } from './scripts/captives'
import { init_guide_avg, read_chapter } from './scripts/chapters'
import { init_zn_avg, init_znxg } from './scripts/children'
import type { Builder } from './scripts/compose'
import { init_hzglai, init_tp, init_zy_avg } from './scripts/encounters'
import { format_avg } from './scripts/figures'
import { init_bj, init_scdj_avg } from './scripts/gifts'
import type { ScriptLine } from './scripts/line'
import type { DialogueParam } from './scripts/param'
import { init_sq_avg } from './scripts/summons'
import { init_tx, init_tx_over, init_tx_xdz, init_txjg_avg } from './scripts/visits'

/** The kinds that are more than a chapter of a table. */
const COMPOSED: Partial<Record<OZ_AVG, Builder>> = {
  [OZ_AVG.GUIDE]: init_guide_avg,
  [OZ_AVG.SHQ]: init_sq_avg,
  [OZ_AVG.ZN]: init_zn_avg,
  [OZ_AVG.ZNXG]: init_znxg,
  [OZ_AVG.SCDJ]: init_scdj_avg,
  [OZ_AVG.baoju]: init_bj,
  [OZ_AVG.TX]: init_tx,
  [OZ_AVG.TX_RES]: init_txjg_avg,
  [OZ_AVG.TX_XDZ]: init_tx_xdz,
  [OZ_AVG.TX_OVER]: init_tx_over,
  [OZ_AVG.LD]: init_ld,
  [OZ_AVG.LDZN]: init_ldzn,
  [OZ_AVG.ZY]: init_zy_avg,
  [OZ_AVG.TP]: init_tp,
  [OZ_AVG.HZGLAI]: init_hzglai,
}

/** Turns stories into the lines that the dialogue player shows. */
export class AVGProxy {
  /** The dialogue that is open. */
  avg_data: DialogueParam = {}
  /** Its lines that are still to come. */
  avg_jqs: ScriptLine[] = []
  /** Dialogues that were asked for while one was open. */
  readonly queued: DialogueParam[] = []

  /** Prepares a dialogue before it opens. Answers the pictures it begins with; others come while it is read. */
  get_dyn_arr({ param = {} }: { param?: DialogueParam | undefined }): string[] {
    const build = (param.type && COMPOSED[param.type]) || read_chapter
    this.avg_data = param
    this.avg_jqs = format_avg(build(param), param)
    return (['scene_p', 'role_p'] as const).flatMap((kind) => this.avg_jqs.find((line) => line[kind])?.[kind] ?? [])
  }

  /** The chapter comes next, before all that is still to come. */
  push_apis(next: Cell): void {
    this.avg_jqs.unshift(...format_avg(read_chapter(this.avg_data, next), this.avg_data))
  }
}
