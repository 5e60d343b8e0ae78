/**
 * Builds relative paths for the chat's calls: the channel's sid is URL-encoded, and an action such
 * as `archive/` becomes the last segment of the path.
 */
const channel = (sid: string, action = '') =>
  `api/twilio/channel/${encodeURIComponent(sid)}/${action}`;

/** The Vexa paths of the chat. */
export const ChatEndpoints = {
  twilioToken: () => 'api/auth/twilio/',
  channel: (sid: string) => channel(sid),
  archiveChannel: (sid: string) => channel(sid, 'archive/'),
  unarchiveChannel: (sid: string) => channel(sid, 'unarchive/'),
  activeChannels: () => 'api/twilio/channel/unarchived/',
  archivedChannels: () => 'api/twilio/channel/archived/',
};
