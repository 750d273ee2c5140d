using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Extensions.DependencyInjection;
using Protocol;
using Server;

namespace ServerHost;

/// <summary>Hands the body of every POST to the game's server, within the limits of what strangers may take up.</summary>
static class WebHost
{
    /// <summary>A little more than games wait for.</summary>
    static readonly TimeSpan longestRequest = TimeSpan.FromSeconds(20);

    public static async Task<WebApplication> Start(GameServer server, HostOptions options)
    {
        var doorkeeper = new Doorkeeper(options);
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.Listen(options.Listen, options.Port);
            Restrict(kestrel.Limits);
        });
        builder.Services.AddRequestTimeouts(timeouts => timeouts.DefaultPolicy = new() { Timeout = longestRequest });
        builder.Services.AddRateLimiter(limiter =>
        {
            limiter.GlobalLimiter = doorkeeper.Transfers;
            limiter.RejectionStatusCode = StatusCodes.Status429TooManyRequests;
        });
        var web = builder.Build();
        if (options.Proxy is { } proxy) web.UseForwardedHeaders(TellingOf(proxy));
        web.UseRequestTimeouts();
        web.UseRateLimiter();
        web.Run(context => Answer(server, doorkeeper, context));
        web.Lifetime.ApplicationStopped.Register(doorkeeper.Dispose);
        await web.StartAsync();
        return web;
    }

    static void Restrict(KestrelServerLimits limits)
    {
        limits.MaxConcurrentConnections = 10_000;
        limits.RequestHeadersTimeout = TimeSpan.FromSeconds(10);
        // What a connection may send ahead while nobody reads it.
        limits.MaxRequestLineSize = limits.MaxRequestHeadersTotalSize = 8 << 10;
        limits.MaxRequestBufferSize = 16 << 10;
    }

    /// <summary>Anybody can write that header, so only a proxy that was named is believed, and nothing but what it has added itself.</summary>
    static ForwardedHeadersOptions TellingOf(IPAddress proxy)
    {
        var options = new ForwardedHeadersOptions { ForwardedHeaders = ForwardedHeaders.XForwardedFor };
        options.KnownIPNetworks.Clear();
        options.KnownProxies.Clear();
        options.KnownProxies.Add(proxy);
        return options;
    }

    static async Task Answer(GameServer server, Doorkeeper doorkeeper, HttpContext context)
    {
        var reply = HttpMethods.IsPost(context.Request.Method)
            ? await server.Answer(await ReadBody(context), context.Request.Headers.Authorization, kind => doorkeeper.Admits(context, kind))
            : Reply.Refusal(HttpStatusCode.MethodNotAllowed);
        context.Response.StatusCode = (int)reply.Status;
        context.Response.ContentType = "application/x-protobuf";
        context.Response.ContentLength = reply.Body.Length;
        await context.Response.Body.WriteAsync(reply.Body, context.RequestAborted);
    }

    /// <summary>Kestrel refuses what is too large, and nobody without a secret has a backup to send.</summary>
    static async Task<ReadOnlyMemory<byte>> ReadBody(HttpContext context)
    {
        int most = Doorkeeper.HasSecret(context) ? Envelope.Largest : Envelope.LargestWithoutBackup;
        context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = most;
        var body = new MemoryStream((int)Math.Min(context.Request.ContentLength ?? 0, most));
        await context.Request.Body.CopyToAsync(body, context.RequestAborted);
        return body.GetBuffer().AsMemory(0, (int)body.Length);
    }
}
