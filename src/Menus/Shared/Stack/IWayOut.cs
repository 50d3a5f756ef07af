namespace Gorvash.Menus;

/// <summary>Handles the back key when there is no menu to go back from.</summary>
interface IWayOut
{
    /// <summary>True while the player is asked whether to leave. The back key answers that question.</summary>
    bool IsAsking { get; }

    void OnBackKey();
}
