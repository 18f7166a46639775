import { AttrTools } from '#core/battle/AttrTools'
import { getsx } from '#core/battle/attr/strings'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'

/** Heroes of nations apart have no line in common. */
const EVERYBODY = 4

/** What a custom adds, and for whom it is told. */
export function custom_adds(id: number): string {
  const { Talent = '', xuetong = 0, attribute = '' } = ApiTool.getAPINode('TRAVELNATION', { id }) ?? {}
  const who = Number(Talent) === EVERYBODY ? Lang.xz002 : `${Tools.get_wh_name(xuetong)}${Lang.fzxt}`
  const adds = AttrTools.attr_gains(getsx(attribute))
  return `${who}　${adds.join('　')}`
}
