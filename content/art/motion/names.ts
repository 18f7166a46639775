// Which effect plays under the names that the game asks for. What stands nowhere here does not exist: its callers show a
// picture or nothing instead.
import { GOLD, IVORY, JADE, RED, seeded } from '../paper'
import { MOVERS, PASTIME_NAMES } from '../pastimes/clips'

type Tones = [string, string]

/** An effect, how large it is where these names are shown, and the names; each may end in a figure. */
const NAMES: [effect: string, size: number, ...names: string[]][] = [
  // around a cell, a button or a sign, without end
  [
    'shine',
    1,
    'tykuang kuang_xz hqtjkuang_xz gem_xz gem_quality gsbji cyjy_cheng lbgquan guizu_tx addbtn bpaoguang',
    'bqguang hguang scsxing peiy_bji sybtn wqgx djzbi_light nlq_wk nlq_fg jq_lv shine tgcf_gx kmdhua',
    'jinse ska kqtshi huodong kdhuan zpch_ cneng csejie jbdongxiao 100mli syztai',
  ],
  ['shine', 0.8, 'skgq_'],
  ['shine', 2.2, 'spaceshow'],
  // something has changed, opened or been found
  [
    'burst',
    1,
    'fasj ptcg jnsj bcgxiao huanxing hejisj gm_jiesuo gm_qianghua xujlian xxfsan starup hgss_sji gsjlian_he_tx',
    'gsjlian_kai_tx tptwei xwcljsuo xxwbi baoyu zhenpin shquality dysq zprhe mhssrhe lingyaorejg',
    'lyao_mix_result zbdjguang fashe dzxg ccjnjfeng xiliangx jfdx juexing',
  ],
  [
    'burst',
    2.4,
    'hd_xiuswc rc_nlsf rc_jiefeng hdbianshen shenghua shengxing chuangshen csjxjf wgsmstate lyao_mix',
    'lyhzhu hscgong kzdh zdrchang vs fhjs zfsj zy_jies2 sejh-shan sejh-e hd_qiyuan ldsqi_thua',
  ],
  ['levelup', 1, 'sdsji jj jx shengjitishi xjtsheng csbs sjdh xzjfeng xzjfengdj'],
  // under every finger
  ['tap', 1, 'djgxiao'],
  // behind what has been won
  ['halo', 1, 'huode enlarge loop nsgjhe nsgjhe_ fangda djjsuan win cqshengli sltxcx kaixiang fuyao jsuan hyani'],
  // over and behind whole screens
  [
    'petals',
    1,
    'huaban tsbg tmbg slbg dhgx piaosui xscbang zyshbg zylxzy xzjjbg hd_chuangl bjgx cylbg_up xmglbg',
    'jrxlc ssqy_bg bg_xdsm jyrxuan_bg zxlbg dcjxbg lxing kaihua hua xlpmdzi xlpmdhuang xlpmdhong jsczg',
    'jzsl_bg',
  ],
  ['firework', 1, 'yh'],
  ['seal', 2.6, 'zhaojian zjloading jq_men zyu zjxin'],
  ['seal', 0.7, 'fyslian glian'],
  // on and around fighters
  ['guard', 1, 'eff_newshield_action jiuxiaold_ji hhsji_ eff_dun'],
  ['seal', 0.8, 'eff_ult_84 eff_frozen eff_ciqin liuhe_biaoji cshuo_biaoji leimxlbiaoji'],
  ['heal', 1, 'lyloss eff_baozang'],
  ['shine', 2, 'role\\d+_csef'],
  ['seal', 0.44, 'xyguang spyin_'],
  ['shine', 1.4, 'eff_palsy eff_jtzr eff_bumie zzlyin_'],
  ['levelup', 1, 'eff_dragon'],
  ['seal', 0.5, 'teyin'],
  ['wings', 1, 'wing_sy'],
]

const KNOWN = NAMES.map(([effect, size, ...names]) => {
  const pattern = new RegExp(`^(?:${names.join(' ').replaceAll(' ', '|')})\\d*$`)
  return { effect, size, pattern }
})

/** What is known as a flip-book. Callers show those larger than they are. */
const BOOK = /^(?:eff_|enermy_|my_atk|ice2|big_launch|fguang|lyloss|hua$)/
const BOOK_SIZE = 0.5
/** Hits: every other name like these has a look of its own, made from the name. */
const HIT = /^(?:eff_|skill_?\d|jqjn|enermy_|my_atk|ult_|herq_|sqy_daz|wy_shan|wlm_|jm_baic|u_)/
const HITS = ['slash', 'slash', 'flame', 'thunder']
const TONES: Tones[] = [
  [IVORY, RED],
  [GOLD, RED],
  [IVORY, JADE],
  ['#F2B3A6', '#C9586A'],
  ['#A9C6CC', '#33508A'],
  ['#E6D6EA', '#8668AD'],
]

/** Variants that are called by their colour. */
const DYES: Record<string, Tones> = {
  hong: ['#F0876B', '#F3D27A'],
  lv: ['#8CCFB4', '#F3D27A'],
  zi: ['#BFA0DC', '#F2B3A6'],
}

/** The tiers of a glow or a stamp: each has other colours than the one before. */
const TIER = /^(?:xyguang|spyin_|teyin|wing_sy|skgq_)(\d+)$/

