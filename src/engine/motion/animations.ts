import type { PrintUser } from '../pictures/PictureStore'
import { Animation } from './Animation'
import { findRole, hasFile, openCast } from './cast'
import { sheets } from './sheets'

/** Everything that moves, by name. `has` and `loaded` answer at once; a variant is the same in other colours. */
export const animations = {
  open: openCast,

  has: (name: string): boolean => !!findRole(name),

  hasFile,

  /** Is it in memory, to be shown at once? */
  loaded(name: string, variant?: string): boolean {
    const role = findRole(name, variant)
    return !!role && (!role.sheet || sheets.has(role.sheet))
  },

  /** Has it painted for its natural size. False when there is none. Never rejects. */
  load(name: string, variant?: string, priority = 0): Promise<boolean> {
    const role = findRole(name, variant)
    if (!role?.sheet) return Promise.resolve(!!role)
    return new Promise((resolve) => {
      const user: PrintUser = { printed: () => finish() }
      const print = sheets.take(role.sheet, role.size, user, priority)
      const finish = () => {
        resolve(!!print.texture)
        sheets.leave(print, user)
      }
      if (!print.order) finish()
    })
  },

  /** What `load` paints stays in memory, whatever the budget says, until the answer is called. */
  keep(name: string): () => void {
    const role = findRole(name)
    if (!role?.sheet) return () => {}
    const user: PrintUser = { printed: () => {} }
    const print = sheets.take(role.sheet, role.size, user, 0)
    return () => sheets.leave(print, user)
  },

  /** At rest until it is told to play; null when there is none. What is not in memory yet shows as soon as it is. */
  make: (name: string, variant?: string): Animation | null => (findRole(name) ? new Animation(name, variant) : null),
}
