using System.Numerics;
using Autofac;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.Sound;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Look;
using static Gorvash.Client.eGameplaySoundSource;

namespace Gorvash.MatchView.Tests;

public sealed class SoundTests : IDisposable
{
    static readonly SoundBook Book = new(new ContentFiles(ContentFolder.Root));

    static readonly Dictionary<string, string[]> Playlists =
        ContentFiles.ReadEntries<string[]>(Path.Join(ContentFolder.Root, "music", "playlists.json"));

    readonly NodeTree _tree = Showroom.NewTree(install: builder => builder.RegisterInstance(Book));
    readonly List<(string Name, float Volume)> _played = [];

    public SoundTests() => Mixer.Started += (name, volume) => _played.Add((name, volume));

    Mixer Mixer => The<Mixer>();

    IGorvashSoundService Service => The<IGorvashSoundService>();

    static string[] LobbySongs => Playlists["lobby"];

    IEnumerable<string> Names => _played.Select(sound => sound.Name);

    public void Dispose() => _tree.Dispose();

    [Fact]
    public void Whatever_can_be_played_has_a_recipe_and_each_hero_and_foe_its_own()
    {
        string[] used =
        [
            .. Sounds.All,
            .. from hero in QuickMatch.Content.HeroIds
               from sound in new[] { "Attack", "Emote", "DefinitiveTechniqueStart" }
               select $"{hero.Replace("HERO_", "SKIN_")}.{sound}",
            .. FoeToy.All.Select(foe => $"{foe.Name}.Death").Where(name => !name.Contains("Tuto")),
            .. Playlists.Values.SelectMany(songs => songs),
        ];
        var looks = EffectTemplates.Settings.ParticleSetups.Select(setup => setup.Type).Concat(new AttackTemplates().Names);

        Assert.Empty(used.Except(Book.Names));
        Assert.Empty(EffectSounds.ById.Keys.Except(looks));
    }

    [Fact]
    public void On_a_laptop_an_ultimate_is_louder_than_a_hit_and_a_hit_than_a_button()
    {
        float[] Levels(string ending) =>
            [.. Book.Names.Where(name => name.EndsWith(ending)).Select(name => Loudness.AtMost(Book.Get(name).MakeSamples()))];

        Assert.True(Levels("TechniqueStart").Min() > Levels("AttackImpact").Max() + 6);
        Assert.True(Levels("AttackImpact").Min() > Levels("ButtonClick").Max());
    }

    [Fact]
    public void A_hero_has_its_own_sound_or_everybodys_and_others_fade_with_distance()
    {
        Service.Listener = _tree.Add(new Node("Ears"));

        Service.PlaySound("SKIN_DIZ_FANCY", eCharacterSound.Attack, Vector3.UnitX * 50, LocalPlayer);
        foreach (var distance in new[] { 1, 12, 50 })
            Service.PlaySound($"SKIN_{distance}", eCharacterSound.Attack, Vector3.UnitX * distance, OtherPlayer);

        Assert.Equal(["SKIN_DIZ.Attack", "Attack", "Attack"], Names);
        Assert.True(_played[0].Volume > _played[1].Volume && _played[1].Volume > _played[2].Volume);
    }

    [Fact]
    public void Foes_of_one_kind_rest_together()
    {
        foreach (var foe in new[] { "Mite", "Mite", "Crock" }) Service.PlaySound(foe, eCharacterSound.Attack, default, OtherPlayer);
        Pass(.5f);
        Service.PlaySound("Mite", eCharacterSound.Attack, default, OtherPlayer);

        Assert.Equal(["Mite.Attack", "Crock.Attack", "Mite.Attack"], Names);
    }

    [Fact]
    public void What_a_match_leaps_over_to_catch_up_is_not_heard_all_at_once()
    {
        using var match = new ShownMatch().Fighting(waves: true);
        match.RunUntil(() => match.Sounds.Contains("SKIN_DIZ.Attack"), 20);

        match.Sounds.Clear();
        match.Runner.Game.Step(5 * Frame.TicksPerSecond);
        Assert.Empty(match.Sounds);
        match.RunUntil(() => match.Sounds.Count > 0);
    }

    /// <summary>With a lag, the walls open some time before the shop disappears, since they follow the predicted frame.</summary>
    [Fact]
    public void The_arena_is_silent_while_it_loads_and_behind_the_shop_and_heard_again_as_the_walls_open()
    {
        using var match = new ShownMatch(new() { LagMs = 200 }) { StaysInShops = true };
        var sounds = match.Resolve<IGorvashSoundService>();
        match.RunUntil(() => match.Hero(0).IsValid);
        Assert.Equal(0, sounds.VolumeAt(default));

        match.RunUntil(() => match.Hud.ShopMenu.IsSubscribedToEvents);
        Assert.Equal(0, sounds.VolumeAt(match.ViewOf(match.Hero(0)).Position));

        match.RunUntil(() => match.Hud.StartScreenMenu.IsShown, 30);
        Assert.True(sounds.VolumeAt(match.ViewOf(match.Hero(0)).Position) > 0);
        Assert.Superset(new HashSet<string> { "DoorOpened", "SKIN_DIZ.MatchStartVoice" }, match.Sounds.ToHashSet());
    }

