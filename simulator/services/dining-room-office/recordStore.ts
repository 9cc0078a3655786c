import type { Id, Named } from '@/apps/dining-room-office/records'
import { demand, numbering, refuse, same } from '../../framework'

/** The fields of a form. Any may be missing. */
type Fields<Row> = { [Name in keyof Row]?: Row[Name] | null }

/** Stores records of one kind. Names are unique within a group, such as the goods of one shop. */
export function recordStore<Row extends Named>(kind: string, rows: Row[], groupOf: (row: Row) => unknown) {
  const next = numbering(Math.max(...rows.map(({ id }) => Number(id))))
  const one = (id: Id | null | undefined): Row => rows.find(row => same(row.id, id)) ?? refuse(`该${kind}不存在或已被删除`)

  function checked(row: Row): Row {
    const name = demand(row.name?.trim(), `请输入${kind}名称`)
    const isTaken = rows.some(other => !same(other.id, row.id) && other.name === name && same(groupOf(other), groupOf(row)))
    return isTaken ? refuse(`已有名为“${name}”的${kind}，请换一个名称`) : { ...row, name }
  }
  return {
    rows,
    one,
    add: (fields: Fields<Row>) => void rows.push(checked({ ...fields, id: next() } as Row)),
    update(fields: Fields<Row>) {
      const row = one(fields.id)
      Object.assign(row, checked({ ...row, ...fields, id: row.id }))
    },
    remove: (row: Row) => void rows.splice(rows.indexOf(row), 1)
  }
}
