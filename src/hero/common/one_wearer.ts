import type { Request } from '#core/names/messages'
import { fronts } from '#core/tools/fronts'
import type { TextRun } from '#engine/text/look'

type Question = string | TextRun[]

interface Handover {
  /** The kind of the hero who is to have it, and of the one who has it now: 0 for nobody. */
  mid: number
  wearer: number
  /** Has she another of the sort already? */
  has_other: boolean
  /** Said when she has this very one. */
  worn: string
  /** Asked before her other one makes way, and before it is taken from its wearer. */
  replace: () => Question
  take: () => Question
  request: Request
}

/** Gives a hero a thing of which each hero has one, and which has one wearer. */
export function hand_over({ mid, wearer, has_other, worn, replace, take, request }: Handover): void {
  const question = has_other ? replace : wearer ? take : undefined
  if (wearer === mid) fronts.float(worn)
  else if (!question) fronts.cs_data(request)
  else fronts.ask_first(question(), request)
}
