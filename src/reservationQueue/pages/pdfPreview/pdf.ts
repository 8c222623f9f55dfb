/* The reader of PDFs, loaded with the first one that is opened. */
import { getDocument, GlobalWorkerOptions, type PDFPageProxy } from 'pdfjs-dist/legacy/build/pdf.mjs'
import workerSrc from 'pdfjs-dist/legacy/build/pdf.worker.mjs?worker&url'
import { markRaw } from 'vue'

export type PdfPage = PDFPageProxy

GlobalWorkerOptions.workerSrc = workerSrc
/** Without these files, Chinese text would be missing. */
const files = import.meta.env.DEV ? '/node_modules/pdfjs-dist/' : `${import.meta.env.BASE_URL}pdf/`

/** The pages of a PDF, which can be drawn until the signal ends it. */
export async function openPdf(file: Blob, end: AbortSignal): Promise<PdfPage[]> {
  const data = await file.arrayBuffer()
  // a browser doesn't ask again for a worker that failed to come
  await fetch(workerSrc)
  end.throwIfAborted()
  const reading = getDocument({
    data,
    cMapUrl: `${files}cmaps/`,
    standardFontDataUrl: `${files}standard_fonts/`,
    wasmUrl: `${files}wasm/`,
    isEvalSupported: false,
    // no warnings of documents that are only odd
    verbosity: 0,
  })
  end.addEventListener('abort', () => void reading.destroy())
  const pdf = await reading.promise
  const numbers = Array.from({ length: pdf.numPages }, (_, i) => i + 1)
  return markRaw(await Promise.all(numbers.map(n => pdf.getPage(n))))
}
