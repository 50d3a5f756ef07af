using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.MatchView;

/// Keeps a label of the HUD over something in the arena.
sealed class CharacterUIFollow : WorldLabel
{
    public void Initialize(Node target, Vector2 offset)
    {
        (Target, Offset) = (target, offset);
        RefreshPosition();
    }
}
