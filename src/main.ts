import './style.css'
import { createApp } from 'vue'
import App from './App.vue'
import { wasTold } from './utils/request'

const app = createApp(App)

addEventListener('unhandledrejection', event => wasTold(event.reason) && event.preventDefault())
app.config.errorHandler = error => {
  if (!wasTold(error)) console.error(error)
}

// a picture that doesn't load leaves its place empty, without the browser's broken sign: see `style.css`
for (const type of ['load', 'error']) {
  const mark = ({ target }: Event) =>
    target instanceof HTMLImageElement && target.toggleAttribute('data-missing', type === 'error')
  document.addEventListener(type, mark, true)
}

app.mount('#app')
