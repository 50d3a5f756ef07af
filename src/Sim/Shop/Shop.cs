using System.Runtime.CompilerServices;

namespace Gorvash.Sim;

/// <summary>The relic shop between the phases of a match. Each hero has an offer of its own.</summary>
[FrameData(929)]
public partial struct Shop : ISingleton
{
    /// <summary>The ids of the relics in the tutorial's shop.</summary>
    public static readonly QStringUtf8_27[] TutorialOffer = ["RELIC_002", "RELIC_001", "RELIC_008"];

    /// <summary>Refreshes paid since the shop opened, by player slot.</summary>
    public InlineArray4<int> RefreshAttempts;
    /// <summary>Who is done shopping, by player slot.</summary>
    public InlineArray4<bool> ReadyToFinish;
    /// <summary>Runs while the shop is open.</summary>
    public Timer Timer;
    /// <summary>Id of the shop data asset.</summary>
    public QStringUtf8_27 ShopDataId;
    /// <summary>The offers, by player slot. They stay readable after the shop has closed.</summary>
    public InlineArray4<ShopRelics> StoreRelics;

    public readonly bool IsShopActive => Timer.IsActive;

    /// <summary>Finds the shop. Returns false if there is none or if it is closed.</summary>
    public static bool TryGetOpen(Frame frame, out Ref<Shop> shop) => frame.TryGetSingleton(out shop) && shop.Value.IsShopActive;

    public static bool TryGetCharacterShopIndex(Frame frame, EntityRef hero, out int slot)
    {
        slot = frame.TryGet<PlayerLink>(hero, out var link) ? link.Value.PlayerRef : -1;
        return slot is >= 0 and < Input.MAX_COUNT;
    }

    public void Open(Frame frame, ushort phase)
    {
        ForgetCustomers();
        GenerateAllShopLists(frame, phase);
        StartTimer(frame);
        frame.Signals.OnShopOpen(phase);
        frame.Events.ShopOpen(phase);
    }

    /// <summary>Opens the tutorial's shop. It offers player 0 three simple relics, and its clock waits for `TutorialStartTimer`.</summary>
    public void OpenWithForcedRelics(Frame frame)
    {
        GenerateAllShopLists(frame, phase: 0);
        TutorialOffer.CopyTo(StoreRelics[0].Relics);
        StartTimer(frame);
        Timer.Pause();
        frame.Events.ShopOpenForTutorial();
    }

    public void TutorialStartTimer(Frame frame)
    {
        ForgetCustomers();
        Timer.Resume();
        frame.Events.ShopTutorialStartTimer();
    }

    public void GenerateShopList(Frame frame, EntityRef hero, ushort phase)
    {
        if (!TryGetCharacterShopIndex(frame, hero, out var slot) || !frame.TryGet<CharacterShopListGenerator>(hero, out var list)) return;
        if (!frame.TryFindDynamic<ShopListGenerator>(list.Value.GeneratorDataId, out var generator)) return;

        StoreRelics[slot] = generator.GenerateShopList(frame, hero, phase);
        frame.Signals.OnShopRefreshed(hero);
        frame.Events.ShopRefreshed(hero, phase);
    }

    public readonly bool TryGetStoreRelics(Frame frame, EntityRef hero, out ShopRelics offer)
    {
        var found = TryGetCharacterShopIndex(frame, hero, out var slot);
        offer = found ? StoreRelics[slot] : default;
        return found;
    }

    public readonly int GetRefreshCost(Frame frame, EntityRef hero, int phase) =>
        TryGetCharacterShopIndex(frame, hero, out var slot) && frame.FindDynamic<ShopData>(ShopDataId) is { } data
            ? data.GetRefreshCosts(phase, RefreshAttempts[slot])
            : 0;

    public void SetReadyToFinish(Frame frame, EntityRef hero)
    {
        if (!TryGetCharacterShopIndex(frame, hero, out var slot)) return;

        ReadyToFinish[slot] = true;
        frame.Events.ShopReadyToFinish(hero);
        if (IsShopActive && AreAllPlayersReadyToFinish(frame)) Close(frame);
    }

    /// <summary>Whether the hero's player is done shopping. True for a hero that no longer exists, so that nobody waits for it.</summary>
    public readonly bool IsPlayerReadyToFinish(Frame frame, EntityRef hero) =>
        !TryGetCharacterShopIndex(frame, hero, out var slot) || ReadyToFinish[slot];

    public readonly bool AreAllPlayersReadyToFinish(Frame frame)
    {
        foreach (var hero in frame.With<PlayerLink>())
        {
            if (!IsPlayerReadyToFinish(frame, hero)) return false;
        }

        return true;
    }

    /// <summary>
    /// Counts down the shop's clock and closes the shop when it has run out. Also closes it
    /// when all players are ready, since the last one who wasn't may have left the match.
    /// </summary>
    public void Tick(Frame frame)
    {
        if (!IsShopActive || Timer.IsPaused) return;

        Timer.Tick(frame);
        if (Timer.HasFinished || AreAllPlayersReadyToFinish(frame)) Close(frame);
    }

    void Close(Frame frame)
    {
        Timer.Finish();
        frame.Events.ShopClose();
        frame.Signals.OnShopClose();
    }

    void ForgetCustomers()
    {
        ReadyToFinish = default;
        RefreshAttempts = default;
    }

    void GenerateAllShopLists(Frame frame, ushort phase)
    {
        foreach (var hero in frame.With<Character>()) GenerateShopList(frame, hero, phase);
    }

    void StartTimer(Frame frame)
    {
        // A timer of length zero never counts as active, so the shop would never close and the match would wait for ever.
        Timer.SetMaxTime(FPMath.Max(FP.Epsilon, frame.FindDynamic<ShopData>(ShopDataId)?.ShopDuration ?? 0));
        Timer.Resume();
    }
}

/// <summary>Runs the shop's clock, which also goes on while the fight is paused.</summary>
public sealed class ShopSystem : SystemFor<Shop>
{
    protected override void Tick(Frame frame, EntityRef entity, ref Shop shop) => shop.Tick(frame);
}

/// <summary>Opens the shop. When the shop closes, the match's state machine gets the event "OnShopTimerFinished".</summary>
public sealed class StartPhaseShopAIAction : AIAction
{
    public ushort Phase = 3;

    public override void Execute(Frame frame, EntityRef entity)
    {
        if (frame.TryGetSingleton<Shop>(out var shop)) shop.Value.Open(frame, Phase);
        else Log.Error("#Game Phases# Couldn't find Shop singleton component to open.");
    }
}

/// <summary>The relic offers of one player.</summary>
[FrameData(461)]
public partial struct ShopRelics
{
    public const int Count = 3;

    /// <summary>Ids of the offered relics' data assets; an empty id is an empty place.</summary>
    public InlineArray3<QStringUtf8_27> Relics;
}

/// <summary>How long the shop stays open, and what new offers cost.</summary>
[AssetKind(313)]
public sealed class ShopData : Asset
{
    public FP ShopDuration;
    /// <summary>Prices in souls, by phase and then by the number of refreshes already paid in that phase.</summary>
    public int[][] RefreshCosts = [];

    public int GetRefreshCosts(int phase, int attempts) => RefreshCosts.SafeGet(phase).SafeGet(attempts);
}
