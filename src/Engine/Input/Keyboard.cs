namespace Gorvash.Engine;

/// <summary>
/// The letters on the player's keys. A `Key` is a place on the keyboard: where an English one has the W, a French one has a Z.
/// Without a window, the keyboard is English.
/// </summary>
public sealed class Keyboard
{
    Func<Key, char?> _read = _ => null;

    /// <summary>Returns the capital letter on a key. If the layout isn't Latin, it is the English letter, also shown on the key.</summary>
    public char LetterOf(Key place) => _read(place) ?? (char)place;

    /// <summary>Returns the key that is named after the letter on this one. For shortcuts with Control, which go by letter.</summary>
    public Key ByLetter(Key place) => LetterOf(place) is >= 'A' and <= 'Z' and var letter ? (Key)letter : place;

    internal void Connect(Func<Key, char?> read) => _read = read;
}
