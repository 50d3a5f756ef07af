namespace Gorvash.GameData;

/// A pack of the shop; `promotion_label` is the text key of a label shown on it, if any.
public sealed class GorvashInGameStaticModel : InGameStaticModel
{
    public string? type;
    public string? icon;
    public string? promotion_label;
}
