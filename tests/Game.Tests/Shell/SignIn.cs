using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Stage;

namespace Tests;

/// <summary>A player who has signed in before the game starts.</summary>
internal static class SignIn
{
    public static Pid Begin(string password = "a password")
    {
        Packages.Init();
        var client = Packages.ServicesCommon!.Client!;
        var call = client.SimpleRequestJson("auth/registerDevice", WebMethod.Post, new JsonMap { ["snid"] = 24, ["password"] = password }, null);
        while (!call.IsCompleted) World.Tick();
        var answer = call.Result.ResponseValue;
        var session = new ServiceSession(password, new Qid((string)answer["qid"]), Snid.Anonymous, new Snuid((string)answer["userId"]));
        session.SetPlayerId(new Pid((string)answer["playerId"]));
        session.SetToken((string)answer["token"], DateTime.MaxValue);
        client.SetSession(session);
        return session.PlayerId;
    }
}
