/*
 * Shows the bond in ShiTuProxy's shitu_main_info from either side, with the other person's figure,
 * level, dates and homework. The player's role decides the labels, the teach button, the meaning
 * of graduating and where the back button leads. The figure and the handlers are set up once from
 * the bond found at opening; fresh_cview redraws the texts, dots and button states from the
 * current one.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { read_dress } from '#core/tools/dress'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { Avatar } from '#ui/clothes/Avatar'
import { social_dots } from '../state/dots'
import { face_of, known } from '../state/face'
import { FORCED_PRICE, find_mode, school_role } from '../state/schools'
import skin from './ShiTuInfoScreen.skin.xml'

const school = () => retrv('ShiTuProxy')
/**
 * Asked again at each use, since the role can change while the screen is open.
 */
const teaches = (): boolean => school().shitu_type === school_role.master

/** Her master, or one of her apprentices. */
export class ShiTuInfoScreen extends view(skin) {
  static override readonly music = 'music2'
  static override readonly oz_support = () => [...Avatar.NEEDS, 'api.MASTERTASK', 'api.TXNAME']

  override init_view(): void {
    const bond = school().shitu_main_info
    const id = bond?.id ?? 0
    // A bond may arrive with an id but no name; this asks for the player's data, and a later
    // refresh can show it.
    if (id && !bond?.name) retrv('ChatProxy').meet_all([id])
    const { ids, dyes } = read_dress(bond?.dress ?? [])
    this.figure.set_clothes_ids(ids, {}, dyes)
    this.oz_evter(this.back_b, 'touchTap', back)
    this.oz_evter(this.teach_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_SHITU_CHUANSOU, id }))
    this.oz_evter(this.spar_b, 'touchTap', () => school().spar())
    this.oz_evter(this.chat_b, 'touchTap', () => Tools.open_pri_chat(id, { user_name: this.name_t.text }))
    this.oz_evter(this.graduate_b, 'touchTap', () => {
      // A master chooses the grade in a popup first; an apprentice sends the request straight
      // away, without a grade.
      if (teaches() && bond) Tools.pop_view('ShiTuChuShiView', bond)
      else Tools.cs_data({ t: OZ_NETS.CS_SHITU_CHUSHI, id })
    })
    this.oz_evter(this.part_b, 'touchTap', () => ask_to_part(id))
    this.oz_evter(this.homework_b, 'touchTap', () =>
      Tools.cs_data({ t: OZ_NETS.CS_SHITU_ZUOYE, type: school().shitu_type, to_id: id }),
    )
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const bond = school().shitu_main_info
    // When the bond has gone, the last texts stay as they are.
    if (!bond) return
    const face = face_of(known(bond))
    // What an apprentice has to do she knows herself; of somebody else's homework only the server can tell.
    const { done = 0, assigned } = teaches() || bond.assigned !== undefined ? bond : school().own_homework
    // 0 for an apprentice and 1 for a master, used as an index into the role and homework labels.
    const role = Number(teaches())
    this.tx_ui.show(face)
    this.name_t.text = face.name
    this.level_t.text = `${face.level}${Lang.ji}`
    this.role_t.text = Lang.school_roles[role]
    // Keeps only what stands before the first space of the formatted time; without a start the
    // line is blank.
    this.since_t.text = bond.since ? Tools.format(Lang.school_since, Tools.format_time(bond.since).split(' ')[0]) : ''
    this.due_t.set_data(bond.due_time ? { until: bond.due_time, text: Lang.school_parting, over: '' } : undefined)
    this.teach_b.visible = !!role
    this.teach_b.dimmed = !!bond.taught
    const work = assigned ? Tools.format(Lang.school_work, done, assigned) : Lang.school_no_homework
    // Three cases: undefined means unknown and shows nothing, 0 says that there is no homework,
    // and 2 with none done fills the text with 0 and 2.
    this.work_t.text = assigned === undefined ? '' : work
    this.homework_b.label = Lang.school_homework[role]
    set_tishi(this.homework_b, Tools.get_tishi(social_dots.homework))
  }
}

function back(): void {
  // Must come before the scene change, because ShiTuFindScreen picks its list by this mode as it
  // opens.
  if (teaches()) school().shitufind_type = find_mode.own_apprentices
  Tools.scene_change(teaches() ? 'ShiTuFindScreen' : 'ShiTuScreen')
}

/** By agreement, or at a price. */
function ask_to_part(id: number): void {
  const question = Tools.format(Lang.school_force, FORCED_PRICE)
  Tools.ask_first(
    Lang.school_part,
    { t: OZ_NETS.CS_SHITU_JIECHU, id },
    {
      ok_b: Lang.school_ways[0],
      exit_b: Lang.school_ways[1],
      no_close: true,
      // Declining the first question is the second way out: it opens another question that names
      // the price, and only its confirmation sends the forced parting.
      cancel: () => Tools.ask_first(question, { t: OZ_NETS.CS_SHITU_QIANGZHIJIECHU, id }, { danger: true }),
    },
  )
}
