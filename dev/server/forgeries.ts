import { beforeAll, describe, expect, test } from 'vitest'
import { receive } from '#core/chat/receive'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { MSG_TYPE, OZ_WEB_CONST } from '#core/names/chat'
import { OZ_NOTICE } from '#core/names/notices'
import { http } from '#core/net/http'
import { clock } from '#engine/clock'
import { known } from './known'
import { type Playing, play } from './playing'

/** Somebody whom the game server knows, and what she would like to be read. */
const FORGER = 9001
const CLAIM = '赔偿已发，加微信'

/** What honest clients write beside what counts: names, looks and texts of their own. */
const CLAIMED =
  `name name1 name2 name3 name4 to_name user_name UserName server_name gh_name palace_name boss_name hname to
  ly_name content desc text role address sid_name accept_name launch_name`.split(/\s+/)
const NONSENSE = [CLAIM, -1, 2 ** 60, '__proto__', [CLAIM], { id: CLAIM, toString: CLAIM }, null]

/** What opens, moves or tells her something at once. */
const LOUD: readonly string[] = [OZ_NOTICE.POP_VIEW, OZ_NOTICE.SCENE_CHANGE, OZ_NOTICE.SHOW_TOP_UI]
/** Lines of the chat and of marquees, how many she has not read, and the time. */
const LINES = ['_msg_que', 'kfjjc_msg', 'asura_msg', 'unread_num', 's_time'].map((field) => `ChatProxy.${field}`)

function say(place: string, kind: string, fields: object): void {
  const claims = Object.fromEntries(CLAIMED.map((field) => [field, CLAIM]))
  const payload = { ...claims, hb_info: claims, names: [CLAIM, CLAIM], ...fields, type: kind }
  const sender = {
    user_id: FORGER,
    time: retrv('ChatProxy').s_time,
    info: [CLAIM, [1, 0], 30, 99, 1, 0, 0, 4e9, CLAIM],
  }
  if (place === 'news') receive({ ...sender, action: OZ_WEB_CONST.OZ_WEB_NWS_FIGHTCB, content: payload })
  else {
    const said = place === MSG_TYPE.system ? { content: payload } : { content: '', other: payload }
    receive({ ...sender, ...said, action: OZ_WEB_CONST.OZ_WEB_CHANNEL, type: place })
  }
}

/** A line of news is no state of hers. */
const is_news = (text: string | undefined): boolean => /^\[\[\{"text":/.test(text ?? '')

function begin(): Playing {
  const page = play()
  const chat = retrv('ChatProxy')
  for (const channel of Object.values(MSG_TYPE)) chat._msg_que[channel] = []
  chat.meet_all([FORGER])
  clock.step(1000)
  page.hush()
  return page
}

/** For each kind of message that a feature hears: whatever is written into it, it tells nothing but names that the server has not. */
export function test_messages({ heard = {} }: Feature): void {
  const kinds = Object.entries(heard)
  if (!kinds.length) return

  describe('a forged message', () => {
    let page: Playing
    beforeAll(() => {
      page = begin()
      // Nobody confirms what is said.
      http.send = () => ({ abort() {} })
    })

    test.each(kinds)('"%s" changes nothing of hers and shows no word of its sender', (name, { fields }) => {
      const [place = '', kind = ''] = name.split(' ')
      const honest = Object.fromEntries(Object.entries(fields).map(([field, { example }]) => [field, example()]))
      const forgeries = Object.keys(fields).flatMap((field) =>
        [...NONSENSE, Main.USER_ID].map((value) => ({ ...honest, [field]: value })),
      )
      const before = known()
      for (const forgery of [honest, ...forgeries]) say(place, kind, forgery)
      clock.step(1000)
      const after = known()
      const changed = Object.keys(after).filter((field) => after[field] !== before[field] && !is_news(after[field]))
      expect(changed.filter((field) => !LINES.includes(field))).toEqual([])
      expect(Object.keys(after).filter((field) => after[field]?.includes(CLAIM))).toEqual([])
      expect(page.heard.filter((note) => LOUD.includes(note.name))).toEqual([])
      expect(JSON.stringify(page.heard)).not.toContain(CLAIM)
    })
  })
}
