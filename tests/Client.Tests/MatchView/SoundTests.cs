/*
 * Checks that the names of sounds and the recipes in SoundBook match, and how GorvashSoundService
 * picks a sound and its volume. The test class is itself the ISounds given to the service, so Play
 * only records name and volume in played.
 */
using System.Numerics;
using Gorvash.Client.MatchView;
using Gorvash.Client.Services;
using Gorvash.Engine;
using Gorvash.Engine.Sound;
using Gorvash.GameData;

namespace Gorvash.Client.Tests.MatchView;

public sealed class SoundTests : ISounds
{
    readonly SoundBook book = new(new ContentFiles(ContentFolder.Root));
    readonly List<(string Name, float Volume)> played = [];

    public float Volume { get; set; }

    void ISounds.Play(string name, float volume, float pitch) => played.Add((name, volume));

    [Fact]
    public void Every_sound_has_a_recipe_that_can_be_heard_and_every_recipe_a_use()
    {
        string[] used =
        [
            .. Enum.GetNames<eUISound>(), .. Enum.GetNames<eGameplaySound>(), .. Enum.GetNames<eCharacterSound>(),
            .. QuickMatch.Content.HeroIds.Select(hero => $"{hero.Replace("HERO_", "SKIN_")}_DEFAULT.Attack"),
            "MATCH_STARTED", "VICTORY", "DEFEAT",
        ];

        // Comparing the sorted lists catches both a sound without a recipe and a recipe that
        // nothing uses.
        Assert.Equal(used.Order(), book.Names.Order());
        Assert.All(used, name => Assert.InRange<int>(Synthesiser.Render(book.Get(name)).Max(), 2000, 31_000));
    }

    [Fact]
    public void A_hero_has_its_own_sound_or_everybodys_and_others_fade_with_distance()
    {
        var sounds = new GorvashSoundService(this, book) { Listener = new Node("Ears") };

        sounds.PlaySound("SKIN_DIZ_DEFAULT", eCharacterSound.Attack, Vector3.UnitX * 50, eGameplaySoundSource.LocalPlayer);
        foreach (var distance in new[] { 1, 12, 50 })
            sounds.PlaySound("SKIN_UNKNOWN", eCharacterSound.Attack, Vector3.UnitX * distance, eGameplaySoundSource.OtherPlayer);

        // Four calls leave three entries: another player's attack at distance 50 isn't played,
        // while the local player's at 50 is. A skin without a recipe falls back to "Attack".
        Assert.Equal(["SKIN_DIZ_DEFAULT.Attack", "Attack", "Attack"], played.Select(sound => sound.Name));
        // The local player's attack must be louder than another's at distance 1, which must be
        // louder than one at 12.
        Assert.True(played[0].Volume > played[1].Volume && played[1].Volume > played[2].Volume);
    }
}
