import { AppConfig } from '#core/config/AppConfig'
import { gameFunc } from '#core/names/channels'
import type { Replies } from '#core/names/messages'
import { OZ_TAG } from '#core/names/tags'
import { Lang } from '#core/tables/Lang'
import { branding } from '#core/tools/branding'
import { features } from '#core/tools/features'
import { fronts } from '#core/tools/fronts'

export interface GameNotice {
  text: string
  colour: number
  notice_id: number
  tag: number
}

const CLOSING = { colour: 0x6b4226, tag: 3 }

/** The text that names the customer service, where there is one. */
const service = (): string =>
  features.check_game_func(gameFunc.nokefu) || AppConfig.OZTag === OZ_TAG.HUAWEI_H5
    ? '\n'
    : `${Lang.kefu}${branding.qq_gonggao}\n`

/** The operators' announcements, and what this page has shown already. */
export class Notices {
  notice_data: GameNotice[] = []
  notice_new: number | undefined = undefined

  readonly #shown = new Set<string>()

  /** Was it shown on this page? From now on it was, unless `mark` is false. */
  get_once(key: string, mark = true): boolean {
    const shown = this.#shown.has(key)
    if (mark) this.#shown.add(key)
    return shown
  }

  set_once(key: string): void {
    this.#shown.add(key)
  }

  init_notice({ plat_id, data, is_seven }: Replies['SC_NOTICE_INFO']): void {
    if (Number(plat_id) !== 0 && Number(plat_id) !== 1) {
      fronts.float(Lang.platid)
      return
    }
    const notices = data ?? []
    const last = Number(notices.at(-1)?.notice_id) || notices.length
    this.notice_new = is_seven
    this.notice_data = [
      ...notices,
      { ...CLOSING, text: service(), notice_id: last + 1 },
      { ...CLOSING, text: Lang.zongguan, notice_id: last + 2 },
    ]
  }
}
