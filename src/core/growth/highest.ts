/** The highest level between the two that passes, where none passes above one that fails. At least `from`. */
export function highest(from: number, to: number, passes: (level: number) => boolean): number {
  let low = from
  let high = to
  while (low < high) {
    const middle = Math.ceil((low + high) / 2)
    if (passes(middle)) low = middle
    else high = middle - 1
  }
  return low
}
