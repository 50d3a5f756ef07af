/*
 * Shows three toy heroes that change costume when tapped. Install registers the sample as the
 * listener that SelectService needs; Build then sets up the stage, camera, board and toys before
 * it resolves and starts that service. A tap comes back through OnSceneObjectSelected, which lifts
 * any lock and makes the toy's ToyInYard perform. The costume's informers report the marked
 * animation to ToyInYard, which writes to the one label that all toys share.
 */
using System.Numerics;
using Autofac;
using Gorvash.Engine.World;
using Gorvash.MatchView;

namespace Gorvash.Shell;

/// <summary>Toys that can be tapped in the world. The camera itself, and not what it sees, is kept between four walls.</summary>
sealed class ToyYardSample : ISample, ISelectServiceEventsListener
{
    /// <summary>
    /// Doubles as a node name, which is what SelectService compares its lock with, so it must stay
    /// among Heroes or the lock admits no toy.
    /// </summary>
    const string OnlyOne = "HERO_DIZ";
    const float Pitch = 42, Distance = 13, Apart = 2.7f, Nearer = 1.3f;

    static readonly string[] Heroes = ["HERO_VOZI", OnlyOne, "HERO_ZODO"];

    SelectService _select = null!;

    public string Name => "toy-yard";

    public void Install(ContainerBuilder builder)
    {
        SampleStage.Install(builder);
        builder.RegisterInstance<ISelectServiceEventsListener>(this);
        builder.RegisterOnNode<SelectService>();
    }

    public void Build(Scene scene)
    {
        SampleStage.AddTo(scene);
        AddCamera(scene);
        scene.Add(Board(out var words));

        var costumes = new Catalogue<Node>("toy", () => HeroToy.Placeholder.Create());
        foreach (var toy in HeroToy.All.Concat(HeroToy.Skins)) costumes.Add($"{toy.HeroId}/{toy.SkinId}", () => ToyInYard.Costume(toy));

        var towardsUs = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);
        // Indices 0, 1 and 2 put the toys at x -2.7, 0 and 2.7. Their tap balls of radius 1.4
        // overlap slightly at that spacing, and there the service picks the one nearest along the
        // ray.
        foreach (var (index, id) in Heroes.Index())
            Tools.Instantiate<ToyInYard>(() => new Node(id) { new TapTarget(1.4f), new ToyInYard(costumes, words) },
                scene.Root, new Vector3((index - 1) * Apart, 0, -Nearer), towardsUs, worldPositionStays: true);

        _select = scene.Scope.Resolve<SelectService>();
        // Until this call the service reports no taps.
        _select.Initialize();
        scene.Add(DemoBar.Build("DEMO_YARD", "DEMO_YARD_HINT", ("DEMO_YARD_ONLY", LockOne)));

        void LockOne()
        {
            _select.Lock(OnlyOne);
            words.Text = scene.Scope.Resolve<Texts>().Get("DEMO_YARD_LOCKED");
        }
    }

    /// <summary>A lock holds until the thing that it names has been tapped.</summary>
    void ISelectServiceEventsListener.OnSceneObjectSelected(Node sceneObject)
    {
        // While a lock is set, only the toy it names gets here, so unlocking on each tap can't end
        // the lock early.
        _select.Unlock();
        sceneObject.Require<ToyInYard>().Perform();
    }

    static void AddCamera(Scene scene)
    {
        var camera = new Camera { Near = 4, Far = 60, Vignette = .5f };
        // The walls enclose x from -5 to 5 and z from -13 to -5. The toys stand outside that box,
        // at z -1.3.
        var bounds = new CameraInsideVolume3d
        {
            Distance = Distance, CheckEngineUIItself = true, Walls = (Wall(-5, 0), Wall(5, 0), Wall(0, -13), Wall(0, -5)),
        };
        scene.Add(new Node("WorldCamera") { camera, bounds });
        camera.Aim(Vector3.Zero, Pitch, Distance);

        var service = new CameraService(bounds, worldCameraZoom: null);
        service.Initialize();
        scene.Add(new Node("Owner") { new CameraTicker(service) });

        Node Wall(float x, float z) => scene.Add(new Node("Wall") { LocalPosition = new Vector3(x, 0, z) });
    }

    /// <summary>A text on a plate, scaled as phones and tablets would scale it.</summary>
    static Node Board(out Label words) => new Node("Board") { new Canvas() }.Holding(
        new Node("Scaled") { new iPadCanvasScaler() }.Holding(
            Panels.Plate("Plate", Theme.Well, Place.TopRight(800, 104).Inset(Theme.SideMargin, Theme.EndMargin)).Holding(
                Labels.Blank("Words", Theme.Number, Place.Fill).As(out words))));
}

/// <summary>Puts on the next costume whenever it performs, and says when it begins and ends.</summary>
sealed class ToyInYard(Catalogue<Node> costumes, Label words) : Component, IAnimationStartedListener, IAnimationFinishedListener
{
    [Inject] readonly Texts _texts = null!;

    PrefabFolderData _folder = null!;
    PrefabCollectionLoader _wardrobe = null!;
    int _shown;

    public static Node Costume(HeroToy hero)
    {
        // The informers sit on the costume and ToyInYard on the node that wears it, so reports
        // reach it by the informers' search through the ancestors.
        var toy = hero.Create().With(new Shadow(.6f), new AnimationStartedInformer(), new AnimationFinishedInformer());
        var states = toy.Require<Animator>().Layers.SelectMany(layer => layer.States);
        // Only marked states are reported. First throws if the toy's animator lacks this one.
        states.First(state => state.Name == HeroPuppet.Definitive).Marked = true;
        return toy;
    }

    public void Perform()
    {
        // Wraps around, so three costumes go 0, 1, 2, 0. There must be at least one.
        _shown = (_shown + 1) % _folder.PrefabNames.Length;
        Wear().Require<Animator>().SetTrigger(HeroPuppet.Definitive);
    }

    public void OnAnimationStarted(string state) => words.Text =
        _texts.Get("DEMO_YARD_STARTED", _texts.In("SKINS").Get($"{_wardrobe.InstanceInScene!.Name}_NAME"));

    public void OnAnimationFinished(string state) => words.Text = _texts.Get("DEMO_YARD_FINISHED");

    protected override void OnCreated()
    {
        _folder = PrefabFolderData.Read(Node.Name, costumes);
        _wardrobe = new PrefabCollectionLoader(_folder.FolderPath, _folder.PrefabsPrefix, Node, costumes);
        Wear();
        words.Text = _texts.Get("DEMO_YARD_FINISHED");
    }

    Node Wear() => _wardrobe.Load(_folder.PrefabNames[_shown])!;
}
