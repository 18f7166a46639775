/*
 * Applies the server's answers about weapon forms to beastHuanhuaData, the list in TempleProxy.
 * Unlocking and upgrading share raise, which adds the form or sets its level, then refreshes dots
 * and power. The other handlers choose the form in use, unlock a look of a form, or choose one.
 */
import { retrv } from '#core/facade/proxies'
import type { Award } from '#core/names/messages/fields'
import { error_code } from '#core/names/outcomes'
import { answer, entry_by_state } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { form_growth, form_opening, look_opening } from './outcomes'
import type { WeaponFormRecord } from './records'

const forms = (): WeaponFormRecord[] => retrv('TempleProxy').beastHuanhuaData
/**
 * Ids are compared strictly, so callers turn those of a request into numbers first.
 */
const form_of = (id: number): WeaponFormRecord | undefined => forms().find(({ huanhua_id }) => huanhua_id === id)

/** A form is hers now, or has risen. */
function raise({ level = 1, need }: { level: number; need: Award[] }, form_id: number): void {
  const form = form_of(form_id)
  awards.check_xh(need)
  // The level sent replaces the old one and is not added to it; a form that is not in the list yet
  // starts out of use and without looks.
  if (form) form.level = level
  else forms().push({ huanhua_id: form_id, level, is_assist: 0, unlock_yihua: '', use_yihua: 0 })
  // Must follow the change, since check_hh_red reads the levels from this list.
  retrv('TempleProxy').check_hh_red()
  retrv('HeroProxy').addzl()
}

/** The forms that the weapon of her guardian beasts can take. */
export class WeaponForms {
  readonly weapon_unlock = answer<'SC_GUARD_WEAPON_HH_LOCK'>({
    [form_opening.short]: 'guard79',
    [form_opening.done]: (reply, { request }) => raise(reply, Number(request.huanhua_id)),
    other: null,
  })

  readonly weapon_upgrade = answer<'SC_GUARD_WEAPON_HH_UPGRADE'>({
    [form_growth.short]: 'guard78',
    [form_growth.done]: (reply, { request }) => raise(reply, Number(request.huanhua_id)),
    other: null,
  })

  /** One form at a time is in use. */
  readonly weapon_use = answer<'SC_GUARD_WEAPON_HH_USING'>({
    [error_code.done]: (_, { request: { huanhua_id, is_assist } }) => {
      // Every form is written anew, so choosing one drops the one before; with is_assist other
      // than 1 none stays in use.
      for (const form of forms())
        form.is_assist = Number(form.huanhua_id === Number(huanhua_id) && Number(is_assist) === 1)
    },
    other: 'err01',
  })

  readonly guard_yh_jfeng = answer<'SC_GUARD_WEAPON_YH_LOCK'>({
    [look_opening.done]: ({ need }, { request: { huanhua_id, yihua_id } }) => {
      const form = form_of(Number(huanhua_id))
      if (!form || !yihua_id) return
      awards.check_xh(need)
      // Looks are kept as one text: "3" and a new 5 make "3#5". The filter keeps the first look
      // from getting a "#" before it.
      form.unlock_yihua = [form.unlock_yihua, yihua_id].filter(Boolean).join('#')
      fronts.float(Lang.guard87[1])
      retrv('HeroProxy').addzl()
    },
    other: entry_by_state('guard87'),
  })

  readonly guard_yh_use = answer<'SC_GUARD_WEAPON_YH_USING'>({
    [error_code.done]: (_, { request: { huanhua_id, yihua_id } }) => {
      const form = form_of(Number(huanhua_id))
      if (form) form.use_yihua = Number(yihua_id)
    },
    other: 'err01',
  })
}
