import { type FightBuff, get_znskill_info } from '#core/battle/derived'
import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { TeamBuffRender } from './TeamBuffRender'
import skin from './TeamBuffTip.skin.xml'

const SECOND = 1000

/** The buffs that work on her lineups, and how long they will. It closes with the last of them. */
export class TeamBuffTip extends popup(skin)<{ buff: readonly FightBuff[] }> {
  static override readonly oz_support = () => ['api.ZINVSKILL', 'api.RACIALSKILL']

  private buffs = this.adata.buff

  override init_view_by_type(): void {
    this.list.renderer = TeamBuffRender
    this.oz_interval(() => this.fresh_cview(), this, SECOND)
    this.fresh_cview()
  }

  /** Drops what has ended, and the type of potion that was cancelled. */
  override fresh_cview({ potion }: { potion?: number } = {}): void {
    const left = this.buffs.filter(({ temp, type, time }) => time > Tools.s_time && (temp !== 'yao' || type !== potion))
    if (left.length < this.buffs.length) Tools.notice(OZ_NOTICE.FIGHT_BUFF_FRESH, left)
    this.buffs = left
    this.list.data = left.filter(get_znskill_info)
    // The last one may end while the tip is still opening.
    if (!left.length) this.oz_time(this.close_self, this, 0)
  }
}
