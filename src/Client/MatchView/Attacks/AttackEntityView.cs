/*
 * Shows an attack with two pools, one for the bare view nodes and one for the visuals. `Factory`
 * takes a node and writes the visual's id into its view before handing it out, since
 * `LoadViewData` needs that id to spawn the visual. `Dispose` gives the visual back and `Destroy`
 * the node, so both can serve a later attack.
 */
using Gorvash.Engine;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.Client.MatchView;

/// An empty node that borrows an attack's visual for as long as the attack lives.
public sealed class AttackEntityView : GameEntityView<AttackViewData>
{
    [Inject] readonly IAttackViewDataPoolService pool = null!;
    [Inject] readonly AttackTemplates visuals = null!;

    string visualId = "";
    AttackViewData? visual;

    public override bool OutlivesPrediction => false;

    protected override AttackViewData LoadViewData() => visual = pool.Spawn(visualId, Node);

    protected override void Dispose()
    {
        base.Dispose();
        pool.Despawn(visual!);
        visual = null;
    }

    /// The prototype's view names the visual; a skin may have one of its own, called "SKIN_ID.VIEW".
    public sealed class Factory(SimulationRunner runner) : IEntityViewFactory
    {
        readonly Dictionary<(string View, QStringUtf8_27 Skin), string> visualIds = [];
        NodePool? views;

        public GameEntityView? Create(Frame frame, EntityRef entity, Node container) =>
            frame.TryGet<Attack>(entity, out var attack) ? Create(frame.Get<View>(entity), attack.Value.Source, container) : null;

        public AttackEntityView Create(View what, EntityRef source, Node container)
        {
            // The pool is made on the first call, and its idle node stays under that call's
            // container.
            views ??= new(() => new Node("Attack") { new AttackEntityView() }, container.Add(new Node("IdleAttacks")));
            var view = views.Spawn(container).Require<AttackEntityView>();
            var frame = runner.CurrentPredictedFrame;
            var key = (View: what.Name(frame), Skin: frame.GetCharacterData(source)?.SkinId ?? default);
            // For the view "Slash" and the skin "Ice" the id is "Ice.Slash" if there is such a
            // template, else "Slash". The answer is kept for each pair, so the templates are not
            // searched again.
            if (!visualIds.TryGetValue(key, out view.visualId!))
                view.visualId = visualIds[key] = view.visuals.Has($"{key.Skin}.{key.View}") ? $"{key.Skin}.{key.View}" : key.View;
            return view;
        }

        public void Destroy(GameEntityView view) => views!.Despawn(view.Node);
    }
}
