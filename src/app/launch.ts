import { registerRootComponent } from 'expo'
import { App } from './App'
import { start } from './start'

export function launch() {
  // First, since a module runs when it is first used: without this one nothing can be loaded on demand.
  registerRootComponent(App)
  start()
}
