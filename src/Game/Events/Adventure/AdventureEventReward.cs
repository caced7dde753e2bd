/// <summary>A reward that knows where on the hill it lay.</summary>
public class AdventureEventReward : GameReward
{
    public const string FinalPathId = "final";

    /// <summary>The step that carries it, from 0.</summary>
    public int LevelIndex;

    /// <summary>Its path, or <see cref="FinalPathId"/> for the chest that asks for all of them.</summary>
    public string? PathId;

    public bool IsFinal => PathId == FinalPathId;

    public static AdventureEventReward Of(AdventureRewardItem item)
    {
        var reward = Create<AdventureEventReward>(
            item.RewardId, Math.Max(1, item.Amount).ToString(System.Globalization.CultureInfo.InvariantCulture), SourceType.Adventure, extra: item.Extra);
        (reward.PathId, reward.LevelIndex) = (item.PathId, Math.Max(0, item.Level - 1));
        return reward;
    }

    public override BlobSaveDictionary GetBlobDataToSave()
    {
        var section = base.GetBlobDataToSave();
        section.Add("LevelIndex", LevelIndex);
        section.Add("AdventureId", PathId);
        return section;
    }

    public override void RestoreFromBlobData(JsonMap data)
    {
        base.RestoreFromBlobData(data);
        LevelIndex = OrvaneUtil.GetOrDefault(data, "LevelIndex", LevelIndex);
        PathId = OrvaneUtil.GetOrDefault(data, "AdventureId", PathId);
    }
}
