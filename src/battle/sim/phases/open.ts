/*
 * Turns the launch record into the starting state of a battle: seed, version, stage numbers,
 * limits, team copies and attribute rules. The steps of `open` build on each other: `xtype` needs
 * `stage_id`, and `check_mode_info` needs both, besides the teams that `takeSides` puts into
 * `b.sets`. For further fights `nextWave` calls `takeSides` again, but `takeSides` leaves `b.sx`
 * as it is.
 */
import type { Attribute } from '#core/battle/attr/keys'
import { battle_mode } from '#core/battle/battle_mode'
import { fight_state } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { get_fight_info, get_finfo } from '#core/battle/modes'
import type { Camp, LaunchRecord, WaveRecord } from '#core/battle/record'
import { seed } from '../random'
import { phase } from '../road'
import type { AttributeRules, Battle } from '../state'

const DEFAULT_VERSION = 40

/** How many fights follow each other: waves of monsters, or further fights of a player battle. */
function wavesOf({ wave_max, monster_info, waves_info }: LaunchRecord): number {
  // The record itself carries the first fight, hence the 1 added to `waves_info`: two further
  // fights make three.
  const brought = Math.max(Object.keys(monster_info ?? {}).length, (waves_info?.length ?? 0) + 1)
  // A given number can only shorten the battle: 5 with three brought gives 3, and 0 still gives 1.
  return typeof wave_max === 'number' ? Math.max(1, Math.min(wave_max, brought)) : brought
}

/** Working copies of the teams of a fight; one without side records has those of the battle. */
export function takeSides(b: Battle, { hero_data, yao_data, zdinfo }: LaunchRecord | WaveRecord): void {
  for (const camp of [1, 2] as const) {
    b.sets[camp] = { ...hero_data[camp] }
    // The array must be a new one, since `addSpirit` shifts spirits out of it and the record has
    // to keep its list.
    b.yao[camp] = [...(yao_data?.[camp] ?? [])]
    b.zdinfo[camp] = { ...(zdinfo ?? b.rec.zdinfo)?.[camp] }
  }
}

function open(b: Battle): undefined {
  const { rec } = b
  const data = rec.stage_data ?? {}
  const { isPVP, step } = get_fight_info(b.mode)
  b.state = fight_state.rchang
  seed(b, b.startTime)
  b.version = rec.version ?? fconfig.version ?? DEFAULT_VERSION
  b.isPVP = isPVP
  b.stage_info = data.stage_info ?? { name: '' }
  b.stage_id = Number(data.stage_id ?? b.stage_info.id ?? 0)
  // Stage 1309 of `ghsecret` gives 13.
  b.xtype = Number((b.mode === battle_mode.ghsecret ? Math.floor(b.stage_id / 100) : b.stage_info.boss) ?? 0)
  b.win_type = Number(b.stage_info.win_type ?? 0)
  b.round_basic = step
  b.round_max = step
  b.wave_max = wavesOf(rec)
  takeSides(b, rec)
  b.sx = check_mode_info(b)
  return undefined
}
phase('open', open)

/** Whose immunities are capped: 0 bosses', 1 everybody's, 5 nobody's. */
function limitOf({ mode, stage_id }: Battle): number {
  const { dnpve, asurapve, ghDungoen, rebellious_raid, ghsecret, huangyu, wsf, xbsl } = battle_mode
  const open = [dnpve, asurapve, ghDungoen].includes(mode) || mode >= huangyu
  // `rebellious_raid` meets all three limits: stages up to 9 give 0, 10 to 14 give 1, and from 15
  // on 5.
  if (open || (mode === rebellious_raid && stage_id > 14) || (mode === ghsecret && stage_id >= 1101)) return 5
  return mode === xbsl || ((mode === wsf || mode === rebellious_raid) && stage_id > 9) ? 1 : 0
}

/** From these stages on percentages only add up. */
const ADDED_FROM: Partial<Record<battle_mode, number>> = {
  [battle_mode.wsf]: 20,
  [battle_mode.rebellious_raid]: 24,
  [battle_mode.ghDungoen]: 244,
}

export function check_mode_info(b: Battle): AttributeRules {
  const { mode, stage_id, isPVP, xtype } = b
  const info = get_finfo(mode)
  // The stage must lie above the listed number: stage 20 of `wsf` is not late, 21 is.
  const late = stage_id > (ADDED_FROM[mode] ?? Number.POSITIVE_INFINITY)
  const special = mode === battle_mode.ghsecret && [9, 13, 14].includes(xtype)
  const sxadd = late || special ? 4 : (info.sxadd ?? 2)
  const weighs = sxadd === 4 && isPVP && mode !== battle_mode.dxwj && mode !== battle_mode.ldzz
  return {
    sxadd,
    sx_limit: info.sx_limit ?? limitOf(b),
    hpj: isPVP || mode < battle_mode.xzjjpve ? fconfig.hpj : 0,
    adstart: weighs ? cal_ads(b) : 0,
    admul: 1,
    adadd: 0,
  }
}

/** Where attack starts in a battle of strong attackers, so that it does not end in the first round. */
function cal_ads({ sets }: Battle): number {
  const total = (key: Attribute): number =>
    ([1, 2] as Camp[]).reduce(
      (sum, camp) => sum + Object.values(sets[camp]).reduce((side, record) => side + (Number(record[key]) || 0), 0),
      0,
    )
  const attack = total('AD')
  // Without attack both quotients below would divide by zero.
  if (!attack) return 0
  const hundredths = (value: number): number => Math.round(value * 100) / 100
  // Totals of AD 2000, AD_Armor 1500 and HP 30000 give 0.75 and 1.5, so the result is 0.75 unless
  // `fconfig.adstart` is lower.
  return Math.min(fconfig.adstart, hundredths(total('AD_Armor') / attack), hundredths(total('HP') / (10 * attack)))
}
