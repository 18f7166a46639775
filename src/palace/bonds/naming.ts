/** A name is granted, or taken away. */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextInput } from '#engine/text/TextInput'
import { colors } from '#ui/theme/colors'
import { granted_name, NAME_FORM, NAME_LENGTH } from '../state/bonds'
import type { ConsortRecord } from '../state/records'

function refusal(name: string): string {
  if (name.length > NAME_LENGTH) return Tools.format(Lang.hzs16, NAME_LENGTH)
  if (!name) return Lang.st011
  if (name.includes('*')) return Lang.st015
  if (retrv('PalaceProxy').check_cizi(name)) return Lang.jf010
  return NAME_FORM.test(name) ? '' : Lang.st004
}

/** The bond of that id is unlocked once she has the name. */
export async function grant_name({ id, mid }: ConsortRecord, input: TextInput, jinfeng_id?: number): Promise<void> {
  const typed = input.text.trim()
  const content = await Tools.masked(typed)
  if (typed && !content) return
  input.text = content
  if (refusal(content)) return void Tools.float(refusal(content))
  retrv('PalaceProxy').jinfeng_jiesuo = jinfeng_id ? { mid, jinfeng_id } : undefined
  Tools.cs_data({ t: OZ_NETS.CS_YXD_PF_CIZI, id, content })
}

/** A name that she has is taken away only after a question. */
export function grant_or_take(consort: ConsortRecord, input: TextInput): void {
  if (!granted_name(consort)) return void grant_name(consort, input)
  const { id } = consort
  Tools.ask_first(
    Tools.setKeywordColor2(Lang.hg021, [colors.red]),
    { t: OZ_NETS.CS_YXD_PF_XIAOZI, id },
    { danger: true },
  )
}
