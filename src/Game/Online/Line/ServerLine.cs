using System.Net.Http.Headers;
using Protocol;

namespace Qel.Online;

/// <summary>Posts envelopes to one server. May be used on any thread.</summary>
sealed class ServerLine(Uri address, HttpMessageHandler handler, int hashKey) : IDisposable
{
    static readonly Uri builtInAddress = new("http://localhost/built-in");
    readonly HttpClient http = new(handler) { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = Envelope.Largest };

    public string Address => address.AbsoluteUri;
    public bool IsBuiltIn => address == builtInAddress;
    /// <summary>In real time, however fast the game runs.</summary>
    public TimeSpan Patience { get; init; } = TimeSpan.FromSeconds(15);

    /// <summary>Whether nobody on the way can read along.</summary>
    public bool IsPrivate => address.Scheme == Uri.UriSchemeHttps || address.IsLoopback;

    /// <summary>A line over the network. Neither a redirection nor a proxy may take a secret where it was not meant to go.</summary>
    public static ServerLine To(Uri address, int hashKey) =>
        new(address, new SocketsHttpHandler { AllowAutoRedirect = false, UseProxy = !address.IsLoopback }, hashKey);

    /// <summary>A line to a server within this program.</summary>
    public static ServerLine To(HttpMessageHandler builtIn, int hashKey) => new(builtInAddress, builtIn, hashKey);

    /// <summary>The body of the reply; null if there is none in time, or a refusal.</summary>
    /// <param name="secret">Proves whose request it is. Where it is not safe, nothing is sent.</param>
    public async Task<byte[]?> PostServer(Envelope envelope, string? secret = null)
    {
        if (secret != null && !IsPrivate) return null;
        try
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, address) { Content = new ByteArrayContent(envelope.Seal(hashKey)) };
            request.Headers.Add("ContentType", "application/x-www-form-urlencoded");
            request.Headers.Add("Method", "POST");
            if (secret != null) request.Headers.Authorization = new AuthenticationHeaderValue(Accounts.Scheme, secret);
            using var patience = new CancellationTokenSource(Patience);
            using var reply = await http.SendAsync(request, patience.Token).ConfigureAwait(false);
            return reply.IsSuccessStatusCode ? await reply.Content.ReadAsByteArrayAsync().ConfigureAwait(false) : null;
        }
        catch (Exception problem) when (problem is HttpRequestException or OperationCanceledException or ObjectDisposedException or FormatException)
        {
            return null;
        }
    }

    public void Dispose() => http.Dispose();
}
