import { Tools } from '#core/tools/Tools'
import { Slider } from '#engine/kit/Slider'
import type { Picture } from '#engine/pictures/Picture'
import { TextInput } from '#engine/text/TextInput'
import { BasicUI } from '#ui/base/BasicUI'
import { painted, picture_key, stretched } from '#ui/buttons/picture_key'
import { place } from '#ui/buttons/place'
import { styled } from '#ui/theme/styled'

export interface CountRange {
  min?: number
  max?: number
  /** By default the least. */
  value?: number
}

export interface CountOptions extends CountRange {
  /** Pictures of the fill, the track and the knob, and their grid. */
  up?: string
  down?: string
  middle?: string
  jiugong?: Picture['scale9Grid']
  /** Of the track. */
  width?: number
  /** From the track to the buttons; or where the buttons stand. */
  gap?: number
  min_x?: number
  plu_x?: number
  /** Toasts for a player who pushes past an end. */
  max_tishi?: string
  min_tishi?: string
  /** The number can be typed as well. */
  input?: boolean
}

const BUTTON = 72
const GAP = 16
const whole = (value: number | undefined, otherwise: number): number => Math.floor(Number(value ?? otherwise)) || 0

/**
 * A player chooses a whole number. Whoever set the range is told it at once, and then each time it changes, by whomever.
 * Where the most is less than the least there is nothing to choose: the number is the most, and the slider is off.
 */
export class CountSliderUI extends BasicUI {
  static override readonly S_NAME: string = 'CountSliderUI'

  private readonly slider = Object.assign(styled(new Slider(), 'stepSlider'), {
    left: 0,
    right: 0,
    verticalCenter: 0,
  })
  private readonly field = styled(new TextInput(), 'number')
  private options: CountOptions = {}
  private fn: ((value: number) => void) | undefined
  private owner: unknown

  constructor() {
    super()
    this.slider.on('change', this.told, this)
    this.slider.on('limit', this.warn, this)
    this.field.digits = true
    this.field.textAlign = 'center'
    this.field.width = 160
    this.field.horizontalCenter = 0
    this.field.top = -40
    this.field.on('change', this.typed, this)
  }

  override pre_init(): void {
    this.addChild(this.slider)
  }

  set_res(options: CountOptions, fn?: (value: number) => void, owner?: unknown): void {
    this.options = options
    this.fn = fn
    this.owner = owner
    if (options.input) this.addChild(this.field)
    this.when_ready(() => this.dress())
    this.set_range(options)
  }

  set_range({ min, max, value }: CountRange): void {
    const least = whole(min, 0)
    this.slider.min = least
    this.slider.max = whole(max, 100)
    this.slider.value = whole(value, least)
    this.told()
  }

  /** Pictures of the buttons that step. */
  set_button_chun(minus: string, plus: string): void {
    this.when_ready(() => {
      for (const [button, key] of [[this.slider.minus, minus] as const, [this.slider.plus, plus] as const]) {
        const face = button?.getChildAt(0) as Picture | undefined
        if (face && painted(key)) face.source = picture_key(key)
      }
    })
  }

  get value(): number {
    return this.slider.value
  }

  set value(value: number) {
    const before = this.value
    this.slider.value = whole(value, before)
    if (this.value !== before) this.told()
  }

  get enabled(): boolean {
    return this.slider.enabled
  }

  set enabled(value: boolean) {
    this.slider.enabled = value
  }

  /** Is there nothing to choose? */
  get empty(): boolean {
    return this.slider.empty
  }

  private dress(): void {
    const { up, down, middle, jiugong = null, width, gap = GAP, min_x, plu_x } = this.options
    const { bar, knob, minus, plus } = this.slider
    const [track, fill] = (bar?.children ?? []) as Picture[]
    if (track && down) Object.assign(track, { source: stretched(down, 'bar_png'), scale9Grid: jiugong })
    if (fill && up) Object.assign(fill, { source: stretched(up, 'bar-jade_png'), scale9Grid: jiugong })
    if (knob && painted(middle)) Object.assign(knob, { source: painted(middle) })
    if (width) this.width = width + 2 * (BUTTON + gap)
    if (bar) place(bar, { left: BUTTON + gap, right: BUTTON + gap })
    if (minus && min_x !== undefined) place(minus, { x: min_x })
    if (plus && plu_x !== undefined) place(plus, { x: plu_x })
  }

  private told(): void {
    this.field.text = this.value
    this.fn?.call(this.owner, this.value)
  }

  private typed(): void {
    this.value = Number(this.field.text)
    this.field.text = this.value
  }

  private warn(): void {
    Tools.float(this.value >= this.slider.max ? this.options.max_tishi : this.options.min_tishi)
  }
}
