export * as AppModeContext from './appMode/AppModeContext'
