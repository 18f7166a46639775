/** A member id, server id or role id: the host and the server send numbers and numeric text alike. */
export type Id = string | number

/** Push-notice settings and start mode of the native shell; a shell may send more of its own. */
interface AppNoticeInfo {
  version: number
  noticeSwitch: boolean
  registenerID: string
  startWay?: number
  app_yhxy?: number
  [more: string]: unknown
}

/** Who is logged in, and what the host said about it. Plain data: everybody reads it, the host's entries write it. */
export const Main = {
  MEMBER_ID: '',
  /** Login key: goes to the game server only, never into a log, an address or storage. */
  MEMBEK_ID: '',
  OPEN_ID: '' as Id,
  PLATFORM: '',
  TD_SHARE: undefined as unknown,
  /** When set, it is written over the stage as a watermark. */
  MID_LOG: '',
  /** Sub-channel number of the channel. */
  YY_CHANNEL_TAG: '',
  /** How the player logged in: a number of the shell, or OZ_TAG.QV_IOS_GUEST, OZ_TAG.QV_IOS_PHONE. */
  IOS_LOGIN_TYPE: -1 as Id,
  WB_PF: '',
  /** Role id on the chosen server. */
  USER_ID: undefined as number | undefined,
  SER_ID: undefined as number | undefined,
  SER_NAME: '',
  /** Channel number. */
  PLATFORM_ID: undefined as number | undefined,
  /** Game server address handed in by the shell. */
  TEMP_SERVER_ADDRESS: '',
  /** Phone number or card text shown on the start screen. */
  USER_ID_CARD: '',
  CHANNEL_SPECIAL_PARAM: '',
  APP_NOTICE_INFO: { version: 0, noticeSwitch: false, registenerID: '' } as AppNoticeInfo,
  /** Store prices of the traditional-Chinese build. */
  PRODUCT_PRICE_TW: {} as Record<string, unknown>,
  /** Recharge item of the open order. */
  ORDER_ITEM_ID: '' as Id,
  /** Binding code of the maker's companion app. */
  QVX2_CODE: '',
  /** A logout is pending. */
  sign_out: false,
}

/** What the channel's shell verified about the player. */
export const PlayerData = {
  PLAYER_NAME: '',
  PLAYER_IDCARD: '' as Id,
  PLAYER_AGE: 0,
  adult: false,
  PLAYER_AUTH_END: true,
  OAID: '',
  /** When set, every request carries it as `addicted`. */
  ReportSM: undefined as number | undefined,
  /** The shell's real-name route. */
  SMWay: undefined as number | undefined,
  get IsAdult(): boolean {
    return this.adult || this.PLAYER_AGE >= 18
  },
}

/** Binding of the account to the union's server group. */
export const BindWeChat = {
  wx_bind_code: '',
  /** The server list must be sorted again. */
  refrsh_serverlist: false,
  /** A value of IosPlayerType, once the server list has arrived. */
  ios_bind_wx_status: undefined as number | undefined,
}

/** Is the host playing an advert? */
export const AD = { play_ad: false }
