/** What is drawn above all screens. Nothing of it is needed before the first one stands. */
export { GoogleReview } from '@/modules/home/components/GoogleReview'
export { AlertHost } from '@/platform/alert'
export { NotificationHost } from '@/platform/push'
export { InAppMessaging } from './InAppMessaging'
export { Toast } from './Toast'
