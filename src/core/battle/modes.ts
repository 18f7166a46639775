import { lingyao_team } from '#core/names/hero'
import { battle_mode } from './battle_mode'
import { fconfig } from './fconfig'

interface ModeRow {
  /** Player against player. */
  pvp?: true
  /** The player's lineup; the main one without it. */
  team?: lingyao_team
  /** Rounds of a wave. */
  step?: number
  /** 1: bosses keep their HP and the damage is counted. */
  dmgboss?: 1
  /** How percentages of buffs add up, see `attributes()`. */
  sxadd?: number
  /** Which roles' immunities are capped. */
  sx_limit?: number
  music?: string
  /** The place, where the stage names none. */
  zdbg?: string
  title?: string
  /** Rules of every wave. */
  wavebuff?: { target?: number[]; effect?: string; summon?: string; round?: number | string }[]
}

/** What a kind of battle has of its own; kinds without a row are plain battles against monsters. */
const MODES: Partial<Record<keyof typeof battle_mode, ModeRow>> = {
  temple: { zdbg: 'temple' },
  temple_test: { zdbg: 'temple' },
  zhuoyao: { zdbg: 'woods' },
  jjc: { pvp: true },
  shitu: { pvp: true },
  lueduo: { pvp: true, zdbg: 'garden' },
  tiaoxi: { pvp: true, zdbg: 'garden' },
  tower: { team: lingyao_team.zxl, zdbg: 'tower' },
  ghDungoen: { team: lingyao_team.ghDungoen },
  test: { pvp: true },
  jiuwu: { team: lingyao_team.jiumie, dmgboss: 1, zdbg: 'lair' },
  ghsecret: { team: lingyao_team.ghsecret, zdbg: 'lair' },
  // An undecided fight counts for who was challenged: equals need longer.
  nhjjc: { pvp: true, team: lingyao_team.nhjjcg1, step: 20 },
  fwd: { pvp: true },
  fwp: { team: lingyao_team.fwp },
  wlm: { team: lingyao_team.wlm, dmgboss: 1, zdbg: 'arena' },
  jgsl: { team: lingyao_team.jgsl, dmgboss: 1 },
  kfjjc: { pvp: true, team: lingyao_team.kfjjc2 },
  nianshou: { team: lingyao_team.nianshou, dmgboss: 1, zdbg: 'peak' },
  asurapve: { team: lingyao_team.asurapve },
  asurapvp: { pvp: true, team: lingyao_team.asurapvp },
  dnpve: { team: lingyao_team.dnpve },
  dnpvp: { pvp: true, team: lingyao_team.dnpvp },
  xbs: { team: lingyao_team.xbs },
  rebellious_raid: { team: lingyao_team.rebellious_raid },
  wsf: { team: lingyao_team.wsf },
  xbsl: {
    team: lingyao_team.xbsl,
    dmgboss: 1,
    wavebuff: [{ summon: 'add_xbzt', target: [-1], round: 'per3' }],
  },
  hysz: { pvp: true, team: lingyao_team.union_pvp, zdbg: 'camp' },
  hysz2: { team: lingyao_team.union_pvp, dmgboss: 1, step: 6 },
  gxsz: { pvp: true, team: lingyao_team.union_pvp2, zdbg: 'camp' },
  gxsz2: { team: lingyao_team.union_pvp2, dmgboss: 1 },
  sszf: { pvp: true, team: lingyao_team.union_pvp3, zdbg: 'camp' },
  sszf2: { team: lingyao_team.union_pvp3, dmgboss: 1 },
  vegeteal: { pvp: true },
  kfjjcpve: { team: lingyao_team.kfjjcpve, dmgboss: 1 },
  cbtmb: { team: lingyao_team.cbtmb, dmgboss: 1 },
  jzjj: { pvp: true, team: lingyao_team.jzjj },
  zudui: { team: lingyao_team.zudui },
  kfjjc5: { pvp: true, team: lingyao_team.kfjjc5jg },
  dmgtest: { dmgboss: 1 },
  xzjj: { pvp: true, team: lingyao_team.union_pvp4 },
  xzjjpve: { team: lingyao_team.union_pve4, dmgboss: 1 },
  shty: { team: lingyao_team.shty, dmgboss: 1 },
  xbjj: { pvp: true, team: lingyao_team.xbskhjg },
  xbjj2: { pvp: true, team: lingyao_team.xbskhjg },
  dxwj: { pvp: true },
  ldzz: { pvp: true },
  hysz3: { pvp: true, team: lingyao_team.union_pvp },
  kfjjc_jht: { pvp: true, team: lingyao_team.kfjjc2 },
  kfjjc_jht2: { pvp: true },
  hsqx: { pvp: true },
  kfjj: { pvp: true },
  dytz: { team: lingyao_team.dytz, dmgboss: 1 },
  qswd: { team: lingyao_team.qswd, dmgboss: 1 },
  dxxjx: { dmgboss: 1 },
  cmpvp: { pvp: true },
  towerjj: { pvp: true, team: lingyao_team.towerjj },
  pintu: { pvp: true },
}

