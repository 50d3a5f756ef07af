using Gorvash.Economy;

namespace Gorvash.Client;

static class Ownership
{
    /// True for a hero or a skin that the player has, and so can't be given again.
    public static bool Owns(this GorvashGameDynamicModel records, Prize prize) => prize.Type switch
    {
        Prize.HeroType => records.GorvashCharacters.GetValueOrDefault(prize.Id) is { Unlocked: true },
        Prize.SkinType => records.Skins.GetValueOrDefault(prize.Id) is { IsUnlocked: true },
        _ => false,
    };
}
