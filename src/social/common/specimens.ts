/*
 * Supplies a text question with sample wording; fields given in the window's own data are spread
 * last and win.
 */
import { Lang } from '#core/tables/Lang'
import { AskTextAlert, type TextQuestion } from './AskTextAlert'

export class SpecimenTextAlert extends AskTextAlert<Partial<TextQuestion>> {
  protected question(): TextQuestion {
    const usual = { title: '备注', prompt: Lang.hd150, longest: 7, hint: '名字不能超过7个字', filtered: true }
    return { ...usual, send: () => () => {}, ...this.adata }
  }
}
