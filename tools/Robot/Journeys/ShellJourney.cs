using Gorvash.Client;
using Gorvash.Shell;

namespace Gorvash.Robot;

/// <summary>
/// Walks through every menu of the template shell. Then one player founds a clan, another joins it, and both leave. After a restart, the
/// server must still have everything that the player owns.
/// </summary>
sealed class ShellJourney() : Journey("shell")
{
    const string Navigation = "ExampleNavigationMenu";

    public override int Clients => 2;

    public override bool StartsAsNewcomer => true;

    public override Staging Staging => new() { IsShell = true };

    public override async Task Walk(Player[] players)
    {
        var player = players[0];
        await Visit(player, "City", BuildTown);
        await Visit(player, "Inventory", SortItems);
        await Visit(player, "Errands", TakePay);
        await Visit(player, "Gacha", OpenChests);
        await Visit(player, "Errands", SeeWhatWasEarned);
        await Visit(player, "Sales", TakeSales);
        await Visit(player, "InBox", ReadLetters);
        await Visit(player, "Character", Dress);
        await Visit(player, "Tasks", FinishTask);
        await Visit(player, "Device", UseDevice);
        await Visit(player, "Settings", CopyId);
        await TakeTour(player);
        await PlayLevel(player);
        await ShareClan(founder: player, joiner: players[1]);

        var before = Holdings(player);
        await player.KillAndRestart();
        await player.WaitFor(Navigation);
        player.Expect(Holdings(player) == before, $"the server to have kept {before}, and not {Holdings(player)}");
    }

    static async Task Visit(Player player, string card, Func<Player, Task> act)
    {
        await player.Press(card);
        await act(player);
        await player.Press("BackButton");
        await player.WaitFor(Navigation);
    }

    static async Task BuildTown(Player player)
    {
        await Try("Build", "ERROR: NO BUILDING SELECTED");
        await Try("Create", "Being built");
        await player.Press("MAIN_BUILDING/Select");
        await player.See("BUILD TIME LEFT: 3s");
        await player.See("level: 1");
        await Try("Collect", "ERROR: 212");

        await Try("Build", "BUILD TIME LEFT: 28s");
        await Try("Finish", "level: 2");
        await Try("BuildInstantly", "level: 3");
        await Try("BuildInstantly", "ERROR: 207");
        await player.See("at its highest level");

        await player.Press("KILN/Choose");
        await player.Press("Create");
        await player.Press("KILN/Select");
        await Try("Cancel", "NO BUILDING SELECTED");

        await player.Press("SAWMILL/Choose");
        await player.Press("CreateInstantly");
        await player.Press("SAWMILL/Select");
        await Try("Boost", "BOOST TIME LEFT: 55s");
        var wood = Amount(player, "wood");
        await Try("Collect", "resource id: wood");
        await player.Until(() => Amount(player, "wood") >= wood + 15, "five seconds' boosted wood");

        async Task Try(string button, string outcome)
        {
            await player.Press(button);
            await player.See(outcome);
        }
    }

    static async Task SortItems(Player player)
    {
        await player.Press("MOON_SHIELD");
        await player.See("A shield of moonlight");

        await Drop("WINTER_CROWN", "Equipment/Slots/Slot3");
        await player.See("doesn't go there");
        await Drop("WINTER_CROWN", "Equipment/Slots/Slot2");
        await Drop("Bag/KNITTING_NEEDLE", "Equipment/Slots/Slot0");
        await Drop("MOON_SHIELD", "Bag/Slots/Slot14");
        await Drop("POT_LID", "Anvil");
        await Drop("WINGED_BOOT", "Bin");
        await player.Press("Craft");
        await player.Press("Craft");
        await player.Press("Bag/CUP_OF_TEA");
        await player.Press("Equipment/Slot2/WINTER_CROWN");
        await player.Press("Slot14/MOON_SHIELD");

        var items = Records(player).Items.Values.Select(item => $"{item.TemplateId} {item.Quantity} {item.Level}").Order();
        string[] expected =
        [
            "CUP_OF_TEA 2 0", "HONEY_POT 2 0", "KNITTING_NEEDLE 1 0", "KNITTING_NEEDLE 1 0", "MOON_SHIELD 1 0", "POT_LID 1 1",
            "TOADSTOOL 5 0", "WHETSTONE 11 0", "WINTER_CROWN 1 0",
        ];
        player.Expect(items.SequenceEqual(expected), $"other items than {string.Join(", ", items)}");

        async Task Drop(string item, string place)
        {
            await player.Until(() => player.CanPress(item), $"the item {item}");
            var from = player.Find(item)!.Value;
            var target = from.Control.Node.GetInParents<InventoryMenu>()!.Content.Node.Find(place)!;
            await player.Hands.Drag(from.Point, target.Rect.InWindow.Centre - from.Point);
            await player.Wait(.1f);
        }
    }