    [Fact]
    public void A_defeated_player_hears_the_others_from_where_the_hero_fell()
    {
        using var match = new ShownMatch().Fighting();
        var sounds = match.Resolve<IGorvashSoundService>();
        var place = match.ViewOf(match.Hero(0)).Position;

        match.Defeat(0, by: 1);
        match.Tree.Run(.5f);

        Assert.True(sounds.VolumeAt(place) > 0);
        Assert.Equal(0, sounds.VolumeAt(place + Vector3.UnitX * 50));
    }

    [Fact]
    public void Without_a_speaker_sounds_keep_their_time_and_an_old_one_cannot_stop_a_new_one()
    {
        var (once, loop) = (Mixer.Play("Heal"), Mixer.Play("Heal", loops: true));
        Pass(1);
        var next = Mixer.Play("Resurrected");
        Mixer.Stop(once);
        Mixer.Stop(loop, fadeOut: .5f);

        Pass(.3f);
        Assert.Equal([false, true, true], new[] { once, loop, next }.Select(Mixer.IsPlaying));
        Pass(.3f);
        Assert.False(Mixer.IsPlaying(loop));
    }

    [Fact]
    public void A_loop_that_is_fading_in_outlasts_a_flood_of_effects()
    {
        var loop = Mixer.Play("RingOfFireLoop", .5f, loops: true, fadeIn: .1f);

        for (var i = 0; i < 100; i++) Mixer.Play("Heal");

        Assert.True(Mixer.IsPlaying(loop));
    }

