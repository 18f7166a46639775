import type { DisplayNode } from '#engine/display/DisplayNode'

type Properties = Record<string, unknown>

/** What was given, where a property reads what the layout made of it. */
const GIVEN: Record<string, string> = { width: 'explicitWidth', height: 'explicitHeight', x: 'ownX', y: 'ownY' }
/** All that a named font changes. */
const LOOK = 'fontFamily size bold italic textColor stroke strokeColor letterSpacing lineSpacing'.split(' ')

/** What a record changes about the parts of its row; before the next record they are as the skin made them. */
export class Changes {
  private before: { node: Properties; property: string; value: unknown }[] = []

  /** Properties without a value are left alone. */
  set(node: DisplayNode, properties: object): void {
    const target = node as unknown as Properties
    for (const [property, value] of Object.entries(properties)) {
      if (value === undefined) continue
      if (property === 'font') for (const look of LOOK) this.remember(target, look)
      this.remember(target, property)
      target[property] = value
    }
  }

  undo(): void {
    if (!this.before.length) return
    for (const { node, property, value } of this.before.reverse()) node[property] = value
    this.before = []
  }

  private remember(node: Properties, property: string): void {
    this.before.push({ node, property, value: node[GIVEN[property] ?? property] })
  }
}
