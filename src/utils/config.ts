/*
 * What differs between deployments. The build takes the values from its settings (see .env.example). Without an
 * address, the app talks to the host that serves it.
 */

const settings = import.meta.env

const releaseUrl: string = settings.VITE_SERVER ?? ''
const version = '2.4.4'

export const config = {
  appName: 'Quarvel供应链管理系统',
  /** The back-end's host, without a path and without a closing "/". */
  releaseUrl,
  imgUrl: `${releaseUrl}/upload/app/`,
  socketUrl: `${(releaseUrl || location.origin).replace(/^http/, 'ws')}/ws/socket/`,
  versionCode: version,
  /** A part of the addresses of the server's pictures, so that each version of the app fetches them afresh. */
  versionTime: version,
  /** The number of the customer service, until the server names another one; empty if there is none. */
  telephoneNumber: settings.VITE_SERVICE_TELEPHONE ?? '',
  /** The address of the map's web service, and its key. */
  mapUrl: settings.VITE_MAP_SERVER ?? '',
  mapTileUrl: settings.VITE_MAP_TILES || '/map/tile/{z}/{x}/{y}.png',
  regeo_mapWX: settings.VITE_MAP_KEY ?? '',
  /** The services that read documents from photos: an address each, and one access code for all. */
  recognition: {
    appCode: settings.VITE_RECOGNITION_CODE ?? '',
    idcard: settings.VITE_RECOGNITION_IDCARD ?? '',
    driving_license: settings.VITE_RECOGNITION_DRIVING_LICENSE ?? '',
    vehicle_license: settings.VITE_RECOGNITION_VEHICLE_LICENSE ?? '',
    business_license: settings.VITE_RECOGNITION_BUSINESS_LICENSE ?? '',
    transport_certificate: settings.VITE_RECOGNITION_TRANSPORT_CERTIFICATE ?? '',
  },
  /** The service that reads identity cards for the profile, with its access token. */
  idcardReader: {
    url: settings.VITE_IDCARD_READER ?? '',
    token: settings.VITE_IDCARD_READER_TOKEN ?? '',
  },
  /** The page that checks the face of a signer. */
  faceCheckUrl: settings.VITE_FACE_CHECK || `${releaseUrl}/pages/face/index`,
  /** The folder of the example videos for the vehicle's security check. */
  exampleVideoUrl: settings.VITE_EXAMPLE_VIDEOS || '/upload/video/',
}
