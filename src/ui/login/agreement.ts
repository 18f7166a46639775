import { AppConfig } from '#core/config/AppConfig'
import { Main } from '#core/Main'
import { gameFunc } from '#core/names/channels'
import { OZ_TAG } from '#core/names/tags'
import { storage } from '#core/storage'
import { features } from '#core/tools/features'
import { store } from '#core/tools/store'

/** Who has agreed on this device, parted by "_"; the tick on the start screen is one more entry. */
const KEY = 'yhxy_agree'
const TICK = 'tick'

/** Who has agreed on this page: "" before anybody logged in. A device that forgets does not ask her twice. */
let agreed: string | undefined

const entries = (): string[] => (storage.get(KEY) ?? '').split('_').filter(Boolean)

/** Consent to the user agreement and the privacy policy. */
export const agreement = {
  /** Does the player still have to agree before she may enter? */
  owed(): boolean {
    const { MEMBER_ID, APP_NOTICE_INFO: shell } = Main
    if (!features.check_game_func(gameFunc.yhxy)) return false
    if (shell.app_yhxy === 1 || AppConfig.OZTag === OZ_TAG.OPPO_WD) return false
    if (agreed === '' && MEMBER_ID) agreement.accept()
    if (agreed === MEMBER_ID) return false
    const by_device = shell.startWay === 2 || AppConfig.OZTag === OZ_TAG.HULUXIA_WD || !MEMBER_ID
    return by_device ? !entries().length : store.check_user_locals(KEY, { set: false, kind: 'm' })
  },

  accept(): void {
    agreed = Main.MEMBER_ID
    store.check_user_locals(KEY, { kind: 'm' })
  },

  /** The tick was changed: nobody's consent is forgotten with it. */
  tick(on: boolean): void {
    const others = entries().filter((entry) => entry !== TICK)
    void store.set_ls(KEY, [...others, ...(on ? [TICK] : [])].map((entry) => `${entry}_`).join(''))
  },

  /** For tests: nobody has agreed on this page. */
  forget(): void {
    agreed = undefined
  },
}
