import '@/platform/theme.css'
import miniApp from 'mini-app'
import { startMiniApp } from '@/frame/start'

startMiniApp(miniApp)
