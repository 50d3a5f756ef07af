using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Shell.Tests;

public sealed class ViewTests : IDisposable
{
    sealed record Fruit(string Id) : IModel;

    sealed record Stone(string Id) : IModel;

    sealed class FruitView : View<Fruit>
    {
        public string? Shown { get; private set; }

        protected override void Show(Fruit? model) => Shown = model?.Id;
    }

    readonly NodeTree _tree = new();

    static Node Template() => new("Fruit") { new FruitView() };

    public void Dispose() => _tree.Dispose();

    [Fact]
    public void A_mono_controller_keeps_its_one_view()
    {
        var controller = _tree.Add(new Node("Controller")).Add(new MonoController<Fruit, FruitView>(Template));
        var view = controller.Show(new Fruit("fig"));
        Assert.False(controller.FreeView(new Fruit("fig")));
        Assert.True(controller.FreeView(view.Model));
        Assert.Equal((false, null), (view.Node.Active, view.Model));

        Assert.Same(view, ((IController)controller).Show(new Stone("flint")));
        Assert.Equal((true, null), (view.Node.Active, view.Shown));
    }

    [Fact]
    public void A_pooled_controller_finds_and_frees_by_the_very_model()
    {
        var controller = _tree.Add(new Node("Controller") { new ObjectPool(Template, 1) }).Add(new PooledController<Fruit, FruitView>());
        var (fig, plum) = (controller.Show(new Fruit("fig")), controller.Show(new Fruit("plum")));
        Assert.Same(plum, controller.Find(fruit => fruit?.Id == "plum"));
        Assert.False(controller.FreeView(new Fruit("fig")));
        Assert.True(controller.FreeView(fig.Model));
        Assert.Same(fig, controller.Show(new Fruit("pear")));

        controller.FreeAll();
        Assert.Null(controller.Find(_ => true));
    }

    sealed class WatchfulController : PooledController<Fruit, FruitView>
    {
        public void Watch(FruitView view) => RegisterView(view);
    }

    [Fact]
    public void A_registered_view_that_is_destroyed_leaves_its_pool()
    {
        var pool = new ObjectPool(Template);
        var controller = _tree.Add(new Node("Controller") { pool }).Add(new WatchfulController());
        var (fig, plum) = (controller.Show(new Fruit("fig")), controller.Show(new Fruit("plum")));
        controller.Watch(fig);
        fig.Node.Destroy();
        Assert.Same(plum.Node, Assert.Single(pool.PooledElements).SceneObject);
    }

    [Fact]
    public void Pools_are_chosen_by_type()
    {
        using var log = Log.Capture();
        var fruits = _tree.Add(new Node("Fruits") { new ObjectPool(Template) }).Add(new GenericPooledController());
        var controller = _tree.Add(new Node("Market")).Add(new PooledByTypeController(new PoolByTypeNode("fruit", fruits)));
        var view = controller.Show("fruit", new Fruit("fig"))!;
        Assert.Null(controller.Show("stone", new Stone("flint")));
        Assert.Equal(["Controller Market does not support the type stone"], log.Problems);

        controller.FreeAll();
        Assert.Equal((false, null), (view.Node.Active, view.BaseModel));
        controller.Dispose();
        Assert.True(view.Node.IsGone);
    }
}
