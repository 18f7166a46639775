/*
 * Builds the dialogue view at chosen lines of two chapters, under fixed names. Tables and proxies
 * are filled before the view is made, since it takes its first line from the script while it sets
 * up.
 */
import { register_proxy } from '#core/facade/proxies'
import { AVGProxy } from '#core/guide/AVGProxy'
import { OZ_AVG } from '#core/names/stage'
import { stand_in } from '#core/testing'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { States } from '#engine/skin/States'
import { open_content } from '../testing'
import { AVGView } from './AVGView'

const SCENE = 's101_jpg'

/** A chapter, with so many lines read. */
const at =
  (chapter: string, read = 0): (() => Promise<DisplayNode>) =>
  async () => {
    await open_content('GUIDEJQ SYSFZINFO')
    const script = new AVGProxy()
    register_proxy('AVGProxy', script)
    stand_in('GameProxy', { user_name: '沈知微', user_sex: 0 })
    stand_in('GuideProxy', { slt_role: 302, slt_info: { name: '谢同尘', rname: '同尘' } })
    const param = { type: OZ_AVG.GUIDE, api: { value: chapter } }
    script.get_dyn_arr({ param })
    script.avg_jqs.splice(0, read)
    // Lines counted as read are gone by now, so the scene lands on the one shown first.
    Object.assign(script.avg_jqs[0] ?? {}, { scene_p: SCENE })
    return new AVGView(param)
  }

export const states: States = { first: at('1'), attendant: at('1', 1), me: at('eat'), friend: at('eat', 2) }
