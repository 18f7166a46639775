/** A member on a channel where so much has been said. */
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { MSG_TYPE } from '#core/names/chat'
import { app } from '#engine/app'
import { animations } from '#engine/motion/animations'
import { openStage, painted } from '#engine/testing'
import { cast } from '../../../content/art/motion/cast'
import { Game } from '../../member/Game'
import { scrollers } from '../../member/screen'
import { play, SHARPNESS } from './scenes'

/** So many lines arrive at once. */
const BURST = 100

const game = new Game('m1')
const lines = () => retrv('ChatProxy').get_msg_type(MSG_TYPE.chat) ?? []

function list() {
  const [scroller] = scrollers()
  if (!scroller) throw new Error('The chat does not scroll')
  return scroller
}

export async function hear(count: number): Promise<void> {
  for (let line = 0; line < count; line++) {
    WebTool.web_msg(`${line}今夜月色甚好${'，好'.repeat(line % 20)}`, MSG_TYPE.chat)
    if (line % BURST === BURST - 1) await game.pass(BURST)
  }
  await game.settle()
  // Its record of all notices is not the client's.
  game.page.hush()
}

/** She has pulled down all that was said. */
export async function enter(count: number): Promise<void> {
  await openStage(1280, SHARPNESS)
  animations.open(cast)
  await game.log_in()
  await hear(count)
  lines().splice(0, lines().length - count)
  await game.open('ChatScreen')
  for (let height = 0; height !== list().endV; ) {
    height = list().endV
    list().scrollV = 0
    list().emit('changeEnd')
    await game.settle()
  }
  app.draw()
  await painted()
}

/** Upwards from the newest. */
export function scroll(frames: number): Promise<void> {
  const { endV } = list()
  return play(frames, (frame) => {
    list().scrollV = endV - frame * 35
  })
}

export const leave = () => game.open('MainScreen')
