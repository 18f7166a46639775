import { channel } from '#core/config/channel'
import { Lang } from '#core/tables/Lang'
import { features } from '#core/tools/features'
import { texts } from '#core/tools/texts'
import { rated_age } from './age'
import { type Section, SectionsAlert } from './SectionsAlert'

/** For whom the game is, and what parents should know. The rules for minors are those of the mainland. */
export class UserAgeAnnoucementAlert extends SectionsAlert {
  static override readonly S_NAME = 'UserAgeAnnoucementAlert'

  override init_view_by_type(): void {
    const law: readonly Section[] = channel.is_TW_channel() ? [] : Lang.start_age_law
    const parents = features.check_service() ? Lang.start_age_parents : Lang.start_age_payers
    const sections: readonly Section[] = [...Lang.start_age_text, ...law, parents]
    this.show(
      Lang.start_age,
      sections.map(({ title, text }) => ({ title, text: texts.format(text, rated_age()) })),
    )
  }
}
