import { daysFromNow, momentText } from '../framework/clock'
import { trainSets, type TrainSet } from './trainSets'

/** One train of a train set's day. */
export interface Train {
  trainNo: string
  trainStartStation: string
  trainEndStation: string
  /** The train set. */
  bottomNo: string
  /** "2024-05-01 08:30:00" */
  trainStartTime: string
  trainEndTime: string
  isRunning: boolean
}

const TURN = 35
const FIRST = 6 * 60 + 20
const LAST = 21 * 60 + 30

/** The set goes out and back from the morning on; the numbers go up with each train, as "G1025", "G1026" … */
export function trainsOf({ bottomNo, firstTrain, home, away, minutes }: TrainSet, day = 0): Train[] {
  const [, letter, number] = /^(\D)(\d+)$/.exec(firstTrain)!
  const now = momentText()
  const at = (minute: number) => momentText(new Date(daysFromNow(day).getTime() + minute * 60_000))
  const trains: Train[] = []
  for (let start = FIRST + Number(number) % 30; start < LAST; start += minutes + TURN) {
    const out = trains.length % 2 === 0
    const [trainStartTime, trainEndTime] = [at(start), at(start + minutes)]
    trains.push({
      trainNo: letter + String(Number(number) + trains.length).padStart(number!.length, '0'),
      bottomNo,
      trainStartStation: out ? home : away,
      trainEndStation: out ? away : home,
      trainStartTime,
      trainEndTime,
      isRunning: false
    })
  }
  // While it turns, the next train is the one that counts; late at night the last one.
  const running = trains.find(train => train.trainEndTime > now) ?? trains.at(-1)!
  if (day === 0) running.isRunning = true
  return trains
}

export const runningTrain = (set: TrainSet): Train => trainsOf(set).find(train => train.isRunning)!

/** All trains of a day, in the order in which they start. */
export const trainsOn = (day = 0): Train[] =>
  trainSets.flatMap(set => trainsOf(set, day)).sort((one, other) => one.trainStartTime.localeCompare(other.trainStartTime))
