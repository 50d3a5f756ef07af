namespace Gorvash.Workshop;

/// The form for one hero, a player's or a bot's.
sealed class UICharacterConfig(int hero, int level)
{
    static readonly string[] Heroes = Enum.GetNames<eCharacterSelectionDemo>();

    bool _isPickerOpen;

    public CharacterData CharacterDataValue { get; private set; } = new(Heroes.ElementAtOrDefault(hero) ?? Heroes[0], level, 0, "");

    public int HeroIndex => Array.IndexOf(Heroes, CharacterDataValue.Hero);

    public void Draw(Gui gui)
    {
        var data = CharacterDataValue;
        CharacterDataValue = new CharacterData(
            gui.ListPicker("Hero", data.Hero, Heroes, ref _isPickerOpen),
            gui.IntField("Level", data.Level),
            gui.IntField("Skin", data.SkinIndex),
            gui.TextField("Skills", data.Skills));
    }
}
