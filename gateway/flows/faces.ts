import { refuse } from '../refuse'
import type { World } from '../world'
import { newId } from '../world/ids'

/** Whose face is compared: a person's, or that of somebody who stands for a company. */
interface Subject {
  id: string
  failedFaces: number
  unlikeFaces: number
}

/** Issues a check and gives its `certifyId`, which says whose it is. */
export const startFace = (world: World, subject: Subject) => `${newId(world)}-${subject.id}`

/** Whether the face that the phone has seen fits. Refuses when the person has left the check before its end. */
export function compareFace(world: World, subject: Subject, certifyId: string): boolean {
  if (!certifyId.endsWith(`-${subject.id}`)) throw refuse('人脸识别编号无效')
  const place = world.finishedFaces.indexOf(certifyId)
  if (place < 0) throw refuse('人脸比对失败该certifyId用户未完成认证或认证进行中')
  // each check counts once
  world.finishedFaces.splice(place, 1)
  const fits = subject.failedFaces >= subject.unlikeFaces
  if (!fits) subject.failedFaces++
  return fits
}
