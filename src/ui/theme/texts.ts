import { Lang } from '#core/tables/Lang'
import { setSkinTexts } from '#engine/skin/registry'

// `text="$btn.0"` is the first text of the list `btn`.
setSkinTexts((key) => key.split('.').reduce((found, name) => found?.[name], Lang) as unknown as string)
