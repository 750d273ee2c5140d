using Engine.Core;
using Protocol;
using Qel.Composition;
using Qel.Data;
using Qel.Online;
using Server;

namespace Play;

/// <summary>Connects a game to the server that the options name, else to the live one, else to the one that is built in.</summary>
static class ServerChoice
{
    public static NetworkManager Connect(Game game, Options options)
    {
        var terms = ServerTerms.In(game.Scope.Get<Tables>());
        var network = game.Scope.Get<NetworkManager>();
        var address = game.Scope.Get<GNetworkInfo>().AddressOf(options.Server);
        network.Connect(() => address != null ? ServerLine.To(address, terms.HashKey) : ServerLine.To(BuiltIn(game, terms), terms.HashKey));
        return network;
    }

    static BuiltInServer BuiltIn(Game game, Terms terms) =>
        new(terms, game.Files.PathOf("server"), () => game.Wall.Local, Environment.GetEnvironmentVariable(Accounts.OperatorKeyVariable));
}
