using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.Sound;
using Gorvash.Engine.UI;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.MatchView;
using Newtonsoft.Json.Linq;

namespace Gorvash.CheckData;

/// <summary>
/// Reports the texts, pictures, sounds and looks that a record of the game data lacks, records that the game never uses, and names in the
/// code that the content lacks. Names the file in which each fault is to be corrected. The game itself doesn't report them, and shows a
/// substitute.
/// </summary>
sealed partial class LookChecker
{
    readonly string _folder;
    readonly ContentFiles _files;
    readonly GorvashGameStaticModel _game;
    readonly Texts _texts;
    readonly SpriteBook _pictures;
    readonly SoundBook _sounds;
    readonly AttackTemplates _attackLooks = new();
    readonly AssetDatabase _assets;
    readonly List<string> _attacks;

    /// <summary>
    /// Creates the problems at the end. Only then is it known which existing names are unused, and can be suggested for a missing one.
    /// </summary>
    readonly List<Func<DataProblem>> _problems = [];
    readonly HashSet<string> _needed = [];

    LookChecker(string folder)
    {
        _folder = folder;
        _game = GorvashGameStaticModel.From(GameDataDocument.Assemble(folder));
        _assets = SimContent.Load(folder);
        var prototypes = _assets.All.OfType<EntityPrototype>();
        _attacks = [.. prototypes.Where(asset => asset.Path.Contains("/Attacks/")).Select(asset => asset.View).OfType<string>()];

        _files = new ContentFiles(folder);
        _texts = new Texts(_files);
        _pictures = new SpriteBook(_files);
        _sounds = new SoundBook(_files);
    }

    /// <summary>
    /// Returns all problems. The list is empty if the content can't be read, since the data checker already reports the reason.
    /// </summary>
    public static IReadOnlyList<DataProblem> Check(string? contentFolder = null)
    {
        contentFolder ??= ContentFolder.Root;
        LookChecker checker;
        try
        {
            checker = new LookChecker(contentFolder);
        }
        catch (GameDataException)
        {
            return [];
        }

        checker.CheckCreatures();
        checker.CheckRelics();
        checker.CheckQuests();
        checker.CheckTalents();
        checker.CheckEffects();
        checker.CheckMenus();
        checker.CheckStages();
        checker.CheckMusic();
        checker.CheckSounds();
        checker.CheckAssets();
        checker.CheckViews();
        checker.CheckTags();
        checker.CheckTexts();
        return [.. checker._problems.Select(make => make())];
    }

    void CheckRelics()
    {
        var descriptions = new RelicLocalizationService(_game, _texts);
        foreach (var relic in _game.relics.Values)
        {
            // A relic with several levels has a second text, which says what the next level adds.
            var levels = Math.Clamp(relic.max_level, 1, 2);
            string[] texts = [$"{relic.id}_NAME", .. Enumerable.Range(0, levels).Select(level => $"{relic.id}_LVL_{level}_DESC")];
            NeedTexts("RELICS", "RELICS", texts);
            if (texts.All(_texts.In("RELICS").Has))
                foreach (var level in Enumerable.Range(0, relic.max_level))
                    CheckNumbers("RELICS", relic.id, () => descriptions.GetRelicDescription(relic.id, level));

            var picture = RelicStaticModel.IconOf(relic.id);
            Need(_pictures.Names, picture, $"pictures/relics/{picture}.svg", relic.id, "The picture is missing.");
        }
    }

    void CheckQuests()
    {
        var goals = _game.quests.Values.SelectMany(quest => quest.goal_parameter ?? []).Distinct();
        NeedTexts("QUESTS", "QUESTS", goals.Select(goal => $"{goal}_DESC"));

        foreach (var id in _game.questGroups.Keys.Except(_game.seasonPass.Values.SelectMany(season => season.QuestGroupIds())))
            Report("gamedata/seasonPass.json", id, "No season deals from this group.");
        foreach (var id in _game.quests.Keys.Except(_game.questGroups.Values.SelectMany(group => group.quests ?? [])))
            Report("gamedata/questGroups.json", id, "No group deals this quest.");
    }

