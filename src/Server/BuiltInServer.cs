namespace Server;

/// <summary>The server within the game's own program: requests go to it in place of the network, and no port is opened.</summary>
public sealed class BuiltInServer : HttpMessageHandler
{
    readonly Database database;
    readonly GameServer server;

    /// <param name="folder">Where it keeps its file.</param>
    /// <param name="now">The game's local time.</param>
    public BuiltInServer(Terms terms, string folder, Func<DateTime> now, string? operatorKey = null)
    {
        database = new SqliteDatabase(folder);
        server = new(terms, database, now) { OperatorKey = operatorKey };
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
    {
        byte[] body = request.Content == null ? [] : await request.Content.ReadAsByteArrayAsync(cancellation).ConfigureAwait(false);
        string? authorization = request.Headers.Authorization?.ToString();
        var reply = await Task.Run(() => server.Answer(body, authorization)).WaitAsync(cancellation).ConfigureAwait(false);
        return new(reply.Status) { Content = new ByteArrayContent(reply.Body) };
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing) database.Dispose();
        base.Dispose(disposing);
    }
}
