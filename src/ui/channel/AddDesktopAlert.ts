/*
 * Shows the player how to put the game on her desktop and lets her claim a reward once a minute
 * has passed since the first opening. The channel in `AppConfig.OZTag` picks the skin, the
 * resource group and the tip through `kind`. The time of the first opening is static, so closing
 * the window and opening it again does not restart the wait.
 */
import { AppConfig } from '#core/config/AppConfig'
import { gold } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { clock } from '#engine/clock'
import { popup } from '#ui/base/view'
import { painted } from '#ui/buttons/picture_key'
import { GNumRender } from '#ui/cells/GNumRender'
import { colors } from '#ui/theme/colors'
import skin from './AddDesktopAlert.skin.xml'
import './AddDesktop3Alert.skin.xml'
import './AddDesktop4Alert.skin.xml'

/** The player gets the reward this long after she first saw where it is. */
const GAP_TIME = 60_000

const { PF_BL_GAME, PF_OP_GAME, PF_QQ_GAME, PF_QQG2_GAME, PF_VV_GAME, PF_WX_GAME, PF_WXG2_GAME } = OZ_TAG

interface Kind {
  skin?: string
  group?: string
  tip: string
}
/** Channels with a layout of their own. */
const KINDS: Record<string, Kind> = {
  [PF_OP_GAME]: { skin: 'AddDesktop3Alert', group: 'add_desktop_oppo', tip: 'sctip002' },
  [PF_BL_GAME]: { skin: 'AddDesktop4Alert', group: 'add_desktop_bili', tip: 'sctip003' },
}
/**
 * The channel is read at each call, so a tag that is set after loading still counts.
 */
const kind = (): Kind => KINDS[AppConfig.OZTag] ?? { tip: 'sctip001' }

/** Where an owner shows how it is done on his channel. */
const PICTURES: Record<string, string> = {
  [PF_WX_GAME]: 'wx',
  [PF_WXG2_GAME]: 'wx',
  [PF_VV_GAME]: 'vivo',
  [PF_QQ_GAME]: 'qq',
  [PF_QQG2_GAME]: 'qq',
  dev: 'qq',
}

const REWARDS = [{ type: itemtype.ITEM, id: 2000, num: 5 }, { type: itemtype.ITEM, id: 2010, num: 1 }, gold(188)]
const CELL = { chicun: 90, no_num: true, top: 98, width: 90 }

/** A reward for putting the game on the phone's desktop. */
export class AddDesktopAlert extends popup(skin) {
  static override readonly oz_support = () => [`res.${kind().group ?? 'add_desktop'}`]
  /** Device time of the first opening on this page. */
  static OPEN_TIME = 0

  override set_skinname(): void {
    this.skin = kind().skin ?? skin
  }

  override init_view_by_type(): void {
    // Zero means not opened yet; later openings keep the first time and send no notice.
    if (!AddDesktopAlert.OPEN_TIME) {
      AddDesktopAlert.OPEN_TIME = clock.epoch()
      Tools.notice(OZ_NOTICE.NEW_XIAOHONGDIAN)
    }
    this.oz_evter(this.lq_b, 'touchTap', this.claim)
    // Only the default layout is filled here with a picture and the list of rewards.
    if (!kind().skin) this.show_offer()
    // The interval first fires after a second, so this call sets the tip and the button at once.
    this.count_down()
    this.oz_interval(this.count_down, this, 1000)
  }

  private show_offer(): void {
    // A channel that is not listed asks for the "baidu" picture. If there is no picture,
    // `desktop_ui` is shown in its place.
    const picture = painted(`adddesktop_${PICTURES[AppConfig.OZTag] ?? 'baidu'}`)
    this.bg_p.source = picture ?? ''
    this.bg_p.present = !!picture
    this.desktop_ui.present = !picture
    this.item_list.renderer = GNumRender
    this.item_list.data = REWARDS.map((reward) => ({ ...reward, ...CELL }))
  }

  protected claim(): void {
    Tools.cs_data({ t: OZ_NETS.CS_ADD_DESKTOP, type: 1 })
  }

  protected count_down(): void {
    // After 20 seconds 40 are left. Rounding up turns the last half second into 1, so the button
    // does not appear before the full minute is over.
    const left = Math.ceil((AddDesktopAlert.OPEN_TIME + GAP_TIME - clock.epoch()) / 1000)
    this.lq_b.present = left <= 0
    this.tip_t.present = left > 0
    this.tip_t.textFlow = Tools.setKeywordColor2(Tools.format(text_of(kind().tip), left), [colors.red])
  }
}
