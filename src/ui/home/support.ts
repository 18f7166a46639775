import { facade } from '#core/facade/facade'
import { find_proxy } from '#core/facade/proxies'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { bundles, tables_of } from '#core/names/tables'
import { NetLoader } from '#core/net/NetLoader'
import { BATCH } from '#core/net/order'
import { check_load2 } from '#core/net/throttle'
import { load_later } from '#core/pack'
import { ApiTool } from '#core/tables/ApiTool'
import { load_table } from '#core/tables/load'
import { Tools } from '#core/tools/Tools'
import { clock } from '#engine/clock'

type Asked = keyof typeof OZ_NETS

const is_answered = (name: Asked): boolean => facade.hasCommand(`${OZ_NETS[name]}_1`)

/** What the home screen itself shows. */
const TABLES = [...tables_of(bundles.home), 'CLOTH', 'ACTOPENFORUM']
const FIRST: readonly Asked[] = [
  ...(['CS_PACK_TYPE_ITEM', 'CS_HERO_INFO', 'CS_QUEUE_INFO'] as const),
  ...(['CS_CLOTH_DRESSED', 'CS_CLOTH_GET_BY_TYPE', 'CS_PET_INFO', 'CS_BZHUANG_INFO'] as const),
]

/** Needed before the home screen opens. */
export const home_support = (): string[] => [
  ...TABLES.map((name) => `api.${name}`),
  ...FIRST.filter(is_answered).map((name) => `data.${OZ_NETS[name]}`),
]

const when = (module: string) => (): boolean => Tools.check_fun_open(module, false)
const in_guild = (): boolean => !!find_proxy('UnionProxy')?.union_id
const returns = (): boolean => find_proxy('GameProxy')?.hzgl_time !== undefined

/** What the features that lie beyond know of the player. Nothing is asked here whose answer opens a view. */
const MORE: readonly (readonly [tables: string, asked: readonly Asked[], due?: () => boolean])[] = [
  ['CLOTH_SUIT_CONFIG CLOTHZHIZUO', ['CS_TOUXIANG_INFO']],
  ['pick_cig CLOTHINS CUSTOMADVANCE CLOTH_HX_LEVEL CLOTH_SUIT_CONFIG', ['CS_PICK_MAIN_CUSTOM']],
  [
    'gem_cig csjx_cig hsfz_cig KEEPSAKE_STAR ITEMAWARDS CMWDUNLOCK HEROSUPPORTMAIN',
    ['CS_XINWU_HERO_INFO', 'CS_INIT_SKILL', 'CS_XXIU_INFO', 'CS_HOUGONG_INFO'],
  ],
  ['elf_cig yaoqi_cig', ['CS_LINGYAO_INFO']],
  [
    'son_cig YUANFEN_PICKAWARDS PALACEMAIN HEROHOUGONG SYSFZINFO JINJI MEILIMAIN HERO_RELA_NUM',
    ['CS_YXD_DATA', 'CS_HZS_DATA'],
  ],
  ['travel_cig elf_cig', ['CS_TUJIAN_INFO', 'CS_DQ_MAIN']],
  ['JUQING_DETAILS', ['CS_FUBEN_CHAPTER_OPEN', 'CS_CHENGJIU_MAIN']],
  ['CATFOLLOW RECHARGE CHARGELIBAO QIFULEVEL', ['CS_RECHARGE_INFO', 'CS_NHKQ_INFO']],
  ['ACTWELFARE ACTFUND LIBAO', ['CS_SIGN_INFO', 'CS_LIBAO_INFO', 'CS_LOONGCARD_MAIN', 'CS_AUTO_BUY']],
  ['', ['CS_PINGBI_LIST', 'CS_TONGPAO_INFO', 'CS_SHIJIAN_INFO', 'CS_LUEDUO_LDDZT', 'CS_MIBAOCBT_MAIN', 'CS_WSF_MAIN']],
  [
    'SPACEWEAPON SPACEWEAPONARTISAN',
    ['CS_SPACECLOTH_MAIN', 'CS_SPACEBEAST_MAIN', 'CS_SPACEWEAPON_MAIN'],
    when(MODULE_NAME.space),
  ],
  ['', ['CS_TEMPLE_MAIN'], when(MODULE_NAME.tmiao)],
  ['', ['CS_HY_MAIN'], when(MODULE_NAME.huangyu)],
  ['YUHUAYUAN', ['CS_YHYUAN_DATA', 'CS_FENGCHAO_INFO', 'CS_BUY_INFO'], when(MODULE_NAME.yhy1)],
  ['MASTERTASK', ['CS_SHITU_DATA', 'CS_SHITU_SHENGQIN'], when(MODULE_NAME.gzjian)],
  ['XUYUANLEVEL', ['CS_XUYUAN_INFO'], when(MODULE_NAME.xychi)],
  ['nsf_cig', ['CS_NSF_MAIN'], when(MODULE_NAME.nsf)],
  ['', ['CS_TOWER_MAIN'], when(MODULE_NAME.tower)],
  ['gem_cig', ['CS_GEM_INFO', 'CS_ZHENBAO_INFO'], when(MODULE_NAME.gem)],
  ['GARDENSJLOCK', ['CS_GONGYUAN_DATA'], when(MODULE_NAME.palatialgarden)],
  ['RACING_SPEED', ['CS_RACING_MAIN'], when(MODULE_NAME.horserace)],
  ['', ['CS_HUASHEN_INFO'], when(MODULE_NAME.embodiment)],
  ['FURNITURE_SHOW_AWARDS', ['CS_BIEYUAN_MAIN'], when(MODULE_NAME.furniture)],
  ['', ['CS_ZF_INFO'], when(MODULE_NAME.zhanfa)],
  ['', ['CS_XYD_MAIN'], when(MODULE_NAME.xyd)],
  ['', ['CS_XBS_MAIN'], when(MODULE_NAME.xbs)],
  ['GONGHUIHUIZHANG', ['CS_UNION_HOME', 'CS_UNION_DONATE_INFO'], in_guild],
  ['GHTRIAL_DAILY jgsl_cig', ['CS_UNIONTL_MAIN', 'CS_UNIONPP_MAIN'], in_guild],
  ['ACTRETURNTASK', ['CS_HZGL_MAIN'], returns],
]

