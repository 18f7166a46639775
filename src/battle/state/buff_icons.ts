/*
 * Gives each buff of a figure the names of its icon and frame, worked out from the kind of skill
 * it came from. `show_buffs` asks `set_icon` and `frame_of` for every buff and then drops those
 * with an empty icon. Two tables keyed by skill type say how an id is read; a type without an icon
 * entry falls back to the general skill picture, and one without a quality entry gets no frame.
 */
import { buff_type, skill_type } from '#core/battle/enums'
import { ApiTool } from '#core/tables/ApiTool'
import { pictures } from '#core/tools/pictures'
import type { Figure, ShownBuff } from '../sim/picture'

type BySource<T> = Partial<Record<skill_type, (id: number, buff: ShownBuff) => T>>

/**
 * Ids that pack two numbers are split here and with `% 100`: 1205 gives 12 and 5, without a
 * leading zero.
 */
const hundreds = (id: number): number => Math.floor(id / 100)
/**
 * Places count from the left, starting at 0, and a place beyond the end gives 0.
 */
const digit = (id: number, place: number): number => Number(String(id)[place] ?? 0)
const embodiment = (skill_id: number) => ApiTool.getAPINode('HUASHENFZ', { skill_id })
const gem = (id: number) => ApiTool.getAPINode('EQUIPGEM', { id })
const item = (id: number): string => `item${id}`

/** What the icons of a figure's buffs are read from. */
export const ICON_TABLES = ['HUASHENFZ', 'EQUIPGEM', 'FRUIT', 'GUARD', 'URGENTMAIN', 'UNREALBEAST', 'SKILLNEWGROUP']

/**
 * An entry that returns an empty text hides the buff, while a missing entry leads to the fallback
 * picture in `set_icon`.
 */
const ICONS: BySource<string> = {
  [skill_type.jtuan]: () => item(3167),
  [skill_type.cszl]: (id) => `cszl${id}`,
  [skill_type.cszm]: (id) => `cszm${id}`,
  [skill_type.hs]: (id) => (embodiment(id) ? `sctx${embodiment(id)?.id}` : ''),
  [skill_type.hsse]: (_id, { bufftype }) => `hstype${bufftype === buff_type.buff ? 1 : 2}icon`,
  [skill_type.fruit]: item,
  [skill_type.guard]: (id) => `guardtx${id}`,
  [skill_type.guardj]: (id) => `shenjue_${id % 100}`,
  // The first digit picks the kind and the second the picture: 123 gives `mount2` and 223 gives
  // `river2`. The third digit is the quality, read in `QUALITIES`.
  [skill_type.sunvo]: (id) => `${digit(id, 0) === 1 ? 'mount' : 'river'}${digit(id, 1)}`,
  [skill_type.zhenbao]: (id) => `zhenbao${hundreds(id)}`,
  [skill_type.way]: item,
  [skill_type.jq]: item,
  [skill_type.hj]: (id) => `hjskill${id}`,
  [skill_type.skcloth]: (id) => `spaceskill${hundreds(id)}_${id % 100}`,
  [skill_type.skzh]: (id) => `sbeasttx${hundreds(id)}_${id % 100}`,
  [skill_type.gem]: item,
  [skill_type.stamp]: (id) => `stampskill${gem(id)?.type ?? 1}`,
  [skill_type.ccheng]: (id) => `ccskill${id}`,
  [skill_type.fchao]: () => 'fchao_skill_icon',
  [skill_type.rapt]: (id) => `jzdskill${id}`,
  [skill_type.qgsy]: () => item(10100),
  [skill_type.yw]: () => 'thing-knot',
  [skill_type.ycfc]: () => 'thing-feather',
}

const QUALITIES: BySource<unknown> = {
  [skill_type.hs]: (id) => embodiment(id)?.quality ?? 5,
  [skill_type.fruit]: (id) => ApiTool.getAPINode('FRUIT', { id })?.quality ?? 5,
  // The 1 is added after the default, so a guardian without a row gets quality 6.
  [skill_type.guard]: (id) => Number(ApiTool.getAPINode('GUARD', { id })?.Talent ?? 5) + 1,
  [skill_type.sunvo]: (id) => digit(id, 2),
  [skill_type.zhenbao]: () => 6,
  [skill_type.fchao]: () => 6,
  [skill_type.qgsy]: () => 6,
  // Each thousand above 60000 is one quality higher: 60000 gives 1 and 62500 gives 3.
  [skill_type.way]: (id) => 1 + Math.floor((id - 60000) / 1000),
  [skill_type.jq]: (id) => ApiTool.getAPINode('URGENTMAIN', { id })?.quality ?? 6,
  [skill_type.skzh]: (id) => (ApiTool.getAPINode('UNREALBEAST', { id: hundreds(id) })?.Talent ?? 5) + 1,
  [skill_type.gem]: (id) => gem(id)?.quality ?? 3,
}

/** These are shown on the figure itself. */
const WORN: readonly string[] = ['queyue', 'sjian', 'jianyi', 'bdqx']

/** The picture of what a buff came from; "" for one that is not listed. */
function set_icon(buff: ShownBuff): string {
  if (WORN.includes(buff.name) || buff.skill_id <= 0 || buff.forced) return ''
  const own = ICONS[buff.skill_type]?.(buff.skill_id, buff)
  // The `&&` keeps an empty name empty; otherwise it would become `_png` and pass the filter in
  // `show_buffs`.
  return own === undefined ? pictures.get_mn_res(buff.skill_id, 'skill_icon') : own && `${own}_png`
}

function frame_of(buff: ShownBuff): string {
  // A type without an entry gives NaN, which fails both comparisons below and so ends without a
  // frame, as do 0 and 8.
  const quality = Number(QUALITIES[buff.skill_type]?.(buff.skill_id, buff))
  return quality >= 1 && quality <= 7 ? `itembg${quality}_png` : ''
}

/** The buffs of a figure that a list shows, each with its icon and frame. */
export const show_buffs = ({ buffs }: Pick<Figure, 'buffs'>): (ShownBuff & { icon: string; frame: string })[] =>
  buffs.map((buff) => ({ ...buff, icon: set_icon(buff), frame: frame_of(buff) })).filter(({ icon }) => icon)
