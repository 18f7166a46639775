import { channel as kinds } from '#core/config/channel'
import { realname } from '#core/host/realname'
import type { Drawing } from '#ui/base/drawing'
import { branding } from './branding'
import { features } from './features'
import { format } from './format'
import { fronts } from './fronts'
import type { Game } from './game'
import { gather } from './gather'
import { lists } from './lists'
import { numbers } from './numbers'
import { random } from './random'
import { recharge } from './recharge'
import { screen } from './screen'
import { server_clock } from './server_clock'
import { servers } from './servers'
import { store } from './store'
import { texts } from './texts'
import { times } from './times'

/** The families of the start screen. */
type Start = typeof server_clock &
  typeof screen &
  typeof kinds &
  typeof branding &
  typeof features &
  typeof realname &
  typeof recharge &
  typeof servers &
  typeof store &
  typeof format &
  typeof texts &
  typeof numbers &
  typeof random &
  typeof times &
  typeof lists &
  typeof fronts

/**
 * What every view and proxy calls. Gathered from families, a file each in this folder: an object literal without `this`
 * whose functions state their result type. Families import each other's objects, never this one. Those of ./game are
 * there once `load_tools` is done, before anybody enters the game; those that draw come with the first view.
 */
export const Tools = gather(
  {} as Start & Game & Drawing,
  server_clock,
  screen,
  kinds,
  branding,
  features,
  realname,
  recharge,
  servers,
  store,
  format,
  texts,
  numbers,
  random,
  times,
  lists,
  fronts,
)

export async function load_tools(): Promise<void> {
  const { install } = await import('./game')
  install(Tools)
}
