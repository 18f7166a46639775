import { account_transfer, transfer_code } from '#core/host/outcomes'
import { plain_outcome } from '#core/names/outcomes'

type Form = Record<string, string>

const prepay = ({ out_trade_no }: Form): object => ({ prepay_id: `prepay-${out_trade_no}` })

/** What the account server answers, by path. The code of every message is 1234; "bind-a" hands over the account "a". */
const ANSWERS: Record<string, (form: Form) => object> = {
  'pay/orderWXGames': prepay,
  'Pay/wxPayOfHYKB': prepay,
  'App/sendPhoneCode': () => ({ state: plain_outcome.done }),
  'App/bindPhone': ({ code }) => ({ state: code === '1234' ? plain_outcome.done : plain_outcome.refused }),
  'App/generateBindingCode': ({ member_id }) => ({ state: transfer_code.made, bindingCode: `bind-${member_id}` }),
  'App/confirmTransfer': ({ bindingCode = '' }) =>
    bindingCode.startsWith('bind-')
      ? { state: account_transfer.done, member_id: bindingCode.slice(5) }
      : { state: account_transfer.wrong_code },
}

/** The path of an address of the account server. */
export const account_path = (address: string): string | undefined =>
  /\/((?:App|Shiming|[Pp]ay)\/\w+)$/.exec(address)?.[1]

/** Every other path is refused. */
export const account_answer = (path: string, form: string): object =>
  ANSWERS[path]?.(Object.fromEntries(new URLSearchParams(form))) ?? { state: plain_outcome.refused }
