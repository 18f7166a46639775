import { battle_mode } from '#core/battle/battle_mode'
import { role_type } from '#core/battle/enums'
import type { RoleRecord } from '#core/battle/record'
import type { StartRequest, WaveRow } from './waves'

/** What earlier attempts left behind, from the state of the features. */
export interface Progress {
  playerLevel?: number
  /** Saved monsters of the star tower; entry 0 holds the wave reached in `mp`. */
  tower?: Record<number, { hp_prc: number; mp: number }>
  /** HP of the guild trial's boss and of the open secret-realm boss. */
  trialBossHp?: number
  secretBossHp?: number
}

interface Context {
  row: WaveRow
  /** The monster's position key without its sign. */
  key: number
  wave: number
  args: StartRequest
  progress: Progress
}

const isBoss = ({ roletype }: RoleRecord): boolean => roletype === role_type.boss
const percentOf = (hp: number, record: RoleRecord): number => (hp / (record.HP || 1)) * 100

function gallery(record: RoleRecord, { key, args }: Context, size: number): void {
  if (isBoss(record)) record.boss_size = size
  if (Array.isArray(args.boss_hp)) record.hp_prc = percentOf(args.boss_hp[key - 1] ?? 0, record)
}

function tower(record: RoleRecord, { key, wave, args, progress }: Context): void {
  const saved = progress.tower
  const reached = saved?.[0]?.mp
  if (!saved || reached === undefined || args.testf) return
  if (wave < reached) {
    record.hp_prc = 0
    record.mp = 0
  } else if (wave === reached && saved[key]) Object.assign(record, saved[key])
}

/** Sizes and places of the secret realm's bosses, by series. */
function secret(record: RoleRecord, { row, progress }: Context): void {
  const series = Math.floor(Number(row.id) / 100)
  const boss = isBoss(record)
  if (boss) {
    if (progress.secretBossHp !== undefined) record.hp_prc = percentOf(progress.secretBossHp, record)
    record.pos_id = 4
    if (!row.monster2) record.boss_size = 1.28
  }
  if (series === 8) record.boss_size = boss ? 1.04 : 0.96
  if (series === 10 || series === 12) record.boss_size = boss ? 1.3 : 1
  if (series === 12) record.pos_id = [4, 3, 5][Number(record.order) - 1] ?? record.pos_id
}

const STATES: Partial<Record<battle_mode, (record: RoleRecord, context: Context) => void>> = {
  [battle_mode.huangyu]: (record, { args }) => {
    if (typeof args.boss_hp === 'number') record.hp_prc = percentOf(args.boss_hp, record)
  },
  [battle_mode.xbs]: (record, context) => gallery(record, context, 1.5),
  [battle_mode.dnpve]: (record, context) => gallery(record, context, 1.28),
  [battle_mode.wlm]: (record) => {
    record.HP = Math.max(record.HP ?? 0, 9999e12)
  },
  [battle_mode.tower]: tower,
  [battle_mode.ghDungoen]: (record, { row, progress }) => {
    const hp = progress.trialBossHp ?? record.HP ?? 0
    const boss_size = 0.8 * (1 + Number(row.boss_size ?? 0) / 100)
    record.hp_init = hp
    record.hp_prc = percentOf(hp, record)
    record.pos_id = 4
    record.boss_size = boss_size
  },
  [battle_mode.ghsecret]: secret,
}

/** The state in which a monster of this mode starts. */
export function check_backinfo(record: RoleRecord, mode: battle_mode, context: Context): void {
  STATES[mode]?.(record, context)
}
