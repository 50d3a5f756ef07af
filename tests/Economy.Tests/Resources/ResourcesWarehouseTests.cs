namespace Gorvash.Economy.Tests;

public sealed class ResourcesWarehouseTests
{
    readonly ResourcesWarehouse _warehouse = new();

    public ResourcesWarehouseTests() => _warehouse.Init("""
        [
          { "id": "gems", "premium": true, "initial": 10 },
          { "id": "steps", "premium_conversion_range": [10, 60, 60, 3600], "premium_conversion_value": [1, 7, 2.5, 10] },
          { "id": "line", "interpolate_conversion": true, "premium_conversion_range": [60, 3600], "premium_conversion_value": [1, 20] },
          { "id": "bent", "interpolate_conversion": true,
            "premium_conversion_range": [10, 20, 40], "premium_conversion_value": [4, 8, 10] },
          { "id": "dot", "interpolate_conversion": true, "premium_conversion_range": [100], "premium_conversion_value": [5] }
        ]
        """);

    [Theory]
    [InlineData("steps", new[] { -1, 9, 59, 60, 5000 }, new[] { 0, 0, 1, 2, 10 })]
    [InlineData("line", new[] { 0, 30, 60, 1830, 3600, 7140 }, new[] { 0, 1, 1, 11, 20, 39 })]
    [InlineData("bent", new[] { 15, 20, 30, 60 }, new[] { 6, 8, 9, 12 })]
    [InlineData("dot", new[] { 50, 100, 150 }, new[] { 3, 0, 0 })]
    [InlineData("gems", new[] { 5 }, new[] { 0 })]
    [InlineData("unknown", new[] { 5 }, new[] { 0 })]
    public void Prices_follow_the_table(string resource, int[] amounts, int[] prices) =>
        Assert.Equal(prices, amounts.Select(amount => _warehouse.CalculateConversionToPremium(resource, amount)));

    [Fact]
    public void Stock_moves_whole_or_not_at_all()
    {
        Assert.False(_warehouse.Spend("gems", 11) || _warehouse.Spend("gems", -1));
        Assert.False(_warehouse.Store("gems", -1) || _warehouse.Store("gems", int.MaxValue));
        Assert.Equal(10, _warehouse.GetPremium());

        Assert.True(_warehouse.Store("gems", 0) && _warehouse.Spend("gems", 10));
        Assert.Equal(0, _warehouse.GetPremium());
    }
}
