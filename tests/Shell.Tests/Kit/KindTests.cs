/*
 * Checks the lookup of named values and a list whose elements expire. The test class is itself the
 * clock of the list, so a test sets Time to reach the exact moment of expiry.
 */
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Shell.Tests;

public sealed class KindTests : ITimeProvider
{
    public int Time { get; set; } = 100;

    sealed class Metal(string name) : EnumBaseType(name)
    {
        public static readonly Metal NONE = new("none"), IRON = new("iron");

        public override EnumBaseType GetDefaultValue() => NONE;
    }

    [Fact]
    public void Names_are_found_in_any_case_and_strangers_get_the_default()
    {
        using var log = Log.Capture();
        // Blanks around a name are ignored as well. An unknown name yields the default and one
        // logged error.
        Assert.Equal([Metal.IRON, Metal.NONE], EnumBaseType.Parse<Metal>([" Iron ", "TIN"]));
        Assert.Equal([$"TIN is not defined for type {typeof(Metal).FullName}"], log.Errors);
    }

    [Fact]
    public void Elements_expire_and_their_records_follow_the_list()
    {
        // Added at 100 with a lifetime of 60, the element is still good at 159 and expired at 160.
        var list = new ExpirablePartialUniqueList<string>(this, 60) { "a" };
        Time = 159;
        Assert.Equal((false, true), (list.IsExpired("a"), list.IsPartial("a")));
        Time = 160;
        Assert.True(list.IsExpired("a"));
        // An expired element stays in the list and still counts as a duplicate.
        Assert.Throws<DuplicateItemException>(() => list.Add("a"));

        // Replacing an element starts a full lifetime for the new one and drops the record of the
        // old.
        list[0] = "b";
        Assert.Equal(60, list.CalculateTimeToExpire("b"));
        Assert.Throws<ItemNotFoundException>(() => list.IsExpired("a"));
    }
}
