import type { SkipResult } from '#battle/sim/result'
import { fconfig } from './fconfig'
import { get_finfo } from './modes'

/** The player whom the next battle is against, as views show her. */
interface EnemyCard {
  name: string
  level: number
  avatar: unknown
  vip: number
  value: number
  dress: unknown
  zl?: number
  grade_id?: number
}

/** What features know of battles. */
export const Combat = {
  fconfig,
  get_finfo,
  /** Set before a battle against a player is started, and read when its record is made. */
  enemy_info: null as EnemyCard | null,
  save_enemy_info(card: EnemyCard): void {
    Combat.enemy_info = card
  },
  /** What features judge the last battle by; set when it ends. */
  skip_result: null as SkipResult | null,
  /** The last result that was reported. */
  last_fight_msg: null as Readonly<Record<string, unknown>> | null,
}
