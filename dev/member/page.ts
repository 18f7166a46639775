import { open_features } from '#boot/features'
import { AppTool } from '#core/app'
import { facade } from '#core/facade/facade'
import { register_proxy } from '#core/facade/proxies'
import { LoginCommand } from '#core/host/login'
import { http } from '#core/net/http'
import { fresh_page } from '#core/testing'
import { fit_stage } from '#core/tools/screen'
import { load_tools } from '#core/tools/Tools'
import { LayerCommand } from '#core/views/LayerCommand'
import { views } from '#core/views/registry'
import { use } from '#core/views/use'
import { view_queue } from '#core/views/view_queue'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import { GameCommand } from '#player/state/GameCommand'
import { game_proxy } from '#player/state/GameProxy'
import { table_file } from '../gallery/tables'
import { chat_of, connect, type Playing } from '../server/connect'
import type { GameServer } from '../server/GameServer'

/** What a page reads in place of a table's file. */
export type TableChange = (table: string, text: string) => string

/** Tables come only when they are asked for, as in the game. */
function serve_tables(change: TableChange | undefined): void {
  const { send } = http
  http.send = (ask, done) => {
    if (ask.form !== undefined) return send(ask, done)
    const name = /(\w+)\.json/.exec(ask.url)?.[1]
    const timer = clock.after(1, () => done(name && table_file(name, change)))
    return { abort: () => clock.cancel(timer) }
  }
}

/** An empty stage of the same size. Whatever ran on the one before is over: what leaves it opens nothing any more. */
export function clear_stage(): void {
  facade.clear()
  const { renderer, stage } = app
  app.open(renderer, { width: stage.width, height: stage.height, resolution: renderer.resolution })
  use.names().forEach(use.free)
  view_queue.coming = null
}

/** The whole client on a new stage, before anything is fetched. Only `clock.step` moves its time. */
export async function open_page(
  server: GameServer,
  {
    epoch,
    storage,
    change_table,
  }: { epoch?: number | undefined; storage?: Storage | undefined; change_table?: TableChange | undefined },
): Promise<Playing> {
  clear_stage()
  // Somebody may have put stand-ins in the place of all views.
  views.only({})
  await Promise.all([load_tools(), views.open()])
  fresh_page([LayerCommand, LoginCommand, GameCommand], epoch)
  if (storage) Object.defineProperty(globalThis, 'localStorage', { value: storage })
  register_proxy('GameProxy', game_proxy())
  const page = connect(server, chat_of(server))
  serve_tables(change_table)
  fit_stage(app.stage.height)
  open_features()
  await AppTool.init_engine()
  return page
}
