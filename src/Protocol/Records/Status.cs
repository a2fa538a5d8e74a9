/*
 * Gives friend links and mails fixed state numbers, written out so that reordering the names
 * changes none.
 */
namespace Velmora.Protocol;

public enum FriendStatus { ONE_WAY_FRIEND_INVITE = 0, TWO_WAY_FRIEND = 1, ONE_WAY_FRIEND_REJECT = 2, NOT_FRIEND = 3 }

public enum MailStatus { Unread = 0, Read = 1, Delete = 2 }
