using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Protocol;
using Server;

namespace ServerHost;

/// <summary>Hands the body of every POST to the game's server.</summary>
static class WebHost
{
    public static async Task<WebApplication> Start(GameServer server, IPAddress address, int port)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => kestrel.Listen(address, port));
        var web = builder.Build();
        web.Run(context => Answer(server, context));
        await web.StartAsync();
        return web;
    }

    static async Task Answer(GameServer server, HttpContext context)
    {
        var reply = HttpMethods.IsPost(context.Request.Method)
            ? server.Answer(await ReadBody(context.Request), context.Request.Headers.Authorization)
            : Reply.Refusal(HttpStatusCode.MethodNotAllowed);
        context.Response.StatusCode = (int)reply.Status;
        context.Response.ContentType = "application/x-protobuf";
        context.Response.ContentLength = reply.Body.Length;
        await context.Response.Body.WriteAsync(reply.Body);
    }

    /// <summary>Stops as soon as it is too large, which the server then says.</summary>
    static async Task<ReadOnlyMemory<byte>> ReadBody(HttpRequest request)
    {
        var body = new MemoryStream();
        for (bool isWhole = false; !isWhole && body.Length <= Envelope.Largest;)
        {
            var arrived = await request.BodyReader.ReadAsync();
            foreach (var piece in arrived.Buffer) body.Write(piece.Span);
            request.BodyReader.AdvanceTo(arrived.Buffer.End);
            isWhole = arrived.IsCompleted;
        }
        return body.GetBuffer().AsMemory(0, (int)body.Length);
    }
}