    /// <summary>Checks the texts and pictures of talents: skills that several heroes have in their trees.</summary>
    void CheckTalents()
    {
        var descriptions = new SkillLocalizationService(_game, _texts);
        foreach (var id in _game.skillNodes.Values.Select(node => node.skillId).OfType<string>().Distinct())
        {
            if (_game.skills.Find(id) is not { } skill || IsOwn(skill)) continue;

            NeedTexts("SKILLS.talents", "SKILLS", NameAndDescription(id));
            if (_texts.In("SKILLS").Has($"{id}_DESC")) CheckNumbers("SKILLS.talents", id, () => descriptions.GetSkillDescription(id));
            NeedPicture(id, skill.icon);
        }
    }

    void CheckEffects()
    {
        var effects = EffectTemplates.Settings.ParticleSetups.Select(effect => effect.Type).ToHashSet();
        foreach (var skill in _game.skills.Values)
            foreach (var effect in new[] { skill.particleOnApply, skill.particleOnApplyTarget })
                if (effect is not (null or "" or ParticleUtils.NONE)) NeedOf(skill.id, effects, effect, "effect");

        // The attacks of heroes and foes have already been checked.
        foreach (var attack in _attacks.Except(_needed).Where(attack => !_attackLooks.Has(attack)))
        {
            var hint = Spelling.Hint(attack, _attackLooks.Names);
            Report(HomeOf("sim", $"\"View\": \"{attack}\""), attack, "Nothing shows this attack." + hint);
        }
    }

    void CheckMenus()
    {
        foreach (var news in _game.news.Values) NeedPicture(news.id, news.iconName);
        foreach (var pack in _game.inApps.Values) NeedPicture(pack.id, pack.icon);
        foreach (var pack in _game.inGames.Values) NeedPicture(pack.id, pack.icon);
        foreach (var reward in _game.seasonPassRewards.Values) NeedPicture(reward.id, reward.icon);
        foreach (var season in _game.seasonPass.Values)
        {
            NeedTexts("SEASONS", "SEASONS", [$"{season.id}_NAME"]);
            NeedPicture(season.id, season.bannerIcon);
        }

        foreach (var league in _game.eloRanges.Values)
        {
            NeedPicture(league.id, $"league_{league.visual_id}");
            NeedTextOf(league.id, league.localization_key_name);
            NeedTextOf(league.id, league.localization_key_short_name);
        }

        foreach (var pack in _game.inApps.Values) NeedTextOf(pack.id, pack.promotion_label);
        foreach (var pack in _game.inGames.Values) NeedTextOf(pack.id, pack.promotion_label);
        foreach (var waves in _game.waves.Values.Where(waves => waves.localization_key is not null))
            NeedTextOf(waves.id, $"UI_{waves.localization_key}_NAME");
    }

    /// <summary>Checks the arenas of the leagues. The data checker reports those without a map.</summary>
    void CheckStages()
    {
        var sceneries = new StageTemplates();
        var stages = _game.eloRanges.Values.SelectMany(league => league.available_stages ?? []).Distinct();
        foreach (var stage in stages.Where(stage => _assets.Find<Map>(SimContent.MapPathOf(stage)) is not null))
        {
            if (!sceneries.Has(stage)) Report("src/MatchView/Stage/StageTemplates.cs", stage, "It has no scenery.");
            NeedTexts("UI.match", "UI", [$"UI_STAGE_{stage.ToUpperInvariant()}_NAME"]);

            var name = stage.ToLowerInvariant();
            Need(_pictures.Names, $"stage_{name}", $"pictures/stages/stage_{name}.svg", stage, "The picture is missing.");
            foreach (var sound in StageTemplates.SoundsOf(stage))
                Need(_sounds.Names, sound, $"sounds/arenas/{name}.json", sound, "The sound is missing.");
        }
    }

