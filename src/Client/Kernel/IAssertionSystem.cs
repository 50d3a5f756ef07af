namespace Gorvash.Client.Kernel;

/// Which outcome of a check is the one to report.
enum EErrorMode { OnTrue, OnFalse }

/// Expectations that stop nothing: each returns its outcome, and reports the unwanted one to analytics.
interface IAssertionSystem
{
    /// The very same object, not an equal one.
    bool IsEqual(object? expected, object? received, string message, EErrorMode mode);

    bool IsEqual(int expected, int received, string message, EErrorMode mode);

    /// Equal to about six digits.
    bool IsEqual(float expected, float received, string message, EErrorMode mode);

    bool IsEqual(string? expected, string? received, string message, EErrorMode mode);

    bool IsNotEqual(object? expected, object? received, string message, EErrorMode mode);

    bool IsNotEqual(int expected, int received, string message, EErrorMode mode);

    bool IsNotEqual(float expected, float received, string message, EErrorMode mode);

    bool IsNotEqual(string? expected, string? received, string message, EErrorMode mode);

    bool IsTrue(bool received, string message, EErrorMode mode);

    bool IsFalse(bool received, string message, EErrorMode mode);
}

sealed record AssertionSystemSettings(bool SendAnalyticOnError = true);
