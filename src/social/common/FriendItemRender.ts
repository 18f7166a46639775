/*
 * Turns a friend entry into the texts, countdown and buttons of a player row. The entry's type
 * picks a list of names from OFFERS, and each name is looked up in ACTIONS, which gives a button
 * or false. look() joins the result with the relation line and the head's action. Subclasses
 * change the row by overriding offers() or look(), and since look() calls offers(), a new set of
 * buttons reaches the row without further work.
 */
import type { FriendEntry } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { views } from '#core/views/registry'
import type { Action } from '#ui/base/act'
import type { Countdown } from '#ui/text/CountdownUI'
import { social_dots } from '../state/dots'
import { APPLICATION_TIME, friend_list, is_friend, relation_name, sq_type, VISIT } from '../state/friends'
import { type PlayerRow, PlayerRowRender, type RowButton } from './PlayerRowRender'

/** Asks for her friendship, once. */
export function apply_to({ user_id, apply }: FriendEntry): void {
  if (apply) Tools.float(Lang.hy032)
  else Tools.cs_data({ t: OZ_NETS.CS_FRIEND_SQING, to_id: user_id })
}

/** She is asked for her friendship, or her companion wants to part. */
const answer = ({ user_id, sq_type: kind }: FriendEntry, accept: number): Action =>
  kind === sq_type.separation
    ? { t: OZ_NETS.CS_TPGP_SQ, type: accept }
    : { t: OZ_NETS.CS_FRIEND_ACCEPT, to_id: user_id, accept }

/** What a row can offer: nothing where it does not apply to her. */
const ACTIONS = {
  interact: (entry) => ({ label: Lang.hyarr[1], action: () => Tools.pop_view('FriendHdongView', entry) }),
  gift: (entry) => ({ label: Lang.hyarr[5], action: () => Tools.pop_view('FriendGiftView', entry) }),
  visit: ({ user_id, bf }) => !bf && { label: Lang.hyarr[0], action: { t: OZ_NETS.CS_FRIEND_VISIT, to_id: user_id } },
  // Offered only while nothing has been received from this friend and the stamina dot is lit.
  receive: (entry) =>
    !entry.shouli &&
    !!Tools.get_tishi(social_dots.stamina) && {
      label: Lang.friend_receive,
      ts: true,
      // The request is handed to check_tili() together with VISIT.tili and is not sent from here
      // directly.
      action: () => Tools.check_tili(VISIT.tili, { t: OZ_NETS.CS_FREIEND_SHOULI, to_id: entry.user_id }),
    },
  // 0 refuses and 1 accepts. For a separation, answer() sends the same number as `type` in another
  // request, without the user's id.
  refuse: (entry) => ({ label: Lang.hyarr[8], action: answer(entry, 0) }),
  accept: (entry) => ({ label: Lang.hyarr[9], action: answer(entry, 1) }),
  // Once applied for, the button stays but is dimmed, and apply_to() answers with a toast in place
  // of a request.
  add: (entry) =>
    !is_friend(entry.guanxi) && {
      label: entry.apply ? Lang.friend_applied : Lang.hy054,
      dimmed: !!entry.apply,
      action: () => apply_to(entry),
    },
  chat: ({ user_id }) =>
    views.has('ChatScreen') && { label: Lang.friend_chat, action: () => Tools.open_pri_chat(user_id) },
} satisfies Record<string, (entry: FriendEntry) => RowButton | false>

/**
 * The order of the names is the order of the buttons.
 */
const OFFERS: Record<number, readonly (keyof typeof ACTIONS)[]> = {
  [friend_list.in_laws]: ['interact', 'visit'],
  [friend_list.friends]: ['interact', 'receive', 'visit'],
  [friend_list.strangers]: ['add'],
  [friend_list.enemies]: ['gift', 'visit'],
  [friend_list.applications]: ['refuse', 'accept'],
}

/** A friend, in-law, enemy or applicant. Its view preloads QINMI. A picker of friends overrides `offers`. */
export class FriendItemRender<T extends FriendEntry = FriendEntry> extends PlayerRowRender<T> {
  static override readonly S_NAME: string = 'FriendItemRender'

  protected offers(entry: T): Pick<PlayerRow, 'buttons' | 'done'> {
    // An entry without a type is looked up as 0, and a type without a list gets no buttons.
    const names = Tools.check_is_zskf(entry.user_id) ? (['chat'] as const) : (OFFERS[entry.type ?? 0] ?? [])
    // An offer that gives false becomes an empty array, which flatMap drops.
    const buttons = names.flatMap((name): RowButton | [] => ACTIONS[name](entry) || [])
    // A visited friend with nothing to receive keeps only `interact`, one button of three names,
    // and is marked as visited. While `receive` is still there, two buttons remain and the mark is
    // left out. Strangers have a single name and so never get it.
    return { buttons, done: entry.bf && names.length > 1 && buttons.length < 2 ? Lang.friend_visited : '' }
  }

  protected look(entry: T): PlayerRow {
    const { user_id, qinmi } = entry
    // The customer service has no relation, countdown or head action, only the chat button where
    // that screen exists.
    if (Tools.check_is_zskf(user_id)) return { line: '', ...this.offers(entry) }
    return {
      line: entry.sq_type === sq_type.separation ? Lang.companion_asks : relation_name(qinmi),
      countdown: entry.sq_type === sq_type.separation ? undefined : countdown_of(entry),
      number: { icon: 'intimacy_png', value: qinmi },
      head: views.has('OtherScreen') ? { t: OZ_NETS.CS_PLAYER_INFO, other_id: user_id } : undefined,
      ...this.offers(entry),
    }
  }
}

/** Until an application lapses, or until she can no longer be assisted. */
function countdown_of({ type, time = 0, deadline }: FriendEntry): Countdown | undefined {
  // A deadline takes precedence over the entry's type, so an application that has one counts down
  // to it and sends no UPDATE_FRIEND at the end.
  if (deadline) return { until: deadline, text: (left) => Tools.format_second(left, { full: 1 }), over: '' }
  if (type !== friend_list.applications) return undefined
  const done = () => Tools.notice(OZ_NOTICE.UPDATE_FRIEND)
  return { until: time + APPLICATION_TIME, text: `${Lang.dbxys02}：{0}`, done }
}
