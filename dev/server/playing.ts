import { add_features } from '#boot/features'
import { found } from '#boot/found_lazily'
import { register_proxy, retrv } from '#core/facade/proxies'
import { initgame, LoginCommand } from '#core/host/login'
import { Main } from '#core/Main'
import type { Request, RequestOf } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fresh_page } from '#core/testing'
import { fronts } from '#core/tools/fronts'
import { clock } from '#engine/clock'
import { GameCommand } from '#player/state/GameCommand'
import { game_proxy } from '#player/state/GameProxy'
import { read_table, table_names } from '../content/source'
import { all_texts } from '../content/texts'
import type { ByHand } from './by_hand'
import { connect, type Playing } from './connect'
import { GameServer } from './GameServer'
import { World } from './World'

export type { Playing }

/** For tests that call handlers without a server. */
export function load_tables(): void {
  for (const name of table_names()) ApiTool.add_json(JSON.stringify(read_table(name)), name)
}

function fail(line: string): void {
  throw new Error(line)
}

/**
 * Opens a page with all features and content and no screen, for tests. Only `clock.step` moves its time. Who comes back to a
 * server does so later: it would take the first requests of an equal page for those that it has answered.
 */
export function open_page(known?: GameServer, epoch = known && clock.epoch()): Playing {
  const server = known ?? new GameServer(new World(), fail)
  fresh_page([LoginCommand, GameCommand], epoch)
  load_tables()
  Object.assign(Lang, all_texts())
  register_proxy('GameProxy', game_proxy())
  add_features(found)
  return connect(server)
}

/** On such a page a member of ./accounts enters the game. */
export function enter_game(member: string): void {
  initgame({ id: member })
  clock.step(1000)
  Main.SER_ID = retrv('GameProxy').last_ser
  for (const t of [OZ_NETS.CS_USER_INFO, OZ_NETS.CS_ACTY_INFO]) {
    cs_data({ t })
    clock.step(1000)
  }
}

/** A page with a member in the game. What is in `answers` comes in place of the local server's. */
export function play(member = 'm1', epoch?: number, answers: ByHand = {}): Playing {
  const page = open_page(undefined, epoch)
  page.server.by_hand(answers)
  enter_game(member)
  page.hush()
  return page
}

/** Asks one after the other, however lately it was asked before, and passes the time until each answer has come. */
export function ask<T extends Request['t']>(...requests: RequestOf<T>[]): void {
  for (const request of requests) {
    fronts.cs_data({ ...request, skip: true })
    clock.step(1000)
  }
}
