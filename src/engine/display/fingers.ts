import type { Stage } from './Stage'
import type { Touch } from './Touch'

/** Hands the fingers on `canvas` to the touch of `game`. A finger that leaves the canvas stays with it until it is lifted. */
export function listenToFingers(canvas: HTMLCanvasElement, game: { stage: Stage; touch: Touch }): void {
  const place = (event: PointerEvent) => {
    const page = canvas.getBoundingClientRect()
    const x = ((event.clientX - page.left) / page.width) * game.stage.boxWidth
    const y = ((event.clientY - page.top) / page.height) * game.stage.boxHeight
    return [event.pointerId, x, y, event.timeStamp] as const
  }
  // or the browser takes a moving finger to scroll the page
  canvas.style.touchAction = 'none'
  canvas.addEventListener('pointerdown', (event) => {
    if (event.button === 0) game.touch.begin(...place(event))
  })
  window.addEventListener('pointermove', (event) => game.touch.move(...place(event)))
  window.addEventListener('pointerup', (event) => game.touch.end(...place(event)))
  window.addEventListener('pointercancel', (event) => game.touch.cancel(event.pointerId, event.timeStamp))
}
