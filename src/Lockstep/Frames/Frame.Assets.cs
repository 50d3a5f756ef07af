using System.Diagnostics.CodeAnalysis;

namespace Gorvash.Lockstep;

public sealed partial class Frame
{
    /// <summary>The assets that ship with the game.</summary>
    public AssetDatabase StaticAssets => Context.StaticAssets;

    /// <summary>The assets that the match started with, and those added to it since.</summary>
    public AssetDatabase DynamicAssets { get; private set; }

    /// <summary>
    /// Returns the asset of a reference, or null for the empty reference. If the asset is missing or of another class,
    /// logs an error and returns null.
    /// </summary>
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

    /// <summary>Adds an asset under its path, for this frame and those that follow from it.</summary>
    public void AddAsset(Asset asset) => DynamicAssets = DynamicAssets.With(asset);

    AssetDatabase DatabaseOf(long id) => AssetId.IsDynamic(id) ? DynamicAssets : StaticAssets;
}
