import { person } from '../../railway/people'
import type { SampleUser } from '../../framework'

/** They use every mini-app that has no sample users of its own. */
export const users: SampleUser[] = [
  {
    token: 'everybody-admin',
    role: '系统管理员',
    does: '有全部权限，做所有人的事',
    miniApps: [],
    user: {
      ...person('陈志远'),
      roles: [{ roleKey: 'admin', roleName: '系统管理员' }, { roleKey: 'railway_manager', roleName: '路局管理员' }]
    },
    permissions: ['*:*:*']
  },
  { token: 'everybody-guest', role: '实习生', does: '看看没有权限时的样子', miniApps: [], user: person('刘洋'), permissions: [] }
]
