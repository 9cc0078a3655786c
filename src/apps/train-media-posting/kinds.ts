import { optionsOf } from '@/common/utils/options'
import { box, briefcase, upDown } from '@/components/icons'
import { $http } from './app'
import type { ListFlags, WorkQuery } from './endpoints'
import type { Kind } from './works'

/**
 * The order matters: kind 3 sends a period's position as a number, so new periods can't be
 * inserted freely.
 */
export const periods = optionsOf(['近六月', '本月', '本周', '本日'])

/** The differences between the kinds of work on the home page and in the lists. */
interface Lists {
  title: string
  icon: string
  count: typeof $http.getToDoOperationCount
  list: (query: WorkQuery) => ReturnType<typeof $http.getTodoList>
  toDo: ListFlags
  done: ListFlags
}

export const kinds: Record<Kind, Lists> = {
  1: {
    title: '上下刊',
    icon: upDown,
    count: $http.getToDoOperationCount,
    list: $http.getTodoList,
    toDo: { operationFinishFlag: 0, statusFlag: 1 },
    done: { operationFinishFlag: 1, statusFlag: 2 }
  },
  2: {
    title: '补料',
    icon: box,
    count: $http.getToDoOperationCount2,
    list: $http.getTodoList2,
    toDo: { operationFinishFlag: 1, statusFlag: null },
    done: { operationFinishFlag: 2, statusFlag: null }
  },
  3: {
    title: '经营部',
    icon: briefcase,
    count: $http.getDoneMediaQuantity,
    // This service also needs the period as an index: 近六月 gives 0 and 本周 gives 2. A `queryTime`
    // that matches no period gives -1.
    list: query => $http.getTodoMaediaList({ ...query, dateRangeType: periods.findIndex(({ value }) => value === query.queryTime) }),
    toDo: { operationFinishFlag: 1, statusFlag: null, trainManageCheckFlag: 0 },
    done: { operationFinishFlag: 2, statusFlag: null, trainManageCheckFlag: 1 }
  }
}
