using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>The view of an attack: an empty node that holds a visual from a pool for as long as the attack exists.</summary>
sealed class AttackEntityView : GameEntityView<AttackViewData>
{
    [Inject] readonly IAttackViewDataPoolService _pool = null!;
    [Inject] readonly AttackTemplates _visuals = null!;

    string _visualId = "";
    AttackViewData? _visual;

    public override bool OutlivesPrediction => false;

    protected override AttackViewData LoadViewData() => _visual = _pool.Spawn(_visualId, Node);

    protected override void Dispose()
    {
        base.Dispose();
        _pool.Despawn(_visual!);
        _visual = null;
    }

    /// <summary>Creates attacks' views. The prototype's `View` names the visual. A skin's own visual is called "SKIN_ID.VIEW".</summary>
    public sealed class Factory(SimulationRunner runner) : IEntityViewFactory
    {
        readonly Dictionary<(string View, QStringUtf8_27 Skin), string> _visualIds = [];
        NodePool? _views;

        public GameEntityView? Create(Frame frame, EntityRef entity, Node container) =>
            frame.TryGet<Attack>(entity, out var attack) ? Create(frame.Get<View>(entity), attack.Value.Source, container) : null;

        public AttackEntityView Create(View what, EntityRef source, Node container)
        {
            _views ??= new(() => new Node("Attack") { new AttackEntityView() }, container.Add(new Node("IdleAttacks")));
            var view = _views.Spawn(container).Require<AttackEntityView>();
            var frame = runner.CurrentPredictedFrame;
            var key = (View: what.Name(frame), Skin: frame.GetCharacterData(source)?.SkinId ?? default);
            if (!_visualIds.TryGetValue(key, out view._visualId!))
                view._visualId = _visualIds[key] = view._visuals.Has($"{key.Skin}.{key.View}") ? $"{key.Skin}.{key.View}" : key.View;
            return view;
        }

        public void Destroy(GameEntityView view) => _views!.Despawn(view.Node);
    }
}
