export {
  getThreadDownloadUrl,
  getThreadPreviewUrl,
  viewFile,
  viewFile as viewFileTencent,
} from '../attachments'
