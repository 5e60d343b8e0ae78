export { isFramedOrOauth, isInIframe } from '@app/shell/platform/frame';
