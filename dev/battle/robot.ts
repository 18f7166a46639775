/*
 * Plays random battles from consecutive seeds, prints the first lines of each failure and returns
 * their number, giving up at the sixth.
 */
import { playRandom } from '#battle/testing/robot'
export async function main(words: string[]): Promise<number> {
  const [from = 1, count = 1] = words.map(Number)
  let bad = 0
  const t = Date.now()
  for (let seed = from; seed < from + count; seed++) {
    try {
      playRandom(seed)
    } catch (e) {
      console.log((e as Error).message.split('\n').slice(0, 8).join('\n'))
      if (++bad > 5) break
    }
  }
  console.log(count, 'battles', Date.now() - t, 'ms')
  return bad
}
