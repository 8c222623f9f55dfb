/*
 * Lists, adds and deletes the notes that people write about a trip. Reading and adding go through
 * waybillOf, so they are open to those who can open the waybill, while deleting depends on who
 * wrote the note.
 */
import { found, type Handlers, idsOf, newId, Refused } from '../call'
import { fileUrl } from '../world/files'
import { waybillOf } from './waybills'

/** The notes about problems on a trip. */
export const waybillLogs: Handlers = {
  dispatchLog({ dispatchBatchId }, call) {
    const { id } = waybillOf(dispatchBatchId, call)
    const { waybillLogs, people } = call.world
    return waybillLogs
      .filter(({ waybillId }) => waybillId === id)
      .map(({ id, content, createBy, createTime, fileIds }) => {
        // The author must still be among the people, because the name is read without a check.
        const author = people.find(({ userId }) => userId === createBy)!
        return {
          id,
          content,
          createTime,
          createName: author.name,
          createrInfo: { portraitPhotoUrl: fileUrl(call.world, author.headPhotoId) },
          fileUrlList: fileIds.map(fileId => fileUrl(call.world, fileId) ?? ''),
        }
      })
  },

  addDispatchLog({ dispatchBatchId, content, fileIdList }, call) {
    const { id } = waybillOf(dispatchBatchId, call)
    // Text of spaces alone is refused. Accepted text is stored as it was typed, with its outer
    // spaces.
    if (!content.trim()) throw new Refused('请输入内容')
    call.world.waybillLogs.push({
      id: newId(),
      waybillId: id,
      createBy: call.user.userId,
      createTime: call.now(),
      content,
      fileIds: idsOf(fileIdList),
    })
  },

  deleteDispatchLog({ ids }, { world, user }) {
    // The value is compared as one whole id, so a call deletes one note.
    const entry = found(world.waybillLogs.find(({ id }) => id === ids))
    if (entry.createBy !== user.userId) throw new Refused('只能删除自己添加的日志')
    world.waybillLogs.splice(world.waybillLogs.indexOf(entry), 1)
  },
}
