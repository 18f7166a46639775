/**
 * Names the dots for the daily draw and the single maps.
 */
export const daily_dot = 'acty540_daily'
export const map_dot = (id: number): string => `acty540_map_${id}`
