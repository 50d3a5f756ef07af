namespace Gorvash.Menus;

/// What the lines of one script know of its characters.
sealed class CommonCommandModel
{
    /// The name under which the narrator speaks.
    public const string CHARACTER_NONE = "NONE";

    readonly Dictionary<string, DialogCharacterData> _characters = [];

    /// Who speaks, in capitals. Empty in a script that names nobody.
    public string LastCharacter { get; private set; } = "";

    public DialogCharacterData GetCharacter(string name) => _characters.GetValueOrDefault(name) ?? new(name);

    public void SetCharacter(DialogCharacterData character)
    {
        _characters[character.CharacterId] = character;
        LastCharacter = character.CharacterId.ToUpperInvariant();
    }
}
