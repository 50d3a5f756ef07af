using System.Numerics;
using Gorvash.Engine;
using Gorvash.Look;

namespace Gorvash.MatchView;

public sealed class NameWidget : BaseWidget
{
    [Assigned] internal PlayerNameLabel NameText = null!;
    [Assigned] internal CharacterUIFollow Follow = null!;

    public void SetData(NameUIModel model, Node target, Vector2 offset)
    {
        Follow.Initialize(target, offset);
        NameText.Show(model.name ?? "", model.hasSeasonPass);
    }
}
