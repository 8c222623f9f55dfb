/* The reader of PDF files. It is loaded with the first one that is opened. */
import { getDocument, GlobalWorkerOptions, type PDFPageProxy } from 'pdfjs-dist/legacy/build/pdf.mjs'
import workerSrc from 'pdfjs-dist/legacy/build/pdf.worker.mjs?worker&url'
import { markRaw } from 'vue'

export type PdfPage = PDFPageProxy

GlobalWorkerOptions.workerSrc = workerSrc
/** The folder of the fonts and character tables. Without them, Chinese text is missing. */
const files = import.meta.env.DEV ? '/node_modules/pdfjs-dist/' : `${import.meta.env.BASE_URL}pdf/`

/** Opens a PDF and gives its pages. They can be drawn until `end` is aborted. */
export async function openPdf(file: Blob, end: AbortSignal): Promise<PdfPage[]> {
  const data = await file.arrayBuffer()
  // a browser doesn't load a worker again after a failure, so it is fetched first
  await fetch(workerSrc)
  end.throwIfAborted()
  const pdfTask = getDocument({
    data,
    cMapUrl: `${files}cmaps/`,
    standardFontDataUrl: `${files}standard_fonts/`,
    wasmUrl: `${files}wasm/`,
    isEvalSupported: false,
    // no warnings about harmless faults in a file
    verbosity: 0,
  })
  end.addEventListener('abort', () => void pdfTask.destroy())
  const pdf = await pdfTask.promise
  const numbers = Array.from({ length: pdf.numPages }, (_, i) => i + 1)
  return markRaw(await Promise.all(numbers.map(n => pdf.getPage(n))))
}
