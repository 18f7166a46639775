import { debugging } from '#core/config/options'
import { tween_type } from '#core/names/views'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Animation } from '#engine/motion/Animation'
import { animations } from '#engine/motion/animations'
import type { Tween } from '#engine/motion/tween'
import { Picture } from '#engine/pictures/Picture'
import { resources } from '#engine/pictures/resources'
import { BasicUI } from '#ui/base/BasicUI'
import { FoxPairUI } from './FoxPairUI'
import { type Person, portrait_of, shown_in } from './figures'

export interface FigureOptions {
  skin?: Cell | undefined
  /** A still picture, even when the figure could move. */
  no_dragon?: unknown
  /** Nothing behind a moving figure. */
  nobg?: unknown
  /** A still picture breathes. */
  breath?: unknown
  /** Height above the feet from which it does. */
  verticalCenter?: number
}

const WIDTH = 720
const MIDDLE = WIDTH / 2
/** The feet of moving people, above the lower edge of their still pictures. */
const GROUND = 18

/** Foxes, by the number of her third figure. */
const FOXES: Readonly<Record<string, number>> = { 304: 1, 305: 3, 306: 6, 307: 9 }
/** Who moves under another name, and where. */
const DRAGONS: Readonly<Record<string, { name: string; x: number; above: number }>> = {
  303: { name: 'yjlong', x: 320, above: 560 },
  156: { name: 'mqjiao', x: 460, above: 480 },
}

/** The first of these pictures that there is, in the middle. */
function layer(...keys: string[]): Picture | undefined {
  const key = keys.find((each) => resources.has(each))
  return key ? Object.assign(new Picture(key), { horizontalCenter: 0, verticalCenter: 0 }) : undefined
}

/** An owner's picture is shown as it is, also of somebody who would move. */
const has_file = (key: string): boolean => !!resources.find(key)?.file

/** Somebody at the foot of the screen, as large as life: moving where she can, else a picture that may breathe. */
export class XxkUI extends BasicUI {
  /** Does the figure move by itself? */
  isDragon = false
  /** Who is shown, in which skin and state. */
  private shown = ''
  private portrait: Picture | null = null
  private breath: Tween | null = null
  /** It is to breathe as soon as it is there; and from which height. */
  private wish: { pivot?: number | undefined } | null = null

  constructor() {
    super()
    this.width = WIDTH
    // biome-ignore lint/plugin: whoever has it hangs it up by its foot, or says how high it is
    this.height = Tools.screen_height
    this.touchEnabled = false
  }

  /** Shows whom the record means, or a number or picture. What is shown already stays as it is. */
  change_data(record: Person | Cell, options: FigureOptions = {}): void {
    const person = typeof record === 'object' ? record : {}
    const figure = typeof record === 'object' ? shown_in(record) : record
    const now = [figure, options.skin, person.zhuangtai].join('|')
    if (now !== this.shown) {
      this.clear()
      this.shown = now
      this.show_figure(figure, portrait_of(figure, person, options.skin), options)
    }
    if (options.breath && !this.isDragon) this.start_tween(options.verticalCenter)
    else this.stop_tween()
  }

  clear(): void {
    if (this.portrait) this.oz_remove_tween(this.portrait)
    this.wish = this.breath = this.portrait = null
    this.isDragon = false
    this.shown = ''
    this.removeChildren()
  }

  /** Shows or hides the still picture. */
  init_state(visible: boolean): void {
    if (this.portrait) this.portrait.visible = visible
  }

  start_tween(pivot?: number): void {
    if (this.breath) this.breath.resume()
    else if (this.portrait?.visible && this.portrait.width) this.breathe(this.portrait, pivot)
    else this.wish = { pivot }
  }

  stop_tween(): void {
    this.wish = null
    this.breath?.pause()
  }

  pause_tween(paused: boolean): void {
    if (paused) this.breath?.pause()
    else this.breath?.resume()
  }

  private show_figure(figure: Cell, key: string, { no_dragon, nobg }: FigureOptions): void {
    const is_still = debugging('no_xxk_dra') || has_file(key)
    const moving = is_still ? null : (!no_dragon && this.person(key, nobg)) || this.dragon(figure)
    const foxes = has_file(key) ? undefined : FOXES[figure]
    if (moving) for (const each of moving) this.addChild(each)
    else if (foxes && FoxPairUI.can_be_shown())
      this.addChild(Object.assign(new FoxPairUI(foxes), { width: WIDTH, height: this.height }))
    else void this.show_picture(key)
    this.isDragon = !this.portrait
  }

  /** The moving figure of a still one, between what belongs behind and before it. */
  private person(key: string, nobg: unknown): DisplayNode[] | null {
    const name = key.replace('_png', '')
    const person = this.standing(name)?.play('idle', 0)
    if (!person) return null
    const behind =
      !nobg && (layer(`${name}_di_png`, `${name}_di_jpg`) ?? this.standing(`${name}_di`)?.play(undefined, 0))
    return [behind, person, layer(`${name}_up_png`)].filter((each) => !!each)
  }

  private standing(name: string): Animation | null {
    const figure = animations.make(name)
    return figure && Object.assign(figure, { x: MIDDLE, y: this.height - GROUND })
  }

  private dragon(figure: Cell): DisplayNode[] | null {
    const { name = '', x = 0, above = 0 } = DRAGONS[figure] ?? {}
    const dragon = name ? animations.make(name) : null
    return dragon && [Object.assign(dragon.play(undefined, 0), { x, y: this.height - above })]
  }

  /** Pictures of the web have no size before they have come. By then somebody else may be shown. */
  private async show_picture(key: string): Promise<void> {
    const portrait = this.addChild(Object.assign(new Picture(key), { name: 'mn_p' }))
    this.portrait = portrait
    if (!resources.size(key)) await resources.load(key)
    const size = resources.size(key)
    if (!size || this.portrait !== portrait) return
    Object.assign(portrait, size, { x: (WIDTH - size.width) / 2, y: this.height - size.height })
    if (this.wish) this.breathe(portrait, this.wish.pivot)
  }

  private breathe(portrait: Picture, pivot = 0): void {
    this.breath = this.oz_tween(portrait, { type: tween_type.breath, verticalCenter: pivot })
  }
}
