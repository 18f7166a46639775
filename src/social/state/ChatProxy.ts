import { join } from '#core/facade/topics'
import { Lines } from './Lines'
import { People } from './People'

/** Everything that comes over the chat socket. */
export interface ChatProxy extends People, Lines {}

export const chat_proxy = () => join({}, new People(), new Lines())
