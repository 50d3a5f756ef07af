namespace Gorvash.Engine.Tests.Desktop;

public class UrlOpenerTests
{
    [Theory]
    [InlineData("https://example.org/news?id=1", "https://example.org/news?id=1")]
    [InlineData("HTTP://example.org/a b", "http://example.org/a%20b")]
    [InlineData("file:///bin/sh", null)]
    [InlineData("/bin/sh", null)]
    [InlineData("javascript:alert(1)", null)]
    [InlineData("--help", null)]
    [InlineData(null, null)]
    public void Only_web_pages_are_opened(string? url, string? opened)
    {
        using var log = Log.Capture();
        var opener = new UrlOpener();
        Uri? page = null;
        opener.Opened += shown => page = shown;

        Assert.Equal(opened is not null, opener.Open(url));
        Assert.Equal((opened, opened is null ? 1 : 0), (page?.AbsoluteUri, log.Errors.Count));
    }
}