    void CheckMusic()
    {
        var playlists = _files.In("music", "playlists.json").SelectMany(ContentFiles.ReadEntries<string[]>).ToDictionary();
        foreach (var (playlist, songs) in playlists)
            foreach (var song in songs) Need(_sounds.Names, song, "music/playlists.json", playlist, $"There is no song \"{song}\".");

        var contexts = _files.In("music", "contexts.json").SelectMany(ContentFiles.ReadEntries<JObject>).ToDictionary();
        foreach (var context in MusicContexts.All) Need(contexts.Keys, context, "music/contexts.json", context, "The context is missing.");
        foreach (var (context, played) in contexts)
        {
            if ((string?)played["playlist"] is { } playlist)
                Need(playlists.Keys, playlist, "music/contexts.json", context, $"There is no playlist \"{playlist}\".");
            if ((string?)played["fanfare"] is { } fanfare)
                Need(_sounds.Names, fanfare, "music/contexts.json", context, $"There is no sound \"{fanfare}\".");
        }
    }

    void CheckSounds()
    {
        foreach (var sound in Sounds.All) NeedInCode("sounds", _sounds.Names, sound, "The sound is missing.");
    }

    static string[] NameAndDescription(string id) => [$"{id}_NAME", $"{id}_DESC"];

    void NeedTexts(string file, string table, IEnumerable<string> keys)
    {
        foreach (var key in keys)
            Need(_texts.In(table).Keys, key, $"texts/{Texts.HomeLanguage}/{file}.json", key, $"The text is missing among the {table}.");
    }

    void NeedTextOf(string record, string? key) => NeedOf(record, _texts.Keys, key, "text");

    void NeedPicture(string record, string? name) => NeedOf(record, _pictures.Names, name, "picture");

    /// <summary>
    /// Reports a name that a record contains if nothing is called that. Several records may contain the same name, and one without a name
    /// is fine.
    /// </summary>
    void NeedOf(string record, IReadOnlyCollection<string> known, string? name, string kind)
    {
        if (string.IsNullOrEmpty(name)) return;

        _needed.Add(name);
        if (!known.Contains(name))
            Report(HomeOf("gamedata", $"\"{record}\": {{"), record, $"There is no {kind} \"{name}\".{Spelling.Hint(name, known)}");
    }

    /// <summary>Returns the first file in the folder that contains the text, or the folder itself if there is none.</summary>
    string HomeOf(string folder, string words)
    {
        var files = Directory.GetFiles(Path.Combine(_folder, folder), "*.json", SearchOption.AllDirectories);
        var home = files.FirstOrDefault(file => File.ReadAllText(file).Contains(words));
        return home is null ? folder : Relative(home);
    }

    string Relative(string file) => Path.GetRelativePath(_folder, file).Replace('\\', '/');

    /// <summary>
    /// Reports a name that is derived from a record's id if it doesn't exist. Suggests a similar existing name that nothing else uses.
    /// </summary>
    void Need(IReadOnlyCollection<string> known, string name, string file, string record, string message)
    {
        _needed.Add(name);
        if (!known.Contains(name))
            _problems.Add(() => new(file, record, "", message + Spelling.Hint(name, known.Except(_needed))));
    }

    /// <summary>
    /// Reports a name that the code uses if it doesn't exist. It could stand in any file of the folder, so the problem is reported in the
    /// file with the most similar name that nothing else uses.
    /// </summary>
    void NeedInCode(string folder, IReadOnlyCollection<string> known, string name, string message)
    {
        _needed.Add(name);
        if (known.Contains(name)) return;

        _problems.Add(() =>
        {
            var unused = known.Except(_needed).ToList();
            var file = Spelling.Nearest(name, unused) is { } misspelt ? HomeOf(folder, $"\"{misspelt}\"") : folder;
            return new(file, name, "", message + Spelling.Hint(name, unused));
        });
    }

    /// <summary>Checks the placeholders of a description. Each must lead to a number in the game data.</summary>
    void CheckNumbers(string file, string record, Func<string> describe)
    {
        List<string> complaints = [];
        using (Log.Capture((_, line) => complaints.Add(line)))
        {
            var description = describe();
            if (description.Contains('{')) complaints.Add($"A placeholder leads nowhere: {description}");
        }
        foreach (var complaint in complaints.Take(1)) Report($"texts/{Texts.HomeLanguage}/{file}.json", record, complaint);
    }

    void Report(string file, string record, string message) => _problems.Add(() => new DataProblem(file, record, "", message));
}
