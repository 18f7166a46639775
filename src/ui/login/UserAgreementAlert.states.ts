/*
 * Offers the single state `asked`, a new consent dialog passed through over_cover.
 */
import type { States } from '#engine/skin/States'
import { over_cover } from './specimens'
import { UserAgreementAlert } from './UserAgreementAlert'

export const states: States = { asked: () => over_cover(new UserAgreementAlert({})) }
