import { AppConfig } from '#core/config/AppConfig'
import { OZ_TAG } from '#core/names/tags'
import { storage } from '#core/storage'
import { battle_mode } from './battle_mode'

/** The tick in ms at which clips play as they were made. */
const TICK = 40
const KEY = 'play_speed'
/** Faster speeds come from the debug tools, and no mode changes them. */
const FASTEST = 5

const FORCED: Partial<Record<battle_mode, number>> = {
  [battle_mode.ghsecret]: 2,
  [battle_mode.nianshou]: 2,
  [battle_mode.ldzz]: 2,
  [battle_mode.kfjjc]: 3,
  [battle_mode.zudui]: 1,
  [battle_mode.zdcm]: 1,
  [battle_mode.cmpvp]: 1,
}

/** How fast battles are played. */
export const pace = {
  /** Also the time scale of clips. */
  speed: 1,

  /** The tick in ms. */
  get FLASH_DESC(): number {
    return TICK / pace.speed
  },

  /** The highest speed that the player may choose. */
  get fastest(): number {
    return AppConfig.OZTag === OZ_TAG.PF_VV_GAME ? 2 : 3
  },

  /** What she has chosen. */
  get chosen(): number {
    const speed = Number(storage.get(KEY))
    if (speed === 3) return pace.fastest
    return speed >= 1 && Number.isFinite(speed) ? speed : 1
  },

  /** Ticks before a decided battle is closed. */
  L2T: 15,

  ms: (ticks: number): number => ticks * pace.FLASH_DESC,

  /** A battle begins: at the player's speed, unless its mode has one of its own. */
  init_speed(mode: battle_mode, replay = false): void {
    const own = pace.chosen
    const free = own > FASTEST || (replay && mode === battle_mode.kfjjc)
    pace.speed = free ? own : (FORCED[mode] ?? own)
  },

  /** The player's choice, which the next battle remembers. */
  set_speed(speed: number): void {
    pace.speed = speed
    storage.set(KEY, String(speed))
  },
}
