/*
 * Turns a player's earlier names into the plain text of a TextTip, one to a line.
 */
import { Lang } from '#core/tables/Lang'
import { TextTip, type TextTipData } from './TextTip'

interface OldNames extends TextTipData {
  initial_name?: string
  old_name?: readonly { name: string }[]
}

/** What a player was called before. */
export class OldNameTip extends TextTip {
  static override readonly S_NAME = 'OldNameTip'

  constructor({ initial_name = '', old_name = [], ...data }: OldNames) {
    // `Object.values` reads a keyed record as well as an array. Two old names give four lines in
    // all.
    const names = Object.values(old_name).map(({ name }) => name)
    super({ ...data, text: [Lang.tip_first_name + initial_name, Lang.tip_old_names, ...names].join('\n') })
  }
}
