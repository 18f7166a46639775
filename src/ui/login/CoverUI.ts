import { AppConfig } from '#core/config/AppConfig'
import { channel as kinds } from '#core/config/channel'
import { oz_get_opt, text_opt } from '#core/config/options'
import { OZ_TAG } from '#core/names/tags'
import { branding } from '#core/tools/branding'
import { first_of } from '#core/tools/exists'
import { widget } from '#ui/base/view'
import skin from './CoverUI.skin.xml'

/** Height that the scene is drawn for, and where the palace's roof begins in it. */
const SCENE = 1560
const ROOF = 672
/** What a low stage lacks is cut from the scene: this share at its foot, the rest at its top. */
const AT_FOOT = 0.3

const PLACE = new Set(
  'x y width height scaleX scaleY left right top bottom horizontalCenter verticalCenter rotation alpha'.split(' '),
)

/** What lies behind the start screen: a channel's own picture, if it has one. */
function cover(): string {
  const own = kinds.Is_H5_IOS ? `ib_c_${text_opt('iosbag')}_jpg` : ''
  return first_of(own, kinds.Is_WXG2 || kinds.Is_QQG2 ? 'startscreenBg2_jpg' : '', 'scene-cover_jpg')
}

/** Where the page of an iOS package wants the title: of what it says, the numbers that place it. */
function title_place(): Record<string, number> | undefined {
  const places = oz_get_opt('ib_logo_param') as Record<string, object> | null
  const place = places?.[Math.trunc(Number(text_opt('iosbag')))]
  if (!place) return undefined
  return Object.fromEntries(Object.entries(place).filter(([name, value]) => PLACE.has(name) && Number.isFinite(value)))
}

/** The palace by night, and above it the game's title, as large as the stage allows. */
export class CoverUI extends widget(skin) {
  private room = 0
  private stage_height = SCENE

  override pre_init(): void {
    const place = title_place()
    this.bg_p.source = cover()
    this.logo.source = AppConfig.OZTag === OZ_TAG.PF_nebula ? 'gamebtijwflj_png' : branding.get_channel_logo(true)
    if (place) Object.assign(this.logo, { horizontalCenter: null }, place)
    this.oz_fit((height) => {
      this.stage_height = height
      if (!place) this.fit()
    })
  }

  /** The title begins below this height. */
  set head(value: number) {
    this.room = value
    this.when_ready(() => this.fit())
  }

  private fit(): void {
    const lack = Math.max(0, SCENE - this.stage_height)
    const top = Math.max(this.room, 60 - lack / 10)
    const scale = Math.min(1, (ROOF - lack * (1 - AT_FOOT) - top) / this.logo.height)
    this.bg_p.bottom = -lack * AT_FOOT
    this.bg_p.height = Math.max(SCENE, this.stage_height)
    this.logo.top = top
    this.logo.scaleX = scale
    this.logo.scaleY = scale
  }
}
