namespace Gorvash.Client;

/// <summary>The commands that clients send each other as private messages: a word and its fields, joined by slashes.</summary>
public static class ChatConstants
{
    public const string CMD_SEPARATOR = "/";

    // Asks what another player is doing. The next three commands are the possible answers.
    public const string PLAYER_STATE_CMD = "PLAYER_STATE";
    public const string ALIVE_CMD = "ALIVE";
    public const string PLAYING_CMD = "I_AM_PLAYING";
    public const string IN_PARTY_CMD = "I_AM_IN_PARTY";

    /// <summary>Never sent. Used within this client as the answer of a friend who isn't connected to the chat.</summary>
    public const string DEATH_CMD = "DEATH";

    /// <summary>The leader's name, the leader's unique name, the room.</summary>
    public const string PARTY_INVITATION_CMD_FORMAT = PARTY_INVITATION_CMD + "/{0}/{1}/{2}";
    public const string PARTY_INVITATION_CMD = "PARTY_INVITATION";

    // The invited player's answers. Field: that player's unique name.
    public const string PARTY_ACCEPTED_CMD = "PARTY_ACCEPTED";
    public const string PARTY_ACCEPTED_CMD_FORMAT = PARTY_ACCEPTED_CMD + "/{0}";
    public const string PARTY_DECLINED_CMD = "PARTY_DECLINED";
    public const string PARTY_DECLINED_CMD_FORMAT = PARTY_DECLINED_CMD + "/{0}";

    /// <summary>Withdraws an invitation. Field: the unique name of the player who had sent it.</summary>
    public const string PARTY_WITHDRAWN_CMD = "PARTY_WITHDRAWN";
    public const string PARTY_WITHDRAWN_CMD_FORMAT = PARTY_WITHDRAWN_CMD + "/{0}";

    /// <summary>Ends a friendship, or declines a friend request. Field: the sender's unique name.</summary>
    public const string FRIEND_REMOVE_CMD = "FRIEND_REMOVE_YOU";
    public const string FRIEND_REMOVE_CMD_FORMAT = FRIEND_REMOVE_CMD + "/{0}";
}
