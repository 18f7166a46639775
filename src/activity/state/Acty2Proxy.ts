import { join } from '#core/facade/topics'
import { Listing } from './Listing'
import { Registry } from './Registry'
import { Schedule } from './Schedule'

/** The activities: their schedule, their events and their list. */
export interface Acty2Proxy extends Schedule, Registry, Listing {}

export const acty2_proxy = () => join({}, new Schedule(), new Registry(), new Listing())
