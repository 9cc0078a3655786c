import { Hono } from 'hono'
import type { SampleUser, Service } from '../../service'
import { users } from './users'

const expired = { returnCode: 401, returnMsg: '登录状态已失效，请重新登录', success: false, data: null }
const done = (data: unknown) => ({ returnCode: '200', returnMsg: '操作成功', success: true, data })

/** Tells who holds a token, each service in its own words. */
const userCentre: Service = {
  users,
  create({ userOf }) {
    const answer = (token: string | undefined, told: (user: SampleUser) => unknown) => {
      const user = userOf(token)
      return user ? done(told(user)) : expired
    }
    const record = ({ user, permissions }: SampleUser) => ({ user, permissions, roles: user.roles?.map(role => role.roleKey) ?? [] })

    return new Hono()
      .get('/usercenter/kelpie/getInfo', context => context.json(answer(context.req.query('token'), record)))
      .post('/usercenter/kelpie/getInfoByJson', async context => {
        const { token } = await context.req.json<{ token?: string }>()
        return context.json(answer(token, record))
      })
      .get('/railway-media-query/getInfo', context => context.json(answer(context.req.header('Authorization'), record)))
      .get('/railway-media-query/project/common/getUserInfo', context =>
        context.json(answer(context.req.header('Authorization'), ({ user, permissions }) => ({ ...user, permissions }))))
      .get('/passenger-monitor/permission/getInfo', context =>
        context.json(answer(context.req.header('Authorization'), ({ user, permissions }) =>
          ({ inspectors: user.userName, user, lastInputMessage: null, permissions }))))
      .get('/ruoyi/kelpie/getInfo', context => {
        const user = userOf(context.req.query('token'))
        return context.json(user ? { code: 200, msg: '操作成功', ...record(user) } : { code: 401, msg: '登录状态已失效，请重新登录' })
      })
  }
}

export default userCentre
