/** Who leaves a player's palace for one of her gardens, and comes home. */
import { fz_zt } from '#core/names/palace'
import type { Reason } from '#palace/state/busy'
import { check_fz_sbing, check_hz_sbing, is_child, OLD_FAVORITE, type Person } from '#palace/state/records'
import type { Visit } from './define'
import { as_sent, carried_by, type Household, household } from './household'

/** What keeps her at home just now. */
export function why_kept({ player, now }: Visit, who: Person): Reason | undefined {
  // Children and consorts keep their state in different fields, so her kind is settled first. The
  // checks run in order and the first that holds gives the reason.
  const small = is_child(who)
  if (!small && who.status === fz_zt.zyz) return 'rest'
  if (small ? check_hz_sbing(who.zhuangtai) : check_fz_sbing(who.status)) return 'ill'
  // The latest of three end times decides: with 0, 500 and 300 she is kept until now reaches 500.
  if (small && Math.max(who.res, who.hei_res, who.heishi_appoint_res) > now) return 'offer'
  if (who.is_associated[0]) return 'linked'
  if (carried_by(household(player), who)) return 'treasure'
  return who.hy_state ? 'district' : undefined
}

/**
 * Compares objects, not ids, so who must be the very object that the household holds. Both lists
 * become new arrays.
 */
export function leave_home(home: Household, who: Person): void {
  home.consorts = home.consorts.filter((each) => each !== who)
  home.children = home.children.filter((each) => each !== who)
}

/** The reply's field tells her kind. */
export function return_home(home: Household, who: Person, palace_id: number, now: number) {
  who.palace_id = palace_id
  if (is_child(who)) {
    home.children.push(who)
    // Restores the order by falling id after the push; Number makes 10 come before 9.
    home.children.sort((a, b) => Number(b.id) - Number(a.id))
    return { zinv_info: as_sent(who, now) }
  }
  // A copy of her own, so that a change to its fields leaves the shared constant alone.
  who.new_favorite = { ...OLD_FAVORITE }
  home.consorts.push(who)
  return { feizi_info: who }
}
