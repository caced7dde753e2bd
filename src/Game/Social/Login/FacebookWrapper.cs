using Orvane.Core.JsonUtil;
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Orvane.SocialAuth.Facebook;

namespace MarzelMatch.SocialAuth;

/// <summary>The network of people that this game knows: the circle of those who play at the same server.</summary>
public sealed class FacebookWrapper(ServiceClientBase client, string place) : FacebookWrapperBase
{
    private readonly string _key = "circle" + place;
    private FacebookAccessToken? _token;

    /// <summary>Who plays for himself needs no name: he gets one, with a word that stays on this computer.</summary>
    public bool AsksForName { get; set; } = true;

    /// <summary>He was asked for his name, and has closed the question himself: that is no failure of which he must hear.</summary>
    public bool HasTurnedBack { get; set; }

    public override bool IsInitialized => true;
    public override bool IsLoggedIn => CurrentAccessToken != null;
    public override FacebookAccessToken? CurrentAccessToken => _token ??= Read();

    public override Task Init(string appId) => Task.CompletedTask;

    public override Task<FacebookLoginResult> Login(IEnumerable<string> permissions)
    {
        Logout(); // whoever sits here now says who he is, and isn't the one from before
        if (!AsksForName) return SignInAlone();
        var outcome = new TaskCompletionSource<FacebookLoginResult>();
        if (ModalDialog.DoModal<CircleDialog>((Func<string, string, Task<string?>>)SignIn) is not { } dialog)
            return Task.FromResult(new FacebookLoginResult(null, "Nobody can be asked now.", null, null, false));
        dialog.Get<JXDialog>()!.CloseDelegate += () =>
        {
            HasTurnedBack = CurrentAccessToken == null;
            outcome.TrySetResult(new FacebookLoginResult(CurrentAccessToken, null, null, null, HasTurnedBack));
        };
        return outcome.Task;
    }

    public override void Logout()
    {
        SecretStore.Delete(_key);
        _token = null;
    }

    public override async Task<JsonMap?> Call(string path, WebMethod method, JsonMap? request = null) =>
        await client.RequestJson("circle/" + path, method, request)
            .Ended() is { IsCompletedSuccessfully: true, Result: { IsSuccessful: true, ResponseValue: var answer } }
            ? answer
            : null;

    private async Task<FacebookLoginResult> SignInAlone()
    {
        var known = SecretStore.Read(_key + "word")?.Split('\n');
        var (name, word) = known is [var own, var kept] ? (own, kept) : ($"{PlayerNames.Own} {Guid.NewGuid().ToString()[..4]}", Guid.NewGuid().ToString());
        var fault = await SignIn(name, word);
        if (fault == null) SecretStore.Write(_key + "word", $"{name}\n{word}");
        return new FacebookLoginResult(CurrentAccessToken, fault, null, null, false);
    }

    /// <summary>Null when it went well, otherwise the key of the text that says why not.</summary>
    private async Task<string?> SignIn(string name, string word)
    {
        var ended = await client.RequestJson("auth/circle", WebMethod.Post, new JsonMap { ["name"] = name, ["word"] = word }).Ended();
        if (!ended.IsCompletedSuccessfully) return "Circle_Unreachable";
        if (!ended.Result.IsSuccessful)
            return ended.Result.Response?.GetHeader("ERROR-CATEGORY") switch
            {
                "circle.taken" => "Circle_Taken",
                "circle.tooMany" => "Circle_TooMany",
                "circle.invalid" => "Circle_Invalid",
                _ => "Circle_Unreachable",
            };
        SecretStore.Write(_key, Json.Serialize(ended.Result.ResponseValue)!);
        _token = null;
        return null;
    }

    private FacebookAccessToken? Read()
    {
        try
        {
            return SecretStore.Read(_key) is { } text
                && Json.Deserialize(text) is JsonMap known
                && CollectionsUtil.GetString(known, "name") is { Length: > 0 } name
                ? new FacebookAccessToken(
                    CollectionsUtil.GetString(known, "token"),
                    TimeUtil.TimestampToDateTime(CollectionsUtil.GetLong(known, "expires")),
                    [], name, null)
                : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null; // the next look may find it
        }
    }
}
