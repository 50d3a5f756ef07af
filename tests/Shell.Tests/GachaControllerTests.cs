/*
 * Checks how prizes are drawn, by replacing the random numbers with a fixed list. One number picks
 * the chest; then each prize of the money category takes three: the chance, the pick and the
 * quantity. Gacha builds a definition with a single chest and column, Launch returns the prizes as
 * JSON, and the tests read them from there.
 */
using Newtonsoft.Json.Linq;

namespace Gorvash.Shell.Tests;

public class GachaControllerTests
{
    /// <summary>
    /// The weights add up to 4: draw 0 falls to light, 1 to 3 to heavy. The chest without a weight
    /// has no share.
    /// </summary>
    [Theory]
    [InlineData(0, "light")]
    [InlineData(1, "heavy")]
    [InlineData(3, "heavy")]
    public void Chests_are_picked_by_weight(int draw, string chest)
    {
        var gacha = new GachaController(new Dice(draw));
        gacha.SetDefinition("{ gachas: { g: [{ id: 'light', weight: 1 }, { id: 'never' }, { id: 'heavy', weight: 3 }] } }");

        Assert.Equal(chest, gacha.GetRandomChest("g")!.Id);
        Assert.Null(gacha.Launch("unknown"));
    }

    [Fact]
    public void A_prize_is_printed_with_its_bounds_and_one_of_its_alternatives()
    {
        // After the chest, chance and pick, 2 chooses crown from the three alternatives and 3 is
        // added to the lower bound: 2 + 3 = 5.
        var gacha = Gacha("{ category: 'hats', qty: 1, force_qty: '2-5', hightlight: true }", new Dice(0, 0, 0, 2, 3));

        Assert.Equal("""[{"min":2,"max":5,"json":"crown","highlight":true,"value":5,"type":"ITEMS"}]""", gacha.Launch("g"));
    }

    [Fact]
    public void Prizes_repeat_only_when_there_is_nothing_else_and_a_roll_uses_them_up()
    {
        // Three prizes are wanted from a category of two, so the third has to repeat. The first
        // roll uses both up and leaves the second with none.
        var gacha = Gacha("{ category: 'money', qty: 3, force_qty: '1' }", new Random(1));

        var drawn = JArray.Parse(gacha.Launch("g")!).Select(prize => (string?)prize["json"]).ToArray();

        Assert.Equal(3, drawn.Length);
        Assert.NotEqual(drawn[0], drawn[1]);
        Assert.Equal("[]", gacha.Launch("g"));
    }

    /// <summary>
    /// A probability of .5 lets draws below 5000 of 10000 pass. When the second chance fails, the
    /// last two numbers stay unused.
    /// </summary>
    [Theory]
    [InlineData(4999, 2)]
    [InlineData(5000, 1)]
    public void A_column_stops_at_the_first_draw_that_fails(int secondDraw, int prizes)
    {
        var gacha = Gacha("{ category: 'money', qty: 2, force_qty: '1', probability: 0.5 }", new Dice(0, 0, 0, 0, secondDraw, 1, 0));

        Assert.Equal(prizes, JArray.Parse(gacha.Launch("g")!).Count);
    }

    [Theory]
    [InlineData(6, 2, 4)]
    [InlineData(10, 5, 5)]
    [InlineData(99, 5, 5)]
    [InlineData(2, 1, 1)]
    public void A_forced_total_changes_the_latest_prize_first_and_keeps_to_the_bounds(int total, int first, int second)
    {
        // The quantities start as 1 + 1 = 2 and 1 + 2 = 3. A total of 6 raises the second to 4; a
        // total of 2 lowers the second to 1 and then the first. For 99 both stop at 5, although
        // the sum is only 10.
        var twoAndThree = new Dice(0, 0, 0, 1, 0, 1, 2);
        var gacha = Gacha("{ category: 'money', qty: 2, force_qty: '1-5' }", twoAndThree, total);

        Assert.Equal([first, second], JArray.Parse(gacha.Launch("g")!).Select(prize => (int)prize["value"]!));
    }

    [Fact]
    public void A_removed_prize_is_not_drawn()
    {
        // Pick 0 would have been gold; with gold removed it is gems.
        var gacha = Gacha("{ category: 'money', qty: 1 }", new Dice(0, 0, 0, 0));
        gacha.RemoveJsonFromCategoriesPrizes("gold");

        Assert.Contains("gems", gacha.Launch("g"));
    }

    /// <summary>
    /// A total of 0 leaves the drawn quantities as they are.
    /// </summary>
    static GachaController Gacha(string column, Random random, int total = 0)
    {
        var gacha = new GachaController(random);
        gacha.SetDefinition($$"""
            {
              categories: {
                money: [{ type: 'RESOURCES', json: 'gold' }, { type: 'RESOURCES', json: 'gems' }],
                hats: [{ type: 'ITEMS', json: '%cap,hood,crown' }]
              },
              gachas: { g: [{ weight: 1, force_total: {{total}}, force_total_columns: [1], prizes: [{{column}}] }] }
            }
            """);
        return gacha;
    }

    /// <summary>
    /// Hands out the given numbers in order, whatever the upper bound. One draw more than expected
    /// throws, so a test also notices a changed number of draws.
    /// </summary>
    sealed class Dice(params int[] draws) : Random
    {
        readonly Queue<int> _draws = new(draws);

        public override int Next(int maxValue) => _draws.Dequeue();
    }
}
