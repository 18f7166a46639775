/** The acts that share a hall of fame. */
export const HALL_ACTS = { ldxr: [289], hzyc: [502, 531, 536, 541], wjgz: [295, 513, 523] } as const
