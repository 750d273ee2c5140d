using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Http;
using Server;

namespace ServerHost;

/// <summary>Sees to it that no address takes up more than its share.</summary>
sealed class Doorkeeper(HostOptions options) : IDisposable
{
    /// <summary>Backups on their way at a time. Each may take some 24 MB of memory; the others wait without any.</summary>
    const int MostTransfers = 8, MostOfOneAddress = 4, MostWaiting = 1000;

    readonly PartitionedRateLimiter<(IPAddress, Newcomer)> newcomers = PartitionedRateLimiter.Create<(IPAddress, Newcomer Kind), (IPAddress, Newcomer)>(
        who => RateLimitPartition.GetTokenBucketLimiter(who, _ => PerDay(who.Kind == Newcomer.Account ? options.Accounts : options.Competitors)));

    /// <summary>For the requests that show a secret, since only those bring or fetch a backup.</summary>
    public PartitionedRateLimiter<HttpContext> Transfers { get; } = PartitionedRateLimiter.CreateChained(
        PartitionedRateLimiter.Create<HttpContext, IPAddress>(context => AtOnce(context, AddressOf(context), MostOfOneAddress)),
        PartitionedRateLimiter.Create<HttpContext, IPAddress>(context => AtOnce(context, IPAddress.Any, MostTransfers)));

    public static bool HasSecret(HttpContext context) => context.Request.Headers.Authorization.Count > 0;

    public bool Admits(HttpContext context, Newcomer kind) => newcomers.AttemptAcquire((AddressOf(context), kind)).IsAcquired;

    public void Dispose()
    {
        newcomers.Dispose();
        Transfers.Dispose();
    }

    static RateLimitPartition<IPAddress> AtOnce(HttpContext context, IPAddress of, int count) => HasSecret(context)
        ? RateLimitPartition.GetConcurrencyLimiter(of, _ => new() { PermitLimit = count, QueueLimit = MostWaiting })
        : RateLimitPartition.GetNoLimiter(IPAddress.None);

    static TokenBucketRateLimiterOptions PerDay(int count) =>
        new() { TokenLimit = count, TokensPerPeriod = 1, ReplenishmentPeriod = TimeSpan.FromDays(1) / count };

    /// <summary>The address that a request comes from. Of a long one only the first half, since whoever has one has all that begin like it.</summary>
    static IPAddress AddressOf(HttpContext context)
    {
        var address = context.Connection.RemoteIpAddress ?? IPAddress.None;
        if (address.IsIPv4MappedToIPv6) return address.MapToIPv4();
        return address.AddressFamily == AddressFamily.InterNetworkV6 ? new([.. address.GetAddressBytes()[..8], .. new byte[8]]) : address;
    }
}
