/*
 * Lets her write a chat line or pick an emoji, and sends it on the channel last addressed. A typed
 * line passes the local word list and then the asynchronous filter, while small emojis are added
 * to the text and big ones are sent at once. Both ways meet in one posting step, which also
 * reports the line to the check of the waiting time. The button shows that time and refreshes
 * itself each second until it is over.
 */
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { MSG_TYPE, WEB_CHAT } from '#core/names/chat'
import { storage } from '#core/storage'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { TileLayout } from '#engine/kit/layouts/TileLayout'
import { widget } from '#ui/base/view'
import { PageUI } from '#ui/controls/PageUI'
import { BiaoqingRender } from '../common/BiaoqingRender'
import { type EmojiItem, emoji_set, emoji_word } from '../state/chat/emoji'
import { stripped } from '../state/chat/Limits'
import skin from './ChatInputUI.skin.xml'

/** No emoji is added to a text of this length. */
const FULL = 40
const IN_ROOM = { type: WEB_CHAT.xteam_lt }
const EFFECTS = 'switchtexiao'
/**
 * The page sizes fill whole rows: 21 is three rows of seven, and 8 is two rows of four.
 */
const SETS = [
  { set: 'small', columns: 7, page: 21 },
  { set: 'big', columns: 4, page: 8 },
] as const

const chat = () => retrv('ChatProxy')
const small_words = (): string[] => emoji_set('small').map(emoji_word)

/** A forbidden word is found also with signs between its characters; the text then loses them. */
function starred(text: string): string {
  const bare = stripped(text)
  // If 代充 is on the list, 代-充 loses its hyphen, matches and becomes a star; without a match the
  // text goes back with its signs.
  const clean = Lang.chatMgz.reduce((rest: string, word: string) => rest.replaceAll(word, '*'), bare)
  return clean === bare ? text : clean
}

export class ChatInputUI extends widget(skin) {
  /** Its height has changed. */
  on_resize = (): void => {}

  private type: string = MSG_TYPE.chat
  private to_id = 0
  private timer = 0
  /** The word filter may take its time: meanwhile another tap does nothing. */
  private checking = false
  private pages: PageUI<EmojiItem> | undefined

  override pre_init(): void {
    this.oz_evter(this.send_b, 'touchTap', this.send_text)
    this.oz_evter(this.emoji_b, 'touchTap', () => this.show_panel(!this.panel_g.visible))
    this.oz_evter(this.delete_b, 'touchTap', this.delete_emoji)
    this.oz_evter(this, 'touchTap', () => chat().check_enabel(this.type, true))
    const data = SETS.map((_, type) => ({ type, txt: Lang.chat_emoji_sets[type] }))
    this.sets_ui.set_list({ data }, this.fill_panel, this)
  }

  /** From now on she writes on that channel, to that partner. What she has typed for another is dropped. */
  address(type: string, to_id: number): void {
    if (type !== this.type || to_id !== this.to_id) this.input_et.text = ''
    this.type = type
    this.to_id = to_id
    this.fresh_button()
  }

  show_panel(open: boolean): void {
    if (open === this.panel_g.visible) return
    this.currentState = open ? 'open' : ''
    // The pages are built at the first opening and kept; a later choice of set replaces them.
    if (open && !this.pages) this.fill_panel(0)
    this.on_resize()
  }

  /** A small emoji is typed, a big one sent. */
  take(express: EmojiItem): void {
    const word = emoji_word(express)
    // The length is checked before the word is added, so at 39 characters an emoji still goes in
    // whole.
    if (express.del) this.input_et.text += this.input_et.text.length < FULL ? word : ''
    else if (this.may_send()) this.post(word, word, true, { express })
  }

  fresh_button(): void {
    const left = chat().check_chat_cd({ type: this.type })
    this.send_b.label = left ? Tools.format_second(left) : Lang.chat_btn0[5]
    // During the wait the button is not dimmed but shows the time left; after it, it is dimmed if
    // she may not write there or has no partner.
    this.send_b.dimmed = !left && !(chat().check_enabel(this.type) && this.has_reader)
    this.input_et.touchEnabled = chat().check_enabel(this.type)
    // The old timer goes first, so that repeated calls do not leave several running side by side.
    this.oz_remove_time(this.timer)
    if (left) this.timer = this.oz_time(this.fresh_button, this, 1000)
  }

  private get has_reader(): boolean {
    return this.type !== MSG_TYPE.private || !!this.to_id
  }

  private fill_panel(place: number): void {
    const { set, columns, page } = SETS[place] ?? SETS[0]
    const all = emoji_set(set)
    // Cuts the set into pages: 50 emojis at 21 a page start at 0, 21 and 42, and the last page has
    // 8.
    const source = all.flatMap((_, from) => (from % page ? [] : [all.slice(from, from + page)]))
    const layout = source.map(() => Object.assign(new TileLayout(), { columns, gapX: 0, gapY: 0 }))
    const point = { gap: 24, vertical: 122 }
    this.pages?.removeSelf()
    this.pages = this.pages_g.addChild(
      new PageUI({ width: 672, height: 264, render: BiaoqingRender, point, source, layout }),
    )
  }

  private delete_emoji(): void {
    const { text } = this.input_et
    const last = small_words().find((word) => text.endsWith(word))
    if (last) this.input_et.text = text.slice(0, -last.length)
  }

  private may_send(): boolean {
    const { type } = this
    if (this.checking || !chat().check_enabel(type) || chat().check_chat_cd({ type }, true)) return false
    if (!this.has_reader) Tools.float(Lang.chat_no_partner)
    return this.has_reader && WebTool.check_socket()
  }

  private async send_text(): Promise<void> {
    if (!this.may_send()) return
    // Held fast before the wait below: the input may be addressed elsewhere meanwhile, and the
    // line must still go where it was written.
    const { type, to_id, input_et } = this
    const written = input_et.text
    const typed = written.replace(/[\r\n]/g, '')
    if (!typed.trim()) return Tools.float(Lang.lt032)
    if (typed === Lang.switchtexiao) {
      input_et.text = ''
      return void storage.set(EFFECTS, storage.get(EFFECTS) === 'open' ? 'close' : 'open')
    }
    const text = starred(typed)
    this.checking = true
    const checked = await Tools.masked(text)
    this.checking = false
    if (!checked) return
    // She may be writing the next line already.
    if (input_et.text === written) input_et.text = ''
    const clean = !checked.includes('*')
    // A sticker is a text of which nothing remains without the small emoji words, and which came
    // through the filter without a star.
    const only_emoji = !small_words().reduce((rest, word) => rest.replaceAll(word, ''), text)
    this.post(clean ? text : checked, text, clean && only_emoji, {}, { type, to_id })
  }

  /** `meant` is what counts against repeating. */
  private post(
    content: string,
    meant: string,
    sticker: boolean,
    other: object,
    { type, to_id } = { type: this.type, to_id: this.to_id },
  ): void {
    const payload = { ...other, ...(to_id ? { to_id } : {}), ...(type === MSG_TYPE.xteam ? IN_ROOM : {}) }
    WebTool.web_msg(content, type, payload, sticker)
    chat().check_chat_cd({ type, content: meant })
    // After the filter's wait the widget may be gone, and refreshing its button would start a
    // timer for nothing.
    if (!this.is_gone) this.fresh_button()
  }
}
