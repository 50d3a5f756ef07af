using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>
/// A pilot that plays like a person who has understood the game. It farms, goes for the prizes, sees two shots in three coming,
/// aims the ultimate, shops, runs when it is losing, and goes for the other heroes in the last minute. Subclasses differ in
/// what they are after, or in what they buy.
/// </summary>
public class FighterPilot : IPilot
{
    const int ReactionTicks = 15, AimTicks = 20, ShoppingTicks = 40;
    const int BoosterRange = 8, PrizeRange = 16, FoeRange = 30, HuntFromSecondsLeft = 60;

    static readonly FP Weak = FP.Ratio(3, 10), Alertness = FP.Ratio(2, 3);

    public uint Steer(Frame frame, PlayerRef player)
    {
        var hero = PlayerLink.HeroOf(frame, player);
        if (!frame.Exists(hero) || GameHelper.ShouldBePaused(frame)) return 0;

        // Between its decisions, the pilot holds the stick where it is.
        var input = new Input { EncodedMovementDirection = frame.GetPlayerInput(player).EncodedMovementDirection };
        if ((frame.Number + player) % ReactionTicks == 0) input.MovementDirection = Decide(frame, hero, Whim.Of(frame, player, ticks: 1));

        AimUltimate(frame, player, hero, ref input);
        return input.ToBits();
    }

    public Command? Order(Frame frame, PlayerRef player)
    {
        if (frame.Number % ShoppingTicks != 0 || !Shop.TryGetOpen(frame, out var shop)) return null;

        var hero = PlayerLink.HeroOf(frame, player);
        if (shop.Value.IsPlayerReadyToFinish(frame, hero) || !shop.Value.TryGetStoreRelics(frame, hero, out var offer)) return null;

        var wares = new List<Ware>(ShopRelics.Count);
        for (var index = 0; index < ShopRelics.Count; index++)
        {
            var id = offer.Relics[index];
            if (ShopUseCases.PriceOf(frame, id, hero) is { } price && ShopUseCases.CanBuy(frame, id, hero))
                wares.Add(new(index, id, price));
        }

        return Choose(frame, hero, wares);
    }

    /// <summary>Buys the most expensive relic that the pilot can afford. When there is none, says that it has finished shopping.</summary>
    protected virtual Command Choose(Frame frame, EntityRef hero, IReadOnlyList<Ware> wares) =>
        wares.Count > 0 ? Buy(hero, wares.MaxBy(ware => ware.Price)) : new Shop_ReadyToFinish { Character = hero };

    protected static Command Buy(EntityRef hero, Ware ware) => new Shop_Buy { Character = hero, Index = ware.Index };

    /// <summary>Returns what the pilot is after, and how it behaves towards rivals on the way.</summary>
    protected virtual (EntityRef Quarry, Nerve Nerve) Intend(Frame frame, EntityRef hero) =>
        Lookout.IsLosing(frame, hero, Weak) ? (EntityRef.None, Nerve.Fleeing) : (Quarry(frame, hero), Nerve.Wary);

    FPVector2 Decide(Frame frame, EntityRef hero, RNGSession dice)
    {
        var (quarry, nerve) = Intend(frame, hero);
        var stance = new Stance(quarry, Caution: 1, SeesShots: dice.Next() < Alertness, nerve);
        return new Footwork(frame, hero, stance).Choose(frame.DeltaTime * ReactionTicks, ref dice) - Lookout.PositionOf(frame, hero);
    }

    static EntityRef Quarry(Frame frame, EntityRef hero)
    {
        if (Lookout.WayToBooster(frame, hero, BoosterRange) is { IsValid: true } booster) return booster;

        var prey = Lookout.Prey(frame, hero);
        if (prey.IsValid && (Lookout.SecondsLeft(frame) <= HuntFromSecondsLeft || Lookout.IsEasyPrey(frame, hero, prey))) return prey;
        if (Lookout.Prize(frame, hero, PrizeRange) is { IsValid: true } prize) return prize;

        return Lookout.Nearest<Enemy>(frame, hero, FoeRange) is { IsValid: true } foe ? foe : prey;
    }

    /// <summary>Holds the ultimate's button for a moment, as a person would. Letting go fires it.</summary>
    protected virtual void AimUltimate(Frame frame, PlayerRef player, EntityRef hero, ref Input input)
    {
        if (frame.Number % AimTicks == 0 || DefinitiveAim.AtBestTarget(frame, hero) is not { } aim) return;
        if (Whim.Of(frame, player, ticks: 60).Next(0, 3) == 0) return;

        input.DefinitiveActionButton = true;
        input.DefinitiveActionDirection = aim;
        input.DefinitiveActionMagnitude = aim.Magnitude;
    }
}

/// <summary>A relic that a pilot is offered and can afford. `Index` is its place in the offer.</summary>
public readonly record struct Ware(int Index, QStringUtf8_27 Id, int Price);
