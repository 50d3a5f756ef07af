namespace Gorvash.Menus;

/// <summary>Where the back key leads when no menu can take it.</summary>
interface IWayOut
{
    /// <summary>A question is up, which the back key answers.</summary>
    bool IsAsking { get; }

    void OnBackKey();
}
