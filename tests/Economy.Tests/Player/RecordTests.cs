using Newtonsoft.Json;

namespace Gorvash.Economy.Tests;

public sealed class RecordTests
{
    [Fact]
    public void Slots_poured_into_an_inventory_replace_the_old_ones()
    {
        var inventory = new InventoryDynamicModel();
        inventory.SetSlot(0, "sword");

        JsonConvert.PopulateObject("""{"slots":[{"position":2,"itemId":"hat"}]}""", inventory);

        Assert.Equal([new Slot(2, "hat")], inventory.Slots);
        Assert.Same(Slot.NullSlot, inventory.GetSlotByItemId("sword"));
    }

    [Fact]
    public void Building_flags_travel_as_numbers()
    {
        var building = JsonConvert.DeserializeObject<BuildingDynamicModel>("""{"bIsBuilding":1,"bIsBoosted":0}""")!;

        Assert.Equal((true, false), (building.IsBuilding, building.IsBoosted));
        Assert.Contains("\"bIsBuilding\":1", JsonConvert.SerializeObject(building));
    }

    [Fact]
    public void A_quest_announces_each_completion_once()
    {
        var (quest, announced) = (new QuestDynamicModel { Id = "q", IsCompleted = true }, new List<string?>());
        quest.InitSubscriptions(announced.Add);
        quest.InitSubscriptions(announced.Add);

        foreach (var flag in new[] { "true", "false", "true" }) JsonConvert.PopulateObject($$"""{"is_completed":{{flag}}}""", quest);

        Assert.Equal(["q", "q"], announced);
    }

    [Fact]
    public void A_signature_is_the_lower_case_digest_of_text_and_secret()
    {
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", RequestSignature.Sign("a", "bc"));
        Assert.False(RequestSignature.Check("a", "bc", "900150983CD24FB0D6963F7D28E17F72"));
    }

    [Fact]
    public void Only_codes_that_a_server_sends_have_names() => Assert.Equal(
        ["ResultSessionAnotherDevice", "?", "?"], new[] { 101, 7, -1 }.Select(code => ErrorCodesInverse.GetStringFromCode(code, "?")));
}
