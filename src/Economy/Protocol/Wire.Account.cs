namespace Gorvash.Economy;

public static partial class Wire
{
    public static class UpdateNick
    {
        public const string Path = "User/UpdateNick";
        public const string Nick = "nick";
    }

    public static class UpdateToken
    {
        public const string Path = "User/UpdateToken";
        public const string UserId = "id_user";
        public const string Platform = "platform";
        public const string Language = "language";
        public const string Token = "token";
    }

    public static class CheckLink
    {
        public const string Path = "User/CheckLink";
        public const string Id = "id";
    }

    public static class UpdateLink
    {
        public const string Path = "User/UpdateLink";
        public const string Id = "id";
        public const string UserId = "idUser";
        public const string SocialNetwork = "socialNetwork";
        public const string RealName = "realName";
        public const string Email = "email";
        public const string Extra = "extra";
        public const string ForceOverride = "forceOverride";
    }

    public static class SetProgress
    {
        public const string Path = "Progress/Set";
        public const string Chapter = "chapter";
        public const string CurrentLevel = "current_level";
    }
}
