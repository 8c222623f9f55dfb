import { tell, waiting } from '@/phone/feedback'
import { chooseImage, type Picked } from '@/phone/photos'
import type { Position } from '@/phone/position'
import { storage } from '@/phone/storage'
import type { UploadedFile } from '@/records/file'
import { getNowFullTime } from './format'
import { knownUser, showNoLoginModel } from './login'
import { regeocode } from './map'
import { CallFailed, post } from './request'

const ownUse = '仅供Quarvel使用'

/** Uploads a file with its watermark text. After a failure it shows a dialog and rejects. */
async function upload(
  path: string,
  { file }: Picked,
  text: string | Promise<string>,
  shown: string,
): Promise<UploadedFile> {
  if (!storage.get('token')) {
    void showNoLoginModel()
    throw new CallFailed('no login')
  }
  const send = async () => post({ kind: 'file', path }, { file, text: await text })
  try {
    const stored = (await waiting(send(), shown)) as UploadedFile | undefined
    if (stored?.id) return stored
  } catch (failure) {
    if (failure instanceof CallFailed && failure.restarts) throw failure
  }
  void tell('上传失败')
  throw new CallFailed('上传失败')
}

/** Uploads a photo from the field. The lines of its watermark tell when, where and by whom. */
export const uploadImage = (photo: Picked, lines: Promise<string[]>) =>
  upload(
    '/file/imageWatermarkUpload',
    photo,
    lines.then(all => all.join(',')),
    '图片上传中.....',
  )

/** Uploads any other photo, marked as for use by this platform only. */
export const uploadImages = (photo: Picked) => upload('/file/imageWatermarkUpload', photo, ownUse, '图片上传中.....')

/** Uploads the photo of a document. */
export const uploadPaper = (photo: Picked) => upload('/file/imageWatermarkUpload', photo, ownUse, '正在上传')

/** Lets the user take or pick the photo of a document, and uploads it. */
export async function takephotoAndUp() {
  const photo = await chooseImage()
  return { photo, stored: await uploadPaper(photo) }
}

/** Uploads a document, a video or a signature, without a watermark. */
export const uploadFile = (file: Picked) => upload('/file/add', file, '', '文件上传中.....')

/** The lines of a field photo's watermark: when, where and by whom it was uploaded. */
export async function getWaterInfo(position?: Position, address?: string) {
  const { companyName, name, mobile } = await knownUser()
  const user = [companyName, name].filter(Boolean).join('-')
  const coordinates = position ? `${position.longitude}°E，${position.latitude}°N` : ''
  return [
    `上传时间：${getNowFullTime()}`,
    `上传位置：${address ? `${address}（${coordinates}）` : coordinates}`,
    `上传用户：${user}${mobile ? `（${mobile}）` : ''}`,
  ]
}

/** The address at a position, from the map service; empty if it doesn't answer. */
export async function addressAt(position: Position): Promise<string> {
  return String((await regeocode(position))?.formatted_address ?? '')
}
