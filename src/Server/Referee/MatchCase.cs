using Gorvash.Lockstep;
using Gorvash.Sim;
using static Gorvash.GameData.StatisticsConstants;

namespace Gorvash.Server;

/// <summary>One match as the referee plays it, as far as the relay has sealed it.</summary>
sealed class MatchCase(RoomRecord room, LiveMatch live, RoomLedger rooms, Lazy<MatchContent> content, ILogger log)
{
    /// <summary>Three times what a match takes.</summary>
    const int MostTicks = 10 * 60 * Frame.TicksPerSecond;

    /// <summary>
    /// Until the first shop has closed nobody falls, so a match can only be won because all others leave. With a second account
    /// somebody could arrange that several times in a second.
    /// </summary>
    public const int ShortestMatchTicks = 5 * Frame.TicksPerSecond;

    /// <summary>How one player stands in the match. The client keeps the same of its own player.</summary>
    sealed class Standing
    {
        public EntityRef Hero;
        public int Points;
        public Dictionary<string, int> Statistics { get; } = [];
        public HashSet<string> RelicsMet { get; } = [];
    }

    readonly Lock _lock = new();
    Standing[] _standings = [];
    HashSet<string> _foesMet = [];
    RefereeMatch? _match;

    /// <summary>There is nothing more to find out.</summary>
    public bool IsClosed { get; private set; }

    public LiveMatch Live => live;

    /// <summary>Plays what has been sealed by now; at first only sets the match up, for the relay to know whose is the same. Any thread may ask.</summary>
    public void CatchUp()
    {
        lock (_lock)
        {
            if (IsClosed) return;

            using var capture = Log.Capture((_, line) => log.LogWarning("#Referee# {Line}", line), LogLevel.Error);
            try
            {
                _match ??= SetUp();

                // The players' fingerprint comes with the first tick.
                if (live is { Hash: not null, Record.Tick: > 0 }) Play(_match);
            }
            catch (Exception fault)
            {
                Close();
                log.LogError(fault, "#Referee# A match of version {Version} can't be followed, so nobody is paid for it", live.Version);
            }
        }
    }

    /// <summary>Gives its memory back. If the match goes on after all, it is played again from the start, which takes some tenths of a second.</summary>
    public void Rest()
    {
        lock (_lock)
        {
            _match?.Dispose();
            _match = null;
        }
    }

    public void Close()
    {
        lock (_lock)
        {
            IsClosed = true;
            room.VerdictOnLeaving = null;
            live.Record.Close();
            Rest();
        }
    }

    RefereeMatch SetUp()
    {
        var context = live.Terms.NewContext(content.Value);
        live.Record.Fingerprint ??= MatchFingerprint.Of(context);

        _standings = [.. live.Entrants.Select(_ => new Standing())];
        _foesMet = [];
        context.Events.Subscribe<EventGameOver>(over => Judge(over.playerInfo.PlayerIndex));
        context.Events.Subscribe<EventEnemySpawned>(foe => _foesMet.Add(foe.DataId + DISCOVERED_SUFFIX));
        context.Events.Subscribe<EventShopRefreshed>(offer => NoteOffer(offer.Character));
        return new RefereeMatch(context, live.Entrants.Length, live.Record.Reader());
    }

    /// <exception cref="InvalidDataException">The players have another match.</exception>
    void Play(RefereeMatch match)
    {
        if (live.Hash != live.Record.Fingerprint)
            throw new InvalidDataException($"The players have set up another match than {live.Terms}.");

        var frame = match.Frame;
        while (!frame.Global.IsGameOver && match.Step())
        {
            if (frame.Number > MostTicks) throw new InvalidDataException("It doesn't end.");

            SaveStandings(frame);
            if (frame.Number % RelayLink.ChecksumInterval == 0) Compare(frame);
        }

        var seats = Enumerable.Range(0, _standings.Length).ToList();
        var place = seats.Select(seat => PlayerPositions.OnLeaving(frame, seat)).FirstOrDefault(place => place is not null);
        room.VerdictOnLeaving = place is null ? null : new Verdict("", place.Value, frame.PlayerCount) { HasLeft = true };
        if (frame.Global.IsGameOver || !seats.Exists(seat => frame.IsConnected(seat))) Close();
    }

    /// <summary>The fingerprint stands for content, not for rules. Those of another build show here, within seconds and before the next verdict.</summary>
    void Compare(Frame frame)
    {
        live.Record.Testify(frame.Number, frame.Checksum());
        if (live.Record.FindDifference() is { } tick)
            throw new InvalidDataException($"The players go by other rules, as tick {tick} shows.");
    }

    /// <summary>After each tick, since a defeated hero is gone with all that it had.</summary>
    void SaveStandings(Frame frame)
    {
        foreach (var hero in frame.With<PlayerLink>())
        {
            int seat = frame.Get<PlayerLink>(hero).PlayerRef;
            if (seat >= _standings.Length) continue;

            var standing = _standings[seat];
            standing.Hero = hero;
            MatchCounters.Save(frame, hero, standing.Statistics);
            if (frame.TryGet<CharacterCurrencies>(hero, out var purse)) standing.Points = purse.Value.GetAmount(eGameplayCurrencyType.POINTS);
        }
    }

    void NoteOffer(EntityRef hero)
    {
        var frame = _match!.Frame;
        int seat = frame.Get<PlayerLink>(hero).PlayerRef;
        if (seat >= _standings.Length || !frame.TryGetSingleton<Shop>(out var shop)
            || !shop.Value.TryGetStoreRelics(frame, hero, out var offer)) return;

        foreach (var relic in (ReadOnlySpan<QStringUtf8_27>)offer.Relics)
            if (!relic.IsEmpty) _standings[seat].RelicsMet.Add(RelicStaticModel.DiscoveryStatistic(relic.ToString()));
    }

    /// <summary>The match is over for this player. The first word counts: the last one standing hears it again when the clock runs out.</summary>
    void Judge(int seat)
    {
        var frame = _match!.Frame;
        if (seat >= _standings.Length || !frame.TryGetSingleton<PlayerPositions>(out var positions)) return;

        // Without people or bots to play against, whoever falls comes first.
        if (frame.PlayerCount < 2 || (frame.Number < ShortestMatchTicks && frame.IsConnected(seat))) return;

        SaveStandings(frame);
        var entrant = live.Entrants[seat];
        var standing = _standings[seat];
        var place = positions.Value.GetPlayerPosition(frame, standing.Hero) - 1;
        var verdict = new Verdict(entrant.Hero.HeroId, place, frame.PlayerCount)
        {
            HasLeft = !frame.IsConnected(seat),
            Statistics = new(standing.Statistics.Where(one => one.Value > 0)) { [SURVIVE_PREFIX] = frame.Exists(standing.Hero) ? 1 : 0 },
            StatisticsMax = { [MAX_SCORE] = standing.Points },
            StatisticsRaw = standing.RelicsMet.Concat(_foesMet).ToDictionary(id => id, _ => 1),
        };
        if (room.Verdicts.TryAdd(room.Seats[seat], verdict)) rooms.News.Enqueue((room.Seats[seat], room));
    }
}
