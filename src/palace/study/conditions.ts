/*
 * Puts the unlock conditions of a subject into words. condition_text fills the template that
 * NSF_UNLOCKDESC holds for the type, and why_closed wraps the first condition that is not met, or
 * falls back to a general text.
 */
import { retrv } from '#core/facade/proxies'
import { nsf_unlock } from '#core/names/palace'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { stage_label } from '#stage/state/stage_lines'
import { conditions_of, is_free, is_met, tab_of } from '../state/lessons'

/** What the text of a condition names, if it is no count. */
const NAMED: Record<number, (id: number) => string> = {
  [nsf_unlock.hero]: (id) => retrv('PalaceProxy').get_scfz_info(id).name,
  [nsf_unlock.systemfz]: (id) => retrv('PalaceProxy').get_scfz_info(id).name,
  [nsf_unlock.whq]: (wh) => ApiTool.getAPINode('XUETONG', { wh })?.name ?? '',
  [nsf_unlock.fuben]: stage_label,
}

/**
 * Types without an entry in NAMED put unlock_numb itself into the text. An empty name stays empty,
 * since ?? gives way to null and undefined alone.
 */
export const condition_text = ({ unlock_type: id, unlock_numb }: Row<'NSF_UNLOCK'>): string =>
  Tools.format(ApiTool.getAPINode('NSF_UNLOCKDESC', { id })?.desc ?? '', NAMED[id]?.(unlock_numb) ?? unlock_numb)

/** Why a subject cannot even be looked at. */
export function why_closed(subject: number): string {
  const study = retrv('NSFProxy')
  // The order of conditions_of decides which one is told when several are unmet.
  const unmet = conditions_of(subject).find((condition) => !is_met(condition, study))
  if (is_free(subject) && unmet) return Tools.format(Lang.study_locked, condition_text(unmet))
  return Tools.format(Lang.nsf001, tab_of(subject) === 2 ? Lang.nsf031 : Lang.nsf030)
}
