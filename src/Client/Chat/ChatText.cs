namespace Gorvash.Client;

public static class ChatText
{
    /// One line, without the invisible marks that turn the text around them backwards. It may be empty.
    public static string Plain(string text) =>
        string.Concat(text.Where(letter => !ForcesDirection(letter)).Select(letter => BreaksLine(letter) ? ' ' : letter)).Trim();

    static bool ForcesDirection(char letter) => letter is (>= '\u202A' and <= '\u202E') or (>= '\u2066' and <= '\u2069');

    static bool BreaksLine(char letter) => char.IsControl(letter) || letter is '\u2028' or '\u2029';
}
