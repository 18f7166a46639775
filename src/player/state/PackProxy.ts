/*
 * Joins counting, using and crafting of items into one bag object, built anew at each call.
 */
import { join } from '#core/facade/topics'
import { Counts } from './bag/Counts'
import { Craft } from './bag/Craft'
import { Use } from './bag/Use'

/** The bag. */
export interface PackProxy extends Counts, Use, Craft {}

export const pack_proxy = () => join({}, new Counts(), new Use(), new Craft())
