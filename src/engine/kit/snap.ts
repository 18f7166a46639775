/** The nearest value that counts from `min` in `step`s; `max` always can be reached, and stands for a range without values. */
export function snap(value: number, min: number, max: number, step: number): number {
  if (max < min || value >= max) return max
  return Math.min(max, min + Math.max(0, Math.round((value - min) / step) * step || 0))
}
