/*
 * Checks which views, scene changes and floating texts an answer may bring about, depending on who
 * asked, where she stood then and where she is now. Each test sends requests through the faked
 * `http.send` and lets `pass` move the clock until the answers have run `command`; whatever gets
 * through lands in `opened`. That list is emptied only between tests, so a later `pass` also
 * returns the earlier entries.
 */
import { beforeEach, expect, test } from 'vitest'
import { by_itself, cause } from '#core/cause'
import { AppConfig } from '#core/config/AppConfig'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { always, comes_by_itself, on_behalf } from '#core/net/dispatch'
import { http } from '#core/net/http'
import { expect_inquiries } from '#core/net/inquiries'
import { cs_data, NetLoader } from '#core/net/NetLoader'
import { fresh_page } from '#core/testing'
import { fronts } from '#core/tools/fronts'
import type { AnyView } from '#core/views/names'
import { clock } from '#engine/clock'

const { CS_NOTICE_INFO: LOOK, CS_BUY_INFO: ENTRANCE, CS_SERVER_INFO: DEED } = OZ_NETS
const VIEW = 'View' as AnyView

let opened: string[]
/** What the command of each answer does. */
let command: () => void

beforeEach(() => {
  opened = []
  command = () => fronts.pop_view(VIEW)
  fresh_page([
    {
      // The arrow reads `command` when the answer comes, so a test can replace it after the page
      // is built.
      [OZ_NETS.SC_NOTICE_INFO]: () => command(),
      [OZ_NETS.SC_BUY_INFO]: () => command(),
      [OZ_NETS.SC_SERVER_INFO]: () => command(),
      [OZ_NOTICE.POP_VIEW]: ({ name }) => opened.push(name),
      [OZ_NOTICE.SCENE_CHANGE]: (to) => opened.push(typeof to === 'object' ? to.sname : 'back'),
      [OZ_NOTICE.SHOW_TOP_UI]: ({ text = '' }) => opened.push(text),
    },
  ])
  expect_inquiries(['CS_NOTICE_INFO', 'CS_BUY_INFO'], ['CS_BUY_INFO'])
  AppConfig.CURR_SCENE_ID = 'Home'
  http.send = ({ form }, done) => {
    const t = new URLSearchParams(form).get('t')
    const data = { t, ...(t === DEED && { server_list: [{ id: 1 }], user_info: {} }) }
    const timer = clock.after(1000, () => done(JSON.stringify({ data })))
    return { abort: () => clock.cancel(timer) }
  }
})

/** She is there when the answers come. */
function pass(scene = 'Home'): string[] {
  // The scene changes before the clock moves, so requests already sent are answered in the new
  // scene; 5000 leaves room for several answers of 1000 each.
  AppConfig.CURR_SCENE_ID = scene
  clock.step(5000)
  return opened
}

test('what she has asked to see opens where she waits for it, what she has done wherever she is', () => {
  cs_data({ t: LOOK })
  expect(pass('Map')).toEqual([])
  cs_data({ t: LOOK })
  expect(pass('Map')).toEqual([VIEW])
  cs_data({ t: DEED })
  expect(pass('Home')).toEqual([VIEW, VIEW])
})

test('no answer carries her away from where she has gone meanwhile', () => {
  command = () => fronts.scene_change('Palace' as AnyView)
  cs_data({ t: DEED })
  expect(pass('Map')).toEqual([])
  // Sent from the Map this time, where the answer also finds her.
  cs_data({ t: DEED })
  expect(pass('Map')).toEqual(['Palace'])
})

test('what the page has asked opens nothing and floats no refusal, but for news of her', () => {
  command = () => {
    fronts.pop_view(VIEW)
    fronts.float('refused')
    always(() => fronts.pop_view('Award' as AnyView))
  }
  by_itself(() => cs_data({ t: LOOK }))
  expect(pass()).toEqual(['Award'])
})

test('what has waited for that answer opens for its own cause', () => {
  const waits = on_behalf(() => fronts.pop_view('Room' as AnyView))
  // The callback was bound outside `by_itself`, so it opens its view though the page asked for
  // this answer.
  command = waits
  by_itself(() => cs_data({ t: LOOK }))
  expect(pass()).toEqual(['Room'])
})

test('an entrance opens for her who wishes to enter', () => {
  cs_data({ t: ENTRANCE })
  expect(pass()).toEqual([])
  fronts.enter_by({ t: ENTRANCE })
  expect(pass()).toEqual([VIEW])
})

test('it opens for her, though the page is looking the same up for a callback of its own', () => {
  // This request is still under way when `enter_by` asks for the same `t`.
  by_itself(() => NetLoader.GET_OZ_LOADER({ type: 'net', nop: true, param: { t: ENTRANCE, skip: true } }))
  fronts.enter_by({ t: ENTRANCE })
  expect(pass()).toEqual([VIEW])
})

test('what an answer opens is hers, unless its command says that it comes by itself', () => {
  const seen: boolean[] = []
  const look = () => seen.push(comes_by_itself())
  command = () => {
    look()
    by_itself(look)
  }
  by_itself(() => cs_data({ t: DEED }))
  pass()
  expect(seen).toEqual([false, true])
})

test('a cause goes on through answers, timers and requests, and stays where she had it', () => {
  const seen: unknown[] = []
  command = () => {
    // The first answer swaps the command, so only the second, to the request from the timer, notes
    // its cause. Both come in the Map, the later at about 2010, yet the scene is still that of the
    // first request.
    command = () => seen.push({ ...cause() })
    clock.after(10, () => cs_data({ t: LOOK }))
  }
  by_itself(() => cs_data({ t: DEED }))
  pass('Map')
  expect(seen).toEqual([expect.objectContaining({ unasked: true, scene: 'Home' })])
})
