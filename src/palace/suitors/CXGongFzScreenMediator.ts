import { AppConfig } from '#core/config/AppConfig'
import type { Mediator } from '#core/facade/facade'
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { on_notices } from '#hero/common/on_notices'

/** The type of CS_FZ_INFO that shows a captive. */
const CAPTIVE = 8

interface Screen {
  fresh_cview(): void
  xpin_suc(): void
  toggle_controls(): void
}

/** Back to the plunder list from which she came, or on to the next captive's story. */
function go_on(): void {
  const plunder = find_proxy('LueDuoProxy')
  if (!plunder || retrv('PalaceProxy').jianjie_type === CAPTIVE) return
  if (AppConfig.PREV_SCENE_ID === 'LDOtherScreen') plunder.show_list()
  else plunder.check_fl()
}

export const CXGongFzScreenMediator = (screen: Screen): Mediator =>
  on_notices({
    [OZ_NOTICE.CXG_XPIN_SUC]: () => screen.xpin_suc(),
    [OZ_NOTICE.HIDE_SCREEN]: () => screen.toggle_controls(),
    [OZ_NOTICE.SHOW_ALERT]: go_on,
    [OZ_NOTICE.NAME_CIMING]: ({ body, type }) => {
      const shown = retrv('PalaceProxy').cur_cxgfz
      if (!shown || String(shown.data.id) !== type) return
      shown.data.name = body
      screen.fresh_cview()
    },
  })
