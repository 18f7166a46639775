import { report } from './report'

/** Runs a callback of somebody else; a fault in it does not stop the caller. */
export function attempt(callback: () => void): void {
  try {
    callback()
  } catch (error) {
    report(error)
  }
}
