/*
 * Checks that a label outlives a quiet run of the tree but is destroyed in the next one once its
 * target has gone.
 */
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.MatchView;

namespace Gorvash.Shelf.Tests;

public sealed class SelfDestroyingLabelTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void It_goes_with_its_target(bool isDestroyed)
    {
        using var tree = Showroom.NewTree();
        var target = tree.Add(new Node("Target"));
        var label = tree.Add(new Node("Label", Place.Fill) { new SelfDestroyingLabel { Target = target } });
        tree.Run(0.1f);
        Assert.True(label.IsAlive());

        // An inactive target counts as gone just like a destroyed one, though its node still
        // exists.
        if (isDestroyed) target.Destroy();
        else target.Active = false;
        tree.Run(0.1f);

        Assert.False(label.IsAlive());
    }
}
