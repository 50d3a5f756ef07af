using Gorvash.Client;

namespace Gorvash.Menus;

/// The messages stand oldest first. Nobody is connected while the player is not.
sealed record ChatUIModel(string MyUserName, int ConnectedUsersAmount, int MessagesLengthLimit, IReadOnlyList<ChatMessageUIModel> Messages);

/// `UserName` is the sender's unique name.
sealed record ChatMessageUIModel(string UserName, string Message)
{
    public ChatMessageUIModel(ChatMessage message) : this(message.SenderId, message.MessageText) { }
}
