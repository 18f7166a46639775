import { AppConfig } from '#core/config/AppConfig'
import { oz_get_opt } from '#core/config/options'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { oz_log } from '#core/log'
import { Main } from '#core/Main'
import { MSG_TYPE, OZ_WEB_CONST } from '#core/names/chat'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { clock } from '#engine/clock'

/** One message of the socket, in either direction. */
export interface Frame {
  action: string
  [field: string]: unknown
}

export interface Line {
  send(text: string): void
  close(): void
}

interface Events {
  open(): void
  text(text: string): void
  /** The line is gone, whoever closed it. Comes once. */
  close(): void
}

/** The door to the chat server. A test puts its own in place. */
export const sockets = {
  open(address: string, events: Events): Line {
    const socket = new WebSocket(new URL(address, location.href.replace(/^http/, 'ws')))
    socket.onopen = events.open
    socket.onmessage = ({ data }) => events.text(String(data))
    socket.onclose = events.close
    return socket
  },
}

const BEAT = 1000
/** Beats without an answer after which the line counts as dead. */
const SILENT = 30
/** Seconds before each new attempt; the last one stays. */
const PAUSES = [1, 2, 4, 8, 16, 30]
/** Frames kept until the login; older ones are dropped. */
const MOST_WAITING = 50
const LOGINS_A_MINUTE = 3

type State = 'closed' | 'connecting' | 'connected' | 'ready'

/** Has the page closed the chat? */
const is_closed = (): boolean => String(oz_get_opt('chat_limit') ?? '').includes(MSG_TYPE.close)

/** The one line to the chat server: kept up for as long as the player wants to be logged in. */
class ChatSocket {
  state: State = 'closed'
  /** Who takes the frames. */
  receive: (frame: Frame) => void = () => {}
  private line: Line | null = null
  private wanted = false
  private attempts = 0
  private retry = 0
  private heart = 0
  private beats = 0
  private waiting: Frame[] = []
  private logins: number[] = []

  get connected(): boolean {
    return this.state === 'connected' || this.state === 'ready'
  }

  /** Connects when needed, and logs the player in. */
  login(): void {
    this.wanted = true
    if (this.connected) this.ask_login()
    else this.connect()
  }

  logout(): void {
    this.wanted = false
    if (this.connected) this.write({ action: OZ_WEB_CONST.OZ_WEB_LOGOUT, user_id: Main.USER_ID })
    this.drop()
  }

  /** The server no longer knows the player. */
  login_again(): void {
    const recent = this.logins.filter((time) => time > clock.now() - 60_000)
    this.logins = [...recent, clock.now()]
    if (recent.length < LOGINS_A_MINUTE) this.ask_login()
  }

  /** The server has accepted the login: frames go out at once, and a server that answers beats is watched. */
  ready(beating: boolean): void {
    this.state = 'ready'
    this.attempts = 0
    clock.cancel(this.heart)
    if (beating) this.heart = clock.every(BEAT, this.beat, this)
  }

  /** Sends what has waited for the login. */
  flush(): void {
    const waiting = this.waiting
    this.waiting = []
    for (const frame of waiting) this.write(frame)
  }

  /** Sends the frame, at once or after the login. */
  send(frame: Frame): void {
    if (this.state === 'ready') this.write(frame)
    else this.waiting = [...this.waiting, frame].slice(-MOST_WAITING)
  }

  /** Can the player chat now? If not, she may be told, and the line is opened. */
  check(toast = true, text?: string): boolean {
    if (this.connected && !is_closed()) return true
    this.connect()
    const told = is_closed() ? Lang.weberror3 : (text ?? Lang.weberror1)
    if (toast && told) notice(OZ_NOTICE.SHOW_TOP_UI, { text: told })
    return false
  }

  private connect(): void {
    if (this.state !== 'closed' || is_closed()) return
    clock.cancel(this.retry)
    this.state = 'connecting'
    this.beats = 0
    const line = sockets.open(AppConfig.WEBS_ADD, {
      open: () => this.line === line && this.opened(),
      text: (text) => this.line === line && this.hear(text),
      close: () => this.line === line && this.lost(),
    })
    this.line = line
  }

  private opened(): void {
    this.state = 'connected'
    if (this.wanted) this.ask_login()
  }

  private ask_login(): void {
    const { key } = retrv('ChatProxy')
    this.write({ action: OZ_WEB_CONST.OZ_WEB_LOGIN, user_id: Main.USER_ID, sid: Main.SER_ID, md5: key })
  }

  private write(frame: Frame): void {
    this.line?.send(JSON.stringify(frame))
  }

  private hear(text: string): void {
    this.beats = 0
    try {
      const frame = JSON.parse(text)
      this.receive(frame.data ?? frame)
    } catch (error) {
      oz_log(`A chat frame is dropped: ${error}`, 'error')
    }
  }

  private beat(): void {
    this.beats++
    if (this.beats > SILENT) this.lost()
    else this.write({ action: OZ_WEB_CONST.OZ_WEB_HEART })
  }

  private lost(): void {
    this.drop()
    if (!this.wanted) return
    const pause = PAUSES[Math.min(this.attempts++, PAUSES.length - 1)] ?? 0
    this.retry = clock.after(pause * 1000, this.connect, this)
  }

  private drop(): void {
    const line = this.line
    this.line = null
    this.state = 'closed'
    clock.cancel(this.heart)
    clock.cancel(this.retry)
    line?.close()
  }
}

export const chat_socket = new ChatSocket()
