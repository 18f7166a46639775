/*
 * Parses layout XML into a tree in which each element and attribute remembers its source and
 * offset, so that a mistake found much later can still be reported by line and column. The
 * parser's events build the tree on a stack of open elements, and the first mistake ends the parse
 * with a Fault.
 */
import { SaxesParser } from 'saxes'

export interface Source {
  readonly file: string
  readonly text: string
}

export interface Place {
  readonly source: Source
  readonly offset: number
}

export interface Attribute extends Place {
  readonly value: string
}

export interface Element extends Place {
  readonly name: string
  readonly attributes: ReadonlyMap<string, Attribute>
  readonly children: readonly Element[]
}

/** A mistake in a layout file, with the place where its author finds it. */
export class Fault extends Error {
  readonly file: string
  readonly line: number
  readonly column: number
  constructor(message: string, { source, offset }: Place) {
    super(message)
    const before = source.text.slice(0, offset)
    this.file = source.file
    this.line = before.split('\n').length
    // Columns count from 1. On the first line no break is found, so -1 is subtracted and offset 0
    // becomes column 1.
    this.column = offset - before.lastIndexOf('\n')
  }
  override toString(): string {
    return `${this.file}:${this.line}:${this.column} ${this.message}`
  }
}

const STRAY = /&(?!(?:amp|lt|gt|quot|apos|#\d+|#x[\da-f]+);)/i

/** Reads a file into elements; anything but elements, attributes and comments is refused. */
export function parse(source: Source): Element {
  const { text } = source
  const parser = new SaxesParser()
  const open: { element: Element; children: Element[] }[] = []
  let attributes = new Map<string, Attribute>()
  let root: Element | undefined
  const fail = (message: string, offset = parser.position) => {
    throw new Fault(message, { source, offset })
  }
  // This searches the raw text before the parser starts, so a bare & is refused in comments too.
  const stray = STRAY.exec(text)
  if (stray) fail('write &amp; for &', stray.index)

  // The parser's own line and column are cut from the message, since the Fault adds its place.
  parser.on('error', (error) => fail(error.message.replace(/^\S*?:?\d+:\d+: /, '')))
  parser.on('doctype', () => fail('a layout has no DOCTYPE'))
  parser.on('text', (words) => words.trim() && fail(`text stands in an attribute: "${words.trim()}"`))
  parser.on('attribute', ({ name, value }) => {
    const offset = text.lastIndexOf(`${name}=`, parser.position)
    attributes.set(name, { value, source, offset: Math.max(offset, 0) })
  })
  parser.on('opentag', ({ name }) => {
    const offset = text.lastIndexOf(`<${name}`, parser.position)
    const children: Element[] = []
    // Attribute events come before the opentag event of their element, so the map is complete
    // here. It is then replaced, not cleared, because the element keeps it.
    const element: Element = { name, attributes, children, source, offset }
    attributes = new Map()
    // `children` is the same array that the element holds, so pushing here fills the parent's
    // read-only list.
    open.at(-1)?.children.push(element)
    root ??= element
    open.push({ element, children })
  })
  parser.on('closetag', () => open.pop())
  parser.write(text).close()
  return root ?? fail('the file is empty', 0)
}
