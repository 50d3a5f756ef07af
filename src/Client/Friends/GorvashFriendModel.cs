using Gorvash.Economy;

namespace Gorvash.Client;

public enum eFriendState { OFFLINE, ONLINE, PLAYING, IN_PARTY }

/// A friend as they are now. It stays the same object for as long as they are a friend under this name.
public sealed class GorvashFriendModel(GameGorvashFriendsDynamicModel record)
{
    public string UserID => Record.Id;

    /// The unique name.
    public string Nick => Record.Nick;

    public string Avatar => Record.Avatar;

    public int Elo => Record.Elo;

    public bool HasSeasonPass => Record.PremiumSeasonPass;

    public eFriendState State { get; set; }

    public bool IsConnected => State != eFriendState.OFFLINE;

    /// Also in a party.
    public bool IsPlaying => State is eFriendState.PLAYING or eFriendState.IN_PARTY;

    public bool IsInParty => State == eFriendState.IN_PARTY;

    /// Among strangers. Of a party's match only its members know.
    public bool IsInMatch => State == eFriendState.PLAYING;

    internal GameGorvashFriendsDynamicModel Record { get; set; } = record;

    /// Seconds since the friend's last answer or, before there is one, since the first question.
    internal float SilentSeconds { get; set; }
}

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
