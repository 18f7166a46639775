/*
 * Makes the entries beside a form, each with a closure that pops a view or floats a reason why it
 * stays shut. Without a `form` only the preview comes back; with one, the optional entries are
 * spread in as arrays that may be empty, so the order on screen is the order written here. For the
 * costume and the bond, the dimming and the float rest on one condition, taken when the list is
 * made, so a change to the hero shows only in a new list.
 */
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Entry } from '#hero/common/entries'
import { bond_of, SIX_PATHS_FORM } from '#hero/state/awakening/form_rules'
import type { ShownForm } from './shown_form'

/** The round buttons beside an awakened form, or one that is still to awaken. */
export function side_entries(
  { hero, skin, form }: Omit<ShownForm, 'form'> & Partial<ShownForm>,
  on_six_paths = false,
): Entry[] {
  const { mid, csjx } = hero
  const { type, talent, id: skin_id } = skin
  // The first entry of `csjx` with a truthy status, which may be another form than the one shown;
  // its own `form` goes to YCFSAlert, not `type`.
  const active = Object.values(csjx).find(({ status }) => status)
  // Being shown the form is not enough: the hero must also have an entry for it in `csjx`.
  const is_last = type === SIX_PATHS_FORM && !!csjx[SIX_PATHS_FORM]
  const preview: Entry = {
    label: 'form_preview',
    form: 'scroll',
    view: 'CsjxYL',
    open: () => Tools.pop_view('CsjxYL', { mid, form: type, talent }),
  }
  if (!form) return [preview]
  return [
    ...(on_six_paths ? [six_paths(mid)] : []),
    preview,
    {
      label: 'form_figures',
      form: 'mirror',
      view: 'CSJXRoleAlert',
      open: () => Tools.pop_view('CSJXRoleAlert', { data: form, skin_id, type, talent }),
    },
    {
      label: 'costume_effect',
      form: 'wings',
      view: 'YCFSAlert',
      dimmed: !active,
      open: () => (active ? Tools.pop_view('YCFSAlert', { mid, type: active.form }) : Tools.float(Lang.ycfs02)),
    },
    ...(is_last ? [sacred(hero)] : []),
    ...bond(mid),
  ]
}

const six_paths = (hero_id: number): Entry => ({
  label: 'six_paths',
  form: 'wheel',
  view: 'CSJXLDAlert',
  open: () => Tools.pop_view('CSJXLDAlert', { hero_id, type: SIX_PATHS_FORM }),
})

const sacred = ({ liudao_sacred }: ShownForm['hero']): Entry => ({
  label: 'sacred',
  form: 'lantern',
  view: 'HeroLDSQAlert',
  dimmed: !liudao_sacred,
  open: () => Tools.pop_view('HeroLDSQAlert'),
})

/** Both heroes have to be awakened. */
function bond(mid: number): Entry[] {
  const row = bond_of(mid)
  if (!row) return []
  // The row may name the pair either way round: with heroes 12 and 30, a `mid` of 30 gives 12 and
  // a `mid` of 12 gives 30.
  const other = row.unlock_hero === mid ? row.unlock_hero2 : row.unlock_hero
  const ready = [mid, other].every((each) => retrv('HeroProxy').get_hero_csstar(each) > 0)
  return [
    {
      label: 'bond',
      form: 'knot',
      view: 'HeroYWAlert',
      dimmed: !ready,
      open: () =>
        ready
          ? Tools.pop_view('HeroYWAlert', row.id)
          : Tools.float(Tools.format(Lang.yw01, get_hero(other)?.hero_name)),
    },
  ]
}
