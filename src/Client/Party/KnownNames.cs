using Gorvash.Economy;

namespace Gorvash.Client;

/// <summary>How the player reads somebody's name. Of two that they know under one name, each bears its number.</summary>
public sealed class KnownNames(UserModel user, FriendsService friends, PartyService party)
{
    public string Of(string nick) => Of(nick, []);

    /// <summary>Beside others who are on the same screen.</summary>
    public string Of(string nick, IEnumerable<string> others) => UserNameUtils.GetName(nick, Known().Concat(others));

    IEnumerable<string> Known()
    {
        yield return user.Nick.Value;
        foreach (var friend in friends.GetFriends()) yield return friend.Nick;
        foreach (var member in party.GetPlayersInParty()) yield return member.NickName;
    }
}
