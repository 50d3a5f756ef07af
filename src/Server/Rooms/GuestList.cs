namespace Gorvash.Server;

/// <summary>
/// Who may come into a party's room, by unique name. The room's name is no secret from those who were in it once.
/// A place on the list is good for one entry.
/// </summary>
sealed class GuestList
{
    /// <summary>A leader can invite all of their friends at once.</summary>
    const int MostGuests = 2 * FriendModel.MostFriends;

    /// <summary>A little longer than an invitation waits for its answer.</summary>
    static readonly TimeSpan Lifetime = TimeSpan.FromSeconds(200);

    /// <summary>For members whose line or game has died. They belong to the party, and come back as soon as they can.</summary>
    static readonly TimeSpan KeptForMembers = TimeSpan.FromMinutes(15);

    /// <summary>A party has set off and started its match well within this time.</summary>
    static readonly TimeSpan LongestStart = TimeSpan.FromSeconds(40);

    readonly List<(string Nick, TimeSpan Until, bool IsLatecomer)> _guests = [];

    /// <summary>A room that is made anew is made for a match, whose start would wait in vain for somebody who has missed the setting off.</summary>
    TimeSpan _openToLatecomersAt;

    /// <summary>On a full list, the oldest gives way.</summary>
    public void Add(string nick, TimeSpan now) => Add(nick, until: now + Lifetime, isLatecomer: false, now);

    public void KeepPlaceOf(string member, TimeSpan now) => Add(member, until: now + KeptForMembers, isLatecomer: true, now);

    /// <summary>Those who were lost, or have yet to answer, belong to the party's next room too.</summary>
    public void TakeOver(GuestList earlier, TimeSpan now)
    {
        _openToLatecomersAt = now + LongestStart;
        foreach (var (nick, until, _) in earlier._guests) Add(nick, until, isLatecomer: true, now);
    }

    /// <summary>The match has its seats.</summary>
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
