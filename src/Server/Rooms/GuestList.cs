namespace Gorvash.Server;

/// Who may come into a party's room, by unique name. The room's name is no secret from those who were in it once.
/// A place on the list is good for one entry.
sealed class GuestList
{
    /// A leader can invite all of their friends at once.
    const int MostGuests = 2 * FriendModel.MostFriends;

    /// A little longer than an invitation waits for its answer.
    static readonly TimeSpan Lifetime = TimeSpan.FromSeconds(200);

    /// For members whose line or game has died. They belong to the party, and come back as soon as they can.
    static readonly TimeSpan KeptForMembers = TimeSpan.FromMinutes(15);

    /// More than it takes from a party's setting off to its match.
    static readonly TimeSpan LongestStart = TimeSpan.FromSeconds(40);

    readonly List<(string Nick, TimeSpan From, TimeSpan Until)> _guests = [];

    /// On a full list, the oldest gives way.
    public void Add(string nick, TimeSpan now) => Add(nick, from: now, until: now + Lifetime, now);

    public void KeepPlaceOf(string member, TimeSpan now) => Add(member, from: now, until: now + KeptForMembers, now);

    /// The members who were lost belong to the party's next room too. But that is made for a match, whose start would wait for them in vain.
    public void TakeOver(GuestList earlier, TimeSpan now)
    {
        foreach (var (nick, _, until) in earlier._guests) Add(nick, from: now + LongestStart, until, now);
    }

    /// The match has its seats.
    public void LetLatecomersIn()
    {
        for (var i = 0; i < _guests.Count; i++) _guests[i] = _guests[i] with { From = TimeSpan.Zero };
    }

    public bool Holds(string nick, TimeSpan now) => _guests.Exists(guest => guest.Nick == nick && guest.From <= now && now <= guest.Until);

    public void Remove(string nick) => _guests.RemoveAll(guest => guest.Nick == nick);

    void Add(string nick, TimeSpan from, TimeSpan until, TimeSpan now)
    {
        _guests.RemoveAll(guest => guest.Nick == nick || guest.Until < now);
        if (_guests.Count == MostGuests) _guests.RemoveAt(0);
        _guests.Add((nick, from, until));
    }
}
