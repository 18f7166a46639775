import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_MARK } from '#core/names/common'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NOTICE } from '#core/names/notices'
import { SOUND_TYPE } from '#core/names/views'
import { CHRISTMAS_CLOTH } from '#core/names/wardrobe'
import { load_later } from '#core/pack'
import { empress, shown_clothes } from '#core/tools/dress'
import { EMPRESS } from '#core/tools/look_in'
import { Tools } from '#core/tools/Tools'
import { views } from '#core/views/registry'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { animations } from '#engine/motion/animations'
import { Picture } from '#engine/pictures/Picture'
import { resources } from '#engine/pictures/resources'
import { widget } from '#ui/base/view'
import { Avatar } from '#ui/clothes/Avatar'
import { FIGURE } from '#ui/clothes/Dressed'
import { YanHuaUI } from '#ui/effects/YanHuaUI'
import skin from './HomeSceneUI.skin.xml'

/** Height that scenes are drawn for. What a low stage lacks is cut at their top, but for this share. */
const SCENE = 1560
const AT_FOOT = 0.15

/** Clouds drift by so much a second, from beyond one side of the screen to beyond the other. */
const SPEED = 6
const CLOUD = 300
const DRIFT = 720 + CLOUD

/** Her villa stands on its shore. */
const LAKE = 'scene-villa_jpg'

/** Fireworks are far away. */
const SMALL = 0.6

/** Where the figure may stand: from below the head plate to above the banner. */
const HEM = 18
const HEAD = 176
const FOOT = 296
const TALLEST = 826

/** The villa's map, as far as the home screen needs it. */
interface Villa extends DisplayNode {
  use_mainscreen_mode(): void
  set_data(layout: string): void
  role_walk(): void
}

/** The costume of the card that she has used, if it can be shown. */
function costume(): DisplayNode | null {
  const { show_id } = retrv('ClothesProxy').bzhuang_card
  if (!show_id) return null
  const { base = '', sca } = Tools.get_bzhuang_info(show_id)
  const moving = animations.make(base)
  if (moving) return Object.assign(moving.play('idle'), { scaleX: sca, scaleY: sca })
  const key = `bzpic_${show_id === 4005 ? 4004 : show_id}_png`
  const size = resources.size(key)
  return size && Object.assign(new Picture(key), { anchorX: size.width / 2, anchorY: size.height })
}

/** Some clothes bring their own music. */
function play_music(): void {
  if (retrv('GameProxy').cloth_flag && retrv('ClothesProxy').dressed.includes(CHRISTMAS_CLOTH))
    Tools.notice(OZ_NOTICE.PLAY_MUSIC, { name: 'christmas', type: SOUND_TYPE.music, dft: true })
}

/** She in these clothes, and the pet that follows her. */
function dressed(clothes: readonly number[]): Avatar {
  const avatar = Object.assign(new Avatar(), { x: -360, height: 0, tall: FIGURE })
  avatar.set_clothes_ids(clothes)
  const { follower } = retrv('ClothesProxy')
  if (follower) avatar.set_pet(follower)
  return avatar
}

const worn_now = (): string => `${retrv('ClothesProxy').bzhuang_card.show_id}|${empress()}`

/** The place the player lives in, by day and by night, and she herself; or her villa. */
export class HomeSceneUI extends widget(skin) {
  private by_ui: Villa | null = null
  private readonly wind = { by: 0 }
  private worn = ''
  private call_off = () => {}

  override pre_init(): void {
    const blow = this.oz_tween(this.wind, { loop: true, onChange: this.drift, onChangeObj: this })
    blow.to({ by: DRIFT }, (DRIFT / SPEED) * 1000)
    // First, since a pet is kept on the stage as it is placed.
    this.oz_fit((height) => this.fit(height))
    this.fresh_scene()
    void this.check_by_show()
  }

  /** The palace at this hour, and she in what she wears by now. */
  fresh_scene(): void {
    if (this.worn !== worn_now()) this.init_avatar()
    const layers = this.by_ui?.visible ? [`${LAKE}${AppConfig.get_time_wish()}`] : AppConfig.get_main_scene()
    for (const [depth, picture] of [this.bg_p, this.front_p, this.front2_p].entries()) {
      const key = layers[depth] ?? ''
      picture.source = resources.has(key) ? key : ''
    }
    const [, hour] = layers[0]?.split('?') ?? []
    this.sky_g.visible = !!hour
    this.cloud_p.source = this.cloud2_p.source = `cloud_png?${hour}`
    this.celebrate(hour === 'time:night')
  }

  /** Fireworks over the palace, for as long as it is night. */
  private celebrate(night: boolean): void {
    if (!night) this.night_g.removeChildren()
    else if (!this.night_g.numChildren) this.night_g.addChild(new YanHuaUI({ yhscale: SMALL }))
  }

  private drift(): void {
    const at = (begin: number): number => ((begin + DRIFT - this.wind.by) % DRIFT) - CLOUD
    this.cloud_p.x = at(640)
    this.cloud2_p.x = at(120)
  }

  init_avatar(): void {
    const { bzhuang_card, bzhuang_end } = retrv('ClothesProxy')
    this.call_off()
    if (bzhuang_card.state === 0) this.call_off = this.oz_at(bzhuang_end, () => this.init_avatar())
    this.worn = worn_now()
    this.avatar_g.removeChildren()
    const clothes = shown_clothes()
    const figure = costume() ?? (clothes ? dressed(clothes) : animations.make(EMPRESS)?.play('idle'))
    if (figure) this.avatar_g.addChild(figure)
    play_music()
  }

  /** Her villa stands in her place while she wants it to. */
  async check_by_show(wish?: { switch_state: boolean }): Promise<void> {
    if (wish) OZ_MARK.BY_SHOW = wish.switch_state
    const shown = OZ_MARK.BY_SHOW && Tools.check_fun_open(MODULE_NAME.furniture, false)
    if (shown && !this.by_ui) await this.build_villa()
    if (this.is_gone) return
    const villa = shown ? this.by_ui : null
    if (this.by_ui) this.by_ui.visible = !!villa
    this.avatar_g.visible = !villa
    this.fresh_scene()
    if (villa) this.init_bieyuan(villa)
  }

  private async build_villa(): Promise<void> {
    const [Made] = await Promise.all([views.load('BYUI'), load_later()])
    if (Made && !this.is_gone) this.by_ui ??= this.addChildAt(new Made() as Villa, 1)
  }

  private init_bieyuan(villa: Villa): void {
    villa.use_mainscreen_mode()
    villa.set_data(find_proxy('BieYuanProxy')?.by_data?.detail ?? retrv('GameProxy').by_detail)
    villa.role_walk()
  }

  private fit(height: number): void {
    const lack = Math.max(0, SCENE - height)
    for (const picture of [this.bg_p, this.front_p, this.front2_p]) {
      picture.bottom = -lack * AT_FOOT
      picture.height = Math.max(SCENE, height)
    }
    this.sky_g.y = -lack * (1 - AT_FOOT)
    const scale = Math.min(TALLEST, height - HEAD - FOOT) / FIGURE
    this.avatar_g.y = height - FOOT - HEM * scale
    this.avatar_g.scaleX = scale
    this.avatar_g.scaleY = scale
  }
}
