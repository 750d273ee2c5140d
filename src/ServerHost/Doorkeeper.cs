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
    /// <summary>Backups on their way at a time. Each may take some 24 MB of memory; the others wait without any.</summary>
    const int MostTransfers = 8, MostOfOneAddress = 4, MostWaiting = 1000;
    const int MostConnections = 500;

    /// <summary>A proxy that was named brings everybody.</summary>
    readonly PartitionedRateLimiter<IPAddress> connections = PartitionedRateLimiter.Create<IPAddress, IPAddress>(
        address => address.Equals(ShareOf(options.Proxy))
        ? RateLimitPartition.GetNoLimiter(address)
        : RateLimitPartition.GetConcurrencyLimiter(address, _ => new() { PermitLimit = MostConnections }));

    readonly PartitionedRateLimiter<(IPAddress, Newcomer)> newcomers = PartitionedRateLimiter.Create<(IPAddress, Newcomer Kind), (IPAddress, Newcomer)>(
        who => RateLimitPartition.GetTokenBucketLimiter(who, _ => PerDay(who.Kind == Newcomer.Account ? options.Accounts : options.Competitors)));

    /// <summary>For the requests that show a secret, since only those bring or fetch a backup.</summary>
    public PartitionedRateLimiter<HttpContext> Transfers { get; } = PartitionedRateLimiter.CreateChained(
        PartitionedRateLimiter.Create<HttpContext, IPAddress>(context => AtOnce(context, AddressOf(context), MostOfOneAddress)),
        PartitionedRateLimiter.Create<HttpContext, IPAddress>(context => AtOnce(context, IPAddress.Any, MostTransfers)));

    /// <summary>Closes a connection at once if its address has too many.</summary>
    public ConnectionDelegate Guard(ConnectionDelegate next) => async connection =>
    {
        using var permit = connections.AttemptAcquire(ShareOf((connection.RemoteEndPoint as IPEndPoint)?.Address));
        if (permit.IsAcquired) await next(connection);
    };

    public static bool HasSecret(HttpContext context) => context.Request.Headers.Authorization.Count > 0;

    public bool Admits(HttpContext context, Newcomer kind) => newcomers.AttemptAcquire((AddressOf(context), kind)).IsAcquired;

    public void Dispose()
    {
        connections.Dispose();
        newcomers.Dispose();
        Transfers.Dispose();
    }

    static RateLimitPartition<IPAddress> AtOnce(HttpContext context, IPAddress of, int count) => HasSecret(context)
        ? RateLimitPartition.GetConcurrencyLimiter(of, _ => new() { PermitLimit = count, QueueLimit = MostWaiting })
        : RateLimitPartition.GetNoLimiter(IPAddress.None);

    static TokenBucketRateLimiterOptions PerDay(int count) =>
        new() { TokenLimit = count, TokensPerPeriod = 1, ReplenishmentPeriod = TimeSpan.FromDays(1) / count };

    static IPAddress AddressOf(HttpContext context) => ShareOf(context.Connection.RemoteIpAddress);

    /// <summary>Of a long address only the first half, since whoever has one has all that begin like it.</summary>
    static IPAddress ShareOf(IPAddress? address)
    {
        address ??= IPAddress.None;
        if (address.IsIPv4MappedToIPv6) return address.MapToIPv4();
        return address.AddressFamily == AddressFamily.InterNetworkV6 ? new([.. address.GetAddressBytes()[..8], .. new byte[8]]) : address;
    }
}
