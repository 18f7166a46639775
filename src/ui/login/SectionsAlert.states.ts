/*
 * Maps state names to functions that build the reading windows and pass them to over_cover:
 * agreement, policy, age notice and notice board.
 */
import type { States } from '#engine/skin/States'
import { NoticeView } from './NoticeView'
import { over_cover, players } from './specimens'
import { UserAgeAnnoucementAlert } from './UserAgeAnnoucementAlert'
import { UserPrivacyAlert } from './UserPrivacyAlert'

const NOTICE = {
  text: '【更新】七灯渡新开\n千灯顺水，陛下可在开始页面选择新区。新区前七日登录，每日另赠体力六十。',
  colour: 0x2a1526,
  notice_id: 1,
  tag: 1,
}

export const states: States = {
  agreement: () => over_cover(new UserPrivacyAlert({ type: 1 })),
  policy: () => over_cover(new UserPrivacyAlert(undefined)),
  age: () => over_cover(new UserAgeAnnoucementAlert(undefined)),
  board() {
    // The second notice copies the first and changes text and colour, so the board shows two
    // sections in different colours.
    players({
      notice_data: [NOTICE, { ...NOTICE, text: '客服：账号中心的留言簿，陛下写，我们回。', colour: 0x6b4226 }],
    })
    return over_cover(new NoticeView(undefined))
  },
  no_notice() {
    // With no notices from the operators the board can fall back to its line for an empty list.
    players({ notice_data: [] })
    return over_cover(new NoticeView(undefined))
  },
}
