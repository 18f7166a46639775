// Which effect plays under the names that the game asks for. What stands nowhere here does not exist: its callers show a
// picture or nothing instead.
import { GOLD, IVORY, JADE, RED, seeded } from '../paper'

/** An effect, how large it is where these names are shown, and the names; each may end in a figure. */
const NAMES: [effect: string, size: number, ...names: string[]][] = [
  // around a cell, a button or a sign, without end
  [
    'shine',
    1,
    'tykuang kuang_xz hqtjkuang_xz gem_xz gem_quality gsbji cyjy_cheng lbgquan guizu_tx addbtn bpaoguang',
    'bqguang hguang scsxing peiy_bji sybtn wqgx djzbi_light nlq_wk nlq_fg jq_lv shine tgcf_gx kmdhua',
    'jinse ska kqtshi huodong kdhuan zpch_ cneng csejie jbdongxiao',
  ],
  // something has changed, opened or been found
  [
    'burst',
    1,
    'fasj bcgxiao huanxing hejisj gm_jiesuo gm_qianghua xujlian xxfsan starup hgss_sji gsjlian_he_tx',
    'gsjlian_kai_tx tptwei xwcljsuo xxwbi baoyu zhenpin shquality dysq zprhe mhssrhe lingyaorejg',
    'lyao_mix_result',
  ],
  [
    'burst',
    2.4,
    'hd_xiuswc rc_nlsf rc_jiefeng hdbianshen shenghua shengxing chuangshen csjxjf wgsmstate lyao_mix',
    'hscgong kzdh zdrchang vs',
  ],
  ['levelup', 1, 'sdsji jj jx shengjitishi xjtsheng csbs sjdh'],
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
  ['guard', 1, 'eff_newshield eff_newshield_action eff_shield jiuxiaold_ji hhsji_ eff_dun'],
  ['seal', 0.8, 'eff_ult_96 eff_ult_84 ice eff_frozen eff_ciqin eff_lethargy liuhe_biaoji cshuo_biaoji leimxlbiaoji'],
  ['heal', 1, 'eff_blood eff_hui lyloss dra_meihuo eff_baozang'],
  ['shine', 2, 'role\\d+_csef'],
  ['seal', 0.44, 'xyguang spyin_'],
  ['shine', 1.4, 'eff_stun eff_hong eff_palsy eff_jtzr eff_bumie fguang zzlyin_ teyin'],
  ['levelup', 1, 'big_launch eff_dragon cfeng'],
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
const TONES: [string, string][] = [
  [IVORY, RED],
  [GOLD, RED],
  [IVORY, JADE],
  ['#F2B3A6', '#C9586A'],
  ['#A9C6CC', '#33508A'],
  ['#E6D6EA', '#8668AD'],
]

/** Variants that are called by their colour. */
const DYES: Record<string, [string, string]> = {
  hong: ['#F0876B', '#F3D27A'],
  lv: ['#8CCFB4', '#F3D27A'],
  zi: ['#BFA0DC', '#F2B3A6'],
}

/** The tiers of a glow or a stamp: each has other colours than the one before. */
const TIER = /^(?:xyguang|spyin_)(\d+)$/

export interface Effect {
  effect: string
  size: number
  tones?: [string, string]
  book: boolean
}

/** The effect of a name, in its own colours where many share one; a variant has other colours. */
export function effectOf(name: string, variant: string): Effect | null {
  const known = KNOWN.find(({ pattern }) => pattern.test(name))
  const chance = seeded(name + variant)
  const book = BOOK.test(name)
  const size = (known?.size ?? 1) * (book ? BOOK_SIZE : 1)
  const tones = TONES[Number(TIER.exec(name)?.[1]) % TONES.length]
  if (known && tones) return { effect: known.effect, size, book, tones }
  if (known) return { effect: known.effect, size, book, ...(variant && { tones: DYES[variant] ?? chance.pick(TONES) }) }
  return HIT.test(name) ? { effect: chance.pick(HITS), size, book, tones: chance.pick(TONES) } : null
}
