import { buildAll, currentBuild } from './builds'
import { startSimulator } from './server'

const port = Number(process.env.PORT ?? 5180)

try {
  const { address } = await startSimulator(port, currentBuild)
  console.log(`Ready: ${address}`)
  // Ahead of the first visit; what fails here says so in the page that asks for it.
  await buildAll()
} catch (error) {
  if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error
  console.error(`Port ${port} is taken. Choose another: PORT=${port + 1} npm start`)
  process.exit(1)
}
