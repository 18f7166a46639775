import { oz_log } from '#core/log'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { ListItem } from '#engine/kit/ListItem'
import type { Skin } from '#engine/skin/Skin'
import { owning } from './owning'

const PRESSED = 0.95

// A mixin loses the type parameter of what it extends.
const Row = owning(ListItem) as new <T>() => InstanceType<ReturnType<typeof owning<typeof ListItem>>> & ListItem<T>

/** A row or cell of a list. It is handed one record after another; its skin may be its own or the one that the list names. */
export class BasicRender<T = unknown> extends Row<T> {
  static readonly S_NAME: string = ''
  static readonly skin: Skin | undefined

  constructor() {
    super()
    this.name = (this.constructor as typeof BasicRender).S_NAME
  }

  /** Runs once, when all parts exist. */
  init_render(): void {}

  /** Draws `data`: runs with each record, also with the same one again. */
  oz_dataChanged(): void {}

  /** The target shrinks a little while it is pressed. */
  scalefy(target: DisplayNode): void {
    const scale = (value: number) => () => Object.assign(target, { scaleX: value, scaleY: value })
    this.oz_evter(target, 'touchBegin', scale(PRESSED))
    this.oz_evter(target, 'touchEnd', scale(1))
    this.oz_evter(target, 'touchReleaseOutside', scale(1))
  }

  print_data(): void {
    oz_log(this.data)
  }

  protected override onSkin(): void {
    this.init_render()
    super.onSkin()
  }

  protected override dataChanged(): void {
    if (this.data !== undefined) this.oz_dataChanged()
  }

  protected override onRemoved(): void {
    super.onRemoved()
    this.data = undefined
  }
}
