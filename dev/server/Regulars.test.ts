/*
 * Logs a single member in, connects her page to the chat server and checks that others seem to be
 * about: their blows in the boss's history, and a red packet in the union channel that she can
 * open.
 */
import { expect, test } from 'vitest'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { MSG_TYPE, OZ_WEB_CONST } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { clock } from '#engine/clock'
import { chat_of, connect } from './connect'
import { ask, play } from './playing'

test('who plays alone hears what others do to a boss, and finds the red packet of a member in the chat', () => {
  const { server } = play('act214')
  connect(server, chat_of(server))
  const act_id = 21_400
  ask({ t: OZ_NETS.CS_UNION_MAIN }, { t: OZ_NETS.CS_ASSEMBLY_HB_MAIN, act_id })
  WebTool.login()
  clock.step(1000)
  WebTool.web_msg('229', OZ_WEB_CONST.OZ_WEB_NYM_HISTORY)
  WebTool.web_add(MSG_TYPE.union)
  clock.step(5000)
  const chat = retrv('ChatProxy')
  expect(new Set(chat.union_pvp2_msg.map(({ name }) => name)).size).toBeGreaterThan(3)
  // Since other may be plain text, it is tested before looking for hb_id; lines without one add
  // nothing.
  const packets = (chat.get_web_type_msg(MSG_TYPE.union) ?? []).flatMap(({ other }) =>
    typeof other === 'object' && 'hb_id' in other ? other.hb_id : [],
  )
  const [packet] = retrv('UnionProxy').assembly_red_packet
  expect(packets).toEqual([packet?.redpacket_data.id])
  ask({ t: OZ_NETS.CS_ASSEMBLY_HB_RECV, act_id, id: packets[0] ?? 0 })
  // The entry is read anew and must list more receivers than the packet held from before.
  expect(retrv('UnionProxy').assembly_red_packet[0]?.all_info.length).toBeGreaterThan(packet?.all_info.length ?? 9)
})
