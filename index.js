import { registerRootComponent } from 'expo'
import { App } from './src/app/App'
import { start } from './src/app/start'

// First, since a module runs when it is first used: without this one nothing can be loaded on demand.
registerRootComponent(App)
start()
