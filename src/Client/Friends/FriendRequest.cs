using Gorvash.Economy;

namespace Gorvash.Client;

/// Somebody who wants to be the player's friend, as a message in the inbox tells it.
public sealed record FriendRequest(string Nick, string Avatar, int Elo, string MessageID)
{
    const string NICK_ID = "nick", AVATAR_ID = "avatar", ELO_ID = "elo";

    public static FriendRequest From(Message message)
    {
        var told = message.Body.Text.Translations;
        var elo = int.TryParse(told.GetValueOrDefault(ELO_ID), out var number) ? number : 0;
        return new FriendRequest(told.GetValueOrDefault(NICK_ID, ""), told.GetValueOrDefault(AVATAR_ID, ""), elo, message.Id);
    }
}
