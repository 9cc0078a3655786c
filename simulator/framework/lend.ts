import type { fileStore } from '../files/store'
import { codeRegister, type CodeRegister } from '../railway/trainCodes'
import type { BackEnd, SampleUser } from './service'

/** What the services share from one start or reset to the next. */
export function lend(users: SampleUser[], files: ReturnType<typeof fileStore>): BackEnd {
  let trainCodes: CodeRegister | undefined
  return {
    users,
    ...files.lent,
    // Most runs never ask for them.
    get trainCodes() {
      return (trainCodes ??= codeRegister())
    }
  }
}
