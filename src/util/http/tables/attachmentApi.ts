export { getThreadDownloadUrl, getThreadPreviewUrl, viewFile, viewFileTencent } from '../attachments'
