using System.Net;
using System.Text;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http.Features;

namespace Gorvash.Server;

/// <summary>Turns HTTP requests into calls and downloads. Whatever comes in, the answer is JSON, or a bundle.</summary>
sealed class HttpFront(Dispatcher dispatcher, GameContent content) : IHttpApplication<HttpContext>
{
    const string CallPrefix = "/index.php/", BundlePrefix = "/files/bundles/";

    readonly string _documentPath = "/files/" + content.Document.Name;
    readonly byte[] _document = Encoding.UTF8.GetBytes(content.Document.Text);

    public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);

    public void DisposeContext(HttpContext context, Exception? exception) { }

    public async Task ProcessRequestAsync(HttpContext context)
    {
        var (request, response) = (context.Request, context.Response);
        var path = request.Path.Value ?? "";

        byte[] body;
        response.ContentType = "application/json; charset=utf-8";
        if (HttpMethods.IsPost(request.Method) && path.StartsWith(CallPrefix, StringComparison.Ordinal))
        {
            body = Encoding.UTF8.GetBytes(await Answer(path[CallPrefix.Length..], request));
        }
        else if (HttpMethods.IsGet(request.Method) && path == _documentPath)
        {
            body = _document;
        }
        else if (HttpMethods.IsGet(request.Method) && BundleAt(path) is { } archive)
        {
            response.ContentType = "application/zip";
            body = archive;
        }
        else
        {
            response.StatusCode = StatusCodes.Status404NotFound;
            body = Encoding.UTF8.GetBytes(Reply.Refused(ErrorCodes.BadParameters));
        }

        response.ContentLength = body.Length;
        await response.Body.WriteAsync(body);
    }

    byte[]? BundleAt(string path) => path.StartsWith(BundlePrefix, StringComparison.Ordinal)
        ? content.Bundles.Archives.GetValueOrDefault(path[BundlePrefix.Length..])
        : null;

    async Task<string> Answer(string path, HttpRequest request)
    {
        var form = await ReadForm(request);
        var sender = request.HttpContext.Connection.RemoteIpAddress;
        return await dispatcher.Answer(new Request(path, form["data"], form["data2"], request.Headers[Protocol.CallIdHeader], sender));
    }

    /// <summary>
    /// Reads the request's form. If the body is too large, cut off, in a forbidden encoding or no form, it returns an empty form, which
    /// the dispatcher refuses.
    /// </summary>
    static async Task<IFormCollection> ReadForm(HttpRequest request)
    {
        try
        {
            return request.HasFormContentType ? await request.ReadFormAsync() : FormCollection.Empty;
        }
        catch (Exception error) when (error is IOException or InvalidDataException or NotSupportedException)
        {
            return FormCollection.Empty;
        }
    }
}

/// <summary>A call as it came in. Nothing in it is trusted yet.</summary>
sealed record Request(string Path, string? Data, string? Signature, string? CallId, IPAddress? Sender);
