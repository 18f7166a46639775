import { receive } from './receive'
import { senders } from './send'
import { chat_socket } from './socket'

chat_socket.receive = receive

/** The chat server, for features: the line and what they say over it. */
export const WebTool = {
  ...senders,
  login: (): void => chat_socket.login(),
  logout: (): void => chat_socket.logout(),
  /** Can the player chat now? If not, she is told so unless `toast` is false. */
  check_socket: (toast = true, text?: string): boolean => chat_socket.check(toast, text),
}
