import './style.css'
import { createApp } from 'vue'
import App from './App.vue'
import { CallFailed } from './utils/request'

const app = createApp(App)

// A failed call has told the user already, and whoever made it has stopped: nothing is left to report.
const told = (error: unknown) =>
  error instanceof CallFailed || (error instanceof DOMException && error.name === 'AbortError')
addEventListener('unhandledrejection', event => told(event.reason) && event.preventDefault())
app.config.errorHandler = error => {
  if (!told(error)) console.error(error)
}

app.mount('#app')
