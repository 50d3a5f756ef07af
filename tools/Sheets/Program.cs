/*
 * Reads the options, fetches through one HttpClient and prints JSON to standard output. Giving
 * --categories selects GachaParser; without it GenericParser reads the single sheet.
 */
using Gorvash.Sheets;
using Gorvash.Terminal;

Uri? service = null;
string? spreadsheet = null;
int? categories = null;
var sheet = 1;
var commandLine = new CommandLine("Sheets", "Prints a sheet of a hosted spreadsheet as JSON.")
    .Word("ID", "the spreadsheet", id => spreadsheet = id)
    .Text("--service", "URL", "the address of the spreadsheet service", url => service = new Uri(url.TrimEnd('/') + "/"))
    .Number("--sheet", "the number of the sheet to read (1)", 1, 999, number => sheet = number)
    .Number("--categories", "reads a gacha: chests from --sheet, prizes from this sheet", 1, 999, number => categories = number);
if (!commandLine.Read(args, out var exitCode)) return exitCode;

if (service is null || spreadsheet is null)
{
    Console.Error.WriteLine("Name the spreadsheet and its --service. --help lists the options.");
    return CommandLine.UsageError;
}

using var http = new HttpClient { BaseAddress = service, Timeout = TimeSpan.FromSeconds(30) };
var feeds = new Feeds(http);
try
{
    // In gacha mode --sheet supplies the chests.
    Console.WriteLine(categories is { } categoriesSheet
        ? await new GachaParser(feeds).ParseExcelToJsonString(spreadsheet, sheet, categoriesSheet)
        : await new GenericParser(feeds).ParseSheetToString(spreadsheet, sheet));
    return 0;
}
catch (InvalidDataException error)
{
    // Errors go to the error stream, which keeps standard output for JSON alone.
    Console.Error.WriteLine(error.Message);
    return 1;
}
