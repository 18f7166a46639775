import { oz_log } from '#core/log'

// biome-ignore lint/style/noRestrictedGlobals: this is the door the rule leads to
const device = (): Storage => localStorage

/** What the device remembers. A page that may not write, or a full device, loses the entry and goes on. */
export const storage = {
  /** False in private windows and containers that forbid storage. */
  get usable(): boolean {
    try {
      return Boolean(device())
    } catch {
      return false
    }
  },

  get(key: string): string | null {
    try {
      return device().getItem(key)
    } catch {
      return null
    }
  },

  set(key: string, value: string): void {
    try {
      device().setItem(key, value)
    } catch (error) {
      oz_log(`${key}: ${error}`, 'error')
    }
  },
}
