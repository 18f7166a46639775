/*
 * Puts together one long explanation: the servers that play together, the rules of the given type,
 * then what can be found. A caller may pass its own servers and entries; otherwise those of
 * fishing are built from TeamFishProxy and the drop tables.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { read_rules } from '#ui/alerts/TYwordShuoMingAlert'
import { popup } from '#ui/base/view'
import type { Entry } from '#ui/text/ExplainUI'
import { FISH_DROP } from '../state/fishing/rules'
import skin from './TeamFishShuoMingAlert.skin.xml'
import { together } from './together'

interface Rules {
  type: string
  /** In place of those of fishing: who plays together, and what can be found. */
  servers?: readonly Entry[]
  entries?: readonly Entry[]
}

/** Who fishes together, the rules, and what each pond holds. Digs have entries of their own. */
export class TeamFishShuoMingAlert extends popup(skin)<Rules> {
  static override readonly oz_support = () =>
    ['FUNCTIONDESC', 'FISHSTAGE', 'FISHDROP', 'FISHMONSTERTYPE'].map((name) => `api.${name}`)

  override init_view_by_type(): void {
    const { fishing_servers } = retrv('TeamFishProxy')
    // The defaults are worked out only where a field is undefined, so ponds() doesn't run for a
    // caller with its own entries. An empty list counts as given and leaves that part out.
    const { type, servers = together(Lang.teamfish105, fishing_servers), entries = ponds() } = this.adata
    this.text_ui.set_data([...servers, ...read_rules(type).flat(), ...entries])
  }
}

/** What comes only once, what comes again, and the fish. */
function ponds(): Entry[] {
  const { act_open_id, has_get_arr } = retrv('TeamFishProxy')
  const [once, again, fish] = Lang.teamfish109
  return (ApiTool.getAPINodes('FISHSTAGE', { act_open_id }) ?? []).flatMap(({ id: stage_id, name }): Entry[] => {
    const drops = ApiTool.getAPINodes('FISHDROP', { stage_id }) ?? []
    // The drops of this pond with that repeat_award, without the fish. One drop can give several
    // things, and they share its has_get mark, since has_get_arr holds drop ids.
    const things = (repeat: number) =>
      drops
        .filter(({ award_type, repeat_award }) => award_type !== FISH_DROP && repeat_award === repeat)
        .flatMap(({ id, award }) =>
          awards.get_award(award).map((thing) => ({ ...thing, has_get: has_get_arr.includes(id) })),
        )
    // For a fish, award holds the type of the fish and not a list of things. A type without a row
    // gives an empty list, which flatMap drops, so no blank name gets between the separators.
    const kinds = drops.flatMap(({ award_type, award }) =>
      award_type === FISH_DROP ? (ApiTool.getAPINode('FISHMONSTERTYPE', { type: Number(award) })?.name ?? []) : [],
    )
    return [
      { type2: 'title', text: name },
      { text: `${fish}：${kinds.join('、')}\n` },
      { type2: 'award', title: once, arr: things(1) },
      { type2: 'award', title: again, arr: things(0) },
    ]
  })
}
