import { Schedule } from './Schedule'

/** The activities: today their schedule. */
export interface Acty2Proxy extends Schedule {}

export const acty2_proxy = (): Acty2Proxy => new Schedule()
