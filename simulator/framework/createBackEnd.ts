import type { fileStore } from '../files/store'
import { codeRegister, type CodeRegister } from '../railway/trainCodes'
import type { BackEnd, SampleUser } from './service'

/** Creates what the services share until the next reset. */
export function createBackEnd(users: SampleUser[], files: ReturnType<typeof fileStore>): BackEnd {
  let trainCodes: CodeRegister | undefined
  return {
    users,
    ...files.backEnd,
    // Created on demand, since most runs don't need them.
    get trainCodes() {
      return (trainCodes ??= codeRegister())
    }
  }
}
