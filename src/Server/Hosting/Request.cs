using System.Net;

namespace Gorvash.Server;

/// A call as it came in. Nothing in it is trusted yet.
sealed record Request(string Path, string? Data, string? Signature, string? CallId, IPAddress? Sender);