/** A new level may reach a stage or begin a guide, wherever it is gained. */
const FOR_LEVELS = 'STAGE GUIDEINFO'

/** The palaces of the consorts and of the children are asked for one by one. */
const PER_PALACE: readonly Asked[] = ['CS_YXD_DATA', 'CS_HZS_DATA']
const PALACES = [0, 1, 2, 3, 4]
const PACK = 10
/** ms until the features' state is asked for again. */
const AGAIN = 4000

const is_missing = (file: string): boolean => ApiTool.getAPI2(file) === undefined

const files_of = (tables: readonly string[]): string[] => [
  ...new Set(tables.map((name) => ApiTool.source(name)?.bundle || name).filter(is_missing)),
]

type Ask = { t: string; palace_id?: number }

const asks_of = (name: Asked): Ask[] => {
  const t = OZ_NETS[name]
  if (!check_load2(t)) return []
  return PER_PALACE.includes(name) ? PALACES.map((palace_id) => ({ t, palace_id })) : [{ t }]
}

/** Until the features have the answers, or none will come. */
function send(pack: readonly Ask[]): Promise<unknown> {
  const param = { t: BATCH, pt: pack.map(({ t }) => t), ps: pack.map(({ t, ...fields }) => fields) }
  return new Promise((cb) => NetLoader.GET_OZ_LOADER({ type: 'pnet', param, cb }))
}

/** The state of all features and the tables of power, however often the line fails. */
export async function fetch_features(): Promise<void> {
  const came = () =>
    load_later().then(
      () => true,
      () => false,
    )
  while (!(await came())) await new Promise<void>((done) => clock.after(AGAIN, done))
  const power = (find_proxy('HeroProxy')?.zl_data ?? []).map((entry) => entry.replace('api.', ''))
  await Promise.all(files_of(power).map(load_table))
}

/** Fetches the rest while the player looks around, ten requests at a time. Only what a feature waits for is asked. */
export async function fetch_rest(): Promise<void> {
  const first = FIRST.filter(is_answered).flatMap(asks_of)
  if (first.length) await send(first)
  const due = MORE.flatMap(([tables, asked, is_due = () => true]) => {
    const names = asked.filter(is_answered)
    return names.length && is_due() ? [{ tables, names }] : []
  })
  const tables = [FOR_LEVELS, ...due.map(({ tables }) => tables)].flatMap((names) => names.split(' ').filter(Boolean))
  await Promise.all(files_of(tables).map(load_table))
  const asks = due.flatMap(({ names }) => names.flatMap(asks_of))
  await Promise.all(asks.flatMap((_, from) => (from % PACK ? [] : send(asks.slice(from, from + PACK)))))
  Tools.fresh_view(undefined, 'TopInfo')
}
