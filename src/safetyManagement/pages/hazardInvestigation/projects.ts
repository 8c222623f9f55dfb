import { keptPhotos, type ListedPhoto } from '@/components/fields/photoList'
import { addressOf, urlsOf } from '@/records/file'
import { type DangerCheckForm, type DangerCheckItem, isHazard } from '@/records/safety/dangerCheck'

/** A project in the form of a check. */
export interface Project {
  /** Identifies the project while others are added and removed, also after the phone has ended the app. */
  key: number
  name: string
  isEligible: number
  question: string
  photos: ListedPhoto[]
}

let keys = Date.now()
export const newProject = (name = ''): Project => ({ key: ++keys, name, isEligible: 1, question: '', photos: [] })

export const copyOf = (project: Project): Project => ({ ...project, key: ++keys, photos: [...project.photos] })

export const projectOf = (item: DangerCheckItem): Project => ({
  ...newProject(item.name),
  isEligible: isHazard(item) ? 0 : 1,
  question: item.question ?? '',
  photos: keptPhotos(urlsOf(item.pirtureUrls)),
})

export const itemOf = ({ name, isEligible, question, photos }: Project): DangerCheckForm['items'][number] => ({
  name,
  isEligible,
  question,
  pirtureUrls: photos.flatMap(({ stored }) => (stored ? addressOf(stored) : [])).join(','),
})
