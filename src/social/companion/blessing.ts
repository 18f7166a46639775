/** The tier that the intimacy has reached, and the next one. Tiers rise. */
export function blessing<T extends { qinmi_min: number }>(tiers: readonly T[], qinmi: number) {
  return {
    tier: tiers.findLast(({ qinmi_min }) => qinmi_min <= qinmi),
    next: tiers.find(({ qinmi_min }) => qinmi_min > qinmi),
  }
}
