namespace Gorvash.Debug;

/// The heroes as the panel lists them. Whoever the game data has besides comes after them.
enum eCharacterSelectionDemo { HERO_ZODO, HERO_DIZ, HERO_DUZI, HERO_ZOVODO, HERO_VEZEVIR, HERO_RIDADEZ, HERO_DOVEDU, HERO_ZUVOD, HERO_VOZI }

/// A hero as somebody has typed it, or a room has told it. None of it has been checked. The skills stand between commas.
sealed record CharacterData(string Hero, int Level, int SkinIndex, string Skills)
{
    public const int MaxLevel = 100;

    /// What of it the game data knows. An unknown hero gives the first.
    public HeroLoadout ToLoadout(GorvashGameStaticModel game)
    {
        var hero = game.gorvashCharacters.Find(Hero) ?? game.gorvashCharacters.Values.First();
        var skins = hero.skins ?? [];
        var skills = Skills.Split(',', StringSplitOptions.TrimEntries).Where(id => game.skills.Find(id) is not null);

        return new HeroLoadout(hero.Id, Math.Clamp(Level, 1, MaxLevel))
        {
            SkinId = skins.Length > 0 ? skins[Math.Clamp(SkinIndex, 0, skins.Length - 1)] : null,
            SkillIds = [.. skills],
        };
    }
}

/// The form for one hero, a player's or a bot's.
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

    public int HeroIndex => Array.IndexOf(_heroes, CharacterDataValue.Hero);

    public void Draw(Gui gui)
    {
        var data = CharacterDataValue;
        CharacterDataValue = new CharacterData(
            gui.ListPicker("Hero", data.Hero, _heroes, ref _isPickerOpen),
            gui.IntField("Level", data.Level),
            gui.IntField("Skin", data.SkinIndex),
            gui.TextField("Skills", data.Skills));
    }
}
