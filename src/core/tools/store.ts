import { build } from '#core/config/build'
import { callNative, on_native } from '#core/host/external'
import { Main } from '#core/Main'
import { storage } from '#core/storage'
import { handing } from '#engine/handed'
import { times } from './times'

/** Whose mark it is: the role's ("u") or the account's ("m"); and whether it counts for today only. */
interface MarkOptions {
  set?: boolean
  kind?: 'u' | 'm'
  date?: boolean
}

const in_ios_shell = (): boolean => build.GamePlatform === 'phone' && build.IsIOS

const mark_of = ({ kind = 'u', date = false }: MarkOptions): string => {
  const id = String(kind === 'u' ? Main.USER_ID : Main.MEMBER_ID).replaceAll('_', '')
  return date ? `${id}|${times.date_of()}` : id
}

/** Writes an entry for good. The iOS shell keeps a copy, which outlives the web view's storage. */
function write(key: string, value: string): void {
  storage.set(key, value)
  if (in_ios_shell()) callNative('setLocalStorage', `${key}|${value}`)
}

function entries(key: string): Record<string, unknown> {
  try {
    return JSON.parse(storage.get(key) ?? '{}') ?? {}
  } catch {
    // Somebody has spoilt it: it begins anew.
    return {}
  }
}

/** Preferences and once-only marks on the device. */
export const store = {
  /** May anything be stored here? If not, every mark counts as set. */
  get can_local_s(): boolean {
    return storage.usable
  },

  /** Stores the text; with `append` in front of what is there, joined by "|". */
  async set_ls(key: string, value: string, append = false): Promise<void> {
    const old = append ? storage.get(key) : null
    write(key, old ? `${value}|${old}` : value)
  },

  get_ls: (key: string): Promise<string | null> => handing(Promise.resolve(storage.get(key))),

  /** Is it the first time? The player's mark under the key is missing, and is set unless `set` is false. */
  check_user_locals(key: string, options: MarkOptions = {}): boolean {
    if (!storage.usable) return false
    const marks = storage.get(key) ?? ''
    const mark = mark_of(options)
    if (marks.split('_').includes(mark)) return false
    if (options.set ?? true) write(key, `${marks}${mark}_`)
    return true
  },

  /** What is kept under the key for this player, beside what is kept for others who play here. */
  own_entry: (key: string): unknown => entries(key)[String(Main.USER_ID)],
  set_own_entry(key: string, entry: unknown): void {
    storage.set(key, JSON.stringify({ ...entries(key), [String(Main.USER_ID)]: entry }))
  },

  local_key_isExist: (key: string, options?: MarkOptions): Promise<boolean> =>
    handing(Promise.resolve(store.check_user_locals(key, options))),

  /** Does the iOS shell remember the player's mark under the key, such as a finished guide? */
  check_ios_user_guide_finish(key: string, kind: 'u' | 'm' = 'u'): Promise<boolean> {
    return new Promise((answer) => {
      on_native('localStorageCallback', (marks) => answer(marks.split('_').includes(mark_of({ kind }))))
      callNative('getLocalStorage', key)
    })
  },
}
