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
    /// <summary>Bytes that a connection may send while nobody reads them. Kestrel reads so much of each before it takes the next.</summary>
    const int ahead = 32 << 10;
    /// <summary>Bytes of memory for a request of which nothing has come yet. The length that it promises may be a lie.</summary>
    const int FirstBlock = 64 << 10;

    public static async Task<WebApplication> Start(GameServer server, HostOptions options)
    {
        var doorkeeper = new Doorkeeper(options);
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().UseSockets(sockets => (sockets.MaxReadBufferSize, sockets.Backlog) = (ahead, 4096)).ConfigureKestrel(kestrel =>
        {
            kestrel.Listen(options.Listen, options.Port, port => port.Use(doorkeeper.Guard));
            Restrict(kestrel.Limits);
            if (options.Proxy == null) kestrel.Limits.KeepAliveTimeout = options.Patience; // a proxy keeps its connections for the next player
        });
        builder.Services.AddRequestTimeouts(timeouts => timeouts.DefaultPolicy = new() { Timeout = options.Patience });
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
        limits.MaxConcurrentConnections = 5_000;
        limits.RequestHeadersTimeout = TimeSpan.FromSeconds(10);
        limits.MaxRequestHeadersTotalSize = 4 << 10; // games send some 300 bytes, and a proxy adds as many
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
            ? await AnswerPost(server, doorkeeper, context)
            : Reply.Refusal(HttpStatusCode.MethodNotAllowed);
        context.Response.StatusCode = (int)reply.Status;
        context.Response.ContentType = "application/x-protobuf";
        context.Response.ContentLength = reply.Body.Length;
        await context.Response.Body.WriteAsync(reply.Body, context.RequestAborted);
    }

    /// <summary>Answers a POST. Kestrel refuses what is too large, and nobody without a secret has a backup to send.</summary>
    static async Task<Reply> AnswerPost(GameServer server, Doorkeeper doorkeeper, HttpContext context)
    {
        int most = Doorkeeper.HasSecret(context) ? Envelope.Largest : Envelope.LargestWithoutBackup;
        context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = most;
        var body = new MemoryStream((int)Math.Min(FirstBlock, context.Request.ContentLength ?? 0)); // doubled when it is full
        await context.Request.Body.CopyToAsync(body, context.RequestAborted);
        return await doorkeeper.InTurn(context, () => server.Answer(
            body.GetBuffer().AsMemory(0, (int)body.Length), context.Request.Headers.Authorization, kind => doorkeeper.Admits(context, kind)));
    }
}
