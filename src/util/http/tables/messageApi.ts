export { setImNoRead } from '../chat'
export { getIndexMessageInfo, getMessageList } from '../core'
export {
  createChat,
  getCommentMessage,
  getMessageNotice,
  getNewDynamic,
  getNewFollow,
  getNewMessage,
  getNotifyMessage,
  getOfficialMessage,
  getOpenId,
  getSupportMessage,
  handleInvite,
  setReadOne,
  setUserPopup,
} from '../messages'
export {
  delWebhookMessage,
  editWebhookMessage,
  getWebhookMessage,
  getWebhookMessageDetail,
} from '../webhooks'
export { getInteractiveMessage, getUserPopup } from './index'
