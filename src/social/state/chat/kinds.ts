/** What a message is, by its channel and the kind that its payload names. Any other is a plain line. */

import type { ChatMessage } from '#core/chat/messages'
import { retrv } from '#core/facade/proxies'
import { row_of } from '#core/facade/rows'
import { keyed } from '#core/keyed'
import { Main } from '#core/Main'
import { MSG_TYPE } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { players } from '#core/tools/players'
import { emoji_word } from './emoji'
import { deal_post, express_in, type Fields, fields_of, type Line, whole, word } from './foreign'
import type { Heard } from './message'
import { ask_again } from './notices'
import { greeting } from './sentences'

/** Gives what the line is kept with. Nothing: it is dropped. */
type Kind = (sent: Fields, line: Line) => Partial<Line> | undefined

const chat = () => retrv('ChatProxy')
const is_me = (id: unknown): boolean => whole(id) === Main.USER_ID

/** Only the customer service sends these. */
const SERVICE = keyed<Kind>({
  chatlibao: ({ libaoid }) => ({ libaoid: whole(libaoid) || 1 }),
  chatyuyin: ({ yuyin, yuyintime }) => ({ yuyin: word(yuyin), yuyintime: whole(yuyintime) }),
})

/** What is said on these channels concerns everybody on the player's server. */
const OF_SERVER: readonly string[] = [MSG_TYPE.public, MSG_TYPE.xteam]

/** Words, or a big emoji. */
export const talk: Kind = (sent, { content }) => {
  const express = express_in(sent)
  if (express) return { content: emoji_word(express), other: { express } }
  return String(content).trim() ? {} : undefined
}

/** A gift is seen by its two parties only. */
const deal: Kind = (sent, { user_id, hist }) => {
  const post = deal_post(sent)
  if (post?.kjia_id && is_me(post.to_id) && !hist) ask_again([{ t: OZ_NETS.CS_SHIJIAN_INFO }])
  return post && (!post.kjia_id || is_me(user_id) || is_me(post.to_id)) ? { content: '', other: post } : undefined
}

const heard = (place: string, kind: string): Heard | undefined => row_of('heard', `${place} ${kind}`)

/**
 * Hands over the line that is kept of a message, if any: of words at once. Any other kind does what it says as soon as
 * everybody whom it names is known, or the game server has confirmed it. Who has no name at all is not heard.
 */
export function read_kind(line: Line, said: ChatMessage, keep: (line: Line) => void): void {
  const { type, user_id = 0 } = line
  const content = fields_of(said.content)
  // A payload's fields stand inside it, in the content, or beside both.
  const sent = { ...said, ...content, ...fields_of(said.other) }
  const announced = type === MSG_TYPE.system
  const name = word(announced ? content.type : typeof said.other === 'string' ? said.other : sent.type)
  const is_service = players.check_is_zskf(user_id)
  const row = is_service ? undefined : heard(OF_SERVER.includes(type) ? MSG_TYPE.chat : type, name)
  const usual = (): Partial<Line> | undefined => {
    if (name === 'fzp' && !user_id) return { other: name }
    if (type === MSG_TYPE.deal) return deal(sent, line)
    if (announced) return greeting(name, user_id)
    const special = is_service ? SERVICE[name] : undefined
    return special ? { other: name, ...special(sent, line) } : talk(sent, line)
  }
  const take = (more: Partial<Line> | undefined): void => {
    if (more) keep({ ...line, ...more })
  }
  const is_heard = (): boolean => !user_id || !!chat().get_common_info(user_id)
  chat().claim(user_id, said.info)
  if (row)
    chat().meet([user_id, ...row.people(sent)], () => {
      if (is_heard()) row.take(sent, line, (more) => take({ ...(announced ? {} : { other: name }), ...more }))
    })
  else chat().hear(user_id, () => is_heard() && take(usual()))
}
