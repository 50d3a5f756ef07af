using System.Numerics;
using Gorvash.Engine;

namespace Gorvash.MatchView;

/// A foe in the match. It loads the visual that its suffix names, and passes requests on to it.
sealed class EnemyViewData(string skinSuffix) : Component
{
    [Inject] readonly EnemyTemplates _visuals = null!;
    EnemyVisualData? _visual;

    public float TargetIndicatorScale { get; init; } = 1.03f;
    public EntityHighlightEffect EntityHighlightEffect { get; } = new();

    public Vector2 TopWidgetOffset => Visual.TopWidgetOffset;
    public EnemyAnimations EnemyAnimations => Visual.EnemyAnimations;
    public EntityShaker EntityShaker => Visual.EntityShaker;
    public Node Shield => Visual.Shield;
    public string DeathParticles => Visual.DeathParticles;
    public Node ParticlesSpawnPosition => _visual?.ParticlesSpawnPosition ?? Node;

    EnemyVisualData Visual => _visual ?? throw new InvalidOperationException($"'{Node.Path}' has no visual yet. Call Initialize first.");

    public static Node Create(string skinSuffix)
    {
        var data = new EnemyViewData(skinSuffix);
        return new Node("Enemy") { data, data.EntityHighlightEffect };
    }

    public void Initialize()
    {
        _visual ??= Node.Add(_visuals.Make(skinSuffix)).Require<EnemyVisualData>();
        EntityHighlightEffect.LoadRenderers();
        EntityHighlightEffect.HighlightDeactivate();
    }
}
