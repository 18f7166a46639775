/*
 * Turns the return code of a refused request into what she is shown, or into a log entry.
 * `tell_refusal` looks the code up in `EFFECTS` and calls what it finds with the message, the
 * reply and the request; a code without an entry goes to `unknown_code`. The name checks branch
 * once more on the state that `realname` holds.
 */
import { cause } from '#core/cause'
import { AppConfig } from '#core/config/AppConfig'
import { channel } from '#core/config/channel'
import { oz_get_opt } from '#core/config/options'
import { notice } from '#core/facade/facade'
import { uploadLaunchStep } from '#core/host/external'
import { realname, shiming_state } from '#core/host/realname'
import { keyed } from '#core/keyed'
import { oz_log } from '#core/log'
import { UserBehaviourField } from '#core/names/channels'
import { RET } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { after_error, show_neterror } from './neterror'
import { type Item, id_of, type NetReply, type NetRequest } from './order'

/**
 * `state` is the negative of the number in the code's name: Antiaddiction3 reports -3, whatever
 * she is shown with it.
 */
const report = (state: number): void => uploadLaunchStep(UserBehaviourField.shiming, state)

function updating(msg: string): void {
  // The message goes in through a function, so that a `$&` or `$1` in it stays as written instead
  // of being read as a pattern.
  const text = AppConfig.ILANG.ner2.replace('oz', () => msg)
  show_neterror(oz_get_opt('cat') ? text + AppConfig.ILANG.cat : text, after_error.reload)
}

/** The server asks for a registration: a guest of the union's channel binds a phone instead. */
function check_name(): void {
  if (channel.is_unbound_guest()) notice(OZ_NOTICE.POP_VIEW, { name: 'BindPhoneAlert', param: { force: true } })
  else realname.shiming_check()
}

function refuse_by_name(): void {
  const state = realname.get_shiming_state()
  const text = AppConfig.ILANG.ner12
  if (state === shiming_state.none) realname.check_sm_mainalert()
  else if (state === shiming_state.review) show_neterror(text)
  else notice(OZ_NOTICE.SHOW_TOP_UI, { text: `${text}~~` })
}

/** Whoever has not asked for it does not hear of it. */
const tell_asker = (text: string, { unasked = cause().unasked }: NetRequest): void =>
  (unasked ? oz_log : show_neterror)(text)

/**
 * Names the message by the `t` of the reply's data. When there is none, as when data is missing or
 * a list, the request's own id stands in.
 */
const not_dealt_with = (_: string, { data }: NetReply, request: NetRequest): void =>
  tell_asker(AppConfig.ILANG.ner1 + ((data as Item | undefined)?.t ?? id_of(request)), request)

/** What each return code does. */
const EFFECTS = keyed<(msg: string, reply: NetReply, request: NetRequest) => void>({
  [RET.repeat]: (_, reply) => oz_log(['repeat api', reply], 'error'),
  [RET.undone]: not_dealt_with,
  [RET.updating]: updating,
  [RET.closed]: updating,
  // `unasked` in the request decides between log and screen; only where it is undefined does the
  // current cause count.
  [RET.silent]: (_, __, request) => tell_asker(AppConfig.ILANG.ner13, request),
  [RET.forbid]: () => show_neterror(AppConfig.ILANG.ner6),
  [RET.zhuanfu]: () => show_neterror(AppConfig.ILANG.ner7),
  [RET.Antiaddiction1]() {
    realname.check_sm_mainalert()
    report(-1)
  },
  [RET.Antiaddiction2]() {
    realname.check_sm_mainalert()
    report(-2)
  },
  [RET.Antiaddiction3]() {
    report(-3)
    show_neterror(AppConfig.ILANG.ner10)
  },
  [RET.Antiaddiction4]() {
    check_name()
    report(-4)
  },
  [RET.Antiaddiction5]() {
    report(-5)
    refuse_by_name()
  },
  [RET.redheart2]: (msg) => show_neterror(AppConfig.ILANG.ner4.replace('{0}', () => msg)),
})

/**
 * Only this exact text leads to a new login; any other message, even an empty one, offers a
 * reload.
 */
const unknown_code = (msg: string): void =>
  msg === 'repeat login'
    ? show_neterror(`${AppConfig.ILANG.ner3}!`, after_error.login)
    : show_neterror(`${AppConfig.ILANG.ner3}。`, after_error.reload)

/** The server has refused the whole request: its return code says why, and what becomes of that. */
export function tell_refusal(reply: NetReply, request: NetRequest): void {
  // A reply without a code is looked up as 0, and a missing message becomes '', so effects can
  // rely on a text.
  const effect = EFFECTS[reply.ret ?? 0] ?? unknown_code
  effect(reply.msg ?? '', reply, request)
}
