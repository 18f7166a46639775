import type { Animation } from '#engine/motion/Animation'
import { animations } from '#engine/motion/animations'
import { Picture } from '#engine/pictures/Picture'
import { BasicUI } from '#ui/base/BasicUI'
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

/** How tall people are made, and beasts. */
const NATURAL = { person: 290, guard: 440 }

/** A person, a beast or a costume that moves. It is as tall as its box and stands on the middle of its lower edge. */
export class RoleXX extends BasicUI {
  static override readonly S_NAME: string = 'RoleXX'

  /** Null while it is empty, or only a picture. */
  role: Animation | null = null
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
    this.role = info ? animations.make(body_of(info)) : null
    if (this.role) this.role.asLoaded = info?.asLoaded ?? false
    if (this.role) this.addChild(this.role).on('complete', this.rest, this)
    else if (info?.res) this.addChild(Object.assign(new Picture(info.res), { fit: 'contain' as const }))
    this.change_ani(info?.ani ?? 'idle')
    this.invalidateLayout()
  }

  /** Afterwards it is idle again; but the fallen stay down, and cheering has no end. */
  change_ani(deed: Deed, speed = 1): void {
    if (!this.role) return
    this.role.timeScale = speed
    this.role.play(deed, deed === 'idle' ? 0 : undefined)
  }

  override arrange(): void {
    const { boxWidth: width, boxHeight: height, role } = this
    const { dir = -1, scal = 1 } = this.info ?? {}
    if (role) {
      const scale = (scal * height) / (role.source.startsWith('guard') ? NATURAL.guard : NATURAL.person)
      role.x = width / 2
      role.y = height
      role.scaleX = -dir * scale
      role.scaleY = scale
    } else this.children[0]?.setBox(0, 0, width, height)
  }

  protected override onRemoved(): void {
    this.role?.stop()
    super.onRemoved()
  }

  private rest(): void {
    if (this.role?.current !== 'fall') this.change_ani('idle')
  }
}
