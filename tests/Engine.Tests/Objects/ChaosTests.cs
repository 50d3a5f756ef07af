using System.Numerics;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Engine.Tests.Objects;

/// <summary>
/// Every hook, routine, tween and pointer event does something random to the tree. The tree must still call all hooks as it promises.
/// </summary>
public sealed class ChaosTests
{
    [Fact]
    public void Whatever_hooks_do_to_the_tree_they_come_in_pairs_and_never_after_the_end()
    {
        for (var seed = 0; seed < 1000; seed++) new Chaos(seed).Run();
    }

    sealed class Chaos(int seed)
    {
        readonly NodeTree _tree = new();
        readonly Random _random = new(seed);
        readonly List<Imp> _imps = [];
        int _mischiefLeft;

        public void Run()
        {
            for (var step = 0; step < 30; step++)
            {
                _mischiefLeft = 12;
                if (_tree.Scenes.Count < 3) _tree.LoadScene("Scene", SceneMode.Additive).Add(Branch());
                _tree.Input.MovePointer(new Vector2(_random.Next(1920), _random.Next(1080)));
                if (step % 3 == 0) _tree.Input.Press(Key.MouseLeft);
                if (step % 3 == 2) _tree.Input.Release(Key.MouseLeft);
                _tree.Step(1f / 60);

                foreach (var imp in _imps) Check(imp.IsOn == (imp is { Enabled: true, IsGone: false, Node.ActiveInTree: true }), "flags");
                Check(_imps.Where(imp => imp.IsOn).ToHashSet().SetEquals(_tree.Running<Imp>()), "the list of the running");
            }

            _mischiefLeft = 0;
            _tree.Dispose();
            foreach (var imp in _imps) Check(imp is { IsGone: true, IsOn: false } && imp.WasCreated == imp.WasDestroyed, "the end");
        }

        public void Check(bool holds, string what) => Assert.True(holds, $"Seed {seed}: {what}.");

        public void Meddle()
        {
            if (_mischiefLeft <= 0 || _random.Next(3) > 0) return;
            _mischiefLeft--;

            var (imp, other) = (_imps[_random.Next(_imps.Count)], _imps[_random.Next(_imps.Count)].Node);
            var node = imp.Node;
            if (node.IsGone || other.IsGone) return;
            switch (_random.Next(12))
            {
                case 0: node.Destroy(); break;
                case 1: imp.Destroy(); break;
                case 2 or 3: node.Active = !node.Active; break;
                case 4: imp.Enabled = !imp.Enabled; break;
                case 5 or 6 when !other.IsWithin(node): node.SetParent(other); break;
                case 7: node.Add(Branch()); break;
                case 8: node.Add(NewImp()); break;
                case 9: node.SiblingIndex = 0; break;
                case 10: node.KillTweens(complete: true); break;
                case 11 when _random.Next(4) == 0: node.Scene!.Unload(); break;
            }
        }

        Node Branch() => new("Branch") { new Canvas(), NewImp(), new Node("A") { NewImp(), NewImp() }, new Node("B") { NewImp() } };

        Imp NewImp()
        {
            _imps.Add(new Imp(this));
            return _imps[^1];
        }
    }

    sealed class Imp(Chaos chaos) : Component, IPressHandler, IDragHandler
    {
        public bool WasCreated, IsOn, WasDestroyed;

        public void OnPointerDown(PointerEvent pointer) => Act(!IsGone, "pressed");
        public void OnPointerUp(PointerEvent pointer) => Act(!IsGone, "released");
        public void OnPointerExit(PointerEvent pointer) => Act(!IsGone, "left");
        public void OnDrag(PointerEvent pointer) => Act(!IsGone, "dragged");

        protected override void OnCreated() => Act(Flip(ref WasCreated, true), "created");
        protected override void OnFirstFrame() => Act(IsOn, "first frame");
        protected override void OnUpdate() => Act(IsOn, "update");
        protected override void OnLateUpdate() => Act(IsOn, "late update");
        protected override void OnDisabled() => Act(Flip(ref IsOn, false), "disabled");
        protected override void OnDestroyed() => Act(Flip(ref WasDestroyed, true) && WasCreated && !IsOn, "destroyed");

        protected override void OnEnabled()
        {
            Act(Flip(ref IsOn, true) && WasCreated && !WasDestroyed, "enabled");
            Node.Sequence().AppendInterval(.03f).AppendCallback(Tweened).AppendCallback(Tweened);
            StartRoutine(Steps());
        }

        static bool Flip(ref bool flag, bool to) => flag != (flag = to);

        void Tweened() => Act(!Node.IsGone, "tween");

        IEnumerator<Wait> Steps()
        {
            for (; ; )
            {
                Act(!IsGone && Node.ActiveInTree, "routine");
                yield return Wait.Frames(2);
            }
        }

        void Act(bool isInOrder, string what)
        {
            chaos.Check(isInOrder, what);
            chaos.Meddle();
        }
    }
}