    static async Task OpenChests(Player player)
    {
        await player.Press("WOODEN_CHEST/Open");
        await Win("WOODEN_CHEST/Open", gemsAtMost: 0);
        await Win("FREE_CHEST/Open", gemsAtMost: 0);
        await Win("WOODEN_CHEST/Skip", gemsAtMost: -1);
        await player.Press("MOON_CHEST/Open");
        await Win("MOON_CHEST/Skip", gemsAtMost: -1);
        await Win("Spin", gemsAtMost: -10);

        async Task Win(string button, int gemsAtMost)
        {
            var (money, gems) = (Amount(player, "money"), Amount(player, "gems"));
            await player.Press(button, seconds: 30);
            await player.Until(() => Amount(player, "money") > money, "coins");
            await player.See($"{Amount(player, "money") - money}");
            player.Expect(Amount(player, "gems") - gems <= gemsAtMost, $"to have paid for {button}");
        }
    }

    static async Task ReadLetters(Player player)
    {
        var (money, wood) = (Amount(player, "money"), Amount(player, "wood"));
        await player.Press("SHELL_WAGES/Read");
        await player.See("Please don't spend it all on tea");
        await player.Press("Claim");
        await player.See("Yours!");
        player.Expect((Amount(player, "money"), Amount(player, "wood")) == (money + 150, wood + 200), "the letter to give what it shows");

        await player.Press("Delete");
        await player.Until(() => Records(player).Inbox!.MessageCount == 2, "one letter less");
    }

    static async Task TakeSales(Player player)
    {
        var (money, gems) = (Amount(player, "money"), Amount(player, "gems"));
        await player.Press("SALE_PURSE/Buy");
        await player.See("Yours!");
        player.Expect(player.Machine.Texts.Count(seen => seen.Label.Text == "SALE_HOARD") == 1, "each sale to be shown once");

        await player.Press("Incremental/Buy");
        await player.Press("Incremental/Buy");
        await player.See("2 left");
        player.Expect((Amount(player, "money"), Amount(player, "gems")) == (money + 1000, gems - 5 - 10), "what the labels said");

        var wood = Amount(player, "wood");
        await player.Press("Exchange");
        await player.Until(() => Amount(player, "wood") == wood + 100, "wood for gems");
    }

    static async Task Dress(Player player)
    {
        var characters = player.Machine.Client.Resolve<CharacterSystem>();
        player.Expect(Health() == 140, "a needle, a lid and a crown to be worn");

        // The shield replaces the pot lid.
        await player.Press("MOON_SHIELD/Wear");
        await player.See("160");
        await player.Press("MOON_SHIELD/Wear");
        await player.See("130");

        await player.Press("SHELL_HEALTH/Less");
        await player.Press("SHELL_COURAGE/More");
        await player.Press("SHELL_CALM/More");
        await player.Press("Evolve");
        await player.See("Warden");
        await player.See("There is nothing greater to become.");

        float Health() => characters.MainCharacter.GetStatValue(StatType.MAX_HP);
    }

