/*
 * Checks that one token means the same user to every service that reports who is signed in. The
 * requests go through the whole back end, since the services take the token from different places:
 * the query, the JSON body or the Authorization header, with or without Bearer.
 */
import { expect, it } from 'vitest'
import { backEnd } from '../../back-end'
import { services, users } from '..'

/** Every endpoint that returns the signed-in user, called as the mini-apps do. */
const ways: Record<string, (token: string) => [path: string, init?: RequestInit]> = {
  'user centre': token => [`/gateway/Norvelapp/usercenter/kelpie/getInfo?appPath=operation&token=${token}`],
  'user centre, by JSON': token => ['/test/usercenter/kelpie/getInfoByJson', { method: 'POST', body: JSON.stringify({ token, appPath: 'kelpieApp' }) }],
  'construction works': token => ['/gateway/Norvelapp/railway-media-query/project/common/getUserInfo', { headers: { Authorization: token } }],
  'supervision': token => ['/gateway/Norvelapp/passenger-monitor/permission/getInfo', { headers: { Authorization: `Bearer ${token}` } }],
  'first lounge version': token => [`/gateway2/Norvelapp/ruoyi/kelpie/getInfo?token=${token}`]
}

it.each(Object.entries(ways))('%s knows its users, and reports an unknown token as an expired login', async (_, ask) => {
  const app = backEnd(services, users)
  const answer = async (token: string) => (await app.request(...ask(token))).json()

  const known = await answer('everybody-admin')
  // Services name their result field returnCode or code, and Number accepts it as text too.
  expect(Number(known.returnCode ?? known.code)).toBe(200)
  // The user sits at different depths in the answers, so the text of the whole answer is searched.
  expect(JSON.stringify(known)).toContain('"userName":"陈志远"')
  expect(JSON.stringify(known)).toContain('"permissions":["*:*:*"]')

  const unknown = await answer('yesterday')
  expect(unknown.returnCode ?? unknown.code).toBe(401)
  expect(JSON.stringify(unknown)).not.toContain('userName')
})
