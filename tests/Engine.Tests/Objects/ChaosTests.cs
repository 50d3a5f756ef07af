using System.Numerics;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Engine.Tests.Objects;

/// Every hook, routine, tween and pointer event does something random to the tree, which has to keep its promises all the same.
public sealed class ChaosTests
{
    [Fact]
    public void Whatever_hooks_do_to_the_tree_they_come_in_pairs_and_never_after_the_end()
    {
        for (var seed = 0; seed < 1000; seed++) new Chaos(seed).Run();
    }

    sealed class Chaos(int seed)
    {
        readonly NodeTree tree = new();
        readonly Random random = new(seed);
        readonly List<Imp> imps = [];
        int mischiefLeft;

        public void Run()
        {
            for (var step = 0; step < 30; step++)
            {
                mischiefLeft = 12;
                if (tree.Scenes.Count < 3) tree.LoadScene("Scene", SceneMode.Additive).Add(Branch());
                tree.Input.MovePointer(new Vector2(random.Next(1920), random.Next(1080)));
                if (step % 3 == 0) tree.Input.Press(Key.MouseLeft);
                if (step % 3 == 2) tree.Input.Release(Key.MouseLeft);
                tree.Step(1f / 60);

                foreach (var imp in imps) Check(imp.IsOn == (imp is { Enabled: true, IsGone: false, Node.ActiveInTree: true }), "flags");
                Check(imps.Where(imp => imp.IsOn).ToHashSet().SetEquals(tree.Running<Imp>()), "the list of the running");
            }

            mischiefLeft = 0;
            tree.Dispose();
            foreach (var imp in imps) Check(imp is { IsGone: true, IsOn: false } && imp.WasCreated == imp.WasDestroyed, "the end");
        }

        public void Check(bool holds, string what) => Assert.True(holds, $"Seed {seed}: {what}.");

        public void Meddle()
        {
            if (mischiefLeft <= 0 || random.Next(3) > 0) return;
            mischiefLeft--;

            var (imp, other) = (imps[random.Next(imps.Count)], imps[random.Next(imps.Count)].Node);
            var node = imp.Node;
            if (node.IsGone || other.IsGone) return;
            switch (random.Next(12))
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
                case 11 when random.Next(4) == 0: node.Scene!.Unload(); break;
            }
        }

        Node Branch() => new("Branch") { new Canvas(), NewImp(), new Node("A") { NewImp(), NewImp() }, new Node("B") { NewImp() } };

        Imp NewImp()
        {
            imps.Add(new Imp(this));
            return imps[^1];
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
