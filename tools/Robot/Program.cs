/*
 * Runs one outing with the command line's options and prints its report as JSON or text.
 */
using System.Text.Json;
using Gorvash.Robot;

var options = new Options();
if (!options.CommandLine().Read(args, out var exitCode)) return exitCode;

var report = Outing.Run(options);
var json = new JsonSerializerOptions(JsonSerializerOptions.Web) { WriteIndented = true };
Console.WriteLine(options.Json ? JsonSerializer.Serialize(report, json) : report.Text());
// Warnings alone still give 0.
return report.Ok ? 0 : 1;
