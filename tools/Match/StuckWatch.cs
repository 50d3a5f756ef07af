namespace Gorvash.Match;

/// <summary>Finds bots and foes that walk into a wall and don't get on, although no hero is in front of them.</summary>
public sealed class StuckWatch
{
    const int TicksBetweenLooks = 15, Leeway = 1, Fighting = 3;

    static readonly FP Touch = FP.Ratio(1, 5);

    readonly Dictionary<EntityRef, (FPVector2 Place, int Looks)> _pressing = new(256);
    int _mostLooks;

    /// <summary>The longest time that a bot or a foe was stuck.</summary>
    public double Seconds => (double)_mostLooks * TicksBetweenLooks / Frame.TicksPerSecond;

    /// <summary>The bot or foe that was stuck longest, where, and until which tick.</summary>
    public (EntityRef Walker, FPVector2 Place, int Tick) Worst { get; private set; }

    public void Look(Frame frame)
    {
        if (frame.Number % TicksBetweenLooks != 0 || GameHelper.ShouldBePaused(frame)) return;

        foreach (var (walker, (place, _)) in _pressing)
        {
            var isFree = !frame.Exists(walker) || FPVector2.Distance(place, Lookout.PositionOf(frame, walker)) > Leeway
                || WallsAt(frame, walker).IsEmpty;
            if (isFree) _pressing.Remove(walker);
        }

        foreach (var walker in frame.With<Movement, Transform2D>())
        {
            if (!IsFoeOrBot(frame, walker) || !WalksIntoAWall(frame, walker) || FacesAHero(frame, walker)) continue;

            var (place, looks) = _pressing.GetValueOrDefault(walker, (Lookout.PositionOf(frame, walker), 0));
            _pressing[walker] = (place, ++looks);
            if (looks > _mostLooks) (_mostLooks, Worst) = (looks, (walker, place, frame.Number));
        }
    }

    static bool IsFoeOrBot(Frame frame, EntityRef walker) => frame.Has<Enemy>(walker) || frame.Has<NavMeshNavigator>(walker);

    /// <summary>
    /// Whether the entity moves towards a wall that it touches. In a crowd it may only stand with its back to a wall, which doesn't stop
    /// it.
    /// </summary>
    static bool WalksIntoAWall(Frame frame, EntityRef walker)
    {
        foreach (var wall in WallsAt(frame, walker))
        {
            if (FPVector2.Dot(wall.Normal, frame.Get<Movement>(walker).CurrentMovementVector) < 0) return true;
        }

        return false;
    }

    static Span<Hit> WallsAt(Frame frame, EntityRef walker)
    {
        var body = Shape2D.Circle(frame.Get<PhysicsCollider2D>(walker).Shape.Radius + Touch);
        return frame.Physics.Overlap(Lookout.PositionOf(frame, walker), 0, body, ~0, QueryOptions.Statics);
    }

    /// <summary>
    /// Whether a hero is close and no wall is between. Then the entity is where it wants to be, even if the hero stands at a wall.
    /// </summary>
    static bool FacesAHero(Frame frame, EntityRef walker) =>
        Lookout.Nearest<Character>(frame, walker, Fighting) is { IsValid: true } hero
        && frame.Physics.Linecast(Lookout.PositionOf(frame, walker), Lookout.PositionOf(frame, hero), ~0, QueryOptions.Statics).IsEmpty;
}
