/** What she has found in events. It stays hers when they are over. */
import { corner } from './World'

/** Her fish of one kind. */
interface Caught {
  total_num: number
  max_length: number
  max_level: number
}

export const finds = corner('finds', () => ({ fishing: {} as Record<string, Caught> }))
