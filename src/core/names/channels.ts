/** Feature keys with a list of channel tags on which they apply. */
export const gameFunc = {
  unionjoin: 'unionjoin', // union group entry in the profile
  vipwx: 'vipwx', // shares the channel list of xfsort
  xfsort: 'xfsort', // server list offers the device's server groups
  kqprice2: 'kqprice2', // shares the channel list of xfsort
  chattop: 'chattop', // chat input bar stays shown without focus
  nologout: 'nologout', // start screen hides its account button
  noquanfu: 'noquanfu',
  noyjfk: 'noyjfk', // no feedback entry in the profile's list
  nokefu: 'nokefu', // no customer-service entry
  noJoinMail: 'noJoinMail', // no invitation to the players' group
  zfkflt: 'zfkflt', // transferred players lose the first chat channel (empty list)
  appshiming: 'appshiming', // real-name data of the app shell is reported
  yhxy: 'yhxy', // user agreement must be accepted at login
  ltqd: 'ltqd', // forum entry
} as const

/** Launch-funnel steps reported through uploadLaunchStep. */
export const UserBehaviourField = {
  Launchyhxy: 'Launchyhxy', // user-agreement gate
  clickLogin: 'clickLogin', // login pressed
  entergame: 'entergame', // server list shown
  createRole: 'createRole', // role created
  guide: 'guide', // first guide animation
  guideEnd: 'guideEnd', // end of the new-player guide
  end: 'end', // sent right after guideEnd
  shiming: 'shiming', // real-name flow
} as const

/** Payment limits, ordered from least to most restrictive. */
export enum ios_limit {
  no_limit = 0, // nothing blocked; counts as unset
  no_zjb = 1, // buying zijin is blocked
  no_pay = 2, // buying gold is blocked too
  no_pay2 = 3, // everything is blocked
}

/** Server kind of an account on the official iOS package. */
export enum IosPlayerType {
  normal_ser = 0, // ordinary server group
  wxunion_ser = 1, // union server group
}
