import { acty_type } from '#core/names/activity'
import type { Run } from '../calendar'

const EVENT = { kind: acty_type.xianshi, days: 7, level: 10 }

/** The wheels of New Year. Their draws, packs and tasks are those of all events. */
export const runs: Run[] = [
  { ...EVENT, act_id: 209, name: '新岁转运', text: '转一圈，旧年就甩远了', banner: 1 },
  { ...EVENT, act_id: 217, name: '元夕转灯', text: '灯转得慢，好运看得清', banner: 2 },
  { ...EVENT, act_id: 218, name: '迎春转轮', text: '风吹着转，不费力气', banner: 5 },
]
