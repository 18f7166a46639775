/** What members do for their guild, for client and server alike. */

/** Each day every member gets this: most of it are keys to the secret realm. */
export const DAILY_GIFT = '4#1095#5|12#0#100'

/** What is counted, by the `type` of GHACHIEVEMENT. */
export enum guild_deed {
  signed_in = 1,
  stamina = 2,
  silver = 3,
  gold = 4,
  donations = 5,
  trials = 6,
  treasures = 7,
  summons = 8,
  selections = 9,
  /** Her best blow. */
  damage = 10,
  puppets = 11,
  puppet_damage = 12,
}

/** What the server may say to who claims a task. */
export enum task_claim {
  no_member = 0,
  bad = 1,
  twice = 2,
  early = 3,
  done = 4,
  nothing = 5,
}

/** And to who takes the day's gift. */
export enum daily_gift {
  no_member = 0,
  twice = 1,
  done = 2,
}