    static async Task FinishTask(Player player)
    {
        var money = Amount(player, "money");
        await player.Press("SPARE_CHANGE/Claim");
        await player.Until(() => Amount(player, "money") == money + 50, "the task's pay");
        await player.Until(() => !player.CanPress("SPARE_CHANGE/Claim"), "the task to be gone");
    }

    static async Task TakePay(Player player)
    {
        var wood = Amount(player, "wood");
        await player.See("0/200");
        await player.Press("RICH_TOWN/Claim");
        await player.See("The town has paid you.");
        await player.See("Yours!");
        player.Expect(Amount(player, "wood") == wood + 100, "the errand's pay");
    }

    /// <summary>Claims the errand for earned coins. It counts what was earned since the menu was first opened.</summary>
    static async Task SeeWhatWasEarned(Player player)
    {
        await player.See("200/200");
        await player.Press("SAVED_COINS/Claim");
        await player.Until(() => !player.CanPress("SAVED_COINS/Claim"), "the errand to be paid");
    }

    /// <summary>Takes the tour in three parts. Each time, it must continue where the player left it.</summary>
    static async Task TakeTour(Player player)
    {
        foreach (var card in new[] { "City", "Inventory", "Character" })
        {
            await player.Press("Tour");
            await player.Until(() => !player.CanPress("Device"), "nothing but the tour's next menu");
            await player.Press(card);
            await player.Press("BackButton");
            await player.WaitFor(Navigation);
        }

        await player.Until(() => !player.CanPress("Tour"), "the tour to be over");
    }

    static async Task UseDevice(Player player)
    {
        await player.Press("Video");
        await player.See("Watched today: 1 of 3");
        await player.Press("Video");
        await player.Press("CloseVideo");
        await player.See("Watched today: 2 of 3");
        await player.Press("Step");
        await player.See("25% done");
    }

    static async Task CopyId(Player player)
    {
        await player.Press("Copy");
        player.Expect(player.Clipboard == player.User.Id, "the id on the clipboard");
    }

    static async Task PlayLevel(Player player)
    {
        await player.Press("Levels");
        await player.Press("Level 12");
        await player.Press("LevelScene/Leave");
        await player.WaitFor(Navigation);

        await player.Press("BackButton");
        await player.WaitFor("ExampleMainMenu");
        await player.Wait(.5f);
        await player.Hit(Key.D1);
        await player.WaitFor(Navigation);
    }

    static async Task ShareClan(Player founder, Player joiner)
    {
        await founder.Press("Clan");
        await founder.Fill("NameField", "Moth Club");
        await founder.Press("Found");
        await founder.See("1 of 6 members");
        await founder.Fill("Description", "We like lamps");
        await founder.Hit(Key.Enter);

        await joiner.Press("Clan");
        await joiner.Press("Open");
        await joiner.See("We like lamps");
        await joiner.Press("Close");
        await joiner.Press("Join");
        await joiner.See(founder.User.Nick.Value);
        await founder.Press("Search");
        await founder.See(joiner.User.Nick.Value);

        // The other player inherits the clan. When that player leaves too, the clan must be gone.
        await founder.Press("Leave");
        await founder.See("Found a clan");
        await joiner.Press("Search");
        await joiner.Press("Emblem");
        await joiner.See("1 of 6 members");
        await joiner.Press("Leave");
        await joiner.See("No clan was found");
    }

    static int Amount(Player player, string resource) => player.User.Resources[resource].Value;

    static IGameDynamicModel Records(Player player) => player.Machine.Client.Resolve<IGameDynamicModel>();

    static string Holdings(Player player)
    {
        var records = Records(player);
        IEnumerable<string> things =
        [
            .. records.Buildings.Values.Select(building => $"{building.TemplateId} {building.Level}"),
            .. records.Inventories.Values.SelectMany(inventory => inventory.Slots).Select(slot => $"{slot}"),
            .. records.PlayerChests.Keys,
            .. records.FreeChests.Keys,
            .. records.Sales.Keys,
        ];
        return string.Join(", ", things.Order());
    }
}
