/** What another player tells this one proves nothing: it only makes her ask the game server again. */
import { on_web_notice } from '#core/chat/receive'
import { facade } from '#core/facade/facade'
import { WEB_NOTICE } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { clock } from '#engine/clock'

const PAUSE = 5000

const ASKS = {
  friends: [OZ_NETS.CS_FRIEND_DATA, OZ_NETS.CS_FRIEND_SQ_DATA],
  masters: [OZ_NETS.CS_SHITU_DATA, OZ_NETS.CS_SHITU_SHENGQIN],
  bond: [OZ_NETS.CS_TONGPAO_INFO, OZ_NETS.CS_FRIEND_SQ_DATA],
  plunder: [OZ_NETS.CS_LUEDUO_MINE],
  pairs: [OZ_NETS.CS_153_MAIN],
  market: [OZ_NETS.CS_XYD_MAIN],
  events: [OZ_NETS.CS_SHIJIAN_INFO],
  consorts: [OZ_NETS.CS_YXD_DATA],
  guild: [OZ_NETS.CS_UNION_INIT],
}
type Topic = keyof typeof ASKS

/** What keeps an answer from opening a view. */
const SILENT: Readonly<Record<string, object>> = { [OZ_NETS.CS_153_MAIN]: { type: 1 } }

const TOPICS: Readonly<Record<string, Topic>> = {
  [WEB_NOTICE.HAOYOU]: 'friends',
  [WEB_NOTICE.ROSEHEART]: 'friends',
  [WEB_NOTICE.SHITUSQ]: 'masters',
  [WEB_NOTICE.TPAO_XYGP]: 'bond',
  [WEB_NOTICE.TPAO_GEPAO]: 'bond',
  [WEB_NOTICE.TPAO_JIYU]: 'bond',
  [WEB_NOTICE.SANCTION]: 'plunder',
  [WEB_NOTICE.acty153]: 'pairs',
  [WEB_NOTICE.XIAPIN]: 'market',
  [WEB_NOTICE.ELF]: 'market',
  [WEB_NOTICE.wuqi]: 'market',
  [WEB_NOTICE.zjbjy]: 'market',
  [WEB_NOTICE.addZjbjy]: 'market',
  [WEB_NOTICE.ADDFZ]: 'consorts',
  [WEB_NOTICE.TIREN]: 'guild',
}

/** Topics that have just been asked for > has more been heard of them since? */
const pausing = new Map<Topic, boolean>()

/** At once, or when the pause after the last time is over. */
export function ask_again(topic: Topic): void {
  const waits = pausing.has(topic)
  pausing.set(topic, waits)
  if (waits) return
  for (const t of ASKS[topic]) if (facade.hasCommand(`${t}_1`)) cs_data({ t, skip: true, ...SILENT[t] })
  clock.after(PAUSE, () => {
    const due = pausing.get(topic)
    pausing.delete(topic)
    if (due) ask_again(topic)
  })
}

export function hear_notices(): void {
  pausing.clear()
  for (const [kind, topic] of Object.entries(TOPICS)) on_web_notice(kind, () => ask_again(topic))
}
