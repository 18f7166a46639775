import type { Feature } from '#core/facade/feature'
import { chat_proxy } from './ChatProxy'

export const feature: Feature = { state: { ChatProxy: chat_proxy } }
