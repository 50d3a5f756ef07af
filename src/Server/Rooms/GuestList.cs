namespace Gorvash.Server;

/// Who may come into a party's room, by unique name. The room's name is no secret from those who were in it once.
/// A place on the list is good for one entry.
sealed class GuestList
{
    /// A leader can invite all of their friends at once.
    const int MostGuests = 2 * FriendModel.MostFriends;

    /// A little longer than an invitation waits for its answer.
    static readonly TimeSpan Lifetime = TimeSpan.FromSeconds(200);

    readonly List<(string Nick, TimeSpan Until)> _guests = [];

    /// On a full list, the oldest gives way.
    public void Add(string nick, TimeSpan now)
    {
        Remove(nick);
        if (_guests.Count == MostGuests) _guests.RemoveAt(0);
        _guests.Add((nick, now + Lifetime));
    }

    public bool Holds(string nick, TimeSpan now) => _guests.Exists(guest => guest.Nick == nick && now <= guest.Until);

    public void Remove(string nick) => _guests.RemoveAll(guest => guest.Nick == nick);
}
