namespace Gorvash.Look;

/// The joints that toys have in common, so that one set of movements serves all. A toy leaves out those it has no use for.
static class Joints
{
    public const int Whole = 0, Body = 3, Held = 6, Head = 7, Crest = 8, Eyes = 9, Cloth = 10;

    /// Side is -1 for left, 1 for right.
    public static int Foot(int side) => side < 0 ? 1 : 2;
    public static int Arm(int side) => side < 0 ? 4 : 5;
}
