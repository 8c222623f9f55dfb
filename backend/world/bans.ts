/*
 * Supplies the sample bans of one company, the refinery, and the video that belongs to one of
 * them. All times of the bans are counted from the moment given to seedBans, so the samples keep
 * their age whenever they are created. A ban names its pictures and videos only by file id; the
 * files themselves are stored apart, and recordings reads the video from disk.
 */
import { readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import type { Ban as WholeBan } from '../../src/records/fleet/ban'
import { ago } from '../clock'
import { vehicleLicence } from './certificates'
import type { StoredFile } from './files'
import { companies } from './people'
import { loadingPhoto } from './weighbills'

/** A vehicle and its driver that a company has banned from its loading sites. */
export interface Ban extends Omit<WholeBan, `${string}UrlList` | 'eventAddressName'> {
  companyId: string
  /**
   * 1 is the default here. 2 marks bans that are over, such as 1603, whose expireTime lies 40 days
   * back.
   */
  status: 1 | 2
}

/**
 * This is both the id of the stored file and the entry in the vedioIdList of ban 1601. fileUrl
 * finds files by id, so with two different values the ban would have no video.
 */
const gateVideo = 'gateVideo'

/** The pictures of the camera at the gate. */
export const recordings = (): StoredFile[] => [
  {
    id: gateVideo,
    name: `${gateVideo}.mp4`,
    type: 'video/mp4',
    data: readFileSync(join(dirname(fileURLToPath(import.meta.url)), '../pictures/videos/3.mp4')),
    lines: [],
  },
]

export function seedBans(now: Date) {
  // Negative days lie ahead: minute(-20) is 20 days from now.
  const minute = (days: number) => ago(now, { days }).slice(0, 16)
  // The fields in more come last and replace the defaults. Samples of type 1 bring an expireTime;
  // those that keep type 2 have none.
  const ban = (id: string, carNum: string, driver: [string, string], more: Partial<Ban>): Ban => ({
    id,
    companyId: companies.refinery.id,
    status: 1,
    carNum,
    driverName: driver[0],
    driverPhone: driver[1],
    type: 2,
    eventTime: minute(12),
    eventAddressId: '501',
    ...more,
  })
  return {
    bans: [
      ban('1601', '川E3L905', ['田永福', '13800000013'], {
        idCard: '510502198506120031',
        eventReason: '装车时在罐区吸烟，不听劝阻。',
        pitureIdList: [loadingPhoto, vehicleLicence],
        vedioIdList: [gateVideo],
      }),
      ban('1602', '渝B7T116', ['孙立军', '13800000008'], {
        type: 1,
        expireTime: minute(-20),
        eventTime: minute(3),
        eventAddressId: '502',
        eventReason: '未穿防护服进入装车区。',
      }),
      // a second ban after the first was lifted
      ban('1603', '川E3L905', ['田永福', '13800000013'], {
        status: 2,
        type: 1,
        expireTime: minute(40),
        eventTime: minute(70),
        eventReason: '插队。',
        pitureIdList: [loadingPhoto],
      }),
      ban('1604', '新F6H228', ['阿卜杜热合曼·买买提艾力', '13900000071'], { status: 2, eventTime: minute(200) }),
    ],
  }
}
