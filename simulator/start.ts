import { currentBuild } from './builds'
import { startSimulator } from './server'

const port = Number(process.env.PORT ?? 5180)

try {
  const { address } = await startSimulator(port, currentBuild, process.env.HOST || undefined)
  console.log(`Ready: ${address}`)
  // Every page needs the host program; mini-apps are built when first opened. A build error is shown in the page.
  await currentBuild('host').catch(() => {})
} catch (error) {
  if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error
  console.error(`Port ${port} is taken. Choose another: PORT=${port + 1} npm start`)
  process.exit(1)
}
