import content from '../../../content/constants.json'

const STAR_LEAD: Record<number, string> = {
  1: 'AD_Armor#debuff#4#noattr|0|0|-5|0|999|0',
  5: 'AD#debuff#4#noattr|0|0|-5|0|999|0',
  10: 'AD_Armor#debuff#4#noattr|0|0|-10|0|999|0',
}

/** The tuning of battles. `battle` of content/constants.json changes any of it. */
const DEFAULTS = {
  /** Rules version of a record without one. */
  version: 43,
  /** A tester's seed, with which every battle begins; 0: each has its own. */
  force_rnd: 0,
  /** Rounds of a wave against monsters and against players. */
  step: 20,
  step_pvp: 15,

  /** How much armour stays: rating / (rating + this) of it is pierced. */
  pierce: 10000,
  /** Critical rating at which every second hit is critical; what such a hit is worth, and `CRT_Eff` per full hit more. */
  crit: 300,
  crit_damage: 1,
  crit_eff: 100,
  /** What everybody has by nature, beside what stands in a record. */
  natural: { Accuracy: 100, CRT_Eff: 50 } as Record<string, number>,
  dodge_max: 60,
  /** Mana for an own action and for a kill; an ultimate costs `ult_mp`. */
  mp_atk: 250,
  mp_kill: 200,
  ult_mp: 1000,
  max_mp: 1000,
  /** Reductions from 8000 on approach 100 % and never reach it. */
  reduction_knee: 8000,

  /** How attributes of buffs add up, see `attributes()`. */
  sxaddattr: ['AD'] as string[],
  sxaddway: 1,
  buffj: 2,
  hpj: 10,
  adstart: 1,
  /** Chance of controls between players: 2 weighs both sides' power. */
  ctrltype: 1,
  ctrlxs: 10000,
  ctrlzl: [] as [ratio: number, bonus: number][],
  /** `Hatred1` to the percent by which a hit goes on against a barrier. */
  pojie: [
    [0, 0],
    [1000, 50],
  ] as [value: number, percent: number][],
  /**
   * Only bosses that nobody can fell have more HP: a share of it would be more than all blows together, and is reckoned by the
   * attack instead.
   */
  boss_hp: 1e24,
  /** Percent of its attributes that a ghost keeps, by mode. */
  ssww_attjc: {} as Record<string, number>,
  /** Power gap of cmpvp: percent a step. */
  zljs: 10,
  addcs: 0,
  /** 1: in some boss modes the painting level also decides the first guild contest. */
  dqw: 0,
  /** The hero whose awakening stars decide the first contest in the patrol's season, and add to its points. */
  patrol_hero: 100,
  /** The heroes who decide the first contest in the guild's and the palaces' seasons: by their stars, or by being there. */
  season_heroes: { gxsz: 375, sszf: [501, 503], hysz: [367, 382], jzjj: [521, 522, 356] },
  /** The hero whose awakening stars add to what bosses of the reading room bring. */
  reading_hero: 510,
  /** What the higher star brings upon the other side in the star tower, and the won duel in the guild arena. */
  vszs: 'AD_Armor#debuff#4#noattr|0|0|-10|0|999|0',
  ttzef: 'AD#buff#3#noattr|0|0|10|0|999|0',
  /** By how many awakening stars a hero is ahead, to what that brings upon the other side. */
  gxjx: STAR_LEAD,
  ssjx: STAR_LEAD,
  ssjx2: STAR_LEAD,
  /** What the boons of a brawl do, by their type; the slot takes ten-thousandths. */
  nian2buff: {
    2: 'IM_DMG#buff#0#noclean|{0}|0|0|0|999|0',
    3: 'Suck#buff#0#noclean|{0}|0|0|0|999|0',
    4: 'IM_CTRL#buff#0#noclean|{0}|0|0|0|999|0',
    5: 'Esoteric#buff#0#noclean|{0}|0|0|0|999|0',
    17: 'PVP_DMG#buff#0#noclean|{0}|0|0|0|999|0$PVE_DMG#buff#0#noclean|{0}|0|0|0|999|0',
  } as Record<string, string>,
  /** What may be brought into a brawl. */
  brawl_items: {
    tp_set: 'AD#buff#3|0|0|20|0|3|0',
    hx_set: 'PVP_IM_DMG#buff#0|1500|0|0|0|3|0',
    st_set: 'Suck#buff#0|2000|0|0|0|3|0',
  },
  /** Ten-thousandths by which the bosses of stages with guards are stronger. */
  pt_boss_add: 10000,
  /** Tiers of boss damage, by mode: [up to tier, divisor]. */
  jsarr: {} as Record<string, [tier: number, factor: number][]>,
  swtj: 1,
  /** So many assist teams may follow an opponent's first. */
  tbon: 1,
  /** So many seconds the members of a team room have to choose. */
  zdtime: 15,
  /** What the item of a team room adds, in words and as attributes. */
  zditem1: '+400',
  zditem2: '1#4000|2#400',
  /** With so many percent of their HP the feathers of a room's member save a hero. */
  room_feathers: 30,
  /** Heroes who lend spirits the skill of their six paths. */
  ldszarr: [] as number[],
  /** 1: guardians, beasts and pets pay all their charges for one attack, when nobody else is left to act. */
  snum_guard: 1,
  snum_space: 1,
  snum_pet: 1,
  /** 1: contraptions use all their charges at once, so often in a round at most. */
  snum_jq: 1,
  jqlimit: 3,
  /** A step of a boss's rage: what each brings, and by its level what the two kinds add. Another in guild duels. */
  kbao01: 'AD#buff#0#noclean&ceng99|0|0|5|0|999|0',
  kbao02: ['', '$AD_CRT#buff#0#noclean&ceng99|0|0|2|0|999|0'],
  kbao03: ['', '$AD_Prc#buff#0#noclean&ceng99|0|0|2|0|999|0'],
  fight018: 'AD#buff#0#noclean&ceng99|0|0|10|0|999|0',
  /** The boss damage below which its second kind grows by one level only, by mode. */
  kbao06: { wlm: 1e8, jgsl: 1e8 } as Record<string, number>,
  /** The most levels that may have come by a round, the parts in which many come at once, and the last level of a duel. */
  kbao09: [10, 20, 30, 40, 50, 60, 70, 80, 90, 100],
  kbao17: 4,
  kbao_max: 30,
  /** Hundredths of talent that some heroes have beside those of their awakened form. */
  hero2tl: { 72: 1 } as Record<number, number>,
  /** 1: grand gems raise no attack against bosses whom many fight. */
  wljg_jin: 0,
  /** What the wings of a costume bring its side, by their form; and the share of a side's attack that its costume hero has. */
  space_wing: 'AttactSpeed#buff#3|0|0|2|1|999|0',
  space_hero: 40,
  /** `CTRL` of a brawl's fighters. */
  ldsxc: 10000,
  /** The modes whose lineups may have an assist team. */
  tbmode: ['jjc', 'kfjjc', 'kfjjc5', 'kfjjcpve', 'xzjj', 'qswd', 'shty'],
}

type BattleTuning = typeof DEFAULTS
export const fconfig: BattleTuning = { ...DEFAULTS, ...(content.battle as Partial<BattleTuning>) }
