import { debugging } from '#core/config/options'

/** Fields whose values are never written down, wherever they stand in a record. */
const SECRET = new Set(
  `key open_id openid openKey pfkey sign session_key token paySafecode receipt md5 chat_key
  idcard id_card id_card_bef id_name phone code bindingCode`.split(/\s+/),
)

const masked = (field: string, value: unknown): unknown => (SECRET.has(field) && value ? '***' : value)

/** Tests hear of each error here, printed or not. */
export const logged = { error(_message: unknown): void {} }

/** The log of the whole client. Printed only while the debug word "buginfo" is on; secret fields of records are masked. */
export function oz_log(message: unknown, level: 'log' | 'error' = 'log'): void {
  if (level === 'error') logged.error(message)
  if (!debugging('buginfo')) return
  const record = typeof message === 'object' && !(message instanceof Error)
  console[level](record ? JSON.stringify(message, masked) : message)
}

/** Logs what was caught. The error of broken JSON quotes its text, which may be secret: it is only named. */
export function log_fault(where: string, error: unknown): void {
  oz_log(`${where}: ${error instanceof SyntaxError ? 'broken JSON' : error}`, 'error')
}
