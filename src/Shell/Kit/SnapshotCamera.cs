namespace Gorvash.Shell;

/// <summary>
/// Puts itself between the live image on its node and the source of that image.
/// The picture gets coarser, and moves only during an exposure.
/// </summary>
sealed class SnapshotCamera(int resolutionDownsampling = 2, float exposureTime = .5f) : Component, ILivePicture
{
    ILivePicture _camera = null!;
    int _width, _height;
    float _elapsedTime;

    public bool IsOpen { get; private set; }

    public uint Texture => _camera.Texture;

    public void TakeSnapshot()
    {
        _elapsedTime = 0;
        IsOpen = true;
    }

    public void Ask(int width, int height)
    {
        if (IsOpen || Texture == 0) _camera.Ask(_width, _height);
    }

    protected override void OnCreated()
    {
        _width = (int)MathF.Round(Tree.ScreenSize.X / resolutionDownsampling);
        _height = (int)MathF.Round(Tree.ScreenSize.Y / resolutionDownsampling);

        var image = Node.Require<LiveImage>();
        _camera = image.Source!;
        image.Source = this;
    }

    protected override void OnUpdate()
    {
        if (_elapsedTime >= exposureTime) IsOpen = false;
        else if (IsOpen) _elapsedTime += Clock.Delta;
    }
}
