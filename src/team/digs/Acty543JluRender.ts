/*
 * Draws one line of the dig's record. An entry with players is about a demon: its time is written
 * out, and story() builds the sentence from runs of text in which the names are links. Other
 * entries are left to LineRender. A tapped name hands its user id to the listener, which opens the
 * chat popup.
 */
import { retrv } from '#core/facade/proxies'
import { MSG_TYPE } from '#core/names/chat'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import type { LinkEvent } from '#engine/text/LinkEvent'
import type { TextRun } from '#engine/text/look'
import { type Line, LineRender } from '#ui/text/LineRender'
import { colors } from '#ui/theme/colors'
import type { Haunting } from '../state/digs/Digs'

/**
 * What follows 'event:' comes back as the text of the link event and is read as a number there.
 */
const link = ({ user_id, user_name }: Haunting['players'][number]): TextRun => ({
  text: user_name,
  style: { underline: true, textColor: colors.green, href: `event:${user_id}` },
})

/** Each player once: "one, another and a third". */
function names(players: Haunting['players']): TextRun[] {
  const known = players.filter((one, place) => players.findIndex(({ user_id }) => user_id === one.user_id) === place)
  return known.flatMap((player, place) => {
    const between = place === 0 ? '' : place === known.length - 1 ? Lang.he : Lang.dunh
    return [{ text: between }, link(player)]
  })
}

/** What a demon has done, with the players as links to their cards. */
function story({ own, triggered, players }: Haunting): TextRun[] {
  // The last player is the one whom the first three sentences name; without players the line stays
  // empty.
  const last = players.at(-1)
  if (!last) return []
  if (own && triggered) return [link(last), { text: Lang.tj123 }]
  if (own) return [{ text: Lang.tj121 }, link(last), { text: Lang.tj122 }]
  if (triggered) return [{ text: Lang.tj124 }, link(last), { text: Lang.tj125 }]
  // Repeats count here but not among the names: players 1, 2, 1 give two names and the number 3.
  const count = { text: String(players.length), style: { textColor: colors.green } }
  return [{ text: Lang.tj126 }, ...names(players), { text: Lang.tj127 }, count, { text: Lang.tj128 }]
}

/** A line about something that was found, or about a demon. */
export class Acty543JluRender extends LineRender {
  static override readonly S_NAME = 'Acty543JluRender'

  override init_render(): void {
    super.init_render()
    this.oz_evter(this.line_t, 'link', (event) => {
      const user_id = Number((event as unknown as LinkEvent).text)
      if (user_id) retrv('ChatProxy').open_chat_pop({ user_id, type: MSG_TYPE.world })
    })
  }

  override oz_dataChanged(): void {
    const data = this.data as Line | Haunting | null
    if (data && 'players' in data) {
      this.time_t.text = date_text(data.time)
      this.line_t.textFlow = story(data)
    } else super.oz_dataChanged()
  }
}
