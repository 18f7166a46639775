import { text_of } from '#core/tables/Lang'
import { setSkinTexts } from '#engine/skin/registry'

// `text="$btn.0"` is the first text of the list `btn`.
setSkinTexts(text_of)
