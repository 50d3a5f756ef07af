namespace Gorvash.Engine;

/// What the player's keys type, which go by their place: a French keyboard has a Z where an English one has the W.
/// Without a window it is an English one.
public sealed class Keyboard
{
    Func<Key, char?> _read = _ => null;

    /// In capitals. Where the layout isn't Latin, it is the English one, which such a keyboard bears too.
    public char LetterOf(Key place) => _read(place) ?? (char)place;

    /// Control with a letter means that letter, wherever it is.
    public Key ByLetter(Key place) => LetterOf(place) is >= 'A' and <= 'Z' and var letter ? (Key)letter : place;

    internal void Connect(Func<Key, char?> read) => _read = read;
}
