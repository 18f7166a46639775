import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'

/** She leaves something unsaved: she saves it, gives it up, or closes the question and stays. */
export function ask_to_save(question: string, save: () => void, give_up: () => void): void {
  const [setqueding, setquxiao] = Lang.unsaved
  Tools.ask_first(question, save, {
    setqueding,
    setquxiao,
    close_b: 'button-close_png',
    no_close: true,
    cancel: give_up,
  })
}
