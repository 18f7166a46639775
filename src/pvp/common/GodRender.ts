import type { RoleXX } from '#battle/common/RoleXX'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './GodRender.skin.xml'
import type { Life } from './LifeUI'

export interface GodCard {
  name: string
  figure: RoleXX['role_info']
  /** How she is won, while she is not there. */
  lock?: string
  life?: Life | undefined
  /** What is new about her. */
  flag?: string | undefined
  /** Tells more of her. */
  open(): void
}

/** A fighter who keeps her wounds, and can be healed here. A subclass says what its records mean. */
export abstract class GodRender<T> extends row(skin)<T> {
  protected abstract look(record: T): GodCard

  override init_render(): void {
    this.oz_evter(this.card_g, 'touchTap', this.explain)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { name, figure, lock = '', life, flag } = this.look(this.data)
    this.name_t.text = name
    this.figure.role_info = figure
    oz_grayfy(this.figure, !!life?.hp)
    this.lock_t.text = lock
    this.life_ui.visible = !!life
    if (life) this.life_ui.set_data(life)
    this.flag.set_data(flag)
  }

  private explain(): void {
    if (!this.data) return
    const { lock, open } = this.look(this.data)
    if (lock) Tools.float(lock)
    else open()
  }
}
