import { expect, test } from 'vitest'
import { MSG_TYPE } from '#core/names/chat'
import { open_house } from './house'
import type { Player } from './Player'

const house = open_house()
const STRIP = 'MainScreen.chat_ui.line_t'
const MANY = 10_000

const run = (player: Player, script: string): Promise<unknown> =>
  player.run(`
    const { WebTool } = await import('/src/core/chat/WebTool.ts')
    const { retrv } = await import('/src/core/facade/proxies.ts')
    const say = (text) => WebTool.web_msg(text, '${MSG_TYPE.chat}')
    ${script}`)

const say = (player: Player, text: string) => run(player, `say(${JSON.stringify(text)})`)

/** Notes every line that arrives: the chat itself keeps only the newest. */
const LISTEN = `
  const { prototype } = (await import('/src/social/state/chat/Lines.ts')).Lines
  const { saveMessage } = prototype
  window.heard = []
  prototype.saveMessage = function (line) {
    if (line.type === '${MSG_TYPE.chat}') heard.push(line.content)
    saveMessage.call(this, line)
  }`
/** The chat logs in some time after the home screen stands. Who joins a channel later finds the line only in its history. */
const JOIN = `
  const { chat_socket } = await import('/src/core/chat/socket.ts')
  while (chat_socket.state !== 'ready') await new Promise((done) => setTimeout(done, 50))
  WebTool.web_add('${MSG_TYPE.chat}')`
const heard = (player: Player) => run(player, `return heard.join('\\n')`)

/** Gives the page a line with a second's delay, for 20 kB a second. The result ends it. */
async function slow({ page }: Player): Promise<() => Promise<void>> {
  const session = await page.context().newCDPSession(page)
  const limits = { latency: 1000, downloadThroughput: 20_000, uploadThroughput: 20_000 }
  await session.send('Network.emulateNetworkConditions', { offline: false, ...limits })
  return () => session.detach()
}

test('two players talk on the home screen, whatever happens to the line', async () => {
  const [lan, mei] = await house.at_home('lan', 'mei')
  for (const player of [lan, mei]) await run(player, LISTEN + JOIN)
  const said = ['今夜灯市见', '<a href="event:x">看这里</a>', '线断了也听得见', '慢一些也到']
  await say(lan, said[0] ?? '')
  // Whoever came second has a number behind her name.
  await mei.reads(STRIP, `${house.role('lan').name}：今夜灯市见`)
  await say(mei, said[1] ?? '')
  await lan.reads(STRIP, '<a href=')

  house.chat.cut()
  await say(lan, said[2] ?? '')
  await mei.reads(STRIP, '线断了也听得见')
  house.chat.shout('{"action":"OZ_WEB_HISTORY_CB","type":"chat","con')

  const hurry = await slow(mei)
  await say(lan, said[3] ?? '')
  await mei.reads(STRIP, '慢一些也到')
  await hurry()

  await run(lan, `for (let n = 0; n < ${MANY}; n++) say(String(n))`)
  house.chat.cut()
  await say(lan, 'the last')
  for (const player of [lan, mei]) await player.reads(STRIP, 'the last')
  const all = [...said, ...Array.from({ length: MANY }, (_, n) => String(n)), 'the last'].join('\n')
  for (const player of [lan, mei]) expect(await heard(player)).toBe(all)
})
