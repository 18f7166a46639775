/** Kinds of an event's packs. */
import type { Row } from '#core/tables/ApiTool'
import { is_rerun } from '#festival/state/blood/acts'

type PackRow = Row<'ACTY146_LIBAO'>

/** Packs with a choice, and those that begin anew each day or hold the same for everybody. */
export const CHOSEN = 1
export const FIXED = 2
/** Such a pack is shown large. */
const LARGE = 100

export const is_jh_libao = ({ type, paixu }: PackRow): boolean => type === CHOSEN && paixu === LARGE

/** As much gold comes with it as its price alone would bring. */
export const is_golden = (row: PackRow): boolean => is_jh_libao(row) && !is_rerun(row.act_id)
