import { app } from '#engine/app'

/**
 * Without a graphics chip, drawing takes most of the machine. From now on every frame is laid out, but after one that is
 * drawn come none for so many ms. The answer draws at once.
 */
export function draw_seldom(apart: number): () => void {
  const draw = app.draw.bind(app)
  let next = 0
  app.draw = () => {
    if (Date.now() < next) app.stage.update()
    else {
      draw()
      next = Date.now() + apart
    }
    // There may be more to draw.
    return true
  }
  return draw
}
