using Gorvash.Engine.UI;
using Gorvash.Engine.World;

namespace Gorvash.Engine;

/// <summary>Does all the work for a tree's pictures that needs no window, and throws the result away.</summary>
public sealed class UnseenPictures(NodeTree tree) : IDisposable
{
    readonly WorldRenderer _world = new(tree);
    readonly DrawList _ui = new() { SpreadsPainting = true };

    public void Prepare()
    {
        tree.Service<UIStage>().Draw(_ui);
        _ui.Atlas.ForgetFresh();
        _world.Prepare(new Picture { Width = (int)tree.ScreenSize.X, Height = (int)tree.ScreenSize.Y, Detail = Detail.High });
    }

    public void Dispose()
    {
        _world.Dispose();
        _ui.Dispose();
    }
}
