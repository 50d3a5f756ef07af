using System.Numerics;
using Gorvash.Client.Services;
using Gorvash.Engine;
using Gorvash.Engine.Sound;
using Gorvash.GameData;

namespace Gorvash.MatchView.Tests;

public sealed class SoundTests : ISounds
{
    readonly SoundBook _book = new(new ContentFiles(ContentFolder.Root));
    readonly List<(string Name, float Volume)> _played = [];

    public float Volume { get; set; }

    void ISounds.Play(string name, float volume, float pitch) => _played.Add((name, volume));

    [Fact]
    public void Every_sound_has_a_recipe_that_can_be_heard_and_every_recipe_a_use()
    {
        string[] used =
        [
            .. Enum.GetNames<eUISound>(), .. Enum.GetNames<eGameplaySound>(), .. Enum.GetNames<eCharacterSound>(),
            .. Enum.GetNames<eStickerSound>(),
            .. QuickMatch.Content.HeroIds.Select(hero => $"{hero.Replace("HERO_", "SKIN_")}_DEFAULT.Attack"),
            "MAIN_MENU", "MATCH_STARTED", "VICTORY", "DEFEAT", "NEW_HERO_UNLOCKED", "REWARD_OPENING_FINISHED", "WELCOME_MENU",
        ];

        Assert.Equal(used.Order(), _book.Names.Order());
        Assert.All(used, name => Assert.InRange<int>(Synthesiser.Render(_book.Get(name)).Max(), 2000, 31_000));
    }

    [Fact]
    public void A_hero_has_its_own_sound_or_everybodys_and_others_fade_with_distance()
    {
        var sounds = new GorvashSoundService(this, _book) { Listener = new Node("Ears") };

        sounds.PlaySound("SKIN_DIZ_DEFAULT", eCharacterSound.Attack, Vector3.UnitX * 50, eGameplaySoundSource.LocalPlayer);
        foreach (var distance in new[] { 1, 12, 50 })
            sounds.PlaySound("SKIN_UNKNOWN", eCharacterSound.Attack, Vector3.UnitX * distance, eGameplaySoundSource.OtherPlayer);

        Assert.Equal(["SKIN_DIZ_DEFAULT.Attack", "Attack", "Attack"], _played.Select(sound => sound.Name));
        Assert.True(_played[0].Volume > _played[1].Volume && _played[1].Volume > _played[2].Volume);
    }
}
