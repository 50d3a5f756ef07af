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

    /// <summary>The lower, the further in front.</summary>
    public static int getSortingOrder(float y) => 10000 - (int)(100 * y);

    public static int getSortingOrderBase(Vector3 position, float spriteHeight) => getSortingOrder(position.Y - spriteHeight);

    /// <summary>Left and right by turns. The middle comes twice, and it ends when the left side does.</summary>
    public static IEnumerable<int> NumbersFromCenterToEdge(int start, int end)
    {
        for (int left = (start + end) / 2, right = left; left >= start; left--)
        {
            yield return left;
            if (right <= end) yield return right++;
        }
    }

    /// <summary>From the camera's right, and negative for what points down.</summary>
    public static float Angle2D(Camera camera, Vector3 direction)
    {
        var right = camera.ViewportToDirection(new(1, .5f)) - camera.ViewportToDirection(new(0, .5f));
        var lengths = MathF.Sqrt(direction.LengthSquared() * right.LengthSquared());
        var angle = lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(direction, right) / lengths, -1, 1)) * DegreesPerRadian;
        return direction.Y < 0 ? -angle : angle;
    }

    public static float Angle2D(Camera camera, Vector3 from, Vector3 to) => Angle2D(camera, to - from);

    /// <summary>The same angle, a turn more or less if that brings it nearer to the current one.</summary>
    public static float AnguloMasCercano(float current, float angle)
    {
        var distance = MathF.Abs(current - angle);
        if (MathF.Abs(angle - 360 - current) < distance) return angle - 360;

        return MathF.Abs(angle + 360 - current) < distance ? angle + 360 : angle;
    }

    /// <summary>The nearest place that the second camera shows where the first shows this one.</summary>
    public static Vector3 _CameraPos2Camera(Camera from, Vector3 position, Camera to) =>
        to.Node.Position + to.ViewportToDirection(from.WorldToViewport(position)) * to.Near;

    /// <summary>It is `height` above the straight line at half the time.</summary>
    public static Vector3 Parabola(Vector3 start, Vector3 end, float height, float time) => SemiParabola(start, end, 4 * height, time);

    public static Vector3 SemiParabola(Vector3 start, Vector3 end, float height, float time) =>
        start + (end - start) * time + Vector3.UnitY * (height * time - height * time * time);

    /// <summary>The angle at which to throw; negative, since gravity is. 0 when the speed is not enough.</summary>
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

    /// <summary>Where a ray meets a level plane, whose `D` is its height.</summary>
    public static Vector3 GetPointInPlane(Vector3 origin, Vector3 direction, Plane plane) =>
        origin - (origin.Y - plane.Normal.Y * plane.D) * (direction / direction.Y);

    public static Vector3 GetPointInPlane(Camera camera, Vector2 screenPoint, Plane plane) =>
        GetPointInPlane(camera.Node.Position, camera.ViewportToDirection(screenPoint), plane);

    /// <summary>Of corners that go round clockwise; otherwise the origin.</summary>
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

    /// <summary>False for lines that are parallel, or pass each other by.</summary>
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
