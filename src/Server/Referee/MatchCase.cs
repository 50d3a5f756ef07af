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
    /// A match that is won before this tick pays nothing. Nobody can be defeated until the first shop has closed, so such a match is won
    /// only because all others leave. With a second account, a player could arrange that several times in a second.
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

    /// <summary>True once the referee has nothing more to find out about the match.</summary>
    public bool IsClosed { get; private set; }

    public LiveMatch Live => live;

    /// <summary>
    /// Plays the match up to the newest sealed tick. At first it only sets the match up, so that the relay can tell which players have the
    /// same one. Can be called from any thread.
    /// </summary>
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

    /// <summary>Frees the match's memory. If the match goes on, it is played again from the start in some tenths of a second.</summary>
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

    /// <summary>Simulates all ticks that the relay has sealed so far, and closes the case if the match is over.</summary>
    /// <exception cref="InvalidDataException">The players have another match or other rules, or their match doesn't end.</exception>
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

    /// <summary>
    /// Compares the players' checksums with the referee's own. The fingerprint covers only content. If the players' build has other rules,
    /// that shows here, within seconds and before the next verdict.
    /// </summary>
    void Compare(Frame frame)
    {
        live.Record.Testify(frame.Number, frame.Checksum());
        if (live.Record.FindDifference() is { } tick)
            throw new InvalidDataException($"The players go by other rules, as tick {tick} shows.");
    }

    /// <summary>Copies all heroes' counters and points. Called after each tick, since a defeated hero is removed with them.</summary>
    void SaveStandings(Frame frame)
    {
        foreach (var hero in frame.With<PlayerLink>())
        {
            int seat = frame.Get<PlayerLink>(hero).PlayerRef;
            if (seat >= _standings.Length) continue;

            var standing = _standings[seat];
            standing.Hero = hero;
            MatchCounters.Save(frame, hero, standing.Statistics);
            if (frame.TryGet<CharacterCurrencies>(hero, out var purse))
                standing.Points = purse.Value.GetAmount(eGameplayCurrencyType.POINTS);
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

    /// <summary>
    /// Records the verdict on a player whose match is over. Only the first one counts, since the last player standing gets another
    /// `EventGameOver` when the clock runs out.
    /// </summary>
    void Judge(int seat)
    {
        var frame = _match!.Frame;
        if (seat >= _standings.Length || !frame.TryGetSingleton<PlayerPositions>(out var positions)) return;

        // A match without rivals pays nothing, since its only player always comes first.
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
