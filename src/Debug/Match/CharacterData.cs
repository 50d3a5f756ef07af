namespace Gorvash.Debug;

/// <summary>The heroes as the panel lists them. Whoever the game data has besides comes after them.</summary>
enum eCharacterSelectionDemo { HERO_ZODO, HERO_DIZ, HERO_DUZI, HERO_ZOVODO, HERO_VEZEVIR, HERO_RIDADEZ, HERO_DOVEDU, HERO_ZUVOD, HERO_VOZI }

/// <summary>A hero as somebody has typed it, or a room has told it. None of it has been checked. The skills stand between commas.</summary>
sealed record CharacterData(
    string CharacterSelected, int CharacterLevelSelected, int CharacterSkinIndexSelected, string CharacterSkillsUnlocked)
{
    public const int MaxLevel = 100;

    /// <summary>What of it the game data knows. An unknown hero gives the first.</summary>
    public HeroLoadout ToLoadout(GorvashGameStaticModel game)
    {
        var hero = game.gorvashCharacters.Find(CharacterSelected) ?? game.gorvashCharacters.Values.First();
        var skins = hero.skins ?? [];
        var skills = CharacterSkillsUnlocked.Split(',', StringSplitOptions.TrimEntries).Where(id => game.skills.Find(id) is not null);

        return new HeroLoadout(hero.Id, Math.Clamp(CharacterLevelSelected, 1, MaxLevel))
        {
            SkinId = skins.Length > 0 ? skins[Math.Clamp(CharacterSkinIndexSelected, 0, skins.Length - 1)] : null,
            SkillIds = [.. skills],
        };
    }
}

/// <summary>The form for one hero, a player's or a bot's.</summary>
sealed class UICharacterConfig
{
    readonly string[] _heroes;
    bool _isPickerOpen;

    public UICharacterConfig(GorvashGameStaticModel game, int hero, int level)
    {
        _heroes = [.. Enum.GetNames<eCharacterSelectionDemo>().Union(game.gorvashCharacters.Keys)];
        CharacterDataValue = new(_heroes.ElementAtOrDefault(hero) ?? _heroes[0], level, 0, "");
    }

    public CharacterData CharacterDataValue { get; private set; }

    public int HeroIndex => Array.IndexOf(_heroes, CharacterDataValue.CharacterSelected);

    public void Draw(Gui gui)
    {
        var data = CharacterDataValue;
        CharacterDataValue = new CharacterData(
            gui.ListPicker("Hero", data.CharacterSelected, _heroes, ref _isPickerOpen),
            gui.IntField("Level", data.CharacterLevelSelected),
            gui.IntField("Skin", data.CharacterSkinIndexSelected),
            gui.TextField("Skills", data.CharacterSkillsUnlocked));
    }
}
