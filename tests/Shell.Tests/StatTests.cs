using System.Globalization;
using R3;
using static Gorvash.Shell.EStatValueType;

namespace Gorvash.Shell.Tests;

public sealed class StatTests
{
    readonly Stat _stat = new(StatType.HP, 100);

    static StatModifier Modifier(string text, EStatValueType layer = Modified, bool permanent = false, bool round = false) =>
        StatModifierFactory.Parse(text, StatType.HP, permanent, round, layer);

    [Fact]
    public void Shares_are_of_the_layer_below_and_observers_see_only_the_outcome()
    {
        var sword = Modifier("20", Equipped);
        foreach (var text in new[] { "%10", "*0.5", "*0.5" }) _stat.AddModifier(Modifier(text));
        var seen = new List<float>();
        _stat.SubscribeOnValueChange().Subscribe(seen.Add);

        _stat.AddModifier(sword);
        Assert.Equal(120, _stat.GetBaseValue());
        _stat.DeleteModifier(sword);
        _stat.DeleteModifier(sword);
        _stat.ClearModifiers();

        Assert.Equal([210, 252, 210, 100], seen);
    }

    [Fact]
    public void A_permanent_modifier_lasts_until_its_layer_is_rebuilt()
    {
        _stat.AddModifier(Modifier("5", permanent: true));
        Assert.Equal(105, _stat.GetCurrentValue());

        _stat.AddModifier(Modifier("1", EStatValueType.Character, permanent: true));
        _stat.ClearModifiers();
        Assert.Equal(101, _stat.GetCurrentValue());
    }

    [Theory]
    [InlineData("1.5", 3, 4.5f)]
    [InlineData(" -1e1 ", 30, 20)]
    [InlineData("%50", 3, 5)]
    [InlineData("%50", 5, 7)]
    [InlineData("%25", 2, 2)]
    [InlineData("NaN", 3, 3)]
    [InlineData("much", 3, 3)]
    [InlineData("", 3, 3)]
    public void Texts_read_the_same_where_a_comma_is_the_decimal_sign(string text, float own, float expected)
    {
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo("") { NumberFormat = { NumberDecimalSeparator = ",", NumberGroupSeparator = "." } };
        var modifier = Modifier(text, Equipped, round: true);
        CultureInfo.CurrentCulture = before;

        _stat.SetValue(EStatValueType.Character, own);
        _stat.AddModifier(modifier);

        Assert.Equal(expected, _stat.GetCurrentValue());
    }

    [Theory]
    [InlineData("max", 90, "30", 100)]
    [InlineData("max", 120, "5", 100)]
    [InlineData("max", 50, "*0.5", 100)]
    [InlineData("both", 10, "-30", 0)]
    [InlineData("both", 10, "5", 15)]
    [InlineData("min", 10, "-30", 3)]
    public void A_lock_stops_at_its_bound_and_lets_go_again(string kind, float current, string text, float expected)
    {
        IStat locked = kind switch
        {
            "max" => new MaxStatLockerDecorator(_stat),
            "min" => new MinStatLockerDecorator(_stat, 3),
            _ => new MaxAndMinStatLockerDecorator(_stat),
        };
        var modifier = Modifier(text);
        _stat.SetModifiedValue(current);

        locked.AddModifier(modifier);
        Assert.Equal(expected, locked.GetCurrentValue());
        locked.DeleteModifier(modifier);
        Assert.Equal(current, locked.GetCurrentValue());
    }

    [Fact]
    public void A_linked_share_follows_its_source_at_the_next_rebuild()
    {
        var source = new Stat(StatType.MAX_HP, 15);
        _stat.AddLinker(new RatioBasedLinker(source, 0.5f));
        source.AddToModifiedValue(10);
        Assert.Equal(107, _stat.GetCurrentValue());

        _stat.AddValue(Equipped, 1);
        Assert.Equal(113, _stat.GetCurrentValue());
        _stat.ClearLinkers();
        Assert.Equal(101, _stat.GetCurrentValue());
    }

    [Fact]
    public void Every_observer_hears_of_a_fall()
    {
        var falls = new List<float>();
        _stat.OnValueDecreased().Subscribe(falls.Add);
        _stat.OnValueDecreased().Subscribe(falls.Add);

        foreach (var value in new[] { 120, 110, 115 }) _stat.SetModifiedValue(value);

        Assert.Equal([110, 110], falls);
    }
}
