/** The buttons below the problems. Team leaders add problems while the team works, checkers after it has finished. */
export function reviewActions(taskStatus: string, isLeader: boolean, isChecker: boolean, hasProblems: boolean): string[] {
  if (isLeader && taskStatus === '2') return ['添加问题']
  if (!isChecker || taskStatus !== '3') return []
  return hasProblems ? ['完成检查', '添加问题'] : ['添加问题']
}
