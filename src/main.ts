import '@/platform/theme.css'
import miniApp from 'mini-app'
import { startMiniApp } from '@/frame/start'

// Once this file has run: a line for the log, which names its place, would have all of it read again.
void Promise.resolve(miniApp).then(startMiniApp)
