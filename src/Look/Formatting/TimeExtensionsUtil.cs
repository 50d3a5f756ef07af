using Gorvash.Engine;

namespace Gorvash.Look;

public enum TIME_UNIT { SECOND, MINUTE, HOUR, DAY }

/// <summary>Formats seconds. Time beyond the highest unit is counted in that unit: ninety minutes can be "90:00".</summary>
public static class TimeExtensionsUtil
{
    static readonly int[] Durations = [1, 60, 3600, 86400];
    static readonly string[] ShortNames = ["CM_SECOND_SHORT", "CM_MINUTE_SHORT", "CM_HOUR_SHORT", "CM_DAY_SHORT"];

    /// <summary>Returns a text such as "2:05".</summary>
    public static string ToCronometer(this int seconds, TIME_UNIT lowest = TIME_UNIT.SECOND, TIME_UNIT highest = TIME_UNIT.MINUTE,
        string leftSideFormat = "#0", string rightSideFormat = "00") =>
        string.Join(':', Split(seconds, lowest, highest)
            .Select((part, i) => part.Amount.ToString(i == 0 ? leftSideFormat : rightSideFormat)));

    /// <summary>Returns a text such as "1h 5s". It leaves out units that are zero, and has at most `maxTimeUnits` of them.</summary>
    public static string ToShortReadableTime(this int seconds, Texts texts, int maxTimeUnits = int.MaxValue,
        TIME_UNIT lowest = TIME_UNIT.SECOND, TIME_UNIT highest = TIME_UNIT.DAY) =>
        string.Join(' ', Telling(seconds, maxTimeUnits, lowest, highest)
            .Select(part => part.Amount + texts.Get(ShortNames[(int)part.Unit])));

    /// <summary>
    /// Returns a text such as "1 hour 5 seconds". It leaves out units that are zero, and has at most `maxTimeUnits` of them.
    /// </summary>
    public static string ToLongReadableTime(this int seconds, Texts texts, int maxTimeUnits = int.MaxValue,
        TIME_UNIT lowest = TIME_UNIT.SECOND, TIME_UNIT highest = TIME_UNIT.DAY) =>
        string.Join(' ', Telling(seconds, maxTimeUnits, lowest, highest)
            .Select(part => $"{part.Amount} {texts.Get(part.Amount == 1 ? $"CM_{part.Unit}" : $"CM_{part.Unit}S")}"));

    /// <summary>Returns midnight of the latest `firstDay` up to the date, which can be the date itself.</summary>
    public static DateTime StartOfWeek(this DateTime date, DayOfWeek firstDay) => date.Date.AddDays(-((date.DayOfWeek - firstDay + 7) % 7));

    static IEnumerable<(TIME_UNIT Unit, int Amount)> Telling(int seconds, int maxTimeUnits, TIME_UNIT lowest, TIME_UNIT highest) =>
        Split(seconds, lowest, highest)
            .Where(part => part.Amount > 0)
            .DefaultIfEmpty((Unit: lowest, Amount: seconds / Durations[(int)lowest]))
            .Take(maxTimeUnits < 0 ? int.MaxValue : maxTimeUnits);

    static IEnumerable<(TIME_UNIT Unit, int Amount)> Split(int seconds, TIME_UNIT lowest, TIME_UNIT highest)
    {
        for (var unit = highest; unit >= lowest; unit--) yield return (unit, Math.DivRem(seconds, Durations[(int)unit], out seconds));
    }
}
