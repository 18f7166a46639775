/*
 * Builds named sample screens of the shared player lists: a page of rows at two widths, the
 * helpers' and visit windows, and a text question. `ENTRIES` feeds the rows directly and, reduced
 * to `FRIENDS`, both windows. Each state waits for `open_content` before it makes any node.
 */
import type { FriendEntry } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import type { States } from '#engine/skin/States'
import { open_content } from '#ui/testing'
import { HelpersAlert } from './HelpersAlert'
import { PingbiRender } from './PingbiRender'
import type { PlayerRow } from './PlayerRowRender'
import { SpecimenTextAlert } from './specimens'
import { VisitAlert } from './VisitAlert'

type Entry = PlayerRow & Record<string, unknown>

const button = (label: string, more = {}) => ({ label, action: () => {}, ...more })
const number = (value: number) => ({ icon: 'thing-peony_png', value })

/**
 * Each entry tries another shape of row. The third name has 7 characters, one more than
 * `SHORT_NAME`, so it is written at size 22 rather than 28; having no `line`, it also falls back
 * to the server's line. The second keeps its name under `user_name`.
 */
const ENTRIES: Entry[] = [
  {
    name: '顾晚棠',
    level: 62,
    relation_flag: 1,
    avatar: [102, 204],
    line: '刚刚在线',
    number: number(4820),
    buttons: [button('赠礼'), button('领取', { ts: true })],
  },
  {
    user_name: '半夏',
    user_lv: 55,
    user_avatar: 104,
    line: '3小时前',
    number: number(874),
    buttons: [button('赠礼')],
    done: '已拜访',
  },
  { name: '朕今日不想早朝', level: 120, avatar: [105, 206], sid: 2, buttons: [button('拒绝'), button('同意')] },
  { name: '白栖鹤', level: 41, avatar: ['shps', 0], line: '休养中', buttons: [button('掠夺', { dimmed: true })] },
  { name: '岑闭月', level: 8, avatar: 103, is_biguo: 1, sid: 1 },
]

/**
 * The places give falling values: place 0 becomes id 101 with intimacy 900 and level 62, place 4
 * becomes id 105 with 100 and 58.
 */
const FRIENDS = ENTRIES.map((entry, place) => ({
  user_id: place + 101,
  name: String(entry.name ?? entry.user_name),
  qinmi: 900 - 200 * place,
  level: 62 - place,
  avatar: [102 + place, 204],
}))

class SpecimenHelpersAlert extends HelpersAlert<FriendEntry> {
  protected title = '助力好友'
  protected friends = FRIENDS
  protected notes = '今日还可助力2次'
  protected log = () => {}
  protected renew = { t: OZ_NETS.CS_MB_HY }
  protected help = () => button('助力')
}

class SpecimenVisitAlert extends VisitAlert {
  protected title = '串门'
  /**
   * The second tab is empty on purpose: it shows the window without players but with the renew
   * button, which the first tab hides.
   */
  protected tabs = () => [
    { txt: '好友', players: FRIENDS },
    { txt: '路人', players: [], renew: { label: '换一批', action: () => {} } },
  ]
  protected visit = () => button('拜访')
}

/**
 * Takes a function rather than a finished window, so that nothing is constructed before the
 * content is open.
 */
const alert = (make: () => DisplayNode) => async () => {
  await open_content()
  return make()
}

const rows = (width: number) => async () => {
  await open_content()
  const page = Object.assign(new Group(), { left: 0, right: 0, top: 0, bottom: 0 })
  page.addChild(Object.assign(new Picture('panel_png'), { left: 12, right: 12, top: 12, bottom: 12 }))
  // Rows stand 142 apart from 40 down: 40, 182, 324, 466 and 608. `addChild` hands back the row,
  // which then gets its size, its place and, last, its data.
  for (const [place, data] of ENTRIES.entries())
    Object.assign(page.addChild(new PingbiRender()), { width, horizontalCenter: 0, y: 40 + 142 * place, data })
  return page
}

export const states: States = {
  rows: rows(656),
  in_window: rows(576),
  helpers: alert(() => new SpecimenHelpersAlert()),
  visit: alert(() => new SpecimenVisitAlert()),
  async question() {
    await open_content()
    return new SpecimenTextAlert({})
  },
}
