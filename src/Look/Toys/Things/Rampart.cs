/*
 * Builds one static wall model from boxes, standing on y = 0.
 */
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// A piece of Zuvod's wall. Its outside looks along +z.
public static class Rampart
{
    public static readonly Model Model = new(model =>
    {
        model.Add(
            Make.Box(1.04f, 0.5f, 0.34f, 0.06f).Move(0, 0.25f, 0).Fade("#2850B0", "#4C8CFF", 0, 0.45f, 0.1f, 0.25f),
            Make.Box(1.14f, 0.12f, 0.42f, 0.04f).Move(0, 0.54f, 0).Paint("#FFE9C4"));
        // The merlons are 0.26 wide and 0.43 apart, which leaves gaps of 0.17.
        for (var merlon = -1; merlon <= 1; merlon++)
            model.Add(Make.Box(0.26f, 0.22f, 0.4f, 0.05f).Move(merlon * 0.43f, 0.7f, 0).Paint("#FFE9C4"));
        // At 0.4 deep against the wall's 0.34, these bricks stand out by 0.03 on both faces.
        foreach (var side in Sums.Sides)
            model.Add(Make.Box(0.28f, 0.13f, 0.4f, 0.03f).Move(side * 0.24f, 0.26f + side * 0.08f, 0).Paint("#8DBBFF").Look(0.6f));
    });
}
