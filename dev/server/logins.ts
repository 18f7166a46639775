import type { Visit } from './define'

/**
 * What a feature does at each login: the export `login` of a file in ./handlers. It may add items to the reply, and returns
 * fields of the player's data.
 */
export type Login = (visit: Visit) => object

const logins: Login[] = []

export const add_login = (login: Login): void => void logins.push(login)

export const log_in = (visit: Visit): object => Object.assign({}, ...logins.map((login) => login(visit)))
