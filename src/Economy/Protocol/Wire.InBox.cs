namespace Gorvash.Economy;

public static partial class Wire
{
    public static class RefreshInBox
    {
        public const string Path = "/InBox/Refresh";
    }

    public static class DeleteMessage
    {
        public const string Path = "/InBox/Delete";
        public const string MessageId = "message_id";
    }
}
