using Gorvash.Lockstep;

namespace Gorvash.Server;

/// <summary>A room for up to four players. It passes on their properties and events, and runs their one match.</summary>
sealed class Room(string name, string version, RelayRequest.CreateRoom settings, RoomRecord record, RoomLedger ledger, ILogger log)
{
    const int MaxProperties = 16, LongestText = 1024;

    /// <summary>How long a player can be alone in a room before it gives way to others. A match against bots has begun by then.</summary>
    static readonly TimeSpan LongestAlone = TimeSpan.FromMinutes(1);

    /// <summary>The same for a player who is alone in a match. It is three times what a match takes.</summary>
    static readonly TimeSpan LongestMatchAlone = TimeSpan.FromMinutes(10);

    /// <summary>
    /// After this time without a packet, the other players are told that a member is silent. The transport pings every second, and in a
    /// match clients send much more often.
    /// </summary>
    static readonly TimeSpan Noticeable = TimeSpan.FromSeconds(2.5);

    /// <summary>In the order in which they came, so the first is the master.</summary>
    readonly List<Member> _members = [];
    RelayPeer[] _seats = [];
    readonly RelayProperties _properties = settings.Properties.With([]);
    TickSealer? _match;
    Deserters? _deserters;
    int? _stageElo;
    bool _fillsWithBots;
    int _lastActor;
    bool _isVisible = settings.IsVisible, _isOpen = settings.IsOpen;

    /// <summary>How long the only member has been alone.</summary>
    TimeSpan _alone;

    /// <summary>Who may come in, if this is a party's room.</summary>
    public GuestList Guests { get; } = new();

    public string Name => name;
    public string Version => version;
    public RoomRecord Record => record;
    public int? Rating => _properties.Number(RelayProtocol.PARAM_MMR_KEY);
    public bool IsEmpty => _members.Count == 0;

    /// <summary>Whether another player fits in. Once all are ready the stage is chosen, which a late stranger would change.</summary>
    public bool HasSpace => _members.Count < RelayProtocol.MaxPlayers && (_stageElo is null || Record.IsParty);

    public bool WantsStrangers => HasSpace && _isOpen && _isVisible && _match is null && !Record.IsParty;
    public bool IsPlaying => _match is { Present: > 0 };

    /// <summary>
    /// Whether silent members are removed, since others wait for them or soon may. False while the match loads, since a game may then send
    /// nothing for a while.
    /// </summary>
    public bool NeedsAllAwake => _match is null && !Record.IsParty && (_isVisible || (_members.Count > 1 && !HaveAllPrepared));

    public IReadOnlyList<RelayPeer> Peers => [.. _members.Select(static member => member.Peer)];

    bool HaveAllPrepared => _members.TrueForAll(member => Record.Entrants.ContainsKey(member.Peer.PlayerId));

    /// <summary>
    /// Whether a developer's tool has made the room. The backend knows nothing of its match. Players search by rating, and this room has
    /// none, so they never find it.
    /// </summary>
    bool IsForTools => Rating is null && !Record.IsParty;

    /// <summary>
    /// Whether the match may begin. If the backend had not started it for all members, it would pay nobody, and would remove players who
    /// have yet to prepare it.
    /// </summary>
    bool IsAgreed => IsForTools || (Record.HasStarted && HaveAllPrepared && _stageElo is not null);

    /// <summary>The id of the master who has closed the room. Null if the room is open.</summary>
    public string? ClosedBy { get; private set; }

    public static bool IsSmall(RelayProperties properties) =>
        properties.Count <= MaxProperties && RelayProtocol.Encode(properties).Length <= LongestText;

    /// <summary>Whether the only member has been alone for long, and must leave if others need the space.</summary>
    public bool IsIdle => _members.Count == 1 && _alone > (_match is null ? LongestAlone : LongestMatchAlone);

    public bool Admits(RelayPeer peer, TimeSpan now) => HasSpace && _isOpen && (!Record.IsParty || Guests.Holds(peer.Nick, now));