const FIRE: Tones = ['#E2593C', '#F6B24E']
const MINT: Tones = ['#8CCFB4', IVORY]
const VENOM: Tones = ['#8668AD', '#E6D6EA']
const ROSE: Tones = ['#E88C84', '#F2B3A6']
/** Of the rings at the feet: strength, intelligence, agility. */
const TYPES = ['#D9694F', '#7FA6DC', '#6FBF9F']
const RAGE = { lv: JADE, lan: '#7FA6DC', zi: '#8668AD', huang: GOLD, hong: RED }

type Exact = [effect: string, size: number, tones?: Tones]

/** What plays on a fighter, at the size that fits a person 250 high. */
const FIGHT: Record<string, Exact> = {
  ...PASTIME_NAMES,
  zd_actor: ['spot', 1],
  zd_blade: ['crescent', 1],
  zd_blade2: ['crescent', 1, MINT],
  zd_arrow: ['arrow', 1],
  zd_orb: ['orb', 1],
  zd_orb_fire: ['orb', 1, FIRE],
  zd_orb_curse: ['orb', 1, VENOM],
  zd_orb_charm: ['orb', 1, ROSE],
  zd_orb_heal: ['orb', 0.8, MINT],
  zd_slash: ['slash', 0.56],
  zd_spark: ['burst', 0.62],
  zd_gust: ['gust', 1],
  zd_flame: ['flame', 0.72],
  zd_thunder: ['thunder', 0.74],
  zd_seal: ['seal', 0.46],
  zd_petals: ['blossoms', 1],
  zd_heal: ['heal', 0.62],
  zd_guard: ['guard', 0.4],
  zd_stronger: ['stronger', 1],
  zd_weaker: ['weaker', 1],
  zd_burning: ['flame', 0.36],
  zd_bleeding: ['drops', 1],
  zd_poison: ['bubbles', 1],
  zd_silence: ['gag', 1],
  zd_chaos: ['stars', 1, VENOM],
  zd_egg: ['egg', 1],
  zd_wall: ['wall', 1],
  eff_stun: ['stars', 1],
  eff_lethargy: ['sleep', 0.7],
  eff_hong: ['sparks', 1],
  eff_blood: ['crosses', 1],
  eff_hui: ['crosses', 0.7],
  eff_newshield: ['ward', 1],
  eff_shield: ['ward', 1, [GOLD, RED]],
  shieldBroken: ['ward', 1],
  eff_ult_96: ['seal', 0.5],
  eff_jianyi: ['sword', 1],
  eff_fuhuo: ['heal', 0.8, ['#F3D27A', '#C78A2B']],
  dra_meihuo: ['hearts', 1],
  ice2: ['ice', 1],
  fguang: ['glory', 1],
  big_launch: ['levelup_down', 0.52],
  cfeng: ['ring', 1.1, [GOLD, RED]],
  jn_fyss_ly: ['flame', 1.1, VENOM],
  die: ['puff', 0.8, ['#8E7196', '#5B3768']],
  zhdh: ['puff', 1.2],
  sztx: ['puff', 1.2, MINT],
  sqi: ['burst', 1.6],
  baozha: ['burst', 1.8, FIRE],
  ...Object.fromEntries([
    ...Object.entries(RAGE).map(([name, tone]) => [`wlm_${name}`, ['ring', 1.15, [tone, IVORY]]]),
    ...TYPES.flatMap((tone, place) => [
      [`zdsxgquan${place + 1}`, ['circlet', 1, [tone, tone]]],
      [`lysx${place + 1}`, ['circlet', 0.85, [tone, tone]]],
      [`ldzdgquan${place + 1}`, ['ring', 1, [tone, GOLD]]],
    ]),
  ]),
}

const alike = (armature: string, effects: string) => effects.split(' ').map((effect) => [effect, armature])

/** Drawings that have no skeleton of their own, and the one on which they move. */
export const MOVES_LIKE: Record<string, string> = Object.fromEntries([
  ...alike('token', 'spot glory circlet ring crescent arrow orb ward wall ice egg sword gag'),
  ...alike('motes', 'stronger weaker drops bubbles hearts crosses sparks sleep'),
  ...alike('swirl', 'gust blossoms'),
  ...Object.entries(MOVERS).flatMap(([armature, effects]) => alike(armature, effects)),
])

export interface Effect {
  effect: string
  size: number
  tones?: Tones
  book: boolean
}

/** The effect of a name, in its own colours where many share one; a variant has other colours. */
export function effectOf(name: string, variant: string): Effect | null {
  const book = BOOK.test(name)
  const exact = Object.hasOwn(FIGHT, name) && FIGHT[name]
  if (exact) return { effect: exact[0], size: exact[1], book, ...(exact[2] && { tones: exact[2] }) }
  const known = KNOWN.find(({ pattern }) => pattern.test(name))
  const chance = seeded(name + variant)
  const size = (known?.size ?? 1) * (book ? BOOK_SIZE : 1)
  const tones = TONES[Number(TIER.exec(name)?.[1]) % TONES.length]
  if (known && tones) return { effect: known.effect, size, book, tones }
  if (known) return { effect: known.effect, size, book, ...(variant && { tones: DYES[variant] ?? chance.pick(TONES) }) }
  return HIT.test(name) ? { effect: chance.pick(HITS), size, book, tones: chance.pick(TONES) } : null
}
