/**
 * What this build is for. A channel's page that sets one of these globals before the game's script keeps its own value;
 * those that an owner needs are in `docs/shipping.md`, all others where they are read, with oz_get_opt.
 */
export const CHANNEL = {
  OZTag: 'vivo_wd',
  OZGameLanguage: 'zh-cn',
  OZ_SKINPATH: 'resource/gameSkin.json',
  OZ_RESBASE: 'base/',
  platform: 'wx',
  /** Words that switch on what developers need: "buginfo" the log, "loadinfo" names on the loading screen. */
  ozdebug: [] as string[],
  testTag: 1,
}

/** The client's version, and content withdrawn for a time: key > start and end in server seconds. */
export const VERSION = {
  OZ_VERSION: '4.27.4.8',
  offline_acty: { ltqd: [1_649_311_200, 1_649_951_999] },
}
