/*
 * Lets the player choose which spirits assist a host, and shows at once what the choice would
 * give. Taps change only mine_team, a local list of ids; draw then rebuilds the places, candidates
 * and power through look. The host's talent decides the groups, and the selected tab picks the one
 * whose places and candidates are shown, while mine_team spans all groups. Nothing is sent until
 * leave, which compares the list with the host's record and requests the differences.
 */
import { get_elf, get_talent } from '#core/battle/lookup'
import { cal_fight_power } from '#core/battle/power/fight_power'
import { get_lyao_all_zhuzhan_attr } from '#core/battle/power/own'
import { get_team_info } from '#core/battle/power/side'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { type ElfListEntry, get_elf_by_type } from '#spirit/state/lists'
import type { ElfRecord } from '#spirit/state/record'
import { type AssistGroup, assist_groups, open_places } from '#spirit/state/spirit_lines'
import { TabUI } from '#ui/controls/TabUI'
import { colors } from '#ui/theme/colors'
import { type ElfCardData, LYaoRender } from '../common/LYaoRender'
import { type PartnersLook, PartnersScreen } from '../common/PartnersScreen'
import { type AssistantSlot, LYaoZhuZhanRender } from './LYaoZhuZhanRender'

interface Candidate extends ElfListEntry, ElfCardData {
  name: string
  level: number
  star: number
  talent_star: number
  /**
   * Empty for a spirit that can be chosen or already is; otherwise one of the three images below,
   * which tapped also uses to decide its answer.
   */
  stateres: string
  /** The power that it lends. */
  zl: number
}

const ASSISTS = 'zzstate_png'
const ASSISTED = 'bezzstate_png'
const FIGHTS = 'szstate_png'

/** Lesser spirits lend a share of their attributes to a great one. */
export class LYaoZhuZhanScreen extends PartnersScreen<{ lyao_info: { id: Id } }, AssistantSlot, Candidate> {
  static override readonly S_NAME: string = 'LYaoZhuZhanScreen'

  private readonly group_ui = new TabUI()
  private tip = ''
  /**
   * Worked out once, while the object is built, so adata must already be set by then. An unknown
   * host gives no groups, and look then returns undefined.
   */
  private readonly groups: readonly AssistGroup[] = this.host ? assist_groups(get_talent(this.host.mid)) : []

  private get host(): ElfRecord | undefined {
    return retrv('LingYaoProxy').get_elf_by_id(this.adata.lyao_info.id)
  }

  private get group(): AssistGroup | undefined {
    return this.groups[Number(this.group_ui.type)]
  }

  override init_view(): void {
    const { groups, group_ui, host } = this
    this.currentState = groups.length > 1 ? 'tabs' : 'bare'
    // Copied, because tapped pushes into this list; changing the host's own array would leave
    // nothing for leave to compare.
    this.mine_team = [...(host?.assist_id ?? [])]
    this.select_list.renderer = LYaoZhuZhanRender
    this.team_list.renderer = LYaoRender
    this.attr_title_t.text = Lang.lyao_zz02
    this.back_ui.add_sm_btn(sm_type.elfassistant)
    group_ui.tabSkin = 'Filter'
    this.action_g.addChild(group_ui)
    const [, , , greater, earthly, divine] = Lang.xy00001
    // The type of a tab is its index in groups, so the order here must match that of
    // assist_groups.
    const data = [greater, earthly].map((txt = '', type) => ({ txt, type }))
    group_ui.set_list({ data }, () => this.draw())
    this.tip = Tools.format(Lang.lyao_zz01, groups.length > 1 ? divine : earthly)
    super.init_view()
  }

  override fresh_cview(): void {
    this.draw()
  }

  /** The chosen ones of that group. */
  private chosen({ takes }: AssistGroup): ElfRecord[] {
    // Ids whose spirit is no longer found are dropped here, though they stay in mine_team.
    const all = this.mine_team.flatMap((id) => retrv('LingYaoProxy').get_elf_by_id(id) ?? [])
    return all.filter(({ mid }) => takes(get_talent(mid)))
  }

