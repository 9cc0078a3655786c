import { daysFromNow, momentText } from '../framework/clock'
import { trainSets, type TrainSet } from './trainSets'

/** One run of a train set. */
export interface Train {
  trainNo: string
  trainStartStation: string
  trainEndStation: string
  /** The train set's number. */
  bottomNo: string
  /** "2024-05-01 08:30:00" */
  trainStartTime: string
  trainEndTime: string
  isRunning: boolean
}

const TURN = 35
const FIRST = 6 * 60 + 20
const LAST = 21 * 60 + 30

/** The set runs back and forth all day. Train numbers count up: "G1025", "G1026" … */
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
  // Between two runs, the next train counts as running; after the last run, the last train.
  const running = trains.find(train => train.trainEndTime > now) ?? trains.at(-1)!
  if (day === 0) running.isRunning = true
  return trains
}

export const runningTrain = (set: TrainSet): Train => trainsOf(set).find(train => train.isRunning)!

/** All trains of a day, in order of departure. */
export const trainsOn = (day = 0): Train[] =>
  trainSets.flatMap(set => trainsOf(set, day)).sort((one, other) => one.trainStartTime.localeCompare(other.trainStartTime))
