using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.LeaderboardV2;

public sealed class SetScoreResult : Result<LeaderboardError>
{
    public SetScoreResult(JsonMap data, LeaderboardId leaderboard, Pid playerId, bool details) : base(null)
    {
        PlayerId = new Pid(playerId.ToString());
        var scores = CollectionsUtil.GetDictionaryOrThrow(data, leaderboard.ToString());
        if (details)
        {
            var entry = CollectionsUtil.GetDictionaryOrThrow(scores, playerId.ToString()!);
            (Bucket, Tier, Score) =
                (CollectionsUtil.GetStringOrThrow(entry, "bucket"), entry.GetValueOrDefault("tier") as string, entry.GetValueOrDefault("score") as long?);
        }
        else CollectionsUtil.GetObjectOrThrow<object>(scores, playerId.ToString()!);
    }

    public SetScoreResult(ErrorInfo<LeaderboardError> error) : base(error)
    {
    }

    public Pid PlayerId { get; }

    /// <summary>Which of several boards of the same name the player is on; known only when details were asked for.</summary>
    public string? Bucket { get; }

    /// <summary>Where he stands now, which may not be what was asked for. Known with the details.</summary>
    public string? Tier { get; }

    /// <inheritdoc cref="Tier"/>
    public long? Score { get; }
}
