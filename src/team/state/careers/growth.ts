/*
 * Builds from the tables what careers and mounts need to grow, a level curve with the things that
 * feed it, and names the states that the server's answers carry. Both lines have the same shape,
 * so code that reckons with a Feeding can take either.
 */
import { by_exp_segments, type Feeding } from '#core/growth/curve'
import { ApiTool, type Row } from '#core/tables/ApiTool'

export type Career = Row<'CMWDUNLOCK'>
export type Mount = Row<'MOUNTMAIN'>

/**
 * Both tables are read by the columns equip and exp; a table that can't be had gives an empty
 * list.
 */
const feeds = (table: 'CMWDEXP' | 'MOUNTEXP') =>
  (ApiTool.getAPI(table) ?? []).map(({ equip: id, exp }: Row<'CMWDEXP'>) => ({ id, exp }))

/** How a career grows: a running total of experience. */
export const career_line = (type: number, exp = 0): Feeding => ({
  curve: by_exp_segments(ApiTool.getAPINodes('CMWDLEVEL', { type }) ?? []),
  feeds: feeds('CMWDEXP'),
  exp,
  exact: 'always',
})

/**
 * The default of 0 serves a mount that is still sealed and has no record.
 */
export const mount_line = (mount_id: number, exp = 0): Feeding => ({
  curve: by_exp_segments(ApiTool.getAPINodes('MOUNTLEVEL', { mount_id }) ?? []),
  feeds: feeds('MOUNTEXP'),
  exp,
  exact: 'always',
})

/** What the server may say when a career is raised. */
export enum CareerUp {
  wrong = 0,
  closed = 1,
  locked = 2,
  highest = 3,
  lacking = 4,
  done = 5,
}

/**
 * The numbers differ from one answer to the next: done is 5 for raising a career but 4 here. A
 * state must be compared with the enum of its own answer.
 */
export enum CareerUse {
  wrong = 0,
  closed = 1,
  locked = 2,
  in_use = 3,
  done = 4,
}

export enum MountUnseal {
  wrong = 0,
  closed = 1,
  unknown = 2,
  hers = 3,
  locked = 4,
  lacking = 5,
  done = 6,
}

export enum MountUp {
  wrong = 0,
  closed = 1,
  unknown = 2,
  sealed = 3,
  highest = 4,
  lacking = 5,
  done = 7,
}

export enum MountUse {
  wrong = 0,
  closed = 1,
  unknown = 2,
  sealed = 3,
  done = 5,
}

export enum MountReset {
  wrong = 0,
  closed = 1,
  unknown = 2,
  fresh = 3,
  done = 5,
}
