/** How the player likes to read. It is kept on the device. */
import { Main } from '#core/Main'
import { storage } from '#core/storage'
import { store } from '#core/tools/store'

/** ms that the automatic mode leaves a line standing, by speed. */
export const PAUSES: Record<number, number> = { 1: 1500, 2: 1000, 3: 600 }

type Setting = 'mode' | 'speed'
const key = (setting: Setting): string => `avg_auto_${setting}_${Main.USER_ID}`
const kept = (setting: Setting): number => (storage.usable && Number(storage.get(key(setting)))) || 0

export function keep_pace(setting: Setting, value: number): void {
  if (storage.usable) void store.set_ls(key(setting), String(value))
}

export function kept_pace(): { speed: number; auto: boolean } {
  const sound = kept('speed') in PAUSES
  if (!sound) keep_pace('speed', 1)
  return { speed: sound ? kept('speed') : 1, auto: !!kept('mode') }
}