    public void Enter(RelayPeer peer)
    {
        Guests.Remove(peer.Nick);
        var player = new RelayPlayer(++_lastActor, peer.PlayerId, peer.Nick, []);
        Tell(new RelayReport.PlayerEntered(player));
        _members.Add(new Member(peer, player));

        RelayPlayer[] players = [.. _members.Select(member => member.Player)];
        var room = new RelayRoom(name, _isVisible, _isOpen, _properties, players[0].ActorNumber, players);
        peer.Send<RelayReport>(new RelayReport.JoinedRoom(room, player.ActorNumber));

        // A player who joins after the bots were added must hear of them too, or would set up a match without bots.
        const byte Bots = (byte)eRelayEventCode.WAIT_ROOM_FILL_WITH_BOTS;
        if (_fillsWithBots) peer.Send<RelayReport>(new RelayReport.EventRaised(Bots, players[0].ActorNumber, null));
    }

    public void Leave(RelayPeer peer, RoomExit exit)
    {
        LeaveMatch(peer);
        var member = MemberOf(peer);

        // A client that was out of touch closes its old connection to open a new one. So the player will be back.
        if (exit == RoomExit.GameClosed && member.Player.IsSilent) exit = RoomExit.LineLost;
        var wasMaster = member == _members[0];
        _members.Remove(member);
        if (wasMaster && !IsEmpty) Tell(new RelayReport.MasterSwitched(_members[0].Player.ActorNumber));
        Tell(new RelayReport.PlayerLeft(member.Player, exit));
    }

    public void LeaveMatch(RelayPeer peer)
    {
        if (Array.IndexOf(_seats, peer) is >= 0 and var seat) _match!.Leave(seat);
    }

    public RelayRefusal? SetVisible(RelayPeer peer, bool isVisible)
    {
        if (peer != _members[0].Peer) return RelayRefusal.NotAllowed;

        Tell(new RelayReport.RoomPropertiesChanged(_isVisible = isVisible, _isOpen));
        return null;
    }

    public RelayRefusal? SetOpen(RelayPeer peer, bool isOpen)
    {
        if (peer != _members[0].Peer) return RelayRefusal.NotAllowed;

        _isOpen = isOpen;
        ClosedBy = isOpen ? null : peer.PlayerId;
        Tell(new RelayReport.RoomPropertiesChanged(_isVisible, isOpen));
        return null;
    }

    public RelayRefusal? AdmitGuest(RelayPeer peer, string nick, TimeSpan now)
    {
        if (peer != _members[0].Peer) return RelayRefusal.NotAllowed;

        if (PeerNamed(nick) is null) Guests.Add(nick, now);
        return null;
    }

    /// <summary>
    /// Returns the member of that name, or null if nobody can expel them. Members who are playing can't be expelled, nor anybody from a
    /// party that has set off for its match. Strangers can never be expelled.
    /// </summary>
    public RelayPeer? FindExpellable(string? nick)
    {
        if (!Record.IsParty || !_isOpen || PeerNamed(nick) is not { } peer) return null;

        return Array.IndexOf(_seats, peer) is >= 0 and var seat && _match!.IsPresent(seat) ? null : peer;
    }

    public RelayRefusal? SetProperties(RelayPeer peer, RelayRequest.SetPlayerProperties change)
    {
        var member = MemberOf(peer);
        var properties = member.Player.Properties.With(change.Values);
        if (!IsSmall(properties)) return RelayRefusal.TooMuch;
        if (properties.TryGetValue(RelayProtocol.PLAYER_CUSTOM_PARAMETER_EXTERNAL_ID, out var id) && !peer.PlayerId.Equals(id))
            return RelayRefusal.NotAllowed;
        if (change.Expected is { } expected && !member.Player.Properties.Holds(expected)) return null;

        Change(member, properties);
        return null;
    }

