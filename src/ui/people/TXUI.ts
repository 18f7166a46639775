import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { get_item_res } from '#core/tools/things'
import { widget } from '#ui/base/view'
import { decorate } from './decorate'
import skin from './TXUI.skin.xml'

/** Avatars of players whom something has befallen: they cover the chosen one. */
const SPECIAL = 'shps'
const SEALED = 'gtou'
const NOTHING = '-1'
/** The avatar of somebody who has not chosen one. */
const FIRST = 1

/** A number is one that the player has chosen, a web address a picture of the platform's, a word one of the game's own. */
function key_of(kind: itemtype, id?: Id): string {
  const text = String(id || (kind === itemtype.HICON ? FIRST : ''))
  if (text === NOTHING || text.startsWith('http')) return text
  return Number(text) ? get_item_res(kind, text) : kind === itemtype.TXK ? 'txk_png' : `tx${text}_png`
}

/** What lists tell of a player's looks. */
export interface Head {
  /** Alone, or with its frame. */
  avatar?: Id | readonly Id[] | undefined
  frame_id?: Id | undefined
  is_biguo?: unknown
  /** The frame of her nobility, and her VIP level. */
  vip_bg?: Id | undefined
  vip?: Id | undefined
  /** The frame of her level, and the level. */
  grade_id?: Id | undefined
  level?: Id | undefined
}

/** A player's avatar and its frame; on request with the badges of her nobility and her level. */
export class TXUI extends widget(skin) {
  /** Anybody's head, with the badges whose frames she has. Nothing stays of the one shown before. */
  show({ avatar = 0, frame_id = 0, is_biguo, vip_bg = 0, vip = 0, grade_id = 0, level = 0 }: Head): void {
    this.set_data([avatar, frame_id].flat(), Number(is_biguo))
    this.when_ready(() => {
      this.vipframe_ui.visible = false
      this.grade_ui.visible = false
      // Of a stranger in the chat the server has told no level yet.
      if (Number(grade_id) && Number(level) !== 0) this.set_grade(grade_id, level)
      if (!vip_bg) return
      this.set_vipframe(vip_bg)
      this.set_viplevel(vip)
    })
  }

  /** [avatar, frame], or an avatar alone. "-1" leaves one out. */
  set_data(value: Id | readonly Id[], is_biguo?: unknown, special?: unknown): void {
    const chosen = [value].flat()
    const [avatar, frame] = special || chosen[0] === SPECIAL ? [SPECIAL] : is_biguo ? [SEALED] : chosen
    this.when_ready(() => {
      decorate(this.tx_p, this.tx_g, key_of(itemtype.HICON, avatar))
      decorate(this.txk_p, this.txk_g, key_of(itemtype.TXK, frame))
    })
  }

  /** Whoever has no nobility yet wears none, whatever frame she has. */
  set_vipframe(id: Id): void {
    this.when_ready(() => this.vipframe_ui.set_data(id))
    this.set_viplevel()
  }

  /** Without a level the player's own. */
  set_viplevel(level: Id = retrv('GameProxy').user_vip): void {
    this.when_ready(() => {
      this.vipframe_ui.visible = Number(level) !== 0
      this.vipframe_ui.set_viplevel(level)
    })
  }

  change_vipframe_scale(scale: number): void {
    this.when_ready(() => void Object.assign(this.vipframe_ui, { scaleX: scale, scaleY: scale }))
  }

  set_grade(id: Id, level?: Id): void {
    this.when_ready(() => {
      this.grade_ui.visible = true
      this.grade_ui.set_data(id)
      if (level !== undefined) this.grade_ui.set_level(level)
    })
  }
}
