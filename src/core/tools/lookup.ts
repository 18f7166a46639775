import { build } from '#core/config/build'
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { fz_zt, hz_zt } from '#core/names/palace'
import { oz_game_mode } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang, text_of } from '#core/tables/Lang'
import type { TextRun } from '#engine/text/look'
import { colours } from './colours'
import { format } from './format'
import { get_item_num } from './owned'
import { is_systemFZ } from './pictures'
import { screen } from './screen'
import { texts } from './texts'
import { get_item_info, get_item_name, get_item_res } from './things'

const ILL: readonly number[] = [fz_zt.oyfhan, fz_zt.xqbzu, fz_zt.zdu, fz_zt.zdsshang]

/** Entries of `Lang.ztlx`, by state; 0 is everything else. */
const CONSORT: Record<number, number> = { [fz_zt.well]: 1, [fz_zt.datai]: 0, [fz_zt.dead]: 6, [fz_zt.chepai]: 7 }
const CHILD: Record<number, number> = {
  [hz_zt.child]: 10,
  [hz_zt.dead]: 6,
  [hz_zt.dead_jfs]: 6,
  [hz_zt.dead_ld]: 6,
  [hz_zt.baby]: 11,
}
const UNSEEN: readonly number[] = [fz_zt.well, fz_zt.datai, fz_zt.chepai]

/** What a state is called: of a consort ("fz"), of a child ("hz"), or only what is wrong with somebody ("xq"). */
function status_to_str(status: number | string, kind: 'fz' | 'hz' | 'xq'): string {
  const state = Number(status)
  if (kind === 'hz') return Lang.ztlx[CHILD[state] ?? 9]
  if (ILL.includes(state)) return Lang.ztlx[2]
  if (kind === 'xq') return UNSEEN.includes(state) ? '' : Lang.ztlx[3]
  return Lang.ztlx[CONSORT[state] ?? 3]
}

export interface Kin {
  avatar?: number | string
  daishu?: string | number
  mid?: number | string
}

/** The blood line of a consort or child. A consort of the game's own gets her generation written in. */
function get_fz_whq(kin: Kin): number {
  if (Number(kin.avatar)) return /^[12]_/.test(String(kin.daishu)) ? 7 : Math.floor(Number(kin.avatar) / 10000)
  const mid = Number(kin.mid)
  if (!(mid < 900)) return 1
  if (!is_systemFZ(mid)) return Number(ApiTool.getHeroHouGongNode({ id: mid })?.wenhua ?? 1)
  const row = ApiTool.getAPINode('SYSFZINFO', { id: mid })
  kin.daishu = `_${row?.daishu}`
  return Number(row?.wenhua ?? 1)
}

/** Side stories that are open for a time have fewer stages. */
const LIMITED: readonly number[] = [27, 28, 29, 30, 31, 38, 39]

function get_sidestory_max_stage(type: number | string): number {
  const limited = LIMITED.includes(Number(type)) || Number(ApiTool.getAPINode('SSTEXT', { type })?.open_time) > 0
  return limited ? OZ_COMMON.SIDE_STORY_NUM_LIMIT : OZ_COMMON.SIDE_STORY_NUM
}

export interface LifeEvent {
  key_id: number
  msg?: number | string
  time: number
  user_name?: string
}

/** Whose palace is on the screen. */
function palace_owner(): string {
  if (build.game_mode === oz_game_mode.tiaoxi) return retrv('FriendProxy').get_curr_tx_friend()?.name ?? ''
  if (build.is_plundering) return find_proxy('LueDuoProxy')?.get_cur_user()?.name ?? ''
  return retrv('GameProxy').user_name
}

function sentence({ key_id, msg = 0, user_name }: LifeEvent, variant: number): string {
  const text: string = text_of(`fzjj${key_id}`) ?? ''
  if (key_id === 2) return texts.format(text, user_name, Lang.yxd26[Number(msg)])
  if (key_id === 8) return texts.format(text, palace_owner())
  if (key_id === 6 || key_id === 21) {
    const rank = ApiTool.getAPINode('JINJI', { id: msg })
    return texts.format(text, variant === 1 ? rank?.weifeng : rank?.weifenb)
  }
  if (key_id === 22 || key_id === 23) return texts.format(text, String(msg).split('|'))
  return key_id === 28 ? texts.format(Lang.mibao11, msg) : texts.format(text, msg)
}

/** What has happened to the consort or child that is shown. Variant 1 names ranks as a man's. */
function get_jianjie(variant = 0): { data: string; jianjie: TextRun[] }[] {
  const events = Object.values(find_proxy('PalaceProxy')?.jianjie ?? {})
  const colour = colours.num2color(200)
  return events.map((event) => ({
    data: format.format_time(event.time, 'nyr'),
    jianjie: texts.setKeywordColor2(sentence(event, variant), [colour]),
  }))
}

interface TipPlace {
  x: number
  y: number
  /** Size of what the tip belongs to, and of the tip. */
  w: number
  h: number
  tip_w: number
  tip_h: number
  type?: string
  underline?: boolean
  /** Stay above. */
  topui?: boolean
}

const STAGE = 720
const GAP = 5

/** Moves the place of a tip beside what it belongs to, where it fits, else below or above. */
function locate_tip(place: TipPlace): TipPlace {
  const { x, y, w, h, tip_w, tip_h, topui } = place
  if (place.type === 'meili') return Object.assign(place, { x: x + 10, y: y - tip_h - 10 })
  if (place.type === 'text' && place.underline)
    return Object.assign(place, { x: Math.max(1, x + w / 2 - 0.77 * tip_w), y: y + h })
  const left = x + w / 2 > STAGE / 2
  const fits = left ? tip_w < x - GAP : tip_w + x + w < STAGE
  place.x = fits ? (left ? x - tip_w - GAP : x + w + GAP) : 0
  if (place.x) place.y = !topui && y < tip_h ? y : y - tip_h
  else place.y = !topui && y + h + tip_h < screen.screen_height - GAP ? y + h + GAP : y - GAP - tip_h
  return place
}

/** Small answers that views ask for everywhere. */
export const lookup = {
  get_item_info,
  get_item_info2: (id: number | string, type: number | string) => get_item_info(type, id),
  get_item_res,
  get_item_name,
  get_item_num,
  status_to_str,
  get_fz_whq,
  get_sidestory_max_stage,
  /** Which of the tables AVGJIBAN holds a bond's story: so far all fit into the first. */
  get_avgjb_fb: (_bond: string): string => '',
  get_jianjie,
  locate_tip,
}
