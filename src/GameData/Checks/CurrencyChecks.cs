using Newtonsoft.Json;

namespace Gorvash.GameData;

/// <summary>Checks that each currency can be converted to those that its record names.</summary>
static class CurrencyChecks
{
    public static void Run(CheckedContent content)
    {
        var currencies = content.Model.resources;
        foreach (var (id, currency) in currencies)
        {
            try
            {
                foreach (var unknown in currency.ReadConversions().Keys.Except(currencies.Keys))
                    Report(id, $"There is no \"{unknown}\" among the {currencies.Kind}.{Spelling.Hint(unknown, currencies.Keys)}");
            }
            catch (JsonException error)
            {
                Report(id, error.Message);
            }
        }

        void Report(string id, string message) => content.Report(currencies, id, "conversions", message);
    }
}
