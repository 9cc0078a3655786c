import { computed, reactive, ref } from 'vue'
import type { FoundCode, RowResult } from '../../endpoints'
import { codesOf, states, type SeatCode, type SeatRow } from '../../seatRows'

export const SKIP = '3'

/** The statuses that an inspector can give a code. */
export const qrCodeList = [
  { name: '正常', value: states.normal },
  { name: '污损', value: states.soiled },
  { name: '报失', value: states.lost },
  { name: '跳过', value: SKIP }
] as const

/** What the inspector has done in a row. It stays when the row is reloaded. */
export function useRowCheck(row: () => SeatRow | undefined) {
  const codes = computed(() => (row() ? codesOf(row()!) : []))
  /** By position: the new state of each code, and what was scanned for it. */
  const handled = ref<{ state: string; scan?: FoundCode }[]>([])
  /** The last code stays current until the row is stored. */
  const position = computed(() => Math.min(handled.value.length + 1, codes.value.length))
  const isComplete = computed(() => handled.value.length >= codes.value.length)
  /** The status that was last chosen for the current code. */
  const status = ref<string>(states.normal)

  const marked = (code: SeatCode) => ({ ...code, damageType: handled.value[codes.value.indexOf(code)]?.state ?? code.damageType })

  return reactive({
    status,
    position,
    isComplete,
    count: computed(() => codes.value.length),
    code: computed(() => codes.value[position.value - 1]),
    /** The row with the new states of its codes. */
    row: computed(() => row() && { ...row()!, leftQrCodeInfo: row()!.leftQrCodeInfo.map(marked), rightQrCodeInfo: row()!.rightQrCodeInfo.map(marked) }),
    /** Only scans have to be stored with the row. Everything else was reported at once. */
    hasScans: computed(() => handled.value.some(({ scan }) => scan)),
    /** One for each code, also for those that the inspector has not reached. */
    results: computed((): RowResult['qrCodeInspectionVoList'] => codes.value.map((_, place) => handled.value[place]?.scan ?? {})),

    /** Goes on to the next code. */
    handle(state: string, scan?: FoundCode): void {
      const { qrCode } = codes.value[position.value - 1]!
      // The code may have been scanned for another armrest. Stored with the row, that scan would make it normal again.
      if (state === states.soiled || state === states.lost) {
        for (const earlier of handled.value) if (earlier.scan?.qrCode === qrCode) delete earlier.scan
      }
      handled.value[position.value - 1] = { state, scan }
      if (!isComplete.value) status.value = states.normal
    },
    restart(): void {
      handled.value = []
      status.value = states.normal
    }
  })
}
