/*
 * Shows the closing words and the gift of the book, with a button to claim it. A newcomer gets a
 * text with her name in it, others a fixed one. Label and colour follow review_isget, which
 * fresh_cview reads again each time it runs.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { widget } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { colors } from '#ui/theme/colors'
import { REVIEW_AWARD } from '../state/anniversary/gifts'
import skin from './ZNQReviewAward.skin.xml'

/** The last page of the book: a gift, once. */
export class ZNQReviewAward extends widget(skin) {
  override pre_init(): void {
    const { isRookie } = retrv('ZNQ3Proxy')
    const text = isRookie
      ? Tools.format(Lang.thirdYear_reviewP10, retrv('GameProxy').user_name)
      : Lang.thirdYear_reviewP9
    this.text_t.textFlow = Tools.setKeywordColor2(text, [colors.red])
    this.awards.set_data(REVIEW_AWARD)
    this.oz_evter(this.claim_b, 'touchTap', () => {
      // Asked at the tap, not when the page is built, so a gift claimed meanwhile is not requested
      // twice; the tap then only floats a text.
      if (retrv('ZNQ3Proxy').review_isget) Tools.float(Lang.thirdYear_review_awardcb[1])
      else Tools.cs_data({ t: OZ_NETS.CS_ZNQ_REVIEW_AWARD })
    })
    this.oz_mediator(new OZSimpleMediator(this))
    this.fresh_cview()
  }

  fresh_cview(): void {
    const { review_isget } = retrv('ZNQ3Proxy')
    this.claim_b.label = review_isget ? Lang.tylistbtn1[2] : Lang.thirdYear_reviewP02
    oz_grayfy(this.claim_b, !review_isget)
  }
}