    public RelayRefusal? Raise(RelayPeer peer, RelayRequest.RaiseEvent raised)
    {
        var sender = MemberOf(peer);
        var code = (eRelayEventCode)raised.Code;
        if (raised.Content?.Length > LongestText) return RelayRefusal.TooMuch;
        if (Enum.IsDefined(code) && code != eRelayEventCode.ALL_PLAYERS_READY && sender != _members[0]) return RelayRefusal.NotAllowed;

        switch (code)
        {
            case eRelayEventCode.WAIT_ROOM_FILL_WITH_BOTS when Record.IsParty:
                return RelayRefusal.NotAllowed;
            case eRelayEventCode.WAIT_ROOM_FILL_WITH_BOTS:
                _fillsWithBots = true;
                break;
            case eRelayEventCode.ALL_PLAYERS_READY:
                if (!HaveAllPrepared) return RelayRefusal.NotNow;
                TellTheTruth();
                _stageElo ??= (int)(_members.Sum(static member => (long)member.Elo) / _members.Count);
                break;
            case eRelayEventCode.BATTLE_START:
                if (_match is not null || !IsAgreed) return RelayRefusal.NotNow;
                TellTheTruth();
                BeginMatch();
                break;
        }

        var report = new RelayReport.EventRaised(raised.Code, sender.Player.ActorNumber, raised.Content);
        Tell(report, except: raised.Receivers == ReceiverGroup.Others ? peer : null);
        return null;
    }

    /// <summary>What comes from somebody without a seat is late, and dropped.</summary>
    public void ReceiveMatchPacket(RelayPeer peer, ReadOnlySpan<byte> packet, bool isReliable)
    {
        // A player who is alone has nobody to agree on a start with, so the match begins with the first packet.
        if (_match is null && _members.Count == 1 && isReliable) BeginMatch();
        if (Array.IndexOf(_seats, peer) is not (>= 0 and var seat)) return;

        _match!.Receive(seat, packet, isReliable);
        _deserters!.OnHeard(peer, _match.Tick);
    }

    public void Update(TimeSpan elapsed)
    {
        _alone = _members.Count == 1 ? _alone + elapsed : TimeSpan.Zero;
        _match?.Update(elapsed);
        Record.Match?.Hash = _match!.Hash;
    }

    /// <summary>Tells all members when somebody's connection goes silent or comes back.</summary>
    public void TellOfSilence()
    {
        foreach (var member in _members)
        {
            var isSilent = SilenceOf(member.Peer) > Noticeable;
            if (isSilent == member.Player.IsSilent) continue;

            member.Player = member.Player with { IsSilent = isSilent };
            Tell(new RelayReport.PlayerPropertiesChanged(member.Player));
        }
    }

    /// <summary>
    /// Returns a silent member for whom the others don't wait, or null. Strangers who look for a match, or are about to begin it, don't
    /// wait. A match does, and so does a party, unless it has set off for its match: its leader can't make the new room while somebody is
    /// still in the old one.
    /// </summary>
    public RelayPeer? FindLost()
    {
        var isWaitedFor = Record.IsParty ? ClosedBy is null || Record.Members.Contains(ClosedBy) : _match is not null;
        return isWaitedFor ? null : _members.Find(member => member.Peer.Line.Silence > RelayProtocol.ShortSilence)?.Peer;
    }

    /// <summary>
    /// Returns how long nothing has come from the player. In a match, this also notices a game that hangs while its connection still works,
    /// since a client sends all the time once it has loaded the match.
    /// </summary>
    TimeSpan SilenceOf(RelayPeer peer)
    {
        var seat = Array.IndexOf(_seats, peer);
        var inMatch = seat >= 0 && _match!.HasLoaded(seat) ? _match.SilenceOf(seat) : TimeSpan.Zero;
        return inMatch > peer.Line.Silence ? inMatch : peer.Line.Silence;
    }

