/** The round buttons beside a spirit's figure. */

import { get_talent } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { Lang, text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { EntryLook } from '#hero/common/entries'
import type { ElfRecord } from '#spirit/state/record'
import { HOST_FROM } from '#spirit/state/spirit_lines'

/**
 * What the buttons share with other entry lists, plus what a tap does.
 */
export interface SpiritEntry extends EntryLook {
  act(): void
}

/** Why it may have no assistants. */
function why_not({ mid, assist_to }: ElfRecord): string {
  // Talent is tested first: a spirit below HOST_FROM gets this reason even if it also assists
  // another. At exactly HOST_FROM it passes.
  if (get_talent(mid) < HOST_FROM) return Lang.lyao_zz22
  // A spirit that already assists another cannot have assistants of its own, and the reason names
  // its host. When no host is found there is no refusal.
  const host = retrv('LingYaoProxy').get_elf_by_id(assist_to)
  return host ? Tools.format(Lang.lyao_zz03, host.name) : ''
}

/**
 * Builds the buttons anew from the record at each call; the caller draws them and runs act on a
 * tap.
 */
export function spirit_entries(spirit: ElfRecord): SpiritEntry[] {
  // Asked once per list and used for both the grey look and the tap, so the two agree. After a
  // change of assist_to the list has to be built again.
  const refusal = why_not(spirit)
  const entry = (label: string, form: string, view: string, act: () => void, grey = false): SpiritEntry => ({
    entry: { label, form, view },
    text: text_of(`spirit_entries.${label}`),
    grey,
    ts: false,
    act,
  })
  // A grey button still answers: it floats the reason instead of changing the scene.
  const assist = (): void =>
    refusal ? Tools.float(refusal) : Tools.scene_change('LYaoZhuZhanScreen', { lyao_info: spirit })
  return [
    entry('details', 'book', 'LYaoInfoView', () => Tools.pop_view('LYaoInfoView', { lyao: spirit, show_body: true })),
    entry('rename', 'brush', 'LYaoRename', () => Tools.pop_view('LYaoRename', spirit.id)),
    entry('zhuzhan', 'drum', 'LYaoZhuZhanScreen', assist, !!refusal),
  ]
}
