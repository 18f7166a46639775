import { entrances, inquiries, promised, texts } from 'virtual:answers'
import { promised as columns } from 'virtual:rows'
import { find_later, first, leave_out } from '#boot/found'
import { prepare_commands } from '#core/facade/commands'
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { find_proxy, type Proxies, register_proxy, retrv } from '#core/facade/proxies'
import { add_rows } from '#core/facade/rows'
import { join } from '#core/facade/topics'
import { GuideCommand } from '#core/guide/GuideCommand'
import { GuideProxy } from '#core/guide/GuideProxy'
import { doubts } from '#core/net/doubts'
import { expect_inquiries } from '#core/net/inquiries'
import { expect_texts } from '#core/net/question'
import { expect_answers } from '#core/net/shape'
import { later } from '#core/pack'
import { SoundCommand } from '#core/sound/Sound'
import { ApiTool } from '#core/tables/ApiTool'
import { expect_columns } from '#core/tables/columns'
import { load_table } from '#core/tables/load'

type Features = Record<string, Feature>

/** Tables that every view may read undeclared, but the home screen. */
const TABLES = ['config', 'KEEPSAKE', 'acty75_cig']

function add(feature: Feature): void {
  const { state = {}, command = {} } = feature
  for (const [name, make] of Object.entries(state) as [keyof Proxies, () => object][])
    register_proxy(name, join(find_proxy(name) ?? {}, make()) as Proxies[typeof name])
  prepare_commands([command])
  doubts.join(Object.keys(command))
  add_rows(feature)
}

const add_events = ({ events }: Feature): void => events && retrv('Acty2Proxy').add_events(events)

/** One step for each feature. The answer leaves out those that failed. */
function each(features: Features, step: (feature: Feature) => void): Features {
  const sound = { ...features }
  for (const [file, feature] of Object.entries(features))
    try {
      step(feature)
    } catch (error) {
      delete sound[file]
      leave_out(file, error)
    }
  return sound
}

function add_all(features: Features): Features {
  return each(each(features, add), add_events)
}

function add_frame(): void {
  expect_answers(promised)
  expect_inquiries(inquiries, entrances)
  expect_texts(texts)
  expect_columns(columns)
  register_proxy('GuideProxy', new GuideProxy())
  prepare_commands([SoundCommand, GuideCommand])
}

/** The state of these features, and which answers and notices change it. */
export function add_features(features: Features): void {
  add_frame()
  each(add_all(features), (feature) => feature.start?.())
}

/** All others join those that are there. What has come for them meanwhile was kept. */
async function add_later(here: Features): Promise<void> {
  const missing = TABLES.filter((name) => ApiTool.getAPI2(name) === undefined)
  const [others, ...tables] = await Promise.all([find_later(), ...missing.map(load_table)])
  if (tables.includes(false)) throw new Error('The tables have not come')
  each({ ...here, ...add_all(others) }, (feature) => feature.start?.())
  if (retrv('Acty2Proxy').acty_time) retrv('Acty2Proxy').tell_scheduled()
  facade.deliver()
  later.awaited = false
}

/** What the home screen reads, before anybody enters the game. All else follows when it is asked for. */
export function open_features(): void {
  add_frame()
  const here = add_all(first)
  facade.hold()
  Object.assign(later, { fetch: () => add_later(here), coming: null, awaited: true })
}
