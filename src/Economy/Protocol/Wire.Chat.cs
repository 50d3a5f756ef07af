namespace Gorvash.Economy;

public static partial class Wire
{
    public static class AddChatMessage
    {
        public const string Path = "/ChatService/AddMessage";
        public const string Channel = "channel";
        public const string Message = "message";
    }

    public static class GetChatHistory
    {
        public const string Path = "/ChatService/GetHistory";
        public const string Channel = "channel";

        // In the reply
        public const string History = "chat_history";
    }
}
