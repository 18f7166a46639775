/*
 * Passes changes of the role to the native shell and, for channels tagged "hears_roles", to the
 * host page too. The single upload calls send short texts, while qihooUploadData sends one JSON
 * record, built anew from the proxies at that moment. A change of level or name adds this record
 * only after setUpload(true); a direct call of qihooUploadData does not look at that flag.
 */
import { AppConfig } from '#core/config/AppConfig'
import { holds_here } from '#core/config/tags'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_TAG } from '#core/names/tags'
import { cs_data } from '#core/net/NetLoader'
import { storage } from '#core/storage'
import { Lang } from '#core/tables/Lang'
import { numbers } from '#core/tools/numbers'
import { call_external, callNative } from './external'

/** The role's battle power: as last reported, else as stored, else computed. */
function power(): number {
  const hero = retrv('HeroProxy')
  // A 0 counts as unknown here: with last_zl 0 and "5200" stored the result is 5200, and with
  // nothing usable stored teamzl is read.
  return hero.last_zl || Number(storage.get('team_zl')) || hero.teamzl
}

function balance(kind: itemtype, balanceid: string, balancename: string, threshold?: number): object {
  const count = retrv('DataProxy').get_currency(kind) ?? 0
  return { balanceid, balancename, balancenum: numbers.num2str(count, threshold) }
}

/** What the channel's own services want to know about the role. */
export const TapDbTool = {
  /** The home screen has reported the role: from now on changes are reported too. */
  isUpload: false,
  deviceIMEI: '',
  deviceOAID: '',

  setUpload(flag: boolean): void {
    TapDbTool.isUpload = flag
  },

  createRole: (first: string, second: string): void => callNative('createRole', `${first}&${second}`),

  uploadUserData(value: string, level: number | string): void {
    callNative('uploadUserData', `${Main.USER_ID}&${value}&${Main.SER_ID}`)
    // The level goes along, so on XPlatform this also sends CS_USER_LVL, and after setUpload(true)
    // a "levelUp" record.
    TapDbTool.uploadUserLevel(level)
  },

  uploadUserLevel(level: number | string): void {
    callNative('uploadUserLevel', String(level))
    if (TapDbTool.isUpload) TapDbTool.qihooUploadData('levelUp')
    if (AppConfig.OZTag === OZ_TAG.XPlatform) cs_data({ t: OZ_NETS.CS_USER_LVL })
  },

  uploadUserName(name: string): void {
    callNative('uploadUserName', name)
    if (TapDbTool.isUpload) TapDbTool.qihooUploadData('changeName')
  },

  /** Hands the role to the channel, because of "createRole" "enterServer" "levelUp" "changeName" or "exitServer". */
  qihooUploadData(type: string): void {
    if (!holds_here('hears_roles')) return
    const text = JSON.stringify(TapDbTool.getUploadData(type))
    callNative('qihooUploadData', text)
    call_external('upload_user_info', text)
  },

  // With `with_power` false the record has no power field at all, and power() is not called.
  getUploadData(type: string, with_power = true): Record<string, unknown> {
    const game = retrv('GameProxy')
    return {
      type,
      zoneid: Main.SER_ID,
      zonename: Main.SER_NAME,
      roleid: Main.USER_ID,
      rolename: game.user_name,
      rolelevel: game.user_lv,
      vip: game.user_vip,
      balance: [balance(itemtype.YBAO, '1', Lang.ybao, 1_000_000), balance(itemtype.ZIJIN, '2', Lang.hs0034)],
      regiserTime: retrv('Acty2Proxy').t_register_time,
      ...(with_power && { power: power() }),
    }
  },

  /** Each level, for channels that follow the role closely. */
  sdkUploadData(record: object): void {
    // Either condition is enough: the language lets a build through that lacks the tag.
    if (holds_here('hears_levels') || AppConfig.GameLanguage === OZ_TAG.GT_LAN_K)
      callNative('uploadUserLog', JSON.stringify(record))
  },

  uploadLoadResStart(): void {
    if (AppConfig.OZTag === OZ_TAG.MGTV_H5) call_external('loadResStart')
  },
  uploadLoadResEnd(): void {
    if (AppConfig.OZTag === OZ_TAG.MGTV_H5) call_external('loadResFinish')
  },
}
