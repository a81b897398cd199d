export { hasLiveChat } from '../domain/live_chat';
