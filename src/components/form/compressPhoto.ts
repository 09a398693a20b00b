/** Sharp enough to read a document, and within what an iPhone can draw. */
const LONGEST_SIDE = 3000

/** A smaller copy of a photo, as JPEG. What cannot be read as a picture, or would not get smaller, stays as it is. */
export async function compressPhoto(photo: File): Promise<File> {
  const picture = new Image()
  picture.src = URL.createObjectURL(photo)
  try {
    // on iPhones, createImageBitmap gives upright photos as the camera holds them: on their side
    await picture.decode()
    const { naturalWidth, naturalHeight } = picture
    const scale = Math.min(1, LONGEST_SIDE / Math.max(naturalWidth, naturalHeight))
    const canvas = document.createElement('canvas')
    canvas.width = Math.round(naturalWidth * scale)
    canvas.height = Math.round(naturalHeight * scale)
    const pen = canvas.getContext('2d')!
    // clear parts would turn black
    pen.fillStyle = '#fff'
    pen.fillRect(0, 0, canvas.width, canvas.height)
    pen.drawImage(picture, 0, 0, canvas.width, canvas.height)
    const copy = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.8))
    if (!copy || copy.size >= photo.size) return photo
    return new File([copy], photo.name.replace(/(\.\w*)?$/, '.jpg'), { type: 'image/jpeg' })
  } catch {
    return photo
  } finally {
    URL.revokeObjectURL(picture.src)
  }
}
