import { emoji_reader } from './emoji'

/** Its left edge, and the top of its line. */
export interface Piece {
  x: number
  y: number
  /** The text, or the emoji's number. */
  key: string
}

export interface TextLayout {
  text_arr: Piece[]
  express_arr: Piece[]
  width: number
  height: number
}

export const BUBBLE = { width: 390, line: 40, emoji: 50, size: 26 }

/** A character with the marks and joined signs that belong to it. */
const CHARACTER = /\p{RI}{2}|.(?:[\p{M}\p{EMod}]|\u200d.)*/gsu

/** One of these may stand beyond the end of a full line, but never begins one. */
const CLOSING = /^[，。！？、；：”’」』）》】…,.!?;:)]$/

/** Cuts a text into the pieces and small emoji of a bubble's lines. */
export function cal_img_txt(text: string, measure: (text: string) => number): TextLayout {
  const emoji_of = emoji_reader()
  const text_arr: Piece[] = []
  const express_arr: Piece[] = []
  let x = 0
  let y = 0
  let open: Piece | undefined

  const break_line = (): void => {
    x = 0
    y += BUBBLE.line
    open = undefined
  }
  const put_emoji = (key: number): void => {
    if (BUBBLE.width - x < BUBBLE.emoji / 1.5) break_line()
    express_arr.push({ x, y, key: String(key) })
    x = Math.min(BUBBLE.width, x + BUBBLE.emoji)
    open = undefined
  }
  const put_character = (character: string): void => {
    const hangs = x <= BUBBLE.width && CLOSING.test(character)
    if (x && !hangs && (open?.x ?? x) + measure((open?.key ?? '') + character) > BUBBLE.width) break_line()
    if (!open) {
      open = { x, y, key: '' }
      text_arr.push(open)
    }
    open.key += character
    x = open.x + measure(open.key)
  }

  for (const part of text.split(/(\[[^[\]]+\])/)) {
    const key = emoji_of(part)
    if (key) put_emoji(key)
    else for (const character of part.match(CHARACTER) ?? []) put_character(character)
  }
  return {
    text_arr,
    express_arr,
    width: y ? BUBBLE.width : Math.min(BUBBLE.width, Math.ceil(x)),
    height: y + BUBBLE.line,
  }
}
