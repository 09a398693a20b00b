/** Sharp enough to read a document, and within what an iPhone can draw. */
const LONGEST_SIDE = 3000

/** A smaller copy of a photo, as JPEG. What cannot be read as a picture, or would not get smaller, stays as it is. */
export async function compressPhoto(photo: File): Promise<File> {
  try {
    const picture = await createImageBitmap(photo)
    const scale = Math.min(1, LONGEST_SIDE / Math.max(picture.width, picture.height))
    const canvas = document.createElement('canvas')
    canvas.width = Math.round(picture.width * scale)
    canvas.height = Math.round(picture.height * scale)
    const pen = canvas.getContext('2d')!
    // clear parts would turn black
    pen.fillStyle = '#fff'
    pen.fillRect(0, 0, canvas.width, canvas.height)
    pen.drawImage(picture, 0, 0, canvas.width, canvas.height)
    picture.close()
    const copy = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.8))
    if (!copy || copy.size >= photo.size) return photo
    return new File([copy], photo.name.replace(/(\.\w*)?$/, '.jpg'), { type: 'image/jpeg' })
  } catch {
    return photo
  }
}
