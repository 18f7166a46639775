/** What the game server has decided, and the chat heeds. */
import { corner, shared } from './World'

/** `stranger` 1: only friends may write to her. `muted` and `can_time`: until when she may not write, and not mute. */
export const voice = corner('voice', () => ({ stranger: 0, muted: 0, can_time: 0 }))

/** Only she is told it, so nobody else can log into the chat under her name. */
export const chat_pass = corner('chat_pass', () => ({ key: crypto.getRandomValues(new Uint32Array(4)).join('-') }))

/** Keys of world lines that were taken back. */
export const struck = shared('struck_lines', (): string[] => [])

/** The channel of what is done to the boss of an event; the event's number follows. */
export const BLOWS_AGAINST = 'comments'
