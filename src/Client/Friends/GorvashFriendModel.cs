using Gorvash.Economy;

namespace Gorvash.Client;

public enum eFriendState { OFFLINE, ONLINE, PLAYING, IN_PARTY }

/// <summary>A friend with their current state. The same object is kept for as long as they are a friend under the same name.</summary>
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

    /// <summary>True if the friend is in a match or in a party.</summary>
    public bool IsPlaying => State is eFriendState.PLAYING or eFriendState.IN_PARTY;

    public bool IsInParty => State == eFriendState.IN_PARTY;

    /// <summary>True if the friend is in a match among strangers. False in a party's match, which only shows as `IsInParty`.</summary>
    public bool IsInMatch => State == eFriendState.PLAYING;

    internal GameGorvashFriendsDynamicModel Record { get; set; } = record;

    /// <summary>Seconds since the friend's last answer or, before there is one, since the first question.</summary>
    internal float SilentSeconds { get; set; }
}

/// <summary>A request to become the player's friend, read from a message in the inbox.</summary>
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
