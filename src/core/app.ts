import { platform_line } from '#core/config/options'
import { Main } from '#core/Main'
import { OZ_COMMON, OZ_MARK } from '#core/names/common'
import { type Overlay, PreloadTool } from '#core/preload/PreloadTool'
import { storage } from '#core/storage'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { oz, views } from '#core/views/registry'
import { watch_taps } from '#core/views/taps'
import { app } from '#engine/app'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Label } from '#engine/text/Label'

/** A setting of the device; one that was never made is written down as on. */
function is_on(key: string): boolean {
  const value = storage.get(key)
  if (value === null) storage.set(key, 'open')
  return value !== 'close'
}

function check_local_state(): void {
  const { OZ_MLS_KEY, OZ_MELS_KEY, OZ_FEF_KEY } = OZ_COMMON
  if (!storage.usable) {
    OZ_MARK.MUSIC_PLAY = false
    OZ_MARK.MUSIC_YUYIN_PLAY = false
    OZ_MARK.BY_SHOW = false
    return
  }
  OZ_MARK.MUSIC_PLAY = is_on(OZ_MLS_KEY)
  OZ_MARK.MUSIC_YUYIN_PLAY = is_on(OZ_MELS_KEY)
  OZ_MARK.FIGHT_EFF = storage.get(OZ_FEF_KEY) !== 'close'
}

/** What lies above the views for as long as the page lives. */
async function add_fixture(name: string, layer: DisplayNode): Promise<DisplayNode | undefined> {
  const Made = await views.load(name)
  return Made && layer.addChild(Object.assign(new Made(), { name }))
}

const WATERMARK = { size: 52, bold: true, textColor: 0, alpha: 0.3, touchEnabled: false, horizontalCenter: 0 }

function add_watermark(): void {
  for (const verticalCenter of [-600, -400, 0, 400])
    app.stage.addChild(Object.assign(new Label(), WATERMARK, { verticalCenter, text: `MID:${Main.MID_LOG}` }))
}

/** The start of everything that is seen. */
export const AppTool = {
  /** From now on the player can be told something; what fails to load is told so. */
  async init_engine(): Promise<void> {
    check_local_state()
    LayerManager.open()
    watch_taps(app.stage)
    OZ_MARK.GAME_STATE = true
    Object.assign(globalThis, { oz: Object.assign(oz, { Tools, LayerManager }) })
    await Promise.all(['AlertTip', 'ToastUI'].map((name) => views.load(name)))
    const overlay = await add_fixture('PopLoading', LayerManager._pop_g)
    PreloadTool.overlay = (overlay as DisplayNode & Overlay) ?? null
  },

  /** Once the texts are there: the frame around the game, then its first screen. */
  async add_popload(): Promise<void> {
    await add_fixture('LetterboxUI', LayerManager._top_g)
    const bar = platform_line() ? await add_fixture('TopTipUI', LayerManager._top_g) : undefined
    if (bar) bar.visible = storage.get(OZ_COMMON.TOP_TIP_UI) !== '0'
    if (Main.MID_LOG) add_watermark()
    LayerManager.pre_screen('StartScreen')
  },
}
