import { attrAll } from '#core/battle/attr/keys'
import { buff_type } from '#core/battle/enums'
import type { ShownBuff } from '../sim/picture'

/** Where the swords of `jianyi` hover. */
export const SWORDS = [-62, 62, -88, 88, 0]

/** The height of a person, in the units of a figure. */
export const TALL = 250
export const CHEST = 105
const HEAD = 232

/** Where on a figure an effect plays, and how. */
export interface Special {
  /** Above the feet. */
  up: number
  behind?: boolean
  /** Played in turn. */
  clips?: string[]
}

/** What has no row plays in front of the chest. */
export const special_eff: Record<string, Special> = {
  zd_flame: { up: 0, clips: ['light', 'out'] },
  zd_thunder: { up: 10 },
  zd_seal: { up: CHEST, clips: ['close', 'break'] },
  zd_heal: { up: -6 },
  zd_guard: { up: 50, clips: ['open', 'close'] },
  zd_weaker: { up: CHEST, clips: ['sink'] },
  zd_burning: { up: 0 },
  zd_silence: { up: HEAD + 14 },
  zd_chaos: { up: HEAD },
  zd_actor: { up: 0, behind: true },
  shieldBroken: { up: 120, clips: ['vanish'] },
  big_launch: { up: 70, behind: true },
  fguang: { up: 168, behind: true },
  eff_stun: { up: HEAD },
  eff_lethargy: { up: HEAD },
  eff_jianyi: { up: CHEST + 50, behind: true },
  eff_fuhuo: { up: 0 },
  eff_dragon: { up: 0 },
  jn_fyss_ly: { up: 0, clips: ['light', 'out'] },
  eff_newshield: { up: 120 },
  eff_shield: { up: 120 },
  ice2: { up: 0 },
  cfeng: { up: 0, behind: true },
}

const ON_THE_GROUND = /^(?:wlm_|zdsxgquan|ldzdgquan|lysx)/

export function special_of(name: string): Special {
  if (ON_THE_GROUND.test(name)) return { up: 0, behind: true }
  if (name.startsWith('wing_sy')) return { up: CHEST + 30, behind: true }
  return (Object.hasOwn(special_eff, name) && special_eff[name]) || { up: CHEST }
}

/** What an attack looks like. */
export interface Act {
  deed: 'attack' | 'cast'
  /** Flies from the actor to each target, unless she runs up. */
  missile: string
  /** Plays on each target; it is at its height `lead` ticks after its start. */
  effect: string
  lead: number
  sound: string
}

const SLASH: Act = { deed: 'attack', missile: 'zd_blade', effect: 'zd_slash', lead: 1, sound: 'slash' }

export const dragon_eff: Record<string, Act> = {
  slash: SLASH,
  volley: { deed: 'attack', missile: 'zd_arrow', effect: 'zd_spark', lead: 1, sound: 'slash' },
  wind: { deed: 'attack', missile: 'zd_blade2', effect: 'zd_gust', lead: 2, sound: 'slash' },
  fire: { deed: 'cast', missile: 'zd_orb_fire', effect: 'zd_flame', lead: 4, sound: 'cast' },
  thunder: { deed: 'cast', missile: 'zd_orb', effect: 'zd_thunder', lead: 6, sound: 'cast' },
  curse: { deed: 'cast', missile: 'zd_orb_curse', effect: 'zd_seal', lead: 5, sound: 'cast' },
  charm: { deed: 'cast', missile: 'zd_orb_charm', effect: 'zd_petals', lead: 2, sound: 'cast' },
  heal: { deed: 'cast', missile: 'zd_orb_heal', effect: 'zd_heal', lead: 6, sound: 'heal' },
  guard: { deed: 'cast', missile: 'zd_orb_heal', effect: 'zd_guard', lead: 5, sound: 'cast' },
}

export const act_of = (act: string): Act => dragon_eff[act] ?? SLASH

export const MARKS: Partial<Record<ShownBuff['name'], string>> = {
  vertigo: 'eff_stun',
  meteor: 'eff_stun',
  chaos: 'zd_chaos',
  freeze: 'ice2',
  freeze2: 'ice2',
  bangke: 'eff_ult_96',
  silence: 'zd_silence',
  palsy: 'eff_hong',
  hong: 'eff_hong',
  lethargy: 'eff_lethargy',
  meihuo: 'dra_meihuo',
  caomei: 'dra_meihuo',
  flame: 'zd_burning',
  dotflame: 'zd_burning',
  rydd: 'zd_burning',
  rydd2: 'zd_burning',
  blood: 'zd_bleeding',
  gelie: 'zd_bleeding',
  dusha: 'zd_poison',
  shield: 'eff_newshield',
  dun: 'eff_newshield',
  dmgchain: 'eff_shield',
  jianmian: 'eff_shield',
  bumie: 'eff_bumie',
  enforce: 'cfeng',
  wushen: 'cfeng',
  qinlong: 'cfeng',
  hui: 'eff_hui',
  baozang: 'eff_hui',
  xfzl: 'eff_jtzr',
  jtzr: 'eff_jtzr',
  expelliarmus: 'zd_silence',
  jianyi: 'eff_jianyi',
}

const TIERS = ['lv', 'lan', 'zi', 'huang', 'hong']

/** The mark that a figure wears for as long as a buff lasts. */
export function get_ef({ name, layers, bufftype }: ShownBuff): string | undefined {
  // As a gain it is the attribute of that name.
  if (name === 'Poison') return bufftype === buff_type.buff ? undefined : 'zd_poison'
  return name === 'wlzs' ? `wlm_${TIERS[Math.ceil(layers / 2) - 1] ?? 'hong'}` : MARKS[name]
}

const ATTRIBUTES: readonly string[] = attrAll

/** What shows once that a skill has raised or lowered an attribute. */
export function get_once_ef({ name, bufftype, forced }: ShownBuff): string | undefined {
  if (forced || !ATTRIBUTES.includes(name)) return undefined
  if (bufftype === buff_type.buff) return 'zd_stronger'
  return bufftype === buff_type.debuff ? 'zd_weaker' : undefined
}
