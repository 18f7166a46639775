import { battle_mode } from '#core/battle/battle_mode'
import { role_type } from '#core/battle/enums'
import { colours_of } from '#core/battle/lookup'
import type { LaunchRecord, RoleRecord, SideInfo } from '#core/battle/record'
import type { Wanted } from '#core/views/use'
import { shown } from '../common/shown'
import { dressed } from '../cutins/subjects'
import { CHALLENGER } from '../sim/modes/duels'
import { dress_of } from '../sim/sources/contests'
import { SIGNS } from './DuelHalf'

const sides_of = (record: LaunchRecord): SideInfo[] =>
  [record, ...(record.waves_info ?? [])].flatMap(({ zdinfo }) => Object.values(zdinfo ?? {}))

/** How wide a single contest shows an empress: as in `DuelHalf.skin.xml`. */
const HALF = 300
/** How wide a side of one line shows what is stamped on it, its sign and its empress: as in `DuelSide.skin.xml`. */
const STAMP = 64
const SIGN = 68
const ROLE = 88

/** What contests show: their signs, and who appears in which clothes; large for a single one, small for several at once. */
export function contest_pictures(record: LaunchRecord): Wanted[] {
  const signs = Object.values(SIGNS).map((sign) => `thing-${sign}_png`)
  const roles = sides_of(record).flatMap((side) => {
    const suit = side.battleCloth?.suit_id
    return [...(suit ? [dressed(suit)] : []), dressed(0, dress_of(side))]
  })
  return [
    'round-6_png',
    shown('round-6_png', STAMP),
    ...signs,
    ...signs.map((sign) => shown(sign, SIGN)),
    ...roles.map((role) => shown(role, HALF)),
    ...roles.map((role) => shown(role, ROLE)),
  ]
}

/** Who comes onto the field with contests and duels. */
export function contest_roles(record: LaunchRecord): RoleRecord[] {
  const duel = record.mode === battle_mode.kfjjc_jht ? [{ mid: CHALLENGER }] : []
  const colours = sides_of(record).flatMap((side) => colours_of(side.gj_info?.gj_level ?? 0) ?? [])
  return [...duel, ...colours.map((mid) => ({ mid, roletype: role_type.jtuan }))]
}
