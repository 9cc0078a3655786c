import { person } from '../../railway/people'
import type { SampleUser } from '../../service'

/** They use every mini-app that has no people of its own yet. */
export const users: SampleUser[] = [
  {
    token: 'everybody-admin',
    role: '系统管理员 · 全部权限',
    miniApps: [],
    user: {
      ...person('陈志远'),
      roles: [{ roleKey: 'admin', roleName: '系统管理员' }, { roleKey: 'railway_manager', roleName: '路局管理员' }]
    },
    permissions: ['*:*:*']
  },
  { token: 'everybody-guest', role: '新入职 · 无权限', miniApps: [], user: person('刘洋'), permissions: [] }
]
