import { join } from '#core/facade/topics'
import { Registry } from './Registry'
import { Schedule } from './Schedule'

/** The activities: their schedule and their events. */
export interface Acty2Proxy extends Schedule, Registry {}

export const acty2_proxy = () => join({}, new Schedule(), new Registry())
