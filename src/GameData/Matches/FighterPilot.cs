using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// Plays as somebody does who has understood the game: farms, sees two shots in three coming, aims the ultimate, shops,
/// runs when losing, and goes for the others in the last minute.
public sealed class FighterPilot : IPilot
{
    const int ReactionTicks = 15, AimTicks = 20, ShoppingTicks = 40;
    const int BoosterRange = 8, FoeRange = 30, HuntFromSecondsLeft = 60;

    static readonly FP Weak = FP.Ratio(3, 10), Alertness = FP.Ratio(2, 3);

    public uint Steer(Frame frame, PlayerRef player)
    {
        var hero = PlayerLink.HeroOf(frame, player);
        if (!frame.Exists(hero) || GameHelper.ShouldBePaused(frame)) return 0;

        // Between its decisions it holds the stick where it is.
        var input = new Input { EncodedMovementDirection = frame.GetPlayerInput(player).EncodedMovementDirection };
        if ((frame.Number + player) % ReactionTicks == 0) input.MovementDirection = Decide(frame, hero, Whim.Of(frame, player, ticks: 1));

        AimUltimate(frame, player, hero, ref input);
        return input.ToBits();
    }

    /// The dearest relic that it can afford, until there is none.
    public Command? Order(Frame frame, PlayerRef player)
    {
        if (frame.Number % ShoppingTicks != 0 || !Shop.TryGetOpen(frame, out var shop)) return null;

        var hero = PlayerLink.HeroOf(frame, player);
        if (shop.Value.IsPlayerReadyToFinish(frame, hero) || !shop.Value.TryGetStoreRelics(frame, hero, out var offer)) return null;

        var (best, highest) = (-1, -1);
        for (var index = 0; index < ((ReadOnlySpan<QStringUtf8_27>)offer.Relics).Length; index++)
        {
            var id = offer.Relics[index];
            if (ShopUseCases.PriceOf(frame, id, hero) is { } price && price > highest && ShopUseCases.CanBuy(frame, id, hero))
                (best, highest) = (index, price);
        }

        return best < 0 ? new Shop_ReadyToFinish { Character = hero } : new Shop_Buy { Character = hero, Index = best };
    }

    static FPVector2 Decide(Frame frame, EntityRef hero, RNGSession dice)
    {
        var (quarry, nerve) = Lookout.IsLosing(frame, hero, Weak) ? (EntityRef.None, Nerve.Fleeing) : (Quarry(frame, hero), Nerve.Wary);
        var stance = new Stance(quarry, Caution: 1, SeesShots: dice.Next() < Alertness, nerve);
        return new Footwork(frame, hero, stance).Choose(frame.DeltaTime * ReactionTicks, ref dice) - Lookout.PositionOf(frame, hero);
    }

    static EntityRef Quarry(Frame frame, EntityRef hero)
    {
        if (Lookout.WayToBooster(frame, hero, BoosterRange) is { IsValid: true } booster) return booster;

        var prey = Lookout.Prey(frame, hero);
        var attacks = prey.IsValid && (Lookout.SecondsLeft(frame) <= HuntFromSecondsLeft || Lookout.IsEasyPrey(frame, hero, prey));
        return !attacks && Lookout.Nearest<Enemy>(frame, hero, FoeRange) is { IsValid: true } foe ? foe : prey;
    }

    /// It holds the button for a moment, as a person would; letting go fires.
    static void AimUltimate(Frame frame, PlayerRef player, EntityRef hero, ref Input input)
    {
        if (frame.Number % AimTicks == 0 || DefinitiveAim.AtBestTarget(frame, hero) is not { } aim) return;
        if (Whim.Of(frame, player, ticks: 60).Next(0, 3) == 0) return;

        input.DefinitiveActionButton = true;
        input.DefinitiveActionDirection = aim;
        input.DefinitiveActionMagnitude = aim.Magnitude;
    }
}
