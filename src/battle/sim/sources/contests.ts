import type { EffectInfo } from '#core/battle/effect'
import { buff_type, skill_type, target_type } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { effects_upto } from '#core/battle/lookup'
import { check_mode } from '#core/battle/modes'
import type { Camp, SideInfo } from '#core/battle/record'
import { creatFactorys } from '../buffs/factory'
import { source } from '../hooks'
import type { RoundCheck } from '../moments'
import { signOf } from '../roles/table'
import type { Battle } from '../state'
import { reads } from '../tables'

interface Contestant extends SideInfo {
  /** Barriers by id. */
  zhenfa_jjie?: { en_id: number; en_level: number }[]
  /** Painting level. */
  dqlv?: number
  /** Guild awakening levels by index. */
  unionjx?: Record<number, number>
}
const sideInfo = (b: Battle, camp: Camp): Contestant => b.zdinfo[camp]

/** Creates effects from one side on a side. */
function grant(
  b: Battle,
  from: Camp,
  to: Camp,
  skill_id: number,
  kind: skill_type,
  effects: readonly EffectInfo[],
): void {
  const hero_id = signOf(from) * target_type.hero
  const skill = { hero_id, skill_id, skill_level: 1, skill_type: kind }
  creatFactorys(b, skill, signOf(to) * target_type.hero, effects)
}

/** Barrier of the round: 1 and 3 against monsters, 2 and 4 against players. */
const barrierOf = ({ round_num, isPVP }: Battle): number => (round_num <= 2 ? 1 : 3) + (isPVP ? 1 : 0)

function check_jjie(b: Battle): void {
  const barrier_id = barrierOf(b)
  for (const camp of [1, 2] as const) {
    const own = sideInfo(b, camp).zhenfa_jjie?.find(({ en_id }) => en_id === barrier_id)
    if (!own) continue
    const effects = effects_upto('BARRIERADVANCEE', { barrier_id }, own.en_level, { lvkey: 'stage' })
    grant(b, camp, camp, barrier_id, skill_type.jjie, effects)
    b.show?.push({
      kind: 'banner',
      banner: { hero_id: signOf(camp), skill_type: skill_type.jjie, skill_id: barrier_id },
    })
  }
}

const AWAKENING: Partial<Record<RoundCheck, keyof typeof AWAKENINGS>> = { wgdq2: 9, wgdq3: 12, wgdq4: 13 }
const AWAKENINGS = { 9: 'GHTRIALHEROALL3', 12: 'GHTRIALHEROALL6', 13: 'GHTRIALHEROALL7' } as const
const isActive = ({ bufftype }: EffectInfo): boolean => bufftype !== buff_type.passive

/** What the side that is further ahead brings upon the other. */
function check_zf(b: Battle, check: Exclude<RoundCheck, 'jjie'>): void {
  const index = AWAKENING[check]
  const levelOf = (camp: Camp): number => {
    const { dqlv, unionjx } = sideInfo(b, camp)
    return Number((index ? unionjx?.[index] : dqlv) ?? 0)
  }
  const [ours, theirs] = [levelOf(1), levelOf(2)]
  if (ours === theirs) return
  const winner: Camp = ours > theirs ? 1 : 2
  const loser: Camp = winner === 1 ? 2 : 1
  const painted = fconfig.dqw === 1 && check === 'wgdq2' && check_mode(b.mode, 'xbsl|wlm|jgsl|cbtmb')
  const info = sideInfo(b, winner)
  if (!index || painted) {
    const effects = effects_upto('DANQINGLEVEL', {}, Number(info.dqlv ?? 0), { column: 'skill' })
    grant(b, winner, loser, 1, skill_type.wgdq, effects.filter(isActive))
  } else {
    grant(
      b,
      winner,
      loser,
      index,
      skill_type.sfbl,
      effects_upto(AWAKENINGS[index], {}, levelOf(winner)).filter(isActive),
    )
  }
  const shown = (camp: Camp) => ({ name: sideInfo(b, camp).player_info?.name, level: levelOf(camp) })
  b.show?.push({ kind: 'contest', contest: { name: check, sides: { 1: shown(1), 2: shown(2) }, winner } })
}

reads('zhenfa_jjie', ['BARRIERADVANCEE'])
for (const [index, table] of Object.entries(AWAKENINGS)) {
  reads('unionjx', [table], (levels) => Boolean((levels as Contestant['unionjx'])?.[Number(index)]))
}
reads('dqlv', ['DANQINGLEVEL'])
source({ 'round.check': [10, (b, check) => (check === 'jjie' ? check_jjie(b) : check_zf(b, check))] })
