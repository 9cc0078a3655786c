/*
 * Keeps the distribution boxes of a project and moves them through their states. Every route looks
 * up the project with `find` and changes its boxes in place, so later requests see the result. A
 * box goes from 1 to 2 when the project's setup is confirmed, to 3 when builders report it
 * complete, and to 4 when a supervisor approves; a rejection takes it back to 2. Each step checks
 * the current state first, which stops a step from being repeated or skipped.
 */
import { completeness, type Box, type ListedBox } from '@/apps/construction-works/boxes'
import type { BoxReport, OfProject, One } from '@/apps/construction-works/endpoints'
import { demand, numbering, post, refuse, same, type Id, type Route, type Sent } from '../../framework'
import { onlyBuilders, onlySupervisors, supervises, type Find } from './site'

const states: Record<number, string> = { 1: '待提交配置', 2: '待施工', 3: '待监理审核', 4: '已完成' }

/** Distribution boxes: each is set up, confirmed together with the others of its project, filled in, and reviewed. */
export function boxRoutes(find: Find): Route[] {
  const nextId = numbering(880_000)
  const boxOf = (sent: Sent<One>): Box => find(sent).boxes.find(({ id }) => same(id, sent.id)) ?? refuse('该配电箱不存在或已删除')
  // Setup can be changed only in state 1. The stored object itself is returned, not a copy:
  // updating assigns to it, and deleting finds its index by identity.
  function inSetup(sent: Sent<One>): Box {
    const box = boxOf(sent)
    return box.status === 1 ? box : refuse('该配电箱配置已提交，不能修改或删除')
  }
  // Picks just the two setup fields, so that nothing else sent along, such as an id or a status,
  // reaches the stored box.
  const isInQuery = ({ distributionBoxName, circuitsNum }: Sent<ListedBox>) =>
    ({ distributionBoxName: demand(distributionBoxName, '请输入配电箱名称'), circuitsNum: Number(demand(circuitsNum, '请输入回路数')) })

  return [
    post<OfProject>('/project/distributionBoxConfig/getList', sent => find(sent).boxes.map(({ id, distributionBoxName, circuitsNum }) => ({ id, distributionBoxName, circuitsNum }))),
    post<OfProject & ListedBox>('/project/distributionBoxConfig/add', sent => {
      const { boxes, project } = find(sent)
      if (boxes.some(({ distributionBoxName }) => distributionBoxName === sent.distributionBoxName)) refuse('配电箱名称已存在')
      boxes.push({ ...isInQuery(sent), id: nextId(), projectId: project.id, status: 1, supervisionFlag: 0 })
    }),
    post<OfProject & ListedBox>('/project/distributionBoxConfig/update', sent => void Object.assign(inSetup(sent), isInQuery(sent))),
    post<One>('/project/distributionBoxConfig/delete', sent => {
      const { boxes } = find(sent)
      boxes.splice(boxes.indexOf(inSetup(sent)), 1)
    }),
    post<OfProject>('/project/distributionBoxConfig/confirmSubmit', sent => {
      // Confirms all boxes still in setup at once; those already further on keep their state.
      const open = find(sent).boxes.filter(({ status }) => status === 1)
      if (!open.length) refuse('没有待提交的配电箱配置')
      for (const box of open) box.status = 2
    }),

    post<OfProject>('/project/distributionBoxConfig/getBoxSelectionList', sent =>
      find(sent).boxes.map(({ id, distributionBoxName, status }) => ({ id, distributionBoxName, statusDesc: states[status] }))),
    post<One>('/project/distributionBoxConfig/getBoxDetail', (sent, caller) => {
      const box = boxOf(sent)
      const boxCircuitResultList = box.boxCircuitResultList?.map(circuit => ({ ...circuit, circuitTypeDesc: circuit.circuitType === 1 ? '新增回路' : '既有回路' }))
      // The descriptions and the flag are added to a copy. The flag depends on who asks, so it
      // must not be stored with the box.
      return { ...box, boxCircuitResultList, statusDesc: states[box.status], supervisionFlag: supervises(caller) ? 1 : 0 }
    }),
    post<Box>('/project/distributionBoxConfig/modify', (sent, caller) => {
      onlyBuilders(caller)
      const box = boxOf(sent)
      if (box.status !== 2) refuse('该配电箱不在施工中，不能修改')
      // The id and status come last to override whatever the form sent: saving never moves a box
      // to another state.
      Object.assign(box, sent, { id: box.id, status: box.status })
    }),
    post<BoxReport>('/project/distributionBoxConfig/updateCompletionInfo', (sent, caller) => {
      onlyBuilders(caller)
      const box = boxOf(sent)
      if (box.status !== 2) refuse('该配电箱已提交，请勿重复提交')
      if (!completeness(box).every(([filled]) => filled)) refuse('配电箱信息未填写完整')
      box.status = 3
    }),
    post<One & { auditFlag: Id; remark: string }>('/project/distributionBoxConfig/supervisionAudit', ({ auditFlag, ...sent }, caller) => {
      onlySupervisors(caller)
      const box = boxOf(sent)
      if (box.status !== 3) refuse('该配电箱不在监理审核中')
      // Only a flag equal to 1 approves. Any other value returns the box to state 2, where
      // builders can edit and report it again.
      box.status = same(auditFlag, 1) ? 4 : 2
    })
  ]
}
