using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;
using Server;

namespace ServerHost;

/// <summary>Sees to it that no address takes up more than its share.</summary>
sealed class Doorkeeper(HostOptions options) : IDisposable
{
    /// <summary>Backups on their way at a time. Each takes up what has come of it; the others wait without any memory.</summary>
    const int MostTransfers = 64, MostOfOneAddress = 4, MostWaiting = 1000;
    /// <summary>Backups in work at a time, for some milliseconds and with up to 20 MB of memory each.</summary>
    const int MostInWork = 8;
    const int MostConnections = 500;

    readonly SemaphoreSlim work = new(MostInWork);

    readonly PartitionedRateLimiter<IPAddress> connections = PartitionedRateLimiter.Create<IPAddress, IPAddress>(
        address => RateLimitPartition.GetConcurrencyLimiter(address, _ => new() { PermitLimit = MostConnections }));

    readonly PartitionedRateLimiter<(IPAddress, Newcomer)> newcomers = PartitionedRateLimiter.Create<(IPAddress, Newcomer Kind), (IPAddress, Newcomer)>(
        who => RateLimitPartition.GetTokenBucketLimiter(who, _ => PerDay(who.Kind == Newcomer.Account ? options.Accounts : options.Competitors)));

    /// <summary>Limits the requests that show a secret, since only those bring or fetch a backup.</summary>
    public PartitionedRateLimiter<HttpContext> Transfers { get; } = PartitionedRateLimiter.CreateChained(
        PartitionedRateLimiter.Create<HttpContext, IPAddress>(context => AtOnce(context, AddressOf(context), MostOfOneAddress)),
        PartitionedRateLimiter.Create<HttpContext, IPAddress>(context => AtOnce(context, IPAddress.Any, MostTransfers)));

    /// <summary>Closes a connection at once if its address has too many. A proxy that was named brings everybody.</summary>
    public ConnectionDelegate Guard(ConnectionDelegate next) => async connection =>
    {
        var address = (connection.RemoteEndPoint as IPEndPoint)?.Address;
        using var permit = IsProxy(address) ? null : connections.AttemptAcquire(ShareOf(address));
        if (permit is not { IsAcquired: false }) await next(connection);
    };

    /// <summary>Does what takes much memory when it is its turn, so that nobody's slow line holds up the others.</summary>
    public async Task<Reply> InTurn(HttpContext context, Func<Task<Reply>> answer)
    {
        if (!HasSecret(context)) return await answer();
        await work.WaitAsync(context.RequestAborted);
        try { return await answer(); }
        finally { work.Release(); }
    }

    public static bool HasSecret(HttpContext context) => context.Request.Headers.Authorization.Count > 0;

    public bool Admits(HttpContext context, Newcomer kind) => newcomers.AttemptAcquire((AddressOf(context), kind)).IsAcquired;

    public void Dispose()
    {
        connections.Dispose();
        newcomers.Dispose();
        Transfers.Dispose();
        work.Dispose();
    }

    static RateLimitPartition<IPAddress> AtOnce(HttpContext context, IPAddress of, int count) => HasSecret(context)
        ? RateLimitPartition.GetConcurrencyLimiter(of, _ => new() { PermitLimit = count, QueueLimit = MostWaiting })
        : RateLimitPartition.GetNoLimiter(IPAddress.None);

    static TokenBucketRateLimiterOptions PerDay(int count) =>
        new() { TokenLimit = count, TokensPerPeriod = 1, ReplenishmentPeriod = TimeSpan.FromDays(1) / count };

    static IPAddress AddressOf(HttpContext context) => ShareOf(context.Connection.RemoteIpAddress);

    bool IsProxy(IPAddress? address) => address != null && options.Proxy != null && address.MapToIPv6().Equals(options.Proxy.MapToIPv6());

    /// <summary>What counts as one address. Of a long one only the first six bytes do: a home may get all that begin like them.</summary>
    static IPAddress ShareOf(IPAddress? address)
    {
        address ??= IPAddress.None;
        if (address.IsIPv4MappedToIPv6) return address.MapToIPv4();
        return address.AddressFamily == AddressFamily.InterNetworkV6 ? new([.. address.GetAddressBytes()[..6], .. new byte[10]]) : address;
    }
}
