import { join } from '#core/facade/topics'
import { Broadcasts } from './chat/Broadcasts'
import { Cards } from './chat/Cards'
import { Inquiries } from './chat/Inquiries'
import { Limits } from './chat/Limits'
import { Lines } from './chat/Lines'
import { Offers } from './chat/Offers'
import { Paging } from './chat/Paging'
import { People } from './chat/People'
import { Rooms } from './chat/Rooms'

/** Everything that comes over the chat socket. */
export interface ChatProxy extends People, Lines, Paging, Limits, Broadcasts, Rooms, Cards, Inquiries, Offers {}

export const chat_proxy = () =>
  join(
    {},
    new People(),
    new Lines(),
    new Paging(),
    new Limits(),
    new Broadcasts(),
    new Rooms(),
    new Cards(),
    new Inquiries(),
    new Offers(),
  )
