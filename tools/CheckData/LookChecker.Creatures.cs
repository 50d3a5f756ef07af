using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.CheckData;

partial class LookChecker
{
    static readonly eCharacterSound[] HeroSounds =
    [
        eCharacterSound.Attack, eCharacterSound.AttackImpact, eCharacterSound.DefinitiveTechniqueStart,
        eCharacterSound.DefinitiveTechniqueVoice, eCharacterSound.MatchStartVoice, eCharacterSound.Emote, eCharacterSound.LevelUp,
        eCharacterSound.Death,
    ];

    void CheckCreatures()
    {
        CheckRecords();
        foreach (var hero in _game.gorvashCharacters.Values) CheckHero(hero);
        foreach (var foe in _game.enemies.Values) CheckFoe(foe);
    }

    /// <summary>
    /// Reports heroes and foes that have a file of rules, sounds or texts but no record in the game data. The game ignores those files.
    /// </summary>
    void CheckRecords()
    {
        var files = from kind in new[] { "heroes", "enemies" }
                    from part in new[] { "sim", "sounds", $"texts/{Texts.HomeLanguage}" }
                    let home = Path.Combine(_folder, part, kind)
                    where Directory.Exists(home)
                    from path in Directory.GetFiles(home, "*.json")
                    select $"gamedata/{kind}/{Path.GetFileName(path)}";
        foreach (var file in files.Distinct().Where(file => !File.Exists(Path.Combine(_folder, file))).Order(StringComparer.Ordinal))
            Report(file, "", "The file is missing, so the game doesn't know this creature.");
    }

    void CheckHero(GameGorvashCharacterStaticModel hero)
    {
        var name = hero.Id.Replace("HERO_", "");
        var file = $"heroes/{name.ToLowerInvariant()}";
        var className = name[..1] + name[1..].ToLowerInvariant();

        var ownSkills = _game.skills.Values.Where(skill => skill.id.EndsWith($"_{name}")).ToList();
        var skins = (hero.skins ?? []).Select(_game.skins.Find).OfType<GameSkinsStaticModel>().ToList();

        NeedTexts(file, "CHARACTERS", [$"{hero.Id}_NAME", $"{hero.Id}_LORE"]);
        if (hero.archetypeId is { } archetype) NeedTexts("ARCHETYPES", "ARCHETYPES", [$"{archetype}_NAME"]);
        NeedTexts(file, "SKILLS",
        [
            $"{name}_BASIC_ATK_NAME", $"{name}_BASIC_ATK_DESCRIPTION", $"{name}_DEFI_ATK_NAME", $"{name}_DEFI_ATK_DESCRIPTION",
            .. ownSkills.SelectMany(skill => NameAndDescription(skill.id)),
        ]);
        foreach (var word in hero.secondaryStatsValues ?? []) NeedTextOf(hero.Id, word);
        NeedTexts(file, "SKINS", skins.SelectMany(skin => new[] { $"{skin.Id}_NAME", skin.ContentLocalizationKey }).OfType<string>());

        string[] icons = [$"sprite_basic_attack_{hero.Id}", $"sprite_definitive_{hero.Id}", .. ownSkills.Select(skill => $"{skill.icon}")];
        foreach (var icon in icons.Select(icon => icon.ToLowerInvariant()).Distinct())
            Need(_pictures.Names, icon, $"pictures/heroes/{icon}.svg", hero.Id, "The picture is missing.");

        NeedSounds(file, $"SKIN_{name}", HeroSounds);

        if (hero.resourceAmount > 0 && !_game.heroRoads.Values.Any(road => road.characters.Contains(hero.Id)))
            Report("gamedata/heroRoads.json", hero.Id, "It has a price, but stands on no road where it could be paid.");
        if (!_game.bots.Values.Any(bots => bots.charactersAllowed?.Contains(hero.Id) == true))
            Report("gamedata/bots.json", hero.Id, "No bot plays it.");

        if (HeroToy.Of(hero.Id) == HeroToy.Placeholder) Report($"src/Look/Toys/Heroes/{className}.cs", hero.Id, "It has no toy.");
        foreach (var skin in skins.Where(skin => HeroToy.Of(skin.Id).SkinId != skin.Id))
            Report("src/Look/Toys/Skins", skin.Id, "It has no toy.");
        NeedAttackLooks($"src/MatchView/Attacks/Heroes/{className}Attacks.cs", name);
    }

    /// <summary>Whether the skill belongs to one hero alone. All other skills can be in the trees of several heroes.</summary>
    bool IsOwn(GameSkillStaticModel skill) => _game.gorvashCharacters.Keys.Any(hero => skill.id.EndsWith(hero.Replace("HERO_", "_")));

    void CheckFoe(GameEnemyStaticModel foe)
    {
        var name = foe.id.ToUpperInvariant();
        var file = $"enemies/{foe.id.ToLowerInvariant()}";
        NeedTexts(file, "ENEMIES", NameAndDescription(name));
        NeedTexts(file, "SKILLS", (foe.skillIds ?? []).SelectMany(NameAndDescription));

        var isSent = IsIn(_game.waves.Values.Select(waves => new WaveStaticModel(waves)));
        if (!isSent) Report("gamedata/waves.json", foe.id, "No wave sends it.");

        // A foe that only tutorials send needs no sounds of its own.
        if (!isSent || IsIn(_game.CodexWaves())) NeedSounds(file, foe.id, [eCharacterSound.Attack, eCharacterSound.Death]);

        var toy = $"src/Look/Toys/Foes/{foe.id}.cs";
        if (FoeToy.Find(foe.id) is null) Report(toy, foe.id, "It has no toy.");
        else NeedOf(foe.id, [.. FoeToy.All.Select(known => known.Name)], foe.icon, "toy");
        NeedAttackLooks(toy, name);

        bool IsIn(IEnumerable<WaveStaticModel> waves) => waves.SelectMany(_game.EnemiesOf).Contains(foe.id);
    }

    void NeedSounds(string file, string owner, IEnumerable<eCharacterSound> sounds)
    {
        foreach (var sound in sounds.Select(sound => $"{owner}.{sound}"))
            Need(_sounds.Names, sound, $"sounds/{file}.json", sound, "The sound is missing.");
    }

    void NeedAttackLooks(string file, string owner)
    {
        foreach (var attack in _attacks.Where(attack => attack.StartsWith($"{owner}_")))
            Need(_attackLooks.Names, attack, file, attack, "Nothing shows this attack.");
    }
}
