namespace Orvane.Qkit.Services.Common;

/// <summary>A player who has signed in: who he is, and the token that says so to the services.</summary>
public class ServiceSession
{
    public ServiceSession(string? password, Qid qid, Snid snid, Snuid snuid, long? deviceIdentifier = null)
    {
        if (!Preconditions.True(qid != default, "The Qid passed in cannot be a default Qid")) return;
        Password = password;
        Qid = qid;
        Snid = snid;
        Snuid = snuid;
        DeviceIdentifier = deviceIdentifier;
    }

    public event EventHandler? TokenSet;

    /// <summary>The player's number is another one now.</summary>
    public event EventHandler? PidChanged;

    /// <summary>Of an account that belongs to this computer; others have none.</summary>
    public string? Password { get; }

    public Qid Qid { get; }
    public Pid PlayerId { get; private set; }
    public Snid Snid { get; }
    public Snuid Snuid { get; }
    public string? Token { get; private set; }
    public DateTime Expires { get; private set; }
    public bool HasToken { get; private set; }
    public bool HasPlayerId { get; private set; }
    public long? DeviceIdentifier { get; }

    public bool Ready => HasToken && Expires >= TimeUtil.CurrentDateTime;

    public void SetToken(string? token, DateTime expires)
    {
        if (!Preconditions.NotNull(token, "token")) return;
        Token = token;
        Expires = expires;
        HasToken = true;
        TokenSet.Tell(this, EventArgs.Empty);
    }

    public void SetPlayerId(Pid playerId)
    {
        var changes = playerId != PlayerId;
        PlayerId = playerId;
        HasPlayerId = true;
        if (changes) PidChanged.Tell(this, EventArgs.Empty);
    }
}
