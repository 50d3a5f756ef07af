/*
 * Lays the token bar out on a canvas in a test tree, gives it a token count against a goal of 20
 * and reads back which of its two texts shows. The message and the count exclude each other.
 */
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;
using Gorvash.MatchView;

namespace Gorvash.Shelf.Tests;

public sealed class HeroTokensProgressBarTests
{
    [Theory]
    [InlineData(19, false)]
    [InlineData(20, true)]
    public void It_calls_to_improve_once_the_tokens_suffice(int tokens, bool canImprove)
    {
        using var tree = Showroom.NewTree();
        var screen = new Node("Screen") { new Canvas(), HeroTokensProgressBarWidget.Layout(Place.Centre(400, 40)) };
        var bar = tree.Add(screen).GetInChildren<HeroTokensProgressBarWidget>()!;

        bar.SetData(new ProgressBarUIModel(tokens, 20));

        // Reaching the goal is enough: 20 of 20 swaps the texts, while 19 fills the bar to 0.95
        // and keeps the count.
        Assert.Equal((canImprove, !canImprove), (bar.ImproveMessage.Active, bar.ProgressLabel!.Node.Active));
        Assert.Equal((tokens / 20f, canImprove ? Theme.Gain : Theme.Tokens), (bar.Filling.Value, bar.Filling.Colour));
    }
}
