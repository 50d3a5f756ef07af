namespace Gorvash.Menus;

/// One row of a hero's or an enemy's numbers. Its texts are worked out when they are read, so a row follows a level-up.
sealed class StatProvider(string name, StatLook look, Func<string> amount)
{
    public string Name => name;
    public string Icon => look.Icon;
    public Colour Color => look.Colour;

    public string Amount => amount();

    /// At the next level.
    public string NextAmount => (Next ?? amount)();

    /// What the next level adds; empty for a row that tells no such thing.
    public string DeltaAmount => Delta?.Invoke() ?? "";

    internal Func<string>? Next { private get; init; }
    internal Func<string>? Delta { private get; init; }
}
