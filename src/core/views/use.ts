import { AppConfig } from '#core/config/AppConfig'
import { animations } from '#engine/motion/animations'
import type { Print, PrintUser } from '#engine/pictures/PictureStore'
import { resources } from '#engine/pictures/resources'

/** A picture that a view will show, at so many times its natural size. */
export type Wanted = string | { key: string; scale: number }

/** What a view keeps in memory. */
class Use implements PrintUser {
  readonly groups = new Set<string>()
  readonly pictures = new Map<string, Print | null>()
  /** What lets each of them go. */
  readonly animations: (() => void)[] = []
  printed(): void {}
}

const users = new Map<string, Use>()

const use_of = (view: string): Use => {
  const use = users.get(view) ?? new Use()
  users.set(view, use)
  return use
}

const in_use = (group: string): boolean =>
  AppConfig.holdRes.includes(group) || [...users.values()].some(({ groups }) => groups.has(group))

/** Who uses which picture groups, pictures and animations, by S_NAME. What nobody uses any more may leave the memory. */
export const use = {
  groups(view: string, names: readonly string[]): void {
    for (const name of names) use_of(view).groups.add(name)
  },

  /** Resolves when all have arrived or failed. */
  async pictures(view: string, wanted: readonly Wanted[]): Promise<void> {
    const user = use_of(view)
    const sized = wanted.map((each) => (typeof each === 'string' ? { key: each, scale: 1 } : each))
    for (const { key, scale } of sized) {
      const name = `${key} ${scale}`
      if (!user.pictures.has(name)) user.pictures.set(name, resources.take(key, scale, user))
    }
    await Promise.all(sized.map(({ key, scale }) => resources.load(key, 0, scale)))
  },

  /** Resolves when it has arrived or failed. */
  async animation(view: string, name: string): Promise<void> {
    use_of(view).animations.push(animations.keep(name))
    await animations.load(name)
  },

  /** The view has gone, or was never made. */
  free(view: string): void {
    const user = users.get(view)
    if (!user) return
    users.delete(view)
    for (const print of user.pictures.values()) if (print) resources.leave(print, user)
    for (const let_go of user.animations) let_go()
    for (const group of user.groups) if (!in_use(group)) resources.releaseGroup(group)
  },

  /** For tests: who still uses something. */
  names: (): string[] => [...users.keys()],
}
