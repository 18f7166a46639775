/** As wide as a page of glyphs, and higher than any text. */
const WIDTH = 2048
const HEIGHT = 512

let context: CanvasRenderingContext2D | null = null

/**
 * The canvas on which characters are measured and drawn, white; null where there is no page.
 * It stands in the page, or the browser would not know the page's language and draw some characters in their Japanese forms.
 */
export function textCanvas(): CanvasRenderingContext2D | null {
  if (context || typeof document === 'undefined') return context
  const canvas = document.createElement('canvas')
  canvas.width = WIDTH
  canvas.height = HEIGHT
  canvas.style.display = 'none'
  document.documentElement.append(canvas)
  context = canvas.getContext('2d', { willReadFrequently: true })
  if (context) {
    context.fillStyle = '#fff'
    context.strokeStyle = '#fff'
    context.lineJoin = 'round'
  }
  return context
}
