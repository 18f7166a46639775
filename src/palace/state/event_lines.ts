/** What an event of the palace's log says. */
import { RED } from '#core/names/colours'
import type { Num, Row } from '#core/names/messages/fields'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { colours } from '#core/tools/colours'
import { palace } from '#core/tools/palace'
import { texts } from '#core/tools/texts'

/** `a_id` is the event's own number, `id` that of the person whom it concerns, `str` its parameters joined by ",". */
export interface PalaceEvent {
  a_id: Num
  msg_id: Num
  id: Num
  str?: string
  name?: string
  meili?: Num
  avatar?: Num
  shine_avatar?: Num
  mid?: Num
  ren_lian_url?: string
  to_id?: Num
  to_name?: string
  pinli?: Num
  price?: Num
  paiming?: Num
  /** Of a marriage between servers: the other family and the child, as JSON. */
  fromData?: string
  childData?: string
}

/** Another family asks for a child who lives here to come home. */
export const REDEMPTION = 6

/** Where its button leads: to the other player, to revenge for a raid, a child or a consort. */
export type FollowUp = 'other' | 'lueduo' | 'hzs' | 'yxd'
type Place = number | 'to_id' | 'avatar' | 'charm' | null
type Slots = Partial<Record<Exclude<Place, null>, Num | undefined>>

/** By message: the slot of each parameter. */
const SHAPES: readonly (readonly [messages: number[], places: Place[], check: FollowUp])[] = [
  [[201], [8, 'to_id', 0, 'avatar', 10, 11], 'lueduo'],
  [[202, 203], [8, 'to_id', 0, 3, 10, 11, 12], 'lueduo'],
  [[207], [3], 'hzs'],
  [[208], [3, 6, 2], 'hzs'],
  [[209], [3, 5, 2, 0, 'to_id'], 'hzs'],
  [[210], [3, 0, 9, 'to_id'], 'hzs'],
  [[211, 212, 213], [0, 3, 'to_id'], 'other'],
  [[214], [0, 3, 6, 2, 'to_id'], 'other'],
  [[215, 216, 217], [1, null, 2], 'hzs'],
  [[218, 219, 220, 221], [3], 'yxd'],
  [[222], [0, 3, 7, 2, 'charm'], 'yxd'],
]
/** Slots pass the colouring as characters for private use, so that no name is read as a mark. */
const MARK = 0xe000

function parsed(json = ''): Row | undefined {
  try {
    return JSON.parse(json) ?? undefined
  } catch {
    return undefined
  }
}

const numeral = (value?: Num): string => texts.num2chinese2(Number(value))

function child_word(value: string): string {
  if (value === '1' || value.includes(Lang.shijian004[1])) return Lang.hzs04
  return value === '2' || value.includes(Lang.shijian004[0]) ? Lang.hzs03 : Lang.hg045
}

function fresh_shijian({ str = '', name }: PalaceEvent, msg: number, places: Place[]) {
  const values = String(str).split(',')
  if (msg === 201 && values.length < places.length) values.unshift('')
  const slots: Slots = { 3: name, ...Object.fromEntries(places.map((place, at) => [place, values[at]])) }
  const sex = String(slots[2] ?? '')
  const variant = msg <= 203 ? Number(!!slots[8]) : msg === 208 ? Number(sex.includes(Lang.shijian004[2])) : undefined
  slots[5] &&= palace.get_mn_wf({ weifen: slots[5], sex })
  slots[2] &&= msg === 208 || msg === 214 ? child_word(sex) : Lang.hg045
  slots[1] &&= numeral(slots[1])
  slots[6] &&= numeral(slots[6])
  slots[12] = (msg === 202 ? Lang.yxd26 : Lang.yxdbt0)[Number(slots[12]) || 0]
  return { slots, variant }
}

function fresh_lyin({ msg_id, to_name, price, paiming, name, pinli = 0 }: PalaceEvent): Slots {
  const gift = ApiTool.getAPINode('PINLI', { g_id: pinli, havename: 1 })?.name
  return { 0: to_name, 1: Number(msg_id) === 223 ? price : numeral(paiming), 2: Lang.hg045, 3: name, 4: gift }
}

/** Its words, whom it shows, and where it leads. Nothing for an event that is unknown or broken. */
export function read_event(event: PalaceEvent) {
  const msg = Number(event.msg_id)
  const phrase = ApiTool.getAPINode('HGTHINGS', { id: msg })
  const family = parsed(event.fromData)
  const child = parsed(event.childData)
  if (!phrase || ((event.fromData || event.childData) && !(family && child))) return undefined
  const [, places, check = 'other'] = SHAPES.find(([messages]) => messages.includes(msg)) ?? []
  const wedding: Slots = child ? { 0: family?.name, 3: `${child.xing ?? ''}${child.name ?? ''}` } : fresh_lyin(event)
  const { slots, variant } = places ? fresh_shijian(event, msg, places) : { slots: wedding, variant: undefined }
  const variants = phrase.content.split('|')
  const marked = variants[(variant ?? Number(event.a_id)) % variants.length] ?? phrase.content
  const who: Row = child ?? event
  const third = slots.charm ? colours.num2color(Number(slots.charm)) : RED
  const runs = texts.setKeywordColor2(
    marked.replace(/\{(\d+)\}/g, (_, slot) => String.fromCharCode(MARK + Number(slot))),
    [RED, colours.num2color(Number(who.meili)), third],
  )
  const filled = (text: string | number = '') =>
    String(text).replace(/[\ue000-\ue00c]/g, (mark) => String(slots[mark.charCodeAt(0) - MARK] ?? ''))
  return {
    line: runs.map((run) => ({ ...run, text: filled(run.text) })),
    avatar: who.shine_avatar || slots.avatar || who.avatar,
    to_id: slots.to_id ?? event.to_id,
    check,
    phrase,
  }
}
