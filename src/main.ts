import '@/platform/theme.css'
import miniApp from 'mini-app'
import { startMiniApp } from '@/frame/start'

// Starts after this file has run, which is faster: a console line written earlier makes the browser parse the file again.
void Promise.resolve(miniApp).then(startMiniApp)
