import { launch } from './src/app/launch'

// In the browser only after the bundle has run. The style sheet tries rules that some browsers refuse; an error that is
// thrown while the bundle runs makes the engine read all of it again, to tell the place.
if (process.env.EXPO_OS === 'web') queueMicrotask(() => launch())
else launch()
