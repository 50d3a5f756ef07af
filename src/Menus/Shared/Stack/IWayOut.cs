namespace Gorvash.Menus;

/// Where the back key leads when no menu can take it.
interface IWayOut
{
    /// A question is up, which the back key answers.
    bool IsAsking { get; }

    void OnBackKey();
}
