type Form = Record<string, string>

const prepay = ({ out_trade_no }: Form): object => ({ prepay_id: `prepay-${out_trade_no}` })

/** What the account server answers, by path. The code of every message is 1234; "bind-a" hands over the account "a". */
const ANSWERS: Record<string, (form: Form) => object> = {
  'pay/orderWXGames': prepay,
  'Pay/wxPayOfHYKB': prepay,
  'App/sendPhoneCode': () => ({ state: 1 }),
  'App/bindPhone': ({ code }) => ({ state: Number(code === '1234') }),
  'App/generateBindingCode': ({ member_id }) => ({ state: 2, bindingCode: `bind-${member_id}` }),
  'App/confirmTransfer': ({ bindingCode = '' }) =>
    bindingCode.startsWith('bind-') ? { state: 4, member_id: bindingCode.slice(5) } : { state: 1 },
}

/** Every other path is refused. */
export const account_answer = (path: string, form: string): object =>
  ANSWERS[path]?.(Object.fromEntries(new URLSearchParams(form))) ?? { state: 0 }