    [Fact]
    public void A_loop_sounds_while_its_node_is_on()
    {
        Book.Get("RingOfFireLoop").MakeSamples();
        var ring = _tree.Add(new Node("Ring") { new SpawnSound(eGameplaySound.RingOfFireLoop, isLoop: true) });
        Pass(5);
        Assert.True(Peak(1) > .01);

        ring.Active = false;
        Peak(.2f);
        Assert.Equal(0, Peak(1));
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_sound_goes_away_with_its_target_unless_that_has_gone_first(bool targetIsThere, bool isHeard)
    {
        Book.Get("Resurrected").MakeSamples();
        Service.Listener = _tree.Add(new Node("Ears"));
        var target = _tree.Add(new Node("Target"));
        Service.PlaySound(eGameplaySound.Resurrected, target, OtherPlayer);
        Assert.True(Peak(.1f) > .01);

        target.Active = targetIsThere;
        target.Position = Vector3.UnitX * 50;
        Pass(.05f);
        Peak(.1f);

        Assert.Equal(isHeard, Peak(.1f) > 0);
    }

    [Fact]
    public void A_din_does_not_clip_and_muted_it_is_not_heard()
    {
        Book.Get("ExplosiveAttack").MakeSamples();
        for (var i = 0; i < 100; i++) Mixer.Play("ExplosiveAttack", loops: true);
        Assert.InRange(Peak(.5f), .9, .951);

        The<SoundService>().IsHushed = true;
        The<SoundService>().Volume = 1;
        Peak(.02f);
        Assert.True(Peak(.5f) < .0001);
        The<SoundService>().IsHushed = false;
        Assert.InRange(Peak(.5f), .9, .951);

        The<SoundService>().IsMuted = true;
        The<SoundService>().Volume = .7f;
        Peak(.02f);
        Assert.True(Peak(.5f) < .0001);
    }

    [Fact]
    public void Music_goes_and_comes_back_without_a_click()
    {
        static float LargestStep(IEnumerable<float> samples) => samples.Zip(samples.Skip(1), (a, b) => MathF.Abs(b - a)).Max();

        var tune = Book.Get("DEFEAT").MakeSamples();
        Mixer.Play("DEFEAT");
        List<float> heard = [];
        for (var i = 0; i < 20; i++)
        {
            The<MusicService>().IsHushed = i % 2 == 1;
            heard.AddRange(Mixed(.1f));
        }

        Assert.True(LargestStep(heard) <= 1.5f * LargestStep(tune));
    }

    [Fact]
    public void A_song_goes_on_while_its_place_does()
    {
        foreach (var context in new[] { "MAIN_MENU", "NEW_HERO_UNLOCKED", "MAIN_MENU", "MATCH_STARTED", "MATCH_STARTED", "?", "VICTORY" })
        {
            The<IGorvashMusicService>().SetMusicContext(context);
            Pass(2);
        }
        Pass(200);

        Assert.Contains(_played[0].Name, LobbySongs);
        Assert.Equal(["NEW_HERO_UNLOCKED", "fight", "VICTORY"], Names.Skip(1));
    }

    [Fact]
    public void A_song_loops_without_a_seam()
    {
        var song = Book.Get("score").MakeSamples();
        var largestStep = Enumerable.Range(1, 200).Max(i => MathF.Abs(song[^i] - song[^(i + 1)]));

        Assert.True(MathF.Abs(song[0] - song[^1]) <= 2 * largestStep);
        Assert.True(Loudness.AtMost(song.AsSpan(^2000)) > -60, "The last notes should still be ringing.");
    }

    [Fact]
    public void The_lobby_begins_with_any_of_its_songs()
    {
        for (var seed = 0; seed < 20; seed++)
            new MusicService(Mixer, The<Preferences>(), The<ContentFiles>(), _tree, new Random(seed)).PlayMusic();

        Assert.True(LobbySongs.Length >= 3);
        Assert.Equal(LobbySongs.Order(), Names.Distinct().Order());
    }

    [Fact]
    public void After_each_match_the_lobby_has_its_next_song()
    {
        foreach (var context in LobbySongs.SelectMany(_ => new[] { "MAIN_MENU", "MATCH_STARTED", "SCORE" }))
        {
            The<IGorvashMusicService>().SetMusicContext(context);
            Pass(2);
        }

        Assert.Equal(LobbySongs.Order(), Names.Intersect(LobbySongs).Order());
    }

    [Fact]
    public void The_playlist_waits_while_it_is_paused_and_then_goes_round()
    {
        var music = The<MusicService>();
        music.PlayMusic();
        music.PauseMusic();
        Pass(200);
        Assert.Single(_played);

        music.ResumeMusic();
        Pass(LobbySongs.Sum(song => Book.Get(song).Seconds) + 5);
        Assert.Equal(LobbySongs.Length, Names.Distinct().Count());
        Assert.Equal([_played[0].Name], Names.Skip(LobbySongs.Length));
    }

    [Fact]
    public void A_sound_that_comes_often_has_several_takes_and_none_twice_in_a_row()
    {
        var clip = Book.Get("SoulCollected");
        foreach (var take in clip.OtherTakes.Append(clip)) take.MakeSamples();

        List<float> heard = [];
        for (var i = 0; i < 60; i++)
        {
            Mixer.Play("SoulCollected");
            heard.Add(Mixed(.3f).Sum(MathF.Abs));
        }

        Assert.Equal(clip.OtherTakes.Length + 1, heard.Distinct().Count());
        Assert.DoesNotContain(heard.Zip(heard.Skip(1)), pair => pair.First == pair.Second);
    }

    [Fact]
    public void Each_arena_has_an_ambience_of_its_own_that_stays_under_everything_else()
    {
        var stages = new StageTemplates();
        List<string> ambience = [];
        foreach (var id in new[] { StageTemplates.DefaultId, "Kilnyard", "Moonpond" })
        {
            _played.Clear();
            var stage = _tree.Add(stages.Make(id));
            Pass(30);
            stage.Destroy();
            Pass(1);

            Assert.True(Names.Distinct().Count() >= 4, $"{id} sounds like {string.Join(", ", Names.Distinct())}.");
            ambience.AddRange(Names.Distinct());
        }

        float LoudnessOf(string name) => Loudness.AtMost(Book.Get(name).MakeSamples());
        Assert.Equal(ambience.Distinct(), ambience);
        Assert.True(ambience.Max(LoudnessOf) < Book.Names.Except(ambience).Min(LoudnessOf) - 3);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(0)]
    public void Shuffled_clips_each_come_once(int count)
    {
        var source = new SoundSource();
        string[] clips = [.. Enumerable.Range(0, count).Select(i => $"clip{i}")];
        _tree.Add(new Node("Ambience") { source, new RandomizeAudioClip(clips) { UpdateDelay = 1 } });

        HashSet<string?> chosen = [];
        for (var i = 0; i < 5; i++)
        {
            Pass(.5f);
            chosen.Add(source.Clip);
        }

        Assert.Equal(clips, chosen.OfType<string>().Order());
    }

    T The<T>() where T : notnull => _tree.Main.Scope.Resolve<T>();

    void Pass(float seconds)
    {
        for (var step = 0; step < seconds * 20; step++) _tree.Step(.05f);
    }

    float Peak(float seconds) => Mixed(seconds).Max(MathF.Abs);

    float[] Mixed(float seconds)
    {
        var samples = new float[(int)(seconds * Synthesiser.SampleRate)];
        Mixer.Mix(samples);
        return samples;
    }
}
