using Orvane.Qkit.Services.Auth;
using Orvane.Qkit.Services.Common;

namespace Orvane.SocialAuth.Common;

/// <summary>One network comes first: its session speaks for the player in all calls, and the others are tied to it.</summary>
public sealed class LoginAuthStrategy(
    SocialAuthCommonSettings? settings, Snid primarySnid, LoginStyle loginStyle, PlayerIdServiceBase playerIdService,
    IdentitiesServiceBase identitiesService, ServiceClientBase serviceClient)
    : AuthStrategyBase
{
    private const string LeftKey = "Orvane_SocialAuth_HasLeft";

    private readonly Dictionary<Qid, ServiceSession> _sessions = new(1);
    private Qid _primaryQid;
    private bool _isSettling;

    /// <summary>Keeps the note that somebody has signed out, until the publisher has heard of it. Without preferences the note ends with the game.</summary>
    public PreferencesBase? Preferences { get; init; }

    /// <summary>Stands behind the names of what is kept: each server has its own people.</summary>
    public string Place { get; init; } = "";

    private bool HasLeft
    {
        get => field || Preferences?.GetInt(LeftKey + Place) == 1;
        set
        {
            if (value == HasLeft) return;
            field = value;
            Preferences?.SetInt(LeftKey + Place, value ? 1 : 0);
            Preferences?.Save();
        }
    }

    public LoginAuthStrategy(
        Snid primarySnid, LoginStyle loginStyle, PlayerIdServiceBase playerIdService, IdentitiesServiceBase identitiesService, ServiceClientBase serviceClient)
        : this(null, primarySnid, loginStyle, playerIdService, identitiesService, serviceClient)
    {
    }

    public override Task<Result> RegisterSession(ServiceSession session) => RegisterSession(session, false);

    public override async Task<Result> RegisterSession(ServiceSession session, bool isNewQid)
    {
        if (session.Snid == primarySnid)
        {
            _primaryQid = session.Qid;
            if (isNewQid) SocialAuthTracker.LogPrimaryQidAssigned(settings, session.Snid, session.Qid);
        }

        // Who comes with another account of the same network isn't the one from before any more.
        foreach (var former in _sessions.Values.Where(other => other.Snid == session.Snid).ToArray()) _sessions.Remove(former.Qid);
        _sessions[session.Qid] = session;
        if (session.Qid == _primaryQid && HasLeft)
        {
            session.SetPlayerId(Pid.FromQid(session.Qid)); // never again the one who has left, whatever the publisher still thinks
            await Settle().InPlace();
            return Result.Success();
        }

        var found = await playerIdService.GetPidsForPrimaryQids(session, [session.Qid]).InPlace();
        if (!found.IsSuccessful) // without the network, the player that was known last is still the same
            return session.HasPlayerId ? Result.Success() : Result.Error(null, "Get Pids call failed unexpectedly.", found.ErrorInfo);
        if (found.QidMappings!.TryGetValue(session.Qid, out var info)) session.SetPlayerId(info.PlayerId);
        else if (loginStyle == LoginStyle.BlobFree && session.Qid == _primaryQid) return await AssignOwn(session).InPlace();
        return Result.Success();
    }

    public override Task<Result> Associate(Qid qid) => CallLoginAndSyncPids();

    public override Task<Result> Settle() =>
        HasLeft && !_isSettling && _sessions.ContainsKey(_primaryQid) ? CallLoginAndSyncPids() : Task.FromResult(Result.Success());

    public override Task FinalizeAuthentication(Qid qid)
    {
        if (qid == _primaryQid && _sessions.TryGetValue(qid, out var session)) serviceClient.SetSession(session);
        return Task.CompletedTask;
    }

    public override async Task<Result> Disassociate(Qid qid)
    {
        _sessions.Remove(qid);
        if (qid != _primaryQid)
        {
            HasLeft = true;
            var login = await CallLoginAndSyncPids().InPlace();
            if (HasLeft && _sessions.TryGetValue(_primaryQid, out var primary)) ChangePlayer(primary, Pid.FromQid(_primaryQid));
            return login;
        }

        serviceClient.SetSession(null);
        _primaryQid = default;
        return Result.Success();
    }

    private async Task<Result> AssignOwn(ServiceSession session)
    {
        var pid = Pid.FromQid(session.Qid);
        var assigned = await playerIdService.Assign(pid, session).InPlace();
        if (!assigned.IsSuccessful) return Result.Error(assigned.ErrorInfo!);
        session.SetPlayerId(pid);
        return Result.Success();
    }

    private async Task<Result> CallLoginAndSyncPids()
    {
        if (!_sessions.TryGetValue(_primaryQid, out var primary)) return Result.Error(null, "Nobody is signed in to whom other accounts could be tied.");
        ServiceSession[] others = [.. _sessions.Values.Where(session => session != primary)];
        _isSettling = true;
        var call = await identitiesService.Login(primary, others, loginStyle).Ended();
        _isSettling = false;
        var login = await call.InPlace();
        if (!login.IsSuccessful) return login.ResetErrorCheck();
        HasLeft = false;
        ChangePlayer(primary, login.PrimaryPid);
        foreach (var session in _sessions.Values)
            if (login.Identities!.TryGetValue(session.Qid, out var info)) ChangePlayer(session, info.PlayerId);
        return Result.Success();
    }

    private void ChangePlayer(ServiceSession session, Pid player)
    {
        var (had, old) = (session.HasPlayerId, session.PlayerId);
        if (!had || old != player) session.SetPlayerId(player);
        if (had && old != player) SocialAuthTracker.LogPidSwapped(settings, session.Snid, old, player);
    }
}
