/*
 * Turns comparisons into booleans and, for the outcome that the caller names, into an
 * `ASSERTION_FAILED` event. The public checks only work out their condition and the wording of the
 * expected value; `Check` decides whether to report. It returns the condition unchanged, so the
 * mode and the settings affect the report but not the result, and callers can branch on it.
 */
using System.Globalization;

namespace Gorvash.Client.Kernel;

/// <summary>Which outcome of a check is the one to report.</summary>
enum EErrorMode { OnTrue, OnFalse }

/// <summary>Checks that never throw. Each returns its result, and reports it to analytics if it is the one that `mode` names.</summary>
interface IAssertionSystem
{
    /// <summary>Compares references: only the same object counts as equal.</summary>
    bool IsEqual(object? expected, object? received, string message, EErrorMode mode);

    bool IsEqual(int expected, int received, string message, EErrorMode mode);

    /// <summary>Equal to about six digits.</summary>
    bool IsEqual(float expected, float received, string message, EErrorMode mode);

    bool IsEqual(string? expected, string? received, string message, EErrorMode mode);

    bool IsNotEqual(object? expected, object? received, string message, EErrorMode mode);

    bool IsNotEqual(int expected, int received, string message, EErrorMode mode);

    bool IsNotEqual(float expected, float received, string message, EErrorMode mode);

    bool IsNotEqual(string? expected, string? received, string message, EErrorMode mode);

    bool IsTrue(bool received, string message, EErrorMode mode);

    bool IsFalse(bool received, string message, EErrorMode mode);
}

/// <summary>
/// With false, nothing is reported, but the checks still return their results.
/// </summary>
sealed record AssertionSystemSettings(bool SendAnalyticOnError = true);

sealed class AssertionSystem(AssertionSystemSettings settings, IAnalyticsProvider analytics) : IAssertionSystem
{
    /// <summary>
    /// Two separately boxed values are unequal here even if they hold the same number.
    /// </summary>
    public bool IsEqual(object? expected, object? received, string message, EErrorMode mode) =>
        Check(ReferenceEquals(expected, received), Text(expected), received, message, mode);

    public bool IsEqual(int expected, int received, string message, EErrorMode mode) =>
        Check(expected == received, Text(expected), received, message, mode);

    public bool IsEqual(float expected, float received, string message, EErrorMode mode) =>
        Check(AreClose(expected, received), Text(expected), received, message, mode);

    /// <summary>
    /// Compares the characters, case included. A string held in a variable of type object goes to
    /// the reference overload instead.
    /// </summary>
    public bool IsEqual(string? expected, string? received, string message, EErrorMode mode) =>
        Check(expected == received, Text(expected), received, message, mode);

    /// <summary>
    /// When null is the unwanted value, a report on true needs the plain word "null", so it is
    /// passed as the opposite.
    /// </summary>
    public bool IsNotEqual(object? expected, object? received, string message, EErrorMode mode) =>
        Check(!ReferenceEquals(expected, received), "Not " + Text(expected), received, message, mode, expected is null ? "null" : null);

    public bool IsNotEqual(int expected, int received, string message, EErrorMode mode) =>
        Check(expected != received, Text(expected), received, message, mode);

    public bool IsNotEqual(float expected, float received, string message, EErrorMode mode) =>
        Check(!AreClose(expected, received), "NOT " + Text(expected), received, message, mode);

    public bool IsNotEqual(string? expected, string? received, string message, EErrorMode mode) =>
        Check(expected != received, Text(expected), received, message, mode);

    /// <summary>
    /// The opposite is spelled out so that a report on true reads "Expected: false Received: True"
    /// and not "Not true".
    /// </summary>
    public bool IsTrue(bool received, string message, EErrorMode mode) => Check(received, "true", received, message, mode, "false");

    public bool IsFalse(bool received, string message, EErrorMode mode) => Check(!received, "false", received, message, mode, "true");

    /// <summary>`opposite` is the expected value in the report of a check that returned true. By default "Not " and `expected`.</summary>
    bool Check(bool holds, string expected, object? received, string message, EErrorMode mode, string? opposite = null)
    {
        // Reports only if the result matches the mode. With `OnFalse`, a check that holds compares
        // true with false and leaves here; one that fails compares false with false and goes on.
        if (holds != (mode == EErrorMode.OnTrue) || !settings.SendAnalyticOnError) return holds;

        // A check reported for holding was expected not to hold: `IsEqual(3, 3, ...)` with
        // `OnTrue` reports "Expected: Not 3 Received: 3".
        if (holds) expected = opposite ?? "Not " + expected;
        // The stack trace is costly, so it is taken only after the early return has ruled out the
        // silent cases.
        var report = $"{message}\nExpected: {expected} Received: {Text(received)}\nStack: {Environment.StackTrace}";
        analytics.SendEvent(new ErrorEvent("ASSERTION_FAILED", ESeverity.Debug, report));
        return holds;
    }

    /// <summary>
    /// The tolerance is a millionth of the larger magnitude: around 1000 it is 0.001, so 1000 and
    /// 1000.0005 are close but 1000 and 1000.01 are not. The tiny floor makes two zeros equal,
    /// since 0 &lt; 0 would be false. Against zero the tolerance shrinks with the other value, so 0
    /// and 1e-7 differ. NaN is close to nothing, itself included.
    /// </summary>
    static bool AreClose(float a, float b) => Math.Abs(b - a) < Math.Max(1e-6f * Math.Max(Math.Abs(a), Math.Abs(b)), 8 * float.Epsilon);

    /// <summary>
    /// The invariant culture keeps reports alike on all machines: 1.5 never becomes "1,5".
    /// </summary>
    static string Text(object? value) => value is null ? "null" : Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
