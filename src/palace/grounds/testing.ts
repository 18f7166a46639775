import { stand_in } from '#core/testing'

/** The wild domain is hers, and with it every further palace that it opens. */
export const conquer_districts = (): void => void stand_in('HYProxy', { get_hystage_by_id: () => ({}) })
