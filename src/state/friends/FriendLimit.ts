/** Rows of table `const` that limit the lists and the gifts. */
export const FriendLimit = { friends: 11, requests: 12, blacks: 13, gifts: 14 } as const;
