using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// Arrows fly from whoever has the upper hand to the weaker one, if the player's hero is one of the two: mint towards a rival worth
/// hunting, coral from one to keep away from. Beside a warning there is no call to fight. The first of each kind is put into words, too,
/// right beside the player's hero.
sealed class UpperHandMarks(
    SimulationRunner runner, EntityViewsManager views, ICharacterUIModelRepository repository, GameplayUISystem hud, Texts texts) : Visual
{
    const float FromMiddle = 1;

    /// How far the arrows are mixed with cream: plain mint is lost on grass and slime.
    const float Lightness = 0.3f;

    /// In units from hero to hero. The arrows fade out on the way.
    const float Near = 5.5f, Far = 7.5f;

    /// What the weaker one's blows lose, as a share: where the arrows begin to show, and where they are plain to see.
    const float Slight = 0.2f, Clear = 0.45f;

    /// How plain the arrows are before the upper hand is put into words, too.
    const float WorthTelling = 0.8f;

    /// From the middle of the window, where the player's hero stands, in units of the screen's layout.
    const float WordsOverHero = 260, WordsUnderHero = 150;

    /// A rival who stands so much farther down, in units of the arena, has its plate where the words would be.
    const float FarBelow = 2;

    /// What there is to show in this picture.
    readonly List<(Node Stronger, Node Weaker, Colour Colour)> _hands = [];

    readonly HashSet<string> _told = [];

    /// Somebody near is to be kept away from.
    public bool IsThreatened { get; private set; }

    protected override void OnLateUpdate()
    {
        _hands.Clear();
        IsThreatened = false;
        var own = runner.GetOwnCharacterEntityRef();
        if (!own.IsValid) return;

        var frame = runner.CurrentPredictedFrame;
        if (!frame.Exists(own) || GameHelper.ShouldBePaused(frame)) return;

        foreach (var rival in frame.With<Character>())
            if (rival != own) IsThreatened |= Note(frame, rival, own, Palette.Coral, "UI_INGAME_NOTIFICATION_RIVALS_UPPER_HAND", rival);
        if (IsThreatened) return;

        foreach (var rival in frame.With<Character>())
            if (rival != own) Note(frame, own, rival, Palette.Mint, "UI_INGAME_NOTIFICATION_UPPER_HAND", rival);
    }

    public override void Draw(Sketch sketch)
    {
        foreach (var (stronger, weaker, colour) in _hands) Point(sketch, stronger.Position, weaker.Position, colour);
    }

    /// False if the one has no upper hand worth showing, or the two are too far apart.
    bool Note(Frame frame, EntityRef stronger, EntityRef weaker, Colour colour, string words, EntityRef rival)
    {
        if (views.Find(stronger) is not { } from || views.Find(weaker) is not { } to) return false;

        // By what the rules take off the weaker one's blows, and by how near the two are.
        var lost = 1 - AttackHelpers.CalculateDamageModifiedByUpperHand(frame, weaker, stronger, FP.One).ToFloat();
        var nearness = (Far - Vector3.Distance(from.Node.Position, to.Node.Position)) / (Far - Near);
        var strength = Math.Clamp(nearness, 0, 1) * Math.Clamp((lost - Slight) / (Clear - Slight), 0, 1);
        if (strength == 0) return false;

        _hands.Add((from.Node, to.Node, Colour.Lerp(colour, Palette.Cream, Lightness).WithAlpha(strength)));
        if (strength > WorthTelling) Tell(words, rival, colour);
        return true;
    }

    static void Point(Sketch sketch, Vector3 from, Vector3 to, Colour colour)
    {
        var way = to - from;
        var distance = way.Length();
        if (distance == 0) return;

        way /= distance;

        // In close combat there is still one to be seen between the two.
        var length = MathF.Max(distance - 2 * FromMiddle, 2 * Paper.ArrowSpacing);
        sketch.RunArrows(from + way * ((distance - length) / 2), way, length, colour);
    }

    /// Under the player's hero, unless the rival's plate is there.
    void Tell(string key, EntityRef rival, Colour colour)
    {
        if (hud.IsAnyMenuShown || hud.UpperHandShout.Node.Active || !_told.Add(key)) return;

        var own = views.Find(runner.GetOwnCharacterEntityRef())!.Node.Position;
        var isRivalBelow = views.Find(rival)!.Node.Position.Z < own.Z - FarBelow;
        hud.UpperHandShout.Node.Rect.Position = new Vector2(0, isRivalBelow ? WordsOverHero : -WordsUnderHero);
        hud.UpperHandShout.Words.Colour = Colour.Lerp(colour.WithAlpha(1), Palette.Cream, 0.5f);
        hud.UpperHandShout.Play(texts.Get(key, repository.GetPlayerNameUIModel(rival).name));
    }
}
