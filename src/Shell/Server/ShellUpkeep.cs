/*
 * Run first fills in what a player lacks, which are the first items and the main character, and
 * this is checked on each run. The rest happens once a day, guarded by the day kept in the
 * player's notes: sales, letters and quests are dealt from the shell's content. Everything dealt
 * shares one end time, the coming midnight.
 */
using Gorvash.Server;

namespace Gorvash.Shell;

/// <summary>Sees to it that a player of the shell always has something to try out.</summary>
sealed class ShellUpkeep : Upkeep
{
    protected override void Run(Call call, Server.Player player)
    {
        var shell = ShellContent.Current;
        if (player.Data.Items.Count == 0) GiveFirstItems(call, shell, player);
        // This has to follow GiveFirstItems, because the new character takes the keys of the
        // inventories created there. A character that already exists is left as it is.
        player.Data.Characters.TryAdd(GameDynamicModel.MainPlayer, new CharacterDynamicModel
        {
            Id = $"{GameDynamicModel.MainPlayer}-{player.Id}",
            TemplateId = shell.MainCharacter,
            Level = 1,
            Inventories = [.. player.Data.Inventories.Keys],
        });
        if (player.Data.ShellNotes.SalesDay == call.Today) return;

        player.Data.ShellNotes.SalesDay = call.Today;
        // Days are counted in whole numbers, so this is the first second of the next day: on day
        // 100 it is 101 times the seconds of a day.
        var midnight = (call.Today + 1) * Call.SecondsADay;
        DealSales(call, shell, player.Data, midnight);
        SendLetters(call, shell, player, midnight);
        foreach (var group in shell.Quests) DealQuests(call, group, player, midnight);
    }

    static void GiveFirstItems(Call call, ShellContent shell, Server.Player player)
    {
        var data = player.Data;
        var kinds = call.Content.Model.items;
        foreach (var (id, items) in shell.FirstItems)
        {
            var inventory = data.Inventories[id] = new InventoryDynamicModel { Id = id, TemplateId = id };
            foreach (var (template, quantity) in items)
            {
                // The count runs on over all inventories and is read before the item is added, so
                // ids don't repeat: the first ends in -1, the second in -2.
                var itemId = $"{template}-{data.Items.Count + 1}";
                data.Items[itemId] = kinds[template].Make(itemId, quantity);
                inventory.SetSlot(inventory.Count, itemId);
            }
        }
    }

    static void DealSales(Call call, ShellContent shell, PlayerData data, int midnight)
    {
        data.Sales.Clear();
        foreach (var pack in shell.Sales) data.Sales[pack] = new() { Id = pack, InApp = pack, StartTime = call.Now, EndTime = midnight };

        data.IncrementalSales.Clear();
        // ToObject creates new objects on each call, so setting the end time doesn't change the
        // content that all players share.
        foreach (var sale in shell.IncrementalSales.ToObject<IncrementalSaleDynamicModel[]>()!)
        {
            sale.EndTime = midnight;
            data.IncrementalSales[sale.Id] = sale;
        }
    }

    static void DealQuests(Call call, string template, Server.Player player, int midnight)
    {
        var book = new QuestBook(call, player);
        // The right side is evaluated before the entry is replaced, so the new group takes over
        // the old one's quests, and Discard receives them before new ones are dealt.
        var group = player.Data.QuestGroups[template] = new()
        {
            Id = template, TemplateId = template, StartDate = call.Now, EndDate = midnight,
            Quests = player.Data.QuestGroups.GetValueOrDefault(template)?.Quests,
        };
        book.Discard(group);
        book.Deal(group, int.MaxValue, midnight);
    }

    static void SendLetters(Call call, ShellContent shell, Server.Player player, int midnight)
    {
        foreach (var letter in shell.Letters)
        {
            var message = new Message
            {
                From = letter.From,
                TypeName = letter.Type,
                Gacha = letter.Gacha,
                Expiration = midnight,
                Title = { Translate = true, Key = $"{letter.Text}_TITLE" },
                Body = { Text = { Translate = true, Key = letter.Text } },
            };
            var fixedPrizes = letter.Resources.Select(resource => Prize.Resource(resource.Key, resource.Value));
            // A letter that names a gacha ignores its fixed resources, and is rolled separately
            // for each player.
            new Letters(call).Send(player, message, letter.Gacha == "" ? fixedPrizes : shell.Roll(letter.Gacha, call.Chance));
        }
    }
}
