import './style.css'
import { createApp } from 'vue'
import App from './App.vue'
import { wasTold } from './utils/request'

const app = createApp(App)

addEventListener('unhandledrejection', event => wasTold(event.reason) && event.preventDefault())
app.config.errorHandler = error => {
  if (!wasTold(error)) console.error(error)
}

app.mount('#app')
