/// <summary>The player's part in the race that goes on.</summary>
public sealed class ZuzuvevedezUrizivContext
{
    private const int NoBucket = -1;
    private const int NeverSeen = -1;

    public TeamEnum TeamColor { get; set; }

    /// <summary>The number of his group, which has a red boat and a blue one.</summary>
    public int Bucket { get; set; } = NoBucket;

    public int Points { get; set; }

    /// <summary>Before the last ones came.</summary>
    public int PointsPrev { get; set; }

    public int MyTeamScore { get; private set; }
    public int OpponentTeamScore { get; private set; }

    /// <summary>What he saw last: his rank from 0, and both boats. Whoever hasn't looked yet has no place from which he could sink.</summary>
    public int LastSeenRank { get; set; } = NeverSeen;

    public (int Own, int Other) LastSeenScores { get; set; }

    public bool IsTeamAssigned => TeamColor != TeamEnum.None && Bucket != NoBucket;

    public void SetTeamScores(int? own, int? other)
    {
        if ((own ?? MyTeamScore) == MyTeamScore && (other ?? OpponentTeamScore) == OpponentTeamScore) return;
        (MyTeamScore, OpponentTeamScore) = (own ?? MyTeamScore, other ?? OpponentTeamScore);
        GameNotifications.RaiseZuzuvevedezUrizivTeamScoresUpdated();
    }

    public void ClearData()
    {
        (TeamColor, Bucket, Points, PointsPrev) = (TeamEnum.None, NoBucket, 0, 0);
        (MyTeamScore, OpponentTeamScore, LastSeenRank, LastSeenScores) = (0, 0, NeverSeen, (0, 0));
    }

    public BlobSaveDictionary GetBlobDataToSave() => new()
    {
        { "b_no", Bucket },
        { "t_c", (int)TeamColor },
        { "c_p", Points },
        { "c_pp", PointsPrev },
        { "mts", MyTeamScore },
        { "ots", OpponentTeamScore },
        { "lsr", LastSeenRank },
        { "lss_0", LastSeenScores.Own },
        { "lss_1", LastSeenScores.Other },
    };

    public void RestoreFromBlobData(JsonMap data)
    {
        Bucket = OrvaneUtil.GetOrDefault(data, "b_no", NoBucket);
        TeamColor = (TeamEnum)Math.Clamp(OrvaneUtil.GetOrDefault(data, "t_c", 0), 0, (int)TeamEnum.Blue);
        Points = OrvaneUtil.GetOrDefault(data, "c_p", 0);
        PointsPrev = OrvaneUtil.GetOrDefault(data, "c_pp", 0);
        MyTeamScore = OrvaneUtil.GetOrDefault(data, "mts", 0);
        OpponentTeamScore = OrvaneUtil.GetOrDefault(data, "ots", 0);
        LastSeenRank = OrvaneUtil.GetOrDefault(data, "lsr", NeverSeen);
        LastSeenScores = (OrvaneUtil.GetOrDefault(data, "lss_0", 0), OrvaneUtil.GetOrDefault(data, "lss_1", 0));
    }
}
