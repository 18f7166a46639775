/*
 * Handles the story items and wishes of the fishing event. Using an item opens a story in the run;
 * telling its ending closes it and gives that ending's award, while a story left too long is
 * closed by end_story, which mails an award instead. A full set of dragon balls buys one prize not
 * yet won in this run. The postal address is kept with the player, apart from the run.
 */
import { item } from '#core/growth/cost'
import type { PostalAddress } from '#core/names/messages/team'
import { awards } from '#core/tools/awards'
import { DRAGON_BALLS, FISHING } from '#team/state/fishing/rules'
import { address_saving, dragon_wish, event_look, fish_item, fish_tale } from '#team/state/outcomes'
import { act_run, type Held, per_run } from '../calendar'
import type { Handlers, Visit } from '../define'
import { draw } from '../draws'
import { back_in_the_water, found_elsewhere } from '../fish_drops'
import { give, owned, spent, take } from '../give'
import { rows } from '../rows'
import { corner } from '../World'
import { send_mail } from './mail'

/** A prize that is sent to her door. */
const BY_POST = 2
/** Seconds after which a story whose end was not told has been left. */
const LEFT = 900
const LONGEST = { name: 20, phone: 20, address: 120 }

const kept = per_run('fish_wishes', () => ({
  /** Wishes that have come true. */
  won: [] as number[],
  /** The story that she reads, and since when. */
  story: undefined as { type: number; since: number } | undefined,
}))

/** Where prizes are sent: told to nobody but her. */
const addresses = corner('fish_addresses', () => ({ own: undefined as PostalAddress | undefined }))

/**
 * One of each ball is enough; spares do not make up for a missing one.
 */
const has_all = (visit: Visit): boolean => DRAGON_BALLS.every((id) => owned(visit, { type: 4, id }) > 0)

/** Who has left a story before its end still gets what its first end gives. */
function end_story(visit: Visit, run: Held): void {
  const own = kept(run)
  // A story begun at 1000 is still open at 1899 and counts as left from 1900 on.
  if (!own.story || own.story.since > visit.now - LEFT) return
  const ending = rows('FISHAVG').find(({ avg_type }) => avg_type === own.story?.type)
  // Closed before the mail goes out, so that the next call finds no story and sends nothing more.
  own.story = undefined
  if (ending)
    send_mail(visit.player, { title: run.name, text: '故事没看完，东西先给您留着。', award: String(ending.award) })
}

export function wishes_of(visit: Visit, run: Held): number[] {
  // Reading the wishes is also what settles a story that was left, so this call has an effect
  // beyond its answer.
  end_story(visit, run)
  return kept(run).won
}

export const handlers: Handlers = {
  CS_ZDDY_USE_ITEM({ item_id }, visit) {
    const run = act_run(visit, FISHING)
    if (!run?.running) return { state: fish_item.over }
    const story = rows('FISHAVG').find(({ equip_id }) => equip_id === Number(item_id))
    if (!story) return { state: fish_item.bad }
    // Checked before the item is taken, so she keeps it when the set is already complete.
    if (story.equip_type === 1 && has_all(visit)) return { state: fish_item.useless }
    if (!take(visit, item(story.equip_id))) return { state: fish_item.short }
    // The start time is stored because end_story measures the waiting time from it.
    kept(run).story = { type: story.avg_type, since: visit.now }
    return { state: fish_item.done, item_id: story.equip_id, avg_type: story.avg_type }
  },

  CS_ZDDY_AVG_AWARD({ avg_id }, visit) {
    const run = act_run(visit, FISHING)
    if (!run) return { state: fish_tale.over }
    const own = kept(run)
    const ending = rows('FISHAVG').find(({ id }) => id === Number(avg_id))
    // No open story means that its ending has been told already, that end_story has closed it, or
    // that none was begun.
    if (!own.story) return { state: fish_tale.twice }
    // The ending must belong to the story being read. An unknown id fails here too, and the story
    // stays open for another answer.
    if (ending?.avg_type !== own.story.type) return { state: fish_tale.wrong }
    own.story = undefined
    // A reset hands over the ids of the whole set, whatever the award says; an add hands over just
    // the ids named in the ending's award.
    if (ending.branch_event === 'reset') back_in_the_water(run, DRAGON_BALLS)
    if (ending.branch_event === 'add')
      found_elsewhere(
        run,
        awards.get_award(ending.award).map(({ id }) => id),
      )
    return { state: fish_tale.done, avg_id: ending.id, awards: give(visit, ending.award, 'add') }
  },

  CS_ZDDY_QY_MAIN(_, visit) {
    const run = act_run(visit, FISHING)
    return run ? { state: event_look.told, award_ids: kept(run).won } : { state: event_look.over }
  },

  /** All dragon balls for one prize that she has not had yet. */
  CS_ZDDY_QY(_, visit) {
    const run = act_run(visit, FISHING)
    if (!run?.running) return { state: dragon_wish.over }
    const own = kept(run)
    // Prizes already won are removed before anything is paid, so with none left she keeps her
    // dragon balls.
    const left = rows('FISHAWARD').filter(({ id }) => !own.won.includes(id))
    if (!left.length) return { state: dragon_wish.twice }
    if (
      !has_all(visit) ||
      !take(
        visit,
        DRAGON_BALLS.map((id) => item(id)),
      )
    )
      return { state: dragon_wish.too_few }
    const [prize] = draw(left, 1)
    if (!prize) return { state: dragon_wish.bad }
    // Recorded by id, which is what excludes this prize from later wishes in the same run.
    own.won.push(prize.id)
    const things = awards.get_award(prize.awards)
    // A prize sent by post is recorded and reported, but give is not called for it.
    const won = prize.type === BY_POST ? spent(things) : give(visit, things, 'add')
    return { state: dragon_wish.done, award_id: prize.id, awards: won }
  },

  CS_ZDDY_QY_ADDRESS({ type, name = '', phone = '', address = '' }, visit) {
    const own = addresses(visit.player)
    // Type 1 reads the stored address, and data is left out when there is none. Other types save.
    if (Number(type) === 1) return { state: address_saving.done, ...(own.own && { data: own.own }) }
    const told = { name: String(name).trim(), phone: String(phone).trim(), address: String(address).trim() }
    // Lengths are measured after trimming, and a field left empty fails.
    const sound = (['name', 'phone', 'address'] as const).every((key) => told[key] && told[key].length <= LONGEST[key])
    // The phone number starts with a plus or a digit, followed by at least five digits, spaces or
    // hyphens: 123456 passes, 12345 does not.
    if (!sound || !/^[+\d][\d -]{5,}$/.test(told.phone)) return { state: address_saving.incomplete }
    own.own = told
    return { state: address_saving.done }
  },
}
