import { Lang } from '#core/tables/Lang'
import { colours } from '#core/tools/colours'

/** A hero's quality in words: its colour, and the steps above it. */
export function quality_name(quality: number): string {
  const [grade, plus] = colours.cal_quality_cornow(quality)
  return `${Lang.training_grades[grade - 1]}${plus ? `+${plus}` : ''}`
}
