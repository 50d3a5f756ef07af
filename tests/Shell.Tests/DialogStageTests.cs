/*
 * Shows, hides and clears dialog characters on a sample stage and checks who is visible, in what
 * order and how they look. The constructor loads a scene with the stage inside a canvas, and the
 * tests run the tree for a second before checking, so that transitions have ended. Seen leaves out
 * figures that are inactive in the tree.
 */
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;
using Gorvash.MatchView;
using Gorvash.Menus;

namespace Gorvash.Shell.Tests;

public sealed class DialogStageTests : IDisposable
{
    static readonly DialogCharacterData Diz = new("DIZ") { Focus = true };

    readonly NodeTree _tree = Showroom.NewTree();
    readonly DialogPopupCharactersContent _stage;

    public DialogStageTests() => _tree.LoadScene("Stage", SceneMode.Single)
        .Add(new Node("Window") { new Canvas(), DialogStageSample.Layout().As(out _stage) });

    /// <summary>The characters that can be seen, from the back to the front.</summary>
    List<DialogCharacter> Seen => _stage.Node.GetAllInChildren<DialogCharacter>().FindAll(figure => figure.Node.ActiveInTree);

    public void Dispose() => _tree.Dispose();

    [Fact]
    public void One_who_loses_the_focus_stays_on_the_stage_and_steps_behind_the_others()
    {
        _stage.ShowCharacter(new("GIFT") { Focus = true, Expression = "Open" });
        _stage.ShowCharacter(Diz);
        // Showing the same id again updates the figure instead of adding a second one.
        _stage.ShowCharacter(Diz with { Focus = false, Flipped = true, Alignment = eCharacterAlignment.Right, Offset = new(0, 30) });
        _tree.Run(1);

        var place = Seen[0].Node.Parent!;
        Assert.Equal(["DIZ", "GIFT"], Seen.Select(figure => figure.Id));
        // The minus on X is the flip, and .95 is the size of a figure without focus.
        Assert.Equal(new(-.95f, .95f, .95f), place.LocalScale);
        // The right side gives the 480 and the offset adds (0, 30).
        Assert.Equal(new(480, 30), place.Rect.Position);
        Assert.NotEqual(Colour.White, place.GetInChildren<LiveImage>()!.Colour);
        // Only the picture for the expression Open is switched on.
        Assert.Equal([false, true], Seen[1].Node.Children.Select(picture => picture.Active));
    }

    [Fact]
    public void Whoever_has_left_makes_room_for_the_next_and_takes_nobody_along()
    {
        _stage.ShowCharacter(Diz);
        // ZODO is not on the stage, so hiding that id on DIZ's side must leave DIZ alone.
        _stage.HideCharacter("ZODO", eCharacterAlignment.Left);
        _stage.HideCharacter("DIZ", eCharacterAlignment.Left);
        _stage.ShowCharacter(Diz);
        _tree.Run(1);
        Assert.Equal("DIZ", Assert.Single(Seen).Id);

        _stage.ClearAll();
        // A refresh after the stage was cleared must not bring the character back.
        _stage.RefreshCharacter(Diz);
        _stage.ShowCharacter(new("ZODO"));
        _tree.Run(1);
        Assert.Equal("ZODO", Assert.Single(Seen).Id);
        Assert.Equal(2, _stage.Node.Children.Count);
    }
}
