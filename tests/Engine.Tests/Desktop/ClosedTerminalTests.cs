namespace Gorvash.Engine.Tests.Desktop;

public class ClosedTerminalTests
{
    [Fact]
    public void A_line_for_a_terminal_that_has_been_closed_is_lost_without_an_error() =>
        Assert.Null(Record.Exception(() => Log.Print(new ClosedTerminal(), "Warn: The line is lost.")));

    sealed class ClosedTerminal : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("Input/output error");
    }
}
