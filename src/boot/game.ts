import { oz_get_opt } from '#core/config/options'
import { prepare_commands } from '#core/facade/commands'
import { register_proxy } from '#core/facade/proxies'
import { addPhoneListener } from '#core/host/AppNativeTool'
import { entries, on_pause } from '#core/host/entries'
import { call_external } from '#core/host/external'
import { LoginCommand } from '#core/host/login'
import { NetCommand } from '#core/net/NetCommand'
import { load_texts } from '#core/tables/load'
import { fit_stage } from '#core/tools/screen'
import { load_tools } from '#core/tools/Tools'
import { app, start } from '#engine/app'
import { GameCommand } from '#player/GameCommand'
import { game_proxy } from '#player/GameProxy'

/** Without a host the page logs its own member in. */
const ts_initgame = (): void => entries.initgame({ id: String(oz_get_opt('mid')) })

async function load_features(): Promise<void> {
  const { add_features } = await import('./features')
  add_features()
}

/** From the page to the first screen. */
export async function run(parent: HTMLElement): Promise<void> {
  await start({ parent, apology: '这台设备无法显示游戏画面，请更新浏览器后再试。' })
  fit_stage(app.stage.height)
  app.stage.on('resize', () => fit_stage(app.stage.height))
  app.stage.on('pause', on_pause)
  register_proxy('GameProxy', game_proxy())
  prepare_commands([NetCommand, LoginCommand, GameCommand])
  Object.assign(globalThis, { Main: entries, ts_initgame })
  addPhoneListener()
  call_external('oz_first_load')
  await Promise.all([load_texts(), load_tools(), load_features()])
}
