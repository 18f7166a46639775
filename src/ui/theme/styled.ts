import type { DisplayNode } from '#engine/display/DisplayNode'
import { applyStyle } from '#engine/skin/values'
import './theme'

/** For nodes that code makes: `styled(new Label(), 'note')`. */
export const styled = <T extends DisplayNode>(node: T, style: string): T => applyStyle(node, style)
