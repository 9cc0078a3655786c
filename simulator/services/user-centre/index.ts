/*
 * Answers requests for the signed-in user and for password changes under several paths, because
 * the mini-apps expect different formats. Two paths return the bare record, and one puts it beside
 * a code and message. A refused password change is reported by the code in the body, while the
 * HTTP status stays 200.
 */
import { get, post, put, type Caller, type Sent, type Service } from '../../framework'
import { users } from './users'

/**
 * Roles are reduced to their keys, and a user without roles gets an empty list.
 */
const record = ({ user, permissions }: Caller) =>
  ({ user, permissions, roles: user.roles?.map(role => role.roleKey) ?? [] })

/** Accepts any old password. */
const changePassword = ({ oldPassword, newPassword }: Sent<{ oldPassword: string; newPassword: string }>) =>
  Response.json(oldPassword === newPassword ? { code: 500, msg: '新密码不能与旧密码相同' } : { code: 200, msg: '操作成功' })

/** Returns the signed-in user's record, for each mini-app in the format of its own service. */
const userCentre: Service = {
  users,
  routes: () => [
    get('/usercenter/kelpie/getInfo', (_, caller) => record(caller)),
    post('/usercenter/kelpie/getInfoByJson', (_, caller) => record(caller)),
    get('/ruoyi/kelpie/getInfo', (_, caller) => Response.json({ code: 200, msg: '操作成功', ...record(caller) })),
    put('/prod-api/system/user/profile/updatePwd', changePassword),
    put('/ruoyi/system/user/profile/updatePwd', changePassword)
  ]
}

export default userCentre
