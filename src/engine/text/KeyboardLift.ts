import { clock } from '../clock'

/** Free room between a field and the keyboard, in CSS pixels. */
const ROOM = 12
/** So many ms after a field was left no keyboard is there any more. */
const SUNK = 600

/** Keeps the page as large as it was while the on-screen keyboard is open, and lifts it until the field stands above the keys. */
export class KeyboardLift {
  private field: HTMLElement | null = null
  private lifted = 0
  /** Of the window for which the page keeps its height. */
  private width = 0
  private pressed = false
  /** Until then, by the clock, the keyboard may still be on its way down. */
  private sinks = 0

  constructor(private readonly page: HTMLElement) {
    const settle = () => this.settle()
    window.addEventListener('resize', settle)
    window.visualViewport?.addEventListener('resize', settle)
    window.visualViewport?.addEventListener('scroll', settle)
    window.addEventListener('pointerdown', () => this.press(true), true)
    window.addEventListener('pointerup', () => this.press(false))
    window.addEventListener('pointercancel', () => this.press(false))
  }

  begin(field: HTMLElement): void {
    this.field = field
    this.settle()
  }

  end(): void {
    this.field = null
    this.sinks = clock.now() + SUNK
    clock.after(SUNK, this.settle, this)
    this.settle()
  }

  /** While a finger is down the page stays: the button under it must not slip away. */
  private press(pressed: boolean): void {
    this.pressed = pressed
    this.settle()
  }

  /** A window that grows, or has another width, is one that she has turned or unfolded. */
  private keepHeight(): void {
    const { page } = this
    const { innerWidth: width, innerHeight: height } = window
    if (page.style.height && width === this.width && height <= page.offsetHeight) return
    this.width = width
    page.style.height = ''
    page.style.height = `${page.offsetHeight}px`
  }

  /** Whenever the keyboard, the window or the field may have moved. */
  settle(): void {
    const { field, page } = this
    const view = window.visualViewport
    if (field && view) {
      this.keepHeight()
      const foot = field.getBoundingClientRect().bottom + this.lifted + ROOM
      this.lifted = Math.max(0, foot - view.offsetTop - view.height)
    } else if (this.pressed) return
    else {
      this.lifted = 0
      // She may have turned or unfolded the phone meanwhile: then the window stays lower than it was.
      if (window.innerHeight >= page.offsetHeight || clock.now() >= this.sinks) page.style.height = ''
    }
    page.style.transform = this.lifted ? `translateY(${-this.lifted}px)` : ''
  }
}
