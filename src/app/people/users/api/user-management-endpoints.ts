type Id = number | string;

export const UserManagementEndpoints = {
  User: (id: Id) => `/api/user-management/${id}/`,
  ArchiveUser: (id: Id) => `/api/user-management/${id}/archive/`,
  UnarchiveUser: (id: Id) => `/api/user-management/${id}/unarchive/`,
  UnarchivedUsers: () => '/api/user-management/unarchived/',
  ArchivedUsers: () => '/api/user-management/archived/',
  Invite: () => '/api/user-management/invite/',
  Clone: (id: Id) => `/api/user-management/${id}/clone/`,
  ResendInvite: (id: Id) => `/api/user-management/${id}/resend_invitation/`,
  DealerProfile: (id: Id) => `/api/dealer-profile/${id}/`,
  DealerProfilePicture: (id: Id) => `/api/dealer-profile/${id}/picture`,
};
