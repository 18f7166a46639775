import { PoolAlert, type PoolPrize, type PoolSection } from '#activity/common/PoolAlert'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'

/** What the blessings say and bring, and how likely each is. */
export class Acty260SHMing extends PoolAlert {
  static override readonly S_NAME = 'Acty260SHMing'
  static override readonly oz_support = () => ['api.HKQYAWARD']

  protected readonly title = Lang.acty_nyhk03

  protected sections(): PoolSection[] {
    return ApiTool.getAPI('HKQYAWARD').map(({ id, awards }) => ({
      title: Lang.acty_nyhk09[id - 1] ?? '',
      text: Lang.nyhk_phrases[id - 1]?.join('\n') ?? '',
      prizes: this.things(awards),
    }))
  }

  protected pool(): PoolPrize[] {
    return ApiTool.getAPI('HKQYAWARD').flatMap(({ awards }) => this.things(awards))
  }

  /** Each kind is as likely as the others, and so is each of its things. */
  private things(awards: string): PoolPrize[] {
    const all = Tools.get_award(awards)
    return all.map((thing) => ({ thing, rate: 1 / all.length }))
  }
}
