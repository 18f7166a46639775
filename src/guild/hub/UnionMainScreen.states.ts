/*
 * Two entries for the court: the default member and old1.
 */
import { member } from '#dev/member/member'

export const states = {
  court: member('UnionMainScreen'),
  leader: member('UnionMainScreen', { who: 'old1' }),
}
