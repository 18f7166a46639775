import { AppConfig } from '#core/config/AppConfig'
import { oz_get_opt } from '#core/config/options'
import { retrv } from '#core/facade/proxies'
import { read_message } from '#core/json'
import { log_fault } from '#core/log'
import { Main } from '#core/Main'
import { MSG_TYPE, OZ_WEB_CONST } from '#core/names/chat'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { clock } from '#engine/clock'
import { Delivery, type Frame } from './Delivery'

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
/** Beats without a frame after which the line counts as dead. */
const SILENT = 30
/** Seconds before each new attempt; the last one stays. */
const PAUSES = [1, 2, 4, 8, 16, 30]
const LOGINS_A_MINUTE = 3

type State = 'closed' | 'connecting' | 'connected' | 'ready'

/** Has the page closed the chat? */
const is_closed = (): boolean => String(oz_get_opt('chat_limit') ?? '').includes(MSG_TYPE.close)

/** The one line to the chat server: kept up for as long as the player wants to be logged in. */
class ChatSocket {
  state: State = 'closed'
  /** Who takes the frames. */
  receive: (frame: Frame) => void = () => {}
  private delivery = new Delivery()
  private line: Line | null = null
  private wanted = false
  /** Does the server say how many frames it has got? */
  private counts = false
  /** Does it answer beats? Only then does its silence say anything. */
  private answers_beats = false
  /** When the beat was sent that it has answered last, by the device's clock, and those that it has not answered yet. */
  private answered = 0
  private beats: number[] = []
  private heartbeatTimeID = 0
  /** Beats since the last frame. */
  private netCount = 0
  private attempts = 0
  private retry = 0
  private logins: number[] = []

  get connected(): boolean {
    return this.state === 'connected' || this.state === 'ready'
  }

  /** What is heard now was told after this moment, by the device's clock. Without answers to beats a line counts as quick. */
  get told_after(): number {
    return this.answers_beats ? this.answered : clock.epoch()
  }

  /** Connects when needed, and logs the player in. Before she has chosen a role there is nobody to log in. */
  login(): void {
    if (!Main.USER_ID) return
    this.wanted = true
    if (this.connected) this.ask_login()
    else this.connect()
  }

  logout(): void {
    this.wanted = false
    if (this.connected) this.write({ action: OZ_WEB_CONST.OZ_WEB_LOGOUT, user_id: Main.USER_ID })
    this.drop()
  }

  /** For tests: a page that has neither said nor heard anything. */
  clear(): void {
    this.delivery = new Delivery()
    this.answers_beats = false
    this.attempts = 0
    this.logins = []
  }

  /** The server no longer knows the player. */
  login_again(): void {
    const recent = this.logins.filter((time) => time > clock.now() - 60_000)
    this.logins = [...recent, clock.now()]
    if (recent.length < LOGINS_A_MINUTE) this.ask_login()
  }

  /** The server has accepted the login. One that answers no beats may be silent for as long as it likes. */
  ready(isGoServer: boolean): void {
    this.state = 'ready'
    this.attempts = 0
    if (!isGoServer) clock.cancel(this.heartbeatTimeID)
  }

  /** Sends what has waited for the login, and what the last line may have lost. */
  flush(): void {
    for (const frame of this.delivery.again()) this.write(frame)
    if (!this.counts) this.delivery.settle()
  }

  /** Sends the frame, at once or after the login. */
  send(frame: Frame): void {
    if (this.state !== 'ready') {
      this.delivery.wait(frame)
      return
    }
    this.write(this.delivery.count(frame))
    if (!this.counts) this.delivery.settle()
  }

  /** Sends what the next login would ask for anyway: it is lost with the line. */
  write(frame: Frame): void {
    this.line?.send(JSON.stringify(frame))
  }

  /** Can the player chat now? If not, she may be told, and the line is opened. */
  check(toast = true, text?: string): boolean {
    if (this.connected && !is_closed()) return true
    this.connect()
    if (toast) fronts.float(is_closed() ? Lang.weberror3 : (text ?? Lang[this.line ? 'weberror1' : 'weberror2']))
    return false
  }

  private connect(): void {
    if (this.state !== 'closed' || is_closed()) return
    clock.cancel(this.retry)
    this.state = 'connecting'
    this.netCount = 0
    this.counts = false
    this.heartbeatTimeID = clock.every(BEAT, this.heart_beat, this)
    try {
      const line = sockets.open(AppConfig.WEBS_ADD, {
        open: () => this.line === line && this.opened(),
        text: (text) => this.line === line && this.hear(text),
        close: () => this.line === line && this.lost(),
      })
      this.line = line
    } catch (error) {
      log_fault('No line to the chat', error)
      this.lost()
    }
  }

  private opened(): void {
    this.state = 'connected'
    if (this.wanted) this.ask_login()
  }

  private ask_login(): void {
    const { page, heard } = this.delivery
    const { key } = retrv('ChatProxy')
    this.state = 'connected'
    this.write({ action: OZ_WEB_CONST.OZ_WEB_LOGIN, user_id: Main.USER_ID, sid: Main.SER_ID, md5: key, page, heard })
  }

  /**
   * A server that counts wraps each frame: {"n": its number, "got": the last number it has from here, "data": frame}.
   * With any other server `n` is the sender's own number, merely passed on.
   */
  private hear(text: string): void {
    try {
      const told = read_message(text)
      // What has an action of its own is no wrapper, whatever its sender has put beside it.
      const { n, got, data, ...rest } = told.action === undefined ? told : { data: told }
      const frame = data ?? rest
      if (got !== undefined) {
        this.counts = true
        this.delivery.settle(got)
        if (n !== undefined && !this.delivery.take(n)) return
      }
      if (frame.action === OZ_WEB_CONST.OZ_WEB_HEART) {
        this.answers_beats = true
        this.answered = this.beats.shift() ?? this.answered
      }
      if (!(frame.ret < 0)) this.netCount = 0
      this.receive(frame)
    } catch (error) {
      log_fault('A chat frame is dropped', error)
    }
  }

  private heart_beat(): void {
    this.netCount++
    const waits = this.state !== 'ready' || this.answers_beats
    if (waits && this.netCount > SILENT) this.lost()
    else if (this.state === 'ready') {
      if (this.beats.length < SILENT) this.beats.push(clock.epoch())
      this.write({ action: OZ_WEB_CONST.OZ_WEB_HEART, heard: this.delivery.heard })
    }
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
    this.beats = []
    this.state = 'closed'
    clock.cancel(this.heartbeatTimeID)
    clock.cancel(this.retry)
    line?.close()
  }
}

export const chat_socket = new ChatSocket()
