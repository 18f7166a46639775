import { Texture } from 'pixi.js'

const SIZE = 64

/** 100 groups with 10 pictures and 2 texts each; 3 of the pictures move in every frame. */
export const GROUPS = 100
export const PICTURES = 10
export const LABELS = 2
export const MOVING = 3
/** Of pictures, and of texts: few enough to be drawn together. */
export const KINDS = 7

function drawn(draw: (c: CanvasRenderingContext2D, kind: number) => void): Texture[] {
  return Array.from({ length: KINDS }, (_, kind) => {
    const canvas = document.createElement('canvas')
    canvas.width = canvas.height = SIZE
    const context = canvas.getContext('2d')
    if (context) draw(context, kind)
    return Texture.from(canvas)
  })
}

export const draw_pictures = (): Texture[] =>
  drawn((c, kind) => {
    c.fillStyle = `hsl(${kind * 50} 60% 50%)`
    c.fillRect(4, 4, SIZE - 8, SIZE - 8)
  })

/** Ready texts, for the page that has no labels. */
export const draw_texts = (): Texture[] =>
  drawn((c, kind) => {
    c.fillStyle = 'white'
    c.font = '20px sans-serif'
    c.fillText(String(1000 + kind), 0, 24)
  })
