import { $httpCache, CHOSEN_ROOM } from './app'
import type { DiningRoom, Id } from './records'

/** The dining room chosen on the home page. All records that are listed or saved belong to it. */
export const chosenRoom = () => $httpCache.get<DiningRoom>(CHOSEN_ROOM)

/** Stores the chosen room. Null or undefined clears the choice. */
export function storeRoom(room: DiningRoom | null | undefined): void {
  // The stored shops belong to the previous room.
  if (room?.id !== chosenRoom()?.id) $httpCache.remove('shopList')
  $httpCache.put(CHOSEN_ROOM, room ?? undefined)
}

/** The room to choose by default: the only one, or the last choice if it still exists. */
export const defaultRoom = (rooms: readonly DiningRoom[], last: DiningRoom | null | undefined): DiningRoom | undefined =>
  rooms.length === 1 ? rooms[0] : rooms.find(({ id }) => id === last?.id)

/** Adds the id of the chosen room to a request. */
export const inRoom = <Body extends object>(body?: Body): Body & { diningRoomId?: Id } => ({ ...body!, diningRoomId: chosenRoom()?.id })
