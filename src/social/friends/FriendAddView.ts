import { AppConfig } from '#core/config/AppConfig'
import { Main } from '#core/Main'
import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { AskTextAlert, type TextQuestion } from '../common/AskTextAlert'
import { LONGEST_SEARCH, not_a_number } from './search'

interface FriendAddParam {
  title: string
  /** The prompt, the hint, and the toast for an empty field. */
  dft_input: string
  tishi?: string
  empty_tishi: string
  request: Request
}

/** Asks whom she seeks: a friend by name, a master or an apprentice by number. */
export class FriendAddView extends AskTextAlert<FriendAddParam> {
  static override readonly S_NAME = 'FriendAddView'

  protected question(): TextQuestion {
    const { title, dft_input, tishi = '', empty_tishi, request } = this.adata
    const question = { title, prompt: dft_input, hint: tishi, empty: empty_tishi, longest: LONGEST_SEARCH }
    if (AppConfig.CURR_SCENE_ID !== 'ShiTuFindScreen') return { ...question, send: (name) => ({ ...request, name }) }
    return {
      ...question,
      objection: (text) => (text === String(Main.USER_ID) ? Lang.input_error[0] : not_a_number(text)),
      send: (content) => ({ ...request, content }),
    }
  }
}
