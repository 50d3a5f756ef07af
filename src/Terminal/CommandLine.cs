using System.CommandLine;
using System.CommandLine.Help;
using System.CommandLine.Parsing;
using System.Globalization;
using System.Numerics;

namespace Gorvash.Terminal;

/// <summary>
/// Defines and reads the command line of one of our programs. Each call adds one option:
/// its name, its help text, and a function that takes its value. That function may reject the value with a FormatException.
/// </summary>
public sealed class CommandLine
{
    public const int UsageError = 2;

    readonly Command _command;

    public CommandLine(string program, string description) =>
        _command = new Command(program, description) { new HelpOption() };

    public CommandLine Flag(string name, string meaning, Action set) =>
        Add(new Option<bool>(name) { Description = meaning, Arity = ArgumentArity.Zero }, _ => set());

    /// <summary>Adds an option with any text as its value. If it is given more than once, the last value counts.</summary>
    public CommandLine Text(string name, string placeholder, string meaning, Action<string> take)
    {
        var option = new Option<string>(name) { Description = meaning, HelpName = placeholder, AllowMultipleArgumentsPerToken = true };
        return Add(option, result => take(result.Tokens[^1].Value));
    }

    public CommandLine Number<T>(string name, string meaning, T least, T most, Action<T> take) where T : INumber<T> =>
        Text(name, "N", meaning, text => take(NumberOf(text, least, most)));

    /// <summary>Adds an option whose value is one of the enum's names, in lower case.</summary>
    public CommandLine Choice<T>(string name, string meaning, Action<T> take) where T : struct, Enum
    {
        var choices = Enum.GetValues<T>().ToDictionary(value => value.ToString().ToLowerInvariant());
        return Text(name, string.Join('|', choices.Keys), meaning, text => take(choices.TryGetValue(text, out var choice)
            ? choice
            : throw new FormatException($"'{text}' is none of {string.Join(", ", choices.Keys)}.")));
    }

    /// <summary>Adds an argument that is given without an option's name, and may be left out.</summary>
    public CommandLine Word(string placeholder, string meaning, Action<string> take)
    {
        var word = new Argument<string>(placeholder) { Description = meaning, Arity = ArgumentArity.ZeroOrOne };
        word.Validators.Add(result => Take(result, placeholder, () =>
        {
            if (result.Tokens is not [{ Value: var text }]) return;
            take(text.StartsWith('-') ? throw new FormatException($"There is no option '{text}'.") : text);
        }));
        _command.Add(word);
        return this;
    }

    /// <summary>
    /// Reads the arguments and passes on their values.
    /// Returns false if the program should end with `exitCode`, since help or an error was shown.
    /// </summary>
    public bool Read(string[] arguments, out int exitCode)
    {
        var result = _command.Parse(arguments, new ParserConfiguration { ResponseFileTokenReplacer = null });
        exitCode = 0;
        if (result.Errors.Count > 0)
        {
            Console.Error.WriteLine($"{result.Errors[0].Message} --help lists the options.");
            exitCode = UsageError;
            return false;
        }

        if (result.Action is null) return true;
        exitCode = result.Invoke();
        return false;
    }

    /// <summary>Reads a number from `least` to `most`.</summary>
    /// <exception cref="FormatException"/>
    public static T NumberOf<T>(string text, T least, T most) where T : INumber<T> =>
        T.TryParse(text, CultureInfo.InvariantCulture, out var value) && value >= least && value <= most
            ? value
            : throw new FormatException($"'{text}' is not a number from {least} to {most}.");

    /// <summary>Reads a size such as 1280x720.</summary>
    /// <exception cref="FormatException"/>
    public static (int Width, int Height) SizeOf(string text) => text.Split('x') is [var width, var height]
        ? (NumberOf(width, 320, 7680), NumberOf(height, 240, 4320))
        : throw new FormatException($"'{text}' is not a size like 1280x720.");

    CommandLine Add(Option option, Action<OptionResult> take)
    {
        option.Validators.Add(result =>
        {
            // A flag that was left out is checked too, with its default.
            if (!result.Implicit) Take(result, option.Name, () => take(result));
        });
        _command.Add(option);
        return this;
    }

    static void Take(SymbolResult result, string name, Action take)
    {
        try
        {
            take();
        }
        catch (FormatException error)
        {
            result.AddError($"{name}: {error.Message}");
        }
    }
}