const GROUPS: Record<string, (keyof typeof battle_mode)[]> = {
  xiuluo: ['asurapvp', 'asurapve'],
  galx: ['dnpve', 'dnpvp'],
  dst: ['rebellious_raid'],
  hysz: ['hysz', 'hysz2', 'hysz3'],
  gxsz: ['gxsz', 'gxsz2'],
  sszf: ['sszf', 'sszf2'],
  union: [
    'ghDungoen',
    'ghsecret',
    'jgsl',
    'hysz',
    'hysz2',
    'hysz3',
    'gxsz',
    'gxsz2',
    'sszf',
    'sszf2',
    'xzjj',
    'xzjjpve',
  ],
}

const isMode = (name: string): name is keyof typeof battle_mode => typeof battle_mode[name as 'fuben'] === 'number'

/** The modes of a group; any other name means the one mode of that name, if there is one. */
export function getmode(name: string): battle_mode[] {
  const names = GROUPS[name] ?? (isMode(name) ? [name as keyof typeof battle_mode] : [])
  return names.map((mode) => battle_mode[mode])
}

/** Whether the mode belongs to any of the groups or modes, named like "hysz|gxsz". */
export function check_mode(mode: battle_mode, names: string): boolean {
  return names.split('|').some((name) => getmode(name).includes(mode))
}

/** Whether something that is meant for "all" battles, those of "pvp" or "pve", or those of a group, counts in the mode. */
export const counts_in = (mode: battle_mode, meant: string): boolean =>
  meant === 'all' || meant === (check_pvp(mode) ? 'pvp' : 'pve') || check_mode(mode, meant)

/** What a mode sets for its battles. */
export function get_finfo(mode: battle_mode): ModeRow {
  return MODES[battle_mode[mode] as keyof typeof battle_mode] ?? {}
}

export function check_pvp(mode: battle_mode): boolean {
  return get_finfo(mode).pvp === true
}

/** The lineup of a mode; the three-team arena has one for each of its fights. */
export function mode2team(mode: battle_mode, group = 1): lingyao_team {
  const team = get_finfo(mode).team ?? lingyao_team.default
  return mode === battle_mode.nhjjc ? team + group - 1 : team
}

interface FightInfo {
  title: string
  /** The key of the background. */
  zdbg: string
  isPVP: boolean
  /** Rounds of a wave. */
  step: number
}

export function get_fight_info(mode: battle_mode): FightInfo {
  const { title = '', pvp = false, step = pvp ? fconfig.step_pvp : fconfig.step } = get_finfo(mode)
  const { zdbg = pvp ? 'arena' : 'field' } = get_finfo(mode)
  return { title, zdbg: `scene-${zdbg}_jpg`, isPVP: pvp, step }
}
