import { type Attribute, type Element, Fault } from './xml'

/** Reusable parts of layouts by their tag, such as `<heading text="..."/>`: <piece>, its attributes and their defaults, one element. */
export type Pieces = ReadonlyMap<string, Element>

const fill = (attribute: Attribute, given: ReadonlyMap<string, Attribute>): Attribute => ({
  ...attribute,
  value: attribute.value.replace(/\{(\w+)\}/g, (field, name) => given.get(name)?.value ?? field),
})

/** The piece's element for one use of it. What the piece does not declare goes to the element itself. */
function use(piece: Element, user: Element, pieces: Pieces): Element[] {
  const given = new Map(piece.attributes)
  const own = new Map<string, Attribute>()
  for (const [name, attribute] of user.attributes) (given.has(name) ? given : own).set(name, attribute)
  let filled = false

  const copy = (element: Element): Element[] => {
    if (element.name === 'slot') {
      filled = true
      return user.children.flatMap((child) => expand(child, pieces))
    }
    const condition = element.attributes.get('if')
    if (condition && /^(?:false)?$/.test(given.get(condition.value)?.value ?? '')) return []
    const attributes = new Map([...element.attributes].map(([name, attribute]) => [name, fill(attribute, given)]))
    attributes.delete('if')
    return expand({ ...element, attributes, children: element.children.flatMap(copy) }, pieces)
  }

  const [root, second] = piece.children
  if (!root || second) throw new Fault('a piece holds one element', second ?? piece)
  const result = copy({ ...root, attributes: new Map([...root.attributes, ...own]) })
  if (user.children[0] && !filled) throw new Fault(`<${user.name}> holds nothing`, user.children[0])
  return result
}

/** The element with all pieces in it replaced by what they stand for. */
export function expand(element: Element, pieces: Pieces): Element[] {
  const piece = pieces.get(element.name)
  if (piece) return use(piece, element, pieces)
  return [{ ...element, children: element.children.flatMap((child) => expand(child, pieces)) }]
}
