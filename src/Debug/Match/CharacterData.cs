namespace Gorvash.Debug;

/// <summary>The order in which the start panel lists the heroes. Any other heroes of the game data follow after these.</summary>
enum eCharacterSelectionDemo { HERO_ZODO, HERO_DIZ, HERO_DUZI, HERO_ZOVODO, HERO_VEZEVIR, HERO_RIDADEZ, HERO_DOVEDU, HERO_ZUVOD, HERO_VOZI }

/// <summary>
/// A hero as typed into the start panel, or as received from the room. Nothing in it has been checked.
/// The skill ids are separated by commas.
/// </summary>
sealed record CharacterData(
    string CharacterSelected, int CharacterLevelSelected, int CharacterSkinIndexSelected, string CharacterSkillsUnlocked)
{
    public const int MaxLevel = 100;

    /// <summary>Returns a valid hero. An unknown hero becomes the first one of the game data, and unknown skills are left out.</summary>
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
