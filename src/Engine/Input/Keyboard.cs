namespace Gorvash.Engine;

/// <summary>
/// What the player's keys type, which go by their place: a French keyboard has a Z where an English one has the W.
/// Without a window it is an English one.
/// </summary>
public sealed class Keyboard
{
    Func<Key, char?> _read = _ => null;

    /// <summary>In capitals. Where the layout isn't Latin, it is the English one, which such a keyboard bears too.</summary>
    public char LetterOf(Key place) => _read(place) ?? (char)place;

    /// <summary>Control with a letter means that letter, wherever it is.</summary>
    public Key ByLetter(Key place) => LetterOf(place) is >= 'A' and <= 'Z' and var letter ? (Key)letter : place;

    internal void Connect(Func<Key, char?> read) => _read = read;
}
