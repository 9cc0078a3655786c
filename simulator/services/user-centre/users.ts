import { catalogue } from '@/apps/catalogue'
import type { SampleUser } from '../../service'

const everyMiniApp = catalogue.map(({ name }) => name)

const crewMember: SampleUser['user'] = {
  userId: 20417,
  userName: '孙丽娜',
  employeeId: '0820417',
  postName: '列车长',
  phonenumber: '13871520417',
  userAccount: 'sunln',
  dept: { deptId: 312, deptName: '高铁一队', parentName: '云州客运段' },
  roles: [{ roleKey: 'train_master', roleName: '列车长' }]
}
const crewPermissions = ['qrcode', 'teamsign', 'checkInInquiry', 'schedule', 'attendance', 'bonus'].map(key => `assistant:hrsign:${key}`)

const keeper: SampleUser['user'] = {
  userId: 30126,
  userName: '马国强',
  employeeId: '0830126',
  postName: '库管员',
  phonenumber: '13986230126',
  userAccount: 'magq',
  dept: { deptId: 521, deptName: '云州东设备仓库', parentName: '信息设备公司' },
  roles: [{ roleKey: 'storekeeper', roleName: '库管员' }]
}

/** The first three are who a mini-app with launch fields of its own is mostly used by. */
export const users: SampleUser[] = [
  {
    token: 'crew-9f27c1d4a6',
    role: '列车长',
    miniApps: ['crew-attendance', 'leave-overview', 'pay-slips', 'meal-collection', 'train-service'],
    user: crewMember,
    permissions: [...crewPermissions, 'assistant:passengerServer:purserBindBottomNo', 'assistant:passengerServer:queryOrders', 'assistant:passengerServer:queryOrderDetail'],
    launch: { user: crewMember, permissions: crewPermissions }
  },
  {
    token: 'store-51be0a73c8',
    role: '库管员',
    miniApps: ['device-warehouse', 'headset-stock'],
    user: keeper,
    permissions: ['assistant:headset_stock:purchase_inbound', 'assistant:headset_stock:allocate_outbound'],
    launch: { user: JSON.stringify({ userId: keeper.userId, userLoginName: keeper.userAccount, userName: keeper.userName }) }
  },
  {
    token: 'lounge-c40d86e21b',
    role: '贵宾厅主管',
    miniApps: ['lounge-orders', 'lounge-orders-legacy', 'museum-orders', 'ordering-stats'],
    user: {
      userId: 40233,
      userName: '何静',
      employeeId: '0840233',
      postName: '贵宾厅主管',
      phonenumber: '13517140233',
      userAccount: 'hejing',
      dept: { deptId: 640, deptName: '云州东站贵宾厅', parentName: '车站服务公司' },
      roles: [{ roleKey: 'lounge_manager', roleName: '贵宾厅主管' }]
    },
    permissions: ['assistant:vip_room:query_order', 'assistant:museum:query', 'assistant:museum:confirm_entry', 'assistant:museum:confirm_info', 'assistant:high_speed_rail_ordering:query'],
    launch: { vipRoomId: '6', viproomId: '6' }
  },
  {
    token: 'admin-7e3a95f0d2',
    role: '系统管理员 · 全部权限',
    miniApps: everyMiniApp,
    user: {
      userId: 10008,
      userName: '陈志远',
      employeeId: '0810008',
      postName: '系统管理员',
      phonenumber: '13707110008',
      userAccount: 'chenzy',
      dept: { deptId: 100, deptName: '信息中心', parentName: '客运服务公司' },
      roles: [{ roleKey: 'admin', roleName: '系统管理员' }, { roleKey: 'railway_manager', roleName: '路局管理员' }]
    },
    permissions: ['*:*:*']
  },
  {
    token: 'field-2b68d7e915',
    role: '现场作业员 · 部分权限',
    miniApps: everyMiniApp,
    user: {
      userId: 20965,
      userName: '欧阳建国',
      employeeId: '0820965',
      postName: '作业员',
      phonenumber: '15827520965',
      userAccount: 'ouyangjg',
      dept: { deptId: 327, deptName: '现场作业二班', parentName: '客运服务公司' },
      roles: [{ roleKey: 'station_inspector', roleName: '现场作业员' }]
    },
    permissions: [
      'assistant:company_schedule:delivery',
      'assistant:headset_stock:purchase_inbound',
      'assistant:museum:query',
      'assistant:passengerServer:queryOrders',
      'assistant:passenger_monitor:my_problem',
      'assistant:qr_code_patrol:patrol',
      'assistant:qr_code_patrol:loss_report',
      'assistant:vector_control:high_speed_report',
      'assistant:vip_room:query_order'
    ]
  },
  {
    token: 'guest-d81c4f360a',
    role: '新入职 · 无权限',
    miniApps: everyMiniApp,
    user: {
      userId: 21840,
      userName: '刘洋',
      employeeId: '0821840',
      phonenumber: '18971321840',
      userAccount: 'liuyang',
      dept: { deptId: 100, deptName: '待分配', parentName: '客运服务公司' },
      roles: []
    },
    permissions: []
  }
]
