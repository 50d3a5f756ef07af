using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

public static class Labels
{
    /// <summary>A label that its widget writes into.</summary>
    public static Node Blank(string name, TextStyle style, Place place, Align align = Align.Centre, Colour? colour = null) =>
        new(name, place) { new Label(style) { Align = align, Colour = colour ?? Theme.Cream } };

    /// <summary>A label with a fixed text, given by its key.</summary>
    public static Node Plain(string key, TextStyle style, Place place, Align align = Align.Centre, Colour? colour = null) =>
        Blank(key, style, place, align, colour).With(new LocalisedText(key));

    /// <summary>A player's name: gilded for owners of the season pass, and cut when too long.</summary>
    public static Node PlayerName(TextStyle style, Place place, Align align = Align.Centre) =>
        Blank("Name", style, place, align).With(new TextConditionalGradient());

    /// <summary>A text that wraps. If `key` is given, the text is fixed; otherwise a widget writes it.</summary>
    public static Node Sentence(string name, Place place, Align align = Align.Centre, TextStyle? style = null, string? key = null)
    {
        var node = new Node(name, place) { new Label(style ?? Theme.Sentence) { Align = align, Colour = Theme.Prose, Wraps = true } };
        return key is null ? node : node.With(new LocalisedText(key));
    }

    /// <summary>Turns on tags in the node's label. Never use this for text that a player wrote.</summary>
    public static Node Rich(this Node label)
    {
        label.Require<Label>().Rich = true;
        return label;
    }
}
