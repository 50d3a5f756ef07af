using Gorvash.Economy;

namespace Gorvash.Client;

/// <summary>Names of players for display. If the player knows two people with the same name, both get their number.</summary>
public sealed class KnownNames(UserModel user, FriendsService friends, PartyService party)
{
    public string Of(string nick) => Of(nick, []);

    /// <summary>Returns a name for display. `others` are unique names on the same screen that it must also be distinguished from.</summary>
    public string Of(string nick, IEnumerable<string> others) => UserNameUtils.GetName(nick, Known().Concat(others));

    IEnumerable<string> Known()
    {
        yield return user.Nick.Value;
        foreach (var friend in friends.GetFriends()) yield return friend.Nick;
        foreach (var member in party.GetPlayersInParty()) yield return member.NickName;
    }
}
