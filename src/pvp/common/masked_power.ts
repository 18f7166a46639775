import { Lang } from '#core/tables/Lang'

/** Powers from which the mask has another word behind it. */
const GREAT = 1e8
const VAST = 1e12

/** A place of "个十百千", and the word for ten thousand: `Lang.unitword` begins with them. */
const PLACES = 4

/** Its highest place in words, such as hundreds of thousands. */
function magnitude(power: number): string {
  const place = String(Math.floor(power)).length - 1
  const words: string[] = Lang.unitword
  return place < PLACES ? (words[place] ?? '') : `${words[place - PLACES]}${words[PLACES]}`
}

/** What is told of the power of somebody who hides who she is. */
export function masked_power(power: number): string {
  if (power < GREAT) return `？${magnitude(power)}`
  return `？${power < VAST ? '' : Lang.p0054}${Lang.p00540}`
}
