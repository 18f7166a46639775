import { Branch } from './Branch'
import type { DisplayNode } from './DisplayNode'

class BareNode extends Branch {
  protected override placeView(): void {}
  protected override moveView(): void {}
  protected override showChild(): void {}
  protected override dropChild(): void {}
  protected override restack(): void {}
}

/** For tests without a browser: a node that is laid out and told like any other, and never drawn. */
export function bareNode(properties: Partial<DisplayNode> = {}, ...children: DisplayNode[]): DisplayNode {
  const node = Object.assign(new BareNode() as unknown as DisplayNode, properties)
  for (const child of children) node.addChild(child)
  return node
}
