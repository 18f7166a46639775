/** A child is visited, or asked what it would do. */
import { channel } from '#core/config/channel'
import { Main } from '#core/Main'
import { hz_zt } from '#core/names/palace'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { lookup } from '#core/tools/lookup'
import { any_of, type Builder, get_sb_api, line_of, REVIEWED, type Spoken } from './compose'
import { ROLE } from './line'
import { type DialogueParam, subject } from './param'

const WED: readonly (number | undefined)[] = [hz_zt.marry, hz_zt.nwf, hz_zt.jfs]
const SCHOOL = 604
const NURSERY = 810

/**
 * The key is built from digits: an adult begins with 2 if wed or betrothed, else 1; then comes the
 * relation, then qizhi. A wed adult with another user's sisheng and a qizhi of 4 reads "234", a
 * child "34", a baby just "4".
 */
function sayings({ zhuangtai, zn_data: { sisheng, qizhi = '', hunpei } = {} }: DialogueParam) {
  const rows = (table: 'AVGBABY' | 'AVGCHILD' | 'AVGADULT', stage: string) =>
    ApiTool.getAPINodes(table, { stage: channel.shh ? REVIEWED : stage })
  const elsewhere = String(sisheng) === String(Main.USER_ID) ? 2 : 3
  // A missing sisheng becomes NaN and counts like 0, so the relation is 1.
  const relation = Number(sisheng) ? elsewhere : 1
  if (zhuangtai === hz_zt.baby) return rows('AVGBABY', `${qizhi}`)
  if (zhuangtai === hz_zt.child) return rows('AVGCHILD', `${relation}${qizhi}`)
  return rows('AVGADULT', `${WED.includes(zhuangtai) || hunpei ? 2 : 1}${relation}${qizhi}`)
}

export const init_zn_avg: Builder = (param) => {
  const { zhuangtai, zn_data, avatar } = param
  const scene = param.scene ?? (zhuangtai === hz_zt.baby ? NURSERY : SCHOOL)
  const usual = { content: zhuangtai === hz_zt.baby ? Lang.sc011 : Lang.hzs60 }
  // Illness comes first, then a random saying, then the fixed text, so there is something to say
  // even when the tables have no row.
  const said: Spoken = get_sb_api({ zhuangtai }) ?? any_of(sayings(param)) ?? usual
  // The row gives only the words and effects; speaker, figure and scene are set over it. A
  // shine_avatar of 0 falls back to the usual figure.
  return [{ ...line_of(said), uname: ROLE, avatar: Number(zn_data?.shine_avatar) || avatar, scene, hzstate: zhuangtai }]
}

export const init_znxg: Builder = (param) => {
  const child = subject(param)
  const { avatar, zhuangtai: hzstate, meili } = child
  // An unknown question leaves the script empty, so no choice is offered.
  const content = ApiTool.getAPINode('XUANZE', { id: param.xuanze ?? 0 })?.question
  const scene = ApiTool.getAPINode('ZHAOJIANSCENE', { BloodId: lookup.get_fz_whq({ ...child }) })?.Train ?? SCHOOL
  return content ? [{ uname: ROLE, content, avatar, hzstate, scene, meili, opt: 'xingge' }] : []
}
