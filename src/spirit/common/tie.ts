import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ElfListEntry } from '#spirit/state/lists'

/** Says what keeps a spirit from being consumed, and so from that action, such as `Lang.lyao_zz14`. False: nothing does. */
export function tell_tie({ elf_weapon_id, query, assist_to, assist_id }: ElfListEntry, action: string): boolean {
  if (elf_weapon_id) Tools.float(Lang.yaoqi10)
  else if (query) Tools.pop_view('LYaoteamTipAlert', { title: Lang.elfcy041, arr: query })
  else if (assist_to)
    Tools.float(Tools.format(Lang.lyao_zz03, retrv('LingYaoProxy').get_elf_by_id(assist_to)?.name) + action)
  else if (assist_id.length) Tools.float(`${Lang.lyao_zz16}${action}`)
  else return false
  return true
}