  /**
   * Gathers all that the screen draws. Chosen spirits fill the places in the order of mine_team. A
   * place that opens at 30 gets lock 30 for a host of level 29, and 0 from level 30 on.
   */
  protected look(): PartnersLook<AssistantSlot, Candidate> | undefined {
    const { host, group } = this
    if (!host || !group) return undefined
    // A copy of the host with the pending choice, so that power and attributes show its effect
    // before the server knows of it.
    const changed = { ...host, assist_id: this.mine_team }
    const chosen = this.chosen(group)
    const candidates = this.candidates(group, host.id)
    const tip = candidates.length ? this.tip : Lang.elfzzhan01
    this.tishi_t.textFlow = Tools.setKeywordColor2(tip, [colors.green, colors.red])
    return {
      title: Lang.lyao_zz18,
      name: host.name,
      picture: Tools.get_elf_res(host.mid, 'role'),
      power: cal_fight_power(changed),
      adds: get_lyao_all_zhuzhan_attr(changed),
      none: Lang.assistants_none,
      slots: group.opens.map((level, place) => ({ elf: chosen[place], lock: level > host.level ? level : 0 })),
      candidates,
    }
  }

  /** Those who are free first, then by what they lend. */
  private candidates({ takes }: AssistGroup, host: number): Candidate[] {
    // The order matters: a chosen spirit is free to tap whatever else holds for it. One that the
    // record still ties to this host, but that was just released, is not marked ASSISTS and can be
    // taken back.
    const state_of = ({ id, assist_to, assist_id, query }: ElfListEntry): string => {
      if (this.mine_team.includes(id)) return ''
      if (assist_to && assist_to !== host) return ASSISTS
      if (assist_id.length) return ASSISTED
      return query ? FIGHTS : ''
    }
    // Only ASSISTS and FIGHTS move a spirit to the end; ASSISTED ones are sorted among the free.
    const bound = ({ stateres }: Candidate): number => Number([ASSISTS, FIGHTS].includes(stateres))
    const team_info = get_team_info()
    return get_elf_by_type('all')
      .filter(({ id, Talent }) => id !== host && takes(Talent))
      .map((entry) => {
        // The share is in ten-thousandths: a power of 20000 with an assistant value of 1500 lends
        // 3000.
        const assistant = Number(get_elf(entry.mid)?.assistant ?? 0)
        const zl = (cal_fight_power(entry, { team_info }) * assistant) / 10_000
        return { ...entry, assistant, zl, stateres: state_of(entry), xz: this.mine_team.includes(entry.id) }
      })
      .sort(
        (a, b) =>
          bound(a) - bound(b) || b.zl - a.zl || b.assistant - a.assistant || b.Talent - a.Talent || b.mid - a.mid,
      )
  }

  protected slot_tapped({ elf }: AssistantSlot): void {
    if (elf) this.release(elf.id)
  }

  private release(id: number): void {
    this.mine_team = this.mine_team.filter((each) => each !== id)
    this.draw()
  }

  /**
   * A chosen spirit is released before its state is looked at. After ASSISTED and FIGHTS, a state
   * that is not empty can only be ASSISTS, hence the name of the other host. With all open places
   * of the group taken, the tap does nothing.
   */
  protected tapped({ id, xz, stateres, query, assist_to }: Candidate): void {
    const { host, group } = this
    if (!host || !group) return
    if (xz) this.release(id)
    else if (stateres === ASSISTED) Tools.float(Lang.elfzzhan02)
    else if (stateres === FIGHTS) Tools.pop_view('LYaoteamTipAlert', { title: Lang.lyao_zz19, arr: query || [] })
    else if (stateres) Tools.float(Tools.format(Lang.lyao_zz03, retrv('LingYaoProxy').get_elf_by_id(assist_to)?.name))
    else if (this.chosen(group).length < open_places(group, host.level)) {
      this.mine_team.push(id)
      this.draw()
    }
  }

  /**
   * Sends releases before additions, so that a replaced assistant has left its place when the new
   * one comes. Going from [7, 8] to [8, 9] requests 7 with flag 1, then 9 without a flag.
   */
  protected leave(): void {
    const { host, mine_team } = this
    LayerManager.return_to('LYaoTrainScreen')
    if (!host) return
    const gone = host.assist_id.filter((id) => !mine_team.includes(id))
    const come = mine_team.filter((id) => !host.assist_id.includes(id))
    const ps = [
      ...gone.map((assist_id) => ({ elf_id: host.id, assist_id, flag: 1 })),
      ...come.map((assist_id) => ({ elf_id: host.id, assist_id })),
    ]
    // Both lists must be equally long, one request code for each set of parameters; an unchanged
    // choice sends nothing.
    if (ps.length) Tools.cs_data({ pt: ps.map(() => OZ_NETS.CS_LINGYAO_ZZ), ps })
  }
}
