namespace Gorvash.Economy;

public static partial class Wire
{
    public static class InviteFriend
    {
        public const string Path = "Friends/Invite";
        public const string Nick = "nick";
    }

    public static class AcceptFriend
    {
        public const string Path = "Friends/Accept";
        public const string Nick = "nick";
        public const string MessageId = "message_id";
    }

    public static class CancelFriend
    {
        public const string Path = "Friends/Cancel";
        public const string Nick = "nick";
        public const string MessageId = "message_id";
    }

    public static class RefreshFriends
    {
        public const string Path = "Friends/Refresh";
    }

    public static class DeleteFriends
    {
        public const string Path = "Friends/Delete";
        public const string Nicks = "nicks";
    }
}
