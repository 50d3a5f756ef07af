using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// Arrows fly from whoever has the upper hand to the weaker one, if the player's hero is one of the two: mint towards a rival worth
/// hunting, coral from one to keep away from. The first of each kind is put into words, too.
sealed class UpperHandMarks(
    SimulationRunner runner, EntityViewsManager views, ICharacterUIModelRepository repository, GameplayUISystem hud, Texts texts) : Visual
{
    const float FromMiddle = 1, Spacing = 0.6f, PerSecond = 1.2f, Radius = 0.33f, BannerSeconds = 3;

    /// Just above the walls, which would hide them.
    const float Height = 0.7f;

    /// In units from hero to hero. The arrows fade out on the way.
    const float Near = 5.5f, Far = 7.5f;

    /// What the weaker one's blows lose, as a share: where the arrows begin to show, and where they are plain to see.
    const float Slight = 0.2f, Clear = 0.45f;

    /// How plain the arrows are before the upper hand is put into words, too.
    const float WorthTelling = 0.8f;

    /// What there is to show in this picture.
    readonly List<(Node Stronger, Node Weaker, Colour Colour)> _hands = [];

    readonly HashSet<string> _told = [];

    protected override void OnLateUpdate()
    {
        _hands.Clear();
        var own = runner.GetOwnCharacterEntityRef();
        if (!own.IsValid) return;

        var frame = runner.CurrentPredictedFrame;
        if (!frame.Exists(own) || GameHelper.ShouldBePaused(frame)) return;

        foreach (var rival in frame.With<Character>())
        {
            if (rival == own) continue;

            Note(frame, own, rival, Palette.Mint, "UI_INGAME_NOTIFICATION_UPPER_HAND", rival);
            Note(frame, rival, own, Palette.Coral, "UI_INGAME_NOTIFICATION_RIVALS_UPPER_HAND", rival);
        }
    }

    public override void Draw(Sketch sketch)
    {
        foreach (var (stronger, weaker, colour) in _hands) Point(sketch, stronger.Position, weaker.Position, colour);
    }

    void Note(Frame frame, EntityRef stronger, EntityRef weaker, Colour colour, string words, EntityRef rival)
    {
        if (views.Find(stronger) is not { } from || views.Find(weaker) is not { } to) return;

        // By what the rules take off the weaker one's blows, and by how near the two are.
        var lost = 1 - AttackHelpers.CalculateDamageModifiedByUpperHand(frame, weaker, stronger, FP.One).ToFloat();
        var nearness = (Far - Vector3.Distance(from.Node.Position, to.Node.Position)) / (Far - Near);
        var strength = Math.Clamp(nearness, 0, 1) * Math.Clamp((lost - Slight) / (Clear - Slight), 0, 1);
        if (strength == 0) return;

        _hands.Add((from.Node, to.Node, colour.WithAlpha(strength)));
        if (strength > WorthTelling) Tell(words, rival);
    }

    static void Point(Sketch sketch, Vector3 from, Vector3 to, Colour colour)
    {
        var way = to - from;
        var distance = way.Length();
        if (distance == 0) return;

        way /= distance;
        var (ahead, right) = (way * Radius, new Vector3(way.Z, 0, -way.X) * Radius);

        // In close combat there is still one to be seen between the two.
        var length = MathF.Max(distance - 2 * FromMiddle, 2 * Spacing);
        var start = (from + way * ((distance - length) / 2)) with { Y = Height };
        for (var gone = sketch.Time * PerSecond % Spacing; gone < length; gone += Spacing)
        {
            var atEnds = Math.Clamp(MathF.Min(gone, length - gone) * 2 / Spacing, 0, 1);
            sketch.Air.Add(Motif.Chevron, start + way * gone, right, ahead, colour.WithAlpha(colour.A * atEnds));
        }
    }

    void Tell(string key, EntityRef rival)
    {
        if (hud.IsAnyMenuShown || hud.NotificationsWidget.TellsNews || !_told.Add(key)) return;
        hud.NotificationsWidget.Show(texts.Get(key, repository.GetPlayerNameUIModel(rival).name).ToUpperInvariant(), BannerSeconds);
    }
}
