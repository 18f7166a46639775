import type { Animation } from '#engine/motion/Animation'
import { animations } from '#engine/motion/animations'
import { Picture } from '#engine/pictures/Picture'
import { resources } from '#engine/pictures/resources'
import { BasicUI } from '#ui/base/BasicUI'
import { painted } from '#ui/buttons/picture_key'
import { FIGURE } from '#ui/clothes/Dressed'
import { MountUI, SADDLE } from '#ui/people/MountUI'
import { type BodyInfo, body_of } from './bodies'

export type Deed = 'idle' | 'attack' | 'cast' | 'hit' | 'fall' | 'cheer' | 'enter'

interface RoleXXInfo extends BodyInfo {
  /** 1 looks to the right. */
  dir?: 1 | -1
  scal?: number
  /** What it does first. */
  ani?: Deed
  /** It is not painted again when it grows or a camera closes in. */
  asLoaded?: boolean
}

const NO_SIZE = { width: 1, height: 1 }

/** How tall people are made, and beasts. */
const NATURAL = { person: 290, guard: 440 }

/** A person, a beast or a costume that moves. It is as tall as its box and stands on the middle of its lower edge. */
export class RoleXX extends BasicUI {
  static override readonly S_NAME: string = 'RoleXX'

  /** Null while it is empty, or only a picture. */
  role: Animation | null = null
  /** An owner's picture of somebody who would move. */
  private still: Picture | null = null
  /** The size of that picture. */
  private natural = NO_SIZE
  private fallen = false
  private mount: MountUI | null = null
  private info: RoleXXInfo | undefined

  constructor(info?: RoleXXInfo) {
    super()
    this.width = 146
    this.height = 186
    this.role_info = info
  }

  get role_info(): RoleXXInfo | undefined {
    return this.info
  }

  set role_info(info: RoleXXInfo | undefined) {
    this.info = info
    this.role?.stop()
    this.removeChildren()
    const own = info && painted(body_of(info).replace(/^fighter/, 'role'))
    this.natural = (own && resources.size(own)) || NO_SIZE
    this.still = own ? this.addChild(new Picture(own)) : null
    this.role = info && !own ? animations.make(body_of(info)) : null
    if (this.role) this.role.asLoaded = info?.asLoaded ?? false
    if (this.role) this.addChild(this.role).on('complete', this.rest, this)
    else if (info?.res && !own) this.addChild(Object.assign(new Picture(info.res), { fit: 'contain' as const }))
    this.mount = this.role && info?.mount ? this.addChild(new MountUI()) : null
    this.mount?.show(info?.mount)
    this.change_ani(info?.ani ?? 'idle')
    this.invalidateLayout()
  }

  /** Afterwards it is idle again; but the fallen stay down, and cheering has no end. */
  change_ani(deed: Deed, speed = 1): void {
    this.mounted = deed !== 'fall'
    this.lies = deed === 'fall'
    if (!this.role) return
    this.role.timeScale = speed
    this.role.play(deed, deed === 'idle' ? 0 : undefined)
  }

  /** It has fallen long ago. */
  lie(): void {
    this.mounted = false
    this.lies = true
    this.role?.hold('fall', Number.MAX_SAFE_INTEGER)
  }

  override arrange(): void {
    const { boxWidth: width, boxHeight: height, role, mount } = this
    const { dir = -1, scal = 1 } = this.info ?? {}
    if (role) {
      const scale = (scal * height) / (role.source.startsWith('guard') ? NATURAL.guard : NATURAL.person)
      role.x = width / 2
      role.y = height
      role.scaleX = -dir * scale
      role.scaleY = scale
      if (!mount?.visible) return
      const size = (scal * height) / FIGURE
      role.y -= SADDLE * size
      Object.assign(mount, { x: width / 2, y: height, scaleX: -dir * size, scaleY: size })
    } else if (this.still) this.place(this.still)
    else this.children[0]?.setBox(0, 0, width, height)
  }

  /** It looks to the left, as everybody is drawn. The fallen lie on their backs. */
  private place(picture: Picture): void {
    const { boxWidth, boxHeight, fallen, natural } = this
    const { dir = -1, scal = 1 } = this.info ?? {}
    const scale = (scal * boxHeight) / natural.height
    const width = scale * (fallen ? natural.height : natural.width)
    const height = scale * (fallen ? natural.width : natural.height)
    const left = (boxWidth - width) / 2
    const x = dir > 0 === fallen ? left : left + width
    const rotation = fallen ? -90 * dir : 0
    Object.assign(picture, { scaleX: -dir * scale, scaleY: scale, rotation })
    picture.setBox(x, boxHeight - height, natural.width, natural.height)
  }

  protected override onRemoved(): void {
    this.role?.stop()
    super.onRemoved()
  }

  private set lies(fallen: boolean) {
    if (this.fallen === fallen) return
    this.fallen = fallen
    this.invalidateLayout()
  }

  /** Who falls lies on the ground, without a mount. */
  private set mounted(mounted: boolean) {
    if (!this.mount || this.mount.visible === mounted) return
    this.mount.visible = mounted
    this.invalidateLayout()
  }

  private rest(): void {
    if (this.role?.current !== 'fall') this.change_ani('idle')
  }
}
