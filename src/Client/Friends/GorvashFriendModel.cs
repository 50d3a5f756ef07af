using Gorvash.Economy;

namespace Gorvash.Client;

public enum eFriendState { OFFLINE, ONLINE, PLAYING, IN_PARTY }

/// <summary>A friend as they are now. It stays the same object for as long as they are a friend under this name.</summary>
public sealed class GorvashFriendModel(GameGorvashFriendsDynamicModel record)
{
    public string UserID => Record.Id;

    /// <summary>The unique name.</summary>
    public string Nick => Record.Nick;

    public string Avatar => Record.Avatar;

    public int Elo => Record.Elo;

    public bool HasSeasonPass => Record.PremiumSeasonPass;

    public eFriendState State { get; set; }

    public bool IsConnected => State != eFriendState.OFFLINE;

    /// <summary>Also in a party.</summary>
    public bool IsPlaying => State is eFriendState.PLAYING or eFriendState.IN_PARTY;

    public bool IsInParty => State == eFriendState.IN_PARTY;

    /// <summary>Among strangers. Of a party's match only its members know.</summary>
    public bool IsInMatch => State == eFriendState.PLAYING;

    internal GameGorvashFriendsDynamicModel Record { get; set; } = record;

    /// <summary>Seconds since the friend's last answer or, before there is one, since the first question.</summary>
    internal float SilentSeconds { get; set; }
}

/// <summary>Somebody who wants to be the player's friend, as a message in the inbox tells it.</summary>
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
