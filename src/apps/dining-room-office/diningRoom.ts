import { $httpCache, CHOSEN_ROOM } from './app'
import type { DiningRoom, Id } from './records'

/** The dining room that the user has chosen on the home page: all that the screens list and save belongs to it. */
export const chosenRoom = () => $httpCache.get<DiningRoom>(CHOSEN_ROOM)

/** Null or undefined: none is chosen any more. */
export function keepRoom(room: DiningRoom | null | undefined): void {
  // Its shops are no other room's.
  if (room?.id !== chosenRoom()?.id) $httpCache.remove('shopList')
  $httpCache.put(CHOSEN_ROOM, room ?? undefined)
}

/** The room that stays chosen among those that the user has now: the only one, or the last one if it is still there. */
export const roomAmong = (rooms: readonly DiningRoom[], last: DiningRoom | null | undefined): DiningRoom | undefined =>
  rooms.length === 1 ? rooms[0] : rooms.find(({ id }) => id === last?.id)

/** Adds the room to what is asked for or saved. */
export const inRoom = <Body extends object>(body?: Body): Body & { diningRoomId?: Id } => ({ ...body!, diningRoomId: chosenRoom()?.id })
