namespace Gorvash.Shell;

/// <summary>
/// An expression of a figure. It comes with one of the `AudioClips`, chosen at random.
/// Only flat figures have a `Visual` for each expression.
/// </summary>
sealed record CharacterExpressionData(string Key, string[] AudioClips, Node? Visual = null);

/// <summary>A figure of the stage.</summary>
abstract class DialogCharacter(string id, CharacterExpressionData[] expressions) : Component
{
    [Inject(Optional = true)] readonly SoundService? _sounds = null;

    [Inject] readonly Random _chance = null!;

    public string Id => id;

    /// <summary>Shows the figure with an expression. Only a figure with the focus makes a sound.</summary>
    public void Show(string expressionKey, bool hasFocus)
    {
        Node.Active = true;
        var shown = Array.Find(expressions, expression => expression.Key == expressionKey);
        foreach (var expression in expressions) expression.Visual?.Active = expression == shown;

        ShowExpression(shown);
        if (hasFocus && shown is { AudioClips: [_, ..] clips }) _sounds?.PlaySound(clips[_chance.Next(clips.Length)]);
    }

    public void Hide() => Node.Active = false;

    /// <summary>Called when the expression changes, with null for a key that the figure doesn't know.</summary>
    protected virtual void ShowExpression(CharacterExpressionData? expression) { }
}

/// <summary>A flat figure, with a picture for each expression.</summary>
sealed class DialogCharacter2D(string id, CharacterExpressionData[] expressions) : DialogCharacter(id, expressions)
{
    public static Node Layout(string id, params CharacterExpressionData[] expressions) =>
        new Node(id) { new DialogCharacter2D(id, expressions) }.Holding([.. expressions.Select(each => each.Visual).OfType<Node>()]);
}

/// <summary>A toy, shown by its own camera. Its expressions are named after the `ToyMood`s. It is built when it is first shown.</summary>
sealed class DialogCharacter3D(string id, string toyId, CharacterExpressionData[] expressions) : DialogCharacter(id, expressions)
{
    public static Node Layout(string id, string toyId, params CharacterExpressionData[] expressions) =>
        new(id) { new DialogCharacter3D(id, toyId, expressions), CharacterDisplayerView.Create(Place.Fill, ToyFraming.Whole) };

    protected override void ShowExpression(CharacterExpressionData? expression) =>
        Node.GetInChildren<CharacterDisplayerView>()!.Show(toyId, expression is null ? ToyMood.Idle : Enum.Parse<ToyMood>(expression.Key));
}
