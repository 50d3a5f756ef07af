using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Shell;

/// <summary>
/// Geometry, timing and ratings for games on the shell. Angles are in degrees, and points on a camera's screen are shares of it, from the
/// lower left corner.
/// </summary>
static class MathExtra
{
    /// <summary>What is at stake in one match.</summary>
    const int eloEnJuego = 20;

    const float DegreesPerRadian = 57.29578f, Gravity = -9.81f;

    public static float GetTimeLeftPercentage(DateTime start, DateTime end, DateTime current) => Share(end - current, end - start);

    public static float GetTimeLapsedPercentage(DateTime start, DateTime end, DateTime current) => Share(current - start, end - start);

    /// <summary>What the local player gains by winning, and loses by losing. The two add up to the stake.</summary>
    public static int[] EloCalculator(int local, int opponent)
    {
        var expected = 1 / (MathF.Pow(10, (opponent - local) / 400f) + 1);
        var win = (int)MathF.Floor((1 - expected) * eloEnJuego);
        var loss = (int)MathF.Floor(expected * eloEnJuego);
        if (win + loss >= eloEnJuego) return [win, loss];

        return opponent < local ? [win + 1, loss] : [win, loss + 1];
    }

    /// <summary>Returns the drawing order at a height. The lower something is, the further in front it is drawn.</summary>
    public static int getSortingOrder(float y) => 10000 - (int)(100 * y);

    public static int getSortingOrderBase(Vector3 position, float spriteHeight) => getSortingOrder(position.Y - spriteHeight);

    /// <summary>
    /// Returns the numbers from the middle outwards, left and right in turn. The middle comes twice, and the left side ends it.
    /// </summary>
    public static IEnumerable<int> NumbersFromCenterToEdge(int start, int end)
    {
        for (int left = (start + end) / 2, right = left; left >= start; left--)
        {
            yield return left;
            if (right <= end) yield return right++;
        }
    }

    /// <summary>Returns the angle between the camera's right and a direction. It is negative if the direction points down.</summary>
    public static float Angle2D(Camera camera, Vector3 direction)
    {
        var right = camera.ViewportToDirection(new(1, .5f)) - camera.ViewportToDirection(new(0, .5f));
        var lengths = MathF.Sqrt(direction.LengthSquared() * right.LengthSquared());
        var angle = lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(direction, right) / lengths, -1, 1)) * DegreesPerRadian;
        return direction.Y < 0 ? -angle : angle;
    }

    public static float Angle2D(Camera camera, Vector3 from, Vector3 to) => Angle2D(camera, to - from);

    /// <summary>Returns the angle, or a full turn more or less if that is nearer to the current one.</summary>
    public static float AnguloMasCercano(float current, float angle)
    {
        var distance = MathF.Abs(current - angle);
        if (MathF.Abs(angle - 360 - current) < distance) return angle - 360;

        return MathF.Abs(angle + 360 - current) < distance ? angle + 360 : angle;
    }

    /// <summary>Returns the nearest position that `to` shows at the same point of its screen at which `from` shows `position`.</summary>
    public static Vector3 _CameraPos2Camera(Camera from, Vector3 position, Camera to) =>
        to.Node.Position + to.ViewportToDirection(from.WorldToViewport(position)) * to.Near;

    /// <summary>Returns a position on a parabola. `time` is from 0 to 1. At .5, it is `height` above the straight line.</summary>
    public static Vector3 Parabola(Vector3 start, Vector3 end, float height, float time) => SemiParabola(start, end, 4 * height, time);

    public static Vector3 SemiParabola(Vector3 start, Vector3 end, float height, float time) =>
        start + (end - start) * time + Vector3.UnitY * (height * time - height * time * time);

    /// <summary>
    /// Returns the angle at which to throw something so that it reaches `end`.
    /// It is negative, because gravity is. 0 if the speed is too low.
    /// </summary>
    public static float BallisticPath(Vector3 start, Vector3 end, float speed)
    {
        var way = end - start;
        var distance = (way with { Y = 0 }).Length();
        var squared = speed * speed;
        var root = squared * squared - Gravity * (Gravity * distance * distance + 2 * way.Y * squared);
        if (root >= 0) return MathF.Atan((squared + MathF.Sqrt(root)) / (Gravity * distance)) * DegreesPerRadian;

        Log.Info("No Solution");
        return 0;
    }

    /// <summary>The point between a and b that is nearest to the given one.</summary>
    public static Vector3 PuntoCercanoEnLinea(Vector3 a, Vector3 b, Vector3 point)
    {
        var length = Vector3.Distance(a, b);
        var way = length <= 1e-5f ? Vector3.Zero : (b - a) / length;
        var along = Vector3.Dot(way, point - a);
        if (along <= 0) return a;
        return along >= length ? b : a + way * along;
    }

    /// <summary>Returns the point where a ray meets a horizontal plane. The plane's `D` is its height.</summary>
    public static Vector3 GetPointInPlane(Vector3 origin, Vector3 direction, Plane plane) =>
        origin - (origin.Y - plane.Normal.Y * plane.D) * (direction / direction.Y);

    public static Vector3 GetPointInPlane(Camera camera, Vector2 screenPoint, Plane plane) =>
        GetPointInPlane(camera.Node.Position, camera.ViewportToDirection(screenPoint), plane);

    /// <summary>Returns the centre of a polygon whose corners go round clockwise. For any other polygon, returns the origin.</summary>
    public static Vector2 GetCentroid(Vector2[] polygon)
    {
        var doubleArea = 0f;
        var sum = Vector2.Zero;
        foreach (var (corner, previous) in Edges(polygon))
        {
            var weight = corner.X * previous.Y - previous.X * corner.Y;
            doubleArea += weight;
            sum += (corner + previous) * weight;
        }

        return doubleArea >= 1e-7f ? sum / (3 * doubleArea) : Vector2.Zero;
    }

    public static bool PolyContainsPoint(Vector2[] polygon, Vector2 point)
    {
        var isInside = false;
        foreach (var (a, b) in Edges(polygon))
            if (point.Y < a.Y != point.Y < b.Y && point.X < a.X + (point.Y - a.Y) * (b.X - a.X) / (b.Y - a.Y)) isInside = !isInside;
        return isInside;
    }

    /// <summary>Returns whether two lines meet. They don't if they are parallel, or pass each other at a distance.</summary>
    public static bool LineToLineIntersection(out Vector3 intersection, Vector3 a, Vector3 directionA, Vector3 b, Vector3 directionB)
    {
        var across = Vector3.Cross(directionA, directionB);
        var meet = MathF.Abs(Vector3.Dot(b - a, across)) < 1e-4f && across.LengthSquared() > 1e-4f;
        intersection = meet ? a + directionA * (Vector3.Dot(Vector3.Cross(b - a, directionB), across) / across.LengthSquared()) : default;
        return meet;
    }

    static float Share(TimeSpan part, TimeSpan whole) => Math.Clamp(part.Ticks / (float)whole.Ticks, 0, 1);

    static IEnumerable<(Vector2 Corner, Vector2 Previous)> Edges(Vector2[] polygon) =>
        polygon.Select((corner, index) => (corner, polygon[(index + polygon.Length - 1) % polygon.Length]));
}
