/*
 * Names the states of the mailbox: full, empty, and with one of several mails open. All but the
 * empty one start with an extra mail that is as long as mails get here.
 */
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import { send_mail } from '#dev/server/handlers/mail'
import type { States } from '#engine/skin/States'

/**
 * Twenty characters of title, nine lines of text and seven awards, to strain the layout. In the
 * list the title is cut to 13 characters and "…", which still holds the text tapped for `longest`.
 */
const LONGEST = {
  title: '第十二届跨服竞技场赛季结算：第一千二百名',
  text: '陛下万安。本赛季竞技已毕，谨奉赏赐如下，望陛下笑纳。\n'.repeat(9),
  award: '2#0#300|1#0#1200000|4#901#10|4#902#5|4#903#2|4#904#1|4#41111#20',
}

const mailbox = (...taps: string[]) =>
  member('MailView', {
    prepare: ({ player }) => send_mail(player, LONGEST),
    async walk(game: Game) {
      // Fetches the mails again and waits for the answer, since the taps look for them in the
      // list.
      Tools.cs_data({ t: OZ_NETS.CS_MAIL_INFO })
      await game.settle()
      await game.tap(...taps)
    },
  })

export const states: States = {
  full: mailbox('千灯会将至', 'close_b'),
  empty: member('MailView'),
  letter: mailbox('起居注迟交说明'),
  gift: mailbox('柳津渡进贡'),
  longest: mailbox('第十二届'),
}
