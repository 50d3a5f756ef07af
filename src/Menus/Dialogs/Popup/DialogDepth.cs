namespace Gorvash.Menus;

/// What a dialog draws, from the back. All of it lies over the menus and the match, and under errors.
enum DialogDepth { Veil, Ring, Target, Box, Hand }

static class DialogDepths
{
    public const int Layer = 50;

    public static Canvas ToCanvas(this DialogDepth depth) => new((int)depth, Layer);
}