    void BeginMatch()
    {
        _seats = [.. _members.Select(member => member.Peer)];
        Record.Seats = [.. _seats.Select(peer => peer.PlayerId)];

        Entrant[] entrants = [.. _seats.Select(peer => Record.Entrants.GetValueOrDefault(peer.PlayerId)).OfType<Entrant>()];
        if (entrants.Length == _seats.Length)
        {
            HeroLoadout[] heroes = [.. _members.Select(member => member.Hero)];
            var terms = new MatchTerms(Record.Seed, _stageElo ?? 0, Rating ?? 0, _fillsWithBots, heroes);
            Record.Match = new LiveMatch(terms, entrants, version);
            ledger.Begun.Enqueue(Record);
        }

        var seats = _members.Select(member => (member.Player.ActorNumber, (PacketSender)member.Peer.SendMatchPacket));
        _match = new TickSealer(seats, Entrant.Ready)
        {
            Record = Record.Match?.Record,
            Rewrite = Record.Match is { } live ? live.Correct : static (_, body, _) => body,
        };
        _match.Removed += OnRemoved;
        _deserters = new Deserters(Record, ledger);
        Guests.LetLatecomersIn();
    }

    /// <summary>
    /// Replaces what the members have said of their heroes by what their accounts say, and tells all members. The stage and the bots depend
    /// on it. A client may lie, or may not know yet how many trophies its last match has cost.
    /// </summary>
    void TellTheTruth()
    {
        foreach (var member in _members)
        {
            if (Record.Entrants.GetValueOrDefault(member.Peer.PlayerId)?.Hero is not { } hero) continue;
            if ((member.HeroId, member.Elo, member.HeroLevel) == (hero.HeroId, hero.Elo, hero.Level)) continue;

            RelayProperties truth = new()
            {
                [RelayProtocol.HeroProperty] = hero.HeroId,
                [RelayProtocol.EloProperty] = hero.Elo,
                [RelayProtocol.HeroLevelProperty] = hero.Level,
            };
            Change(member, member.Player.Properties.With(truth));
        }

        if (Record.IsParty || _members[0].Elo == Rating || !Record.Entrants.ContainsKey(_members[0].Peer.PlayerId)) return;

        _properties[RelayProtocol.PARAM_MMR_KEY] = _members[0].Elo;
        Tell(new RelayReport.RoomRated(_members[0].Elo));
    }

    void Change(Member member, RelayProperties properties)
    {
        member.Player = member.Player with { Properties = properties };
        Tell(new RelayReport.PlayerPropertiesChanged(member.Player));
    }

    void OnRemoved(int seat, MatchEnd cause)
    {
        var peer = _seats[seat];

        // A client also counts as having left if its connection works but it sends nothing, or if it sends nonsense or a wrong checksum.
        // Otherwise that would be a way to leave for free.
        if (cause is MatchEnd.Left or MatchEnd.Silent or MatchEnd.Misbehaved or MatchEnd.Diverged) _deserters!.OnLeft(peer, _match!.Tick);

        if (cause == MatchEnd.Misbehaved) peer.Drop(RelayRefusal.Malformed);
        else if (cause != MatchEnd.Left)
            log.LogWarning("#Relay# Player {Player} is out of the match at tick {Tick}: {Cause}", peer.PlayerId, _match!.Tick, cause);
    }

    void Tell(RelayReport report, RelayPeer? except = null)
    {
        var bytes = RelayProtocol.Encode(report);
        foreach (var member in _members)
            if (member.Peer != except) member.Peer.Send(bytes, RelayProtocol.RequestChannel);
    }

    RelayPeer? PeerNamed(string? nick) => _members.Find(member => member.Peer.Nick == nick)?.Peer;

    Member MemberOf(RelayPeer peer) => _members.Find(member => member.Peer == peer)!;

    sealed class Member(RelayPeer peer, RelayPlayer player)
    {
        public RelayPeer Peer => peer;
        public RelayPlayer Player { get; set; } = player;
        public string HeroId => Player.Properties.Text(RelayProtocol.HeroProperty) ?? "";
        public int Elo => Player.Properties.Number(RelayProtocol.EloProperty) ?? 0;
        public int HeroLevel => Player.Properties.Number(RelayProtocol.HeroLevelProperty) ?? 0;
        public HeroLoadout Hero => new(HeroId, HeroLevel) { PlayerName = UserNameUtils.GetName(peer.Nick) };
    }
}
