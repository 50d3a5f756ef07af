using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>The live standings: the living by position, then the defeated. `InspectRelicsButton` shows everybody's relics.</summary>
public sealed class MatchScoresWidget : BaseWidget
{
    [Assigned] internal BatchedWidgetsPool<MatchScoreWidget, MatchScoreUIModel> Pool = null!;
    [Assigned] internal GorvashButton InspectRelicsButton = null!;
    [Assigned] internal Node Shine = null!;

    [Inject(Optional = true)] readonly IGameplayTutorialService? _tutorial = null;

    /// <summary>Whether the standings are visible. Menus hide them, and so does the first match for a while.</summary>
    public bool IsInSight => Pool.Widgets.Count > 0 && Node.Require<CanvasGroup>().Alpha > 0;

    /// <summary>Updates the standings. Called in every picture, with the players always in the same order.</summary>
    public void SetData(IReadOnlyList<MatchScoreUIModel> models)
    {
        var rows = Pool.Widgets;
        var isNew = rows.Count != models.Count;
        if (isNew)
        {
            Pool.Show(models);
            Node.Rect.SizeDelta = new Vector2(ScoresLayout.Width, models.Count * MatchScoreWidget.Pitch);
            InspectRelicsButton.Node.Rect.Position = new Vector2(0, -models.Count * MatchScoreWidget.Pitch);
        }

        for (var i = 0; i < rows.Count; i++)
        {
            if (rows[i].Model != models[i]) rows[i].SetData(models[i]);
            rows[i].MoveTo(SlotOf(i, models), instantly: isNew);
            rows[i].ShowsRelics = Shine.Active;
        }
    }

    public void ShowRelics() => Shine.Active = true;

    public void HideRelics() => Shine.Active = false;

    protected override void InitializeInternal() => InspectRelicsButton.Node.Active = _tutorial?.IsTutorialRunning != true;

    protected override void SubscribeToEventsInternal()
    {
        InspectRelicsButton.onClickStarted += ShowRelics;
        InspectRelicsButton.onClickReleasedImmediately += HideRelics;
    }

    protected override void UnSubscribeToEventsInternal()
    {
        InspectRelicsButton.onClickStarted -= ShowRelics;
        InspectRelicsButton.onClickReleasedImmediately -= HideRelics;
    }

    static int SlotOf(int index, IReadOnlyList<MatchScoreUIModel> models)
    {
        var own = Rank(index);
        var slot = 0;
        for (var other = 0; other < models.Count; other++)
            if (Rank(other).CompareTo(own) < 0) slot++;
        return slot;

        (bool, int, int) Rank(int row) => (!models[row].IsAlive, models[row].position, row);
    }
}
