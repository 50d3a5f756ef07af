namespace Gorvash.Engine.Tests.Window;

public sealed class DetailGovernorTests
{
    [Theory]
    [InlineData(16, Detail.High)]
    [InlineData(40, Detail.Low)]
    public void Hitches_are_forgiven_but_a_slow_machine_is_not(float usualMs, Detail expected)
    {
        var governor = new DetailGovernor();

        for (var i = 0; i < 300; i++) governor.Note(i % 30 < 3 ? 500 : usualMs);

        Assert.Equal(expected, governor.Detail);
    }
}
