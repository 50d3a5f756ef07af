using System.Diagnostics.CodeAnalysis;

namespace Gorvash.Lockstep;

public sealed partial class Frame
{
    /// The assets that ship with the game.
    public AssetDatabase StaticAssets => Context.StaticAssets;

    /// The assets that the match started with, and those added to it since.
    public AssetDatabase DynamicAssets { get; private set; }

    /// Null for the empty reference; null and an error in the log for one that leads nowhere or to another class.
    public T? Find<T>(AssetRef<T> reference) where T : Asset
    {
        if (TryFind(reference, out var asset) || !reference.IsValid) return asset;

        Log.Error(DatabaseOf(reference.Id).Find(reference.Id) is { } other
            ? $"#Assets# {reference} is a {other.GetType().Name}, not the {typeof(T).Name} that was asked for."
            : $"#Assets# There is no {typeof(T).Name} {reference}.");
        return null;
    }

    public bool TryFind<T>(AssetRef<T> reference, [NotNullWhen(true)] out T? asset) where T : Asset =>
        (asset = DatabaseOf(reference.Id).Find(reference.Id) as T) != null;

    /// Adds an asset under its path, for this frame and those that follow from it.
    public void AddAsset(Asset asset) => DynamicAssets = DynamicAssets.With(asset);

    AssetDatabase DatabaseOf(long id) => AssetId.IsDynamic(id) ? DynamicAssets : StaticAssets;
}
