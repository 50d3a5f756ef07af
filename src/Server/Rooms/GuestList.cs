namespace Gorvash.Server;

/// <summary>
/// The players who may join a party's room, by unique name. Knowing the room's name isn't enough, since former members know it too. Each
/// entry of the list lets a player join once.
/// </summary>
sealed class GuestList
{
    /// <summary>A leader can invite all of their friends at once.</summary>
    const int MostGuests = 2 * FriendModel.MostFriends;

    /// <summary>A little longer than an invitation waits for its answer.</summary>
    static readonly TimeSpan Lifetime = TimeSpan.FromSeconds(200);

    /// <summary>For members whose line or game has died. They belong to the party, and come back as soon as they can.</summary>
    static readonly TimeSpan KeptForMembers = TimeSpan.FromMinutes(15);

    /// <summary>The longest time in which a party moves to a new room and starts its match.</summary>
    static readonly TimeSpan LongestStart = TimeSpan.FromSeconds(40);

    readonly List<(string Nick, TimeSpan Until, bool IsLatecomer)> _guests = [];

    /// <summary>
    /// When latecomers can join. A party makes a new room to play a match. If a player joined who missed the move, the start of that match
    /// would wait for them in vain.
    /// </summary>
    TimeSpan _openToLatecomersAt;

    /// <summary>On a full list, the oldest gives way.</summary>
    public void Add(string nick, TimeSpan now) => Add(nick, until: now + Lifetime, isLatecomer: false, now);

    public void KeepPlaceOf(string member, TimeSpan now) => Add(member, until: now + KeptForMembers, isLatecomer: true, now);

    /// <summary>Copies the previous room's entries: members who were lost, and invited players who have yet to answer.</summary>
    public void TakeOver(GuestList earlier, TimeSpan now)
    {
        _openToLatecomersAt = now + LongestStart;
        foreach (var (nick, until, _) in earlier._guests) Add(nick, until, isLatecomer: true, now);
    }

    /// <summary>Lets latecomers join from now on. Called when the match has begun, since it then has its players.</summary>
    public void LetLatecomersIn() => _openToLatecomersAt = TimeSpan.Zero;

    public bool Holds(string nick, TimeSpan now) =>
        _guests.Exists(guest => guest.Nick == nick && now <= guest.Until && (!guest.IsLatecomer || now >= _openToLatecomersAt));

    public void Remove(string nick) => _guests.RemoveAll(guest => guest.Nick == nick);

    void Add(string nick, TimeSpan until, bool isLatecomer, TimeSpan now)
    {
        _guests.RemoveAll(guest => guest.Nick == nick || guest.Until < now);
        if (_guests.Count == MostGuests) _guests.RemoveAt(0);
        _guests.Add((nick, until, isLatecomer));
    }
}
