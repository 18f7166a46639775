import { facade } from '#core/facade/facade'
import type { HomeNeed } from '#core/facade/feature'
import { find_proxy } from '#core/facade/proxies'
import { brought } from '#core/facade/rows'
import { ALL_LINEUPS } from '#core/names/hero'
import type { Request } from '#core/names/messages'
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

const is_answered = ({ t }: Request): boolean => facade.hasCommand(`${t}_1`)

/** What the home screen itself shows. */
const TABLES = [...tables_of(bundles.home), 'CLOTH', 'ACTOPENFORUM']
const FIRST: readonly Request[] = [
  { t: OZ_NETS.CS_ACTY_INFO },
  { t: OZ_NETS.CS_PACK_TYPE_ITEM },
  { t: OZ_NETS.CS_HERO_INFO },
  { t: OZ_NETS.CS_QUEUE_INFO, team_id: ALL_LINEUPS },
  { t: OZ_NETS.CS_CLOTH_DRESSED },
  { t: OZ_NETS.CS_CLOTH_GET_BY_TYPE },
  { t: OZ_NETS.CS_PET_INFO },
  { t: OZ_NETS.CS_BZHUANG_INFO },
]

/** Needed before the home screen opens. */
export const home_support = (): string[] => [
  ...TABLES.map((name) => `api.${name}`),
  ...FIRST.filter(is_answered).map(({ t }) => `data.${t}`),
]

/** Those requests with their fields. */
export const home_asks: Readonly<Record<string, Request>> = Object.fromEntries(FIRST.map((ask) => [ask.t, ask]))

/** A new level may reach a stage or begin a guide, wherever it is gained. */
const FOR_LEVELS: HomeNeed = { tables: ['STAGE', 'GUIDEINFO'] }

const PACK = 10
/** ms until what she can't do without is asked for again. */
const AGAIN = 4000

const pause = (): Promise<void> => new Promise((done) => clock.after(AGAIN, done))

const is_missing = (file: string): boolean => ApiTool.getAPI2(file) === undefined

const files_of = (tables: readonly string[]): string[] => [
  ...new Set(tables.map((name) => ApiTool.source(name)?.bundle || name).filter(is_missing)),
]

/** Those that a feature waits for, and whose message may go now. */
function sendable(asks: readonly Request[]): Request[] {
  const answered = asks.filter(is_answered)
  const messages = new Set(answered.map(({ t }) => t).filter((t) => check_load2(t)))
  return answered.filter(({ t }) => messages.has(t))
}

const is_due = ({ asks, module, due }: HomeNeed): boolean =>
  (!asks || asks.some(is_answered)) && (!module || Tools.check_fun_open(module, false)) && due?.() !== false

/** Until the features have the answers, or none will come. */
function send(pack: readonly Request[]): Promise<unknown> {
  const param = { t: BATCH, pt: pack.map(({ t }) => t), ps: pack.map(({ t, ...fields }) => fields), unasked: true }
  return new Promise((cb) => NetLoader.GET_OZ_LOADER({ type: 'pnet', param, cb }))
}

/** The state of all features and the tables of power, however often the line fails. */
export async function fetch_features(): Promise<void> {
  const came = () =>
    load_later().then(
      () => true,
      () => false,
    )
  while (!(await came())) await pause()
  const power = (find_proxy('HeroProxy')?.zl_data ?? []).map((entry) => entry.replace('api.', ''))
  await Promise.all(files_of(power).map(load_table))
}

/** Her heroes and what she owns, however often the line fails: without them every place would be empty. */
async function fetch_first(): Promise<void> {
  const first = sendable(FIRST)
  if (!first.length || (await send(first))) return
  await pause()
  await fetch_first()
}

/**
 * Fetches what is due, ten requests at a time, and then what their answers have made due: they tell of her guild where the
 * login does not.
 */
async function fetch_due(fetched: readonly HomeNeed[] = []): Promise<void> {
  const needs = [FOR_LEVELS, ...brought('home')].filter((need) => !fetched.includes(need) && is_due(need))
  if (!needs.length) return
  await Promise.all(files_of(needs.flatMap(({ tables = [] }) => tables)).map(load_table))
  const asks = sendable(needs.flatMap(({ asks: own = [] }) => own))
  await Promise.all(asks.flatMap((_, from) => (from % PACK ? [] : send(asks.slice(from, from + PACK)))))
  await fetch_due([...fetched, ...needs])
}

/**
 * Fetches the rest while the player looks around. Only what a feature waits for is asked.
 * `owned` is called as soon as her heroes and things are there.
 */
export async function fetch_rest(owned = () => {}): Promise<void> {
  await fetch_first()
  owned()
  await fetch_due()
  const heroes = find_proxy('HeroProxy')
  if (heroes) heroes.is_whole = true
  Tools.fresh_view(undefined, 'TopInfo')
}
