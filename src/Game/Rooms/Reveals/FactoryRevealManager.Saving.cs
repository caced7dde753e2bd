using Orvane.Core.Util;

/// <summary>What is remembered from day to day, and whom the texts speak to.</summary>
public partial class FactoryRevealManager
{
    public enum Gender
    {
        Unknown = 0,
        Female = 1,
        Male = 2,

        /// <summary>Chosen once, and taken back.</summary>
        Female_Deselected = 3,

        Male_Deselected = 4,
    }

    private const string UnlockedKey = "ur";
    private const string CompleteKey = "cr";
    private const string NameKey = "playerName";
    private const string GenderKey = "gender";

    /// <summary>Empty until he has told it.</summary>
    public string PlayerName { get; set; } = "";

    public Gender PlayerGender { get; set; }

    /// <summary>For texts that speak to him, and bend with him.</summary>
    public ILocalizerToken PlayerNameToken =>
        QLoc.TN(PlayerNames.Own, PlayerGender is Gender.Male or Gender.Male_Deselected ? QLoc.MASC : QLoc.FEM);

    /// <summary>To a woman, many languages say some things differently.</summary>
    private string WordToPlayer(string? package, string? key) =>
        PlayerGender == Gender.Female && QLoc.Exists(package, key + QLoc.ToWoman) ? key + QLoc.ToWoman : key!;

    /// <param name="source">Where he chose it, for the statistics.</param>
    public void SetPlayerGender(Gender target, string source)
    {
        if (target == PlayerGender) return;
        PlayerGender = target;
        StatManager.TrackCount("dialog", source, "view", target switch { Gender.Female => "female", Gender.Male => "male", _ => "unknown" }, 1);
    }

    public BlobSaveDictionary GetBlobDataToSave() => new()
    {
        { UnlockedKey, ListOf(_unlockedFactoryReveals) },
        { CompleteKey, ListOf(_completeFactoryReveals) },
        { NameKey, PlayerName },
        { GenderKey, (int)PlayerGender },
    };

    public void RestoreFromBlobData(JsonMap data)
    {
        foreach (var list in new[] { _unlockedFactoryReveals, _completeFactoryReveals, _triggeredFactoryReveals, _almostCompleteFactoryReveals }) list.Clear();
        _unlockedFactoryReveals.AddRange(IdsIn(data, UnlockedKey));
        _completeFactoryReveals.AddRange(IdsIn(data, CompleteKey));
        PlayerName = OrvaneUtil.GetOrDefault(data, NameKey, "");
        var gender = (Gender)OrvaneUtil.GetOrDefault(data, GenderKey, 0);
        PlayerGender = Enum.IsDefined(gender) ? gender : Gender.Unknown;
        _dirtyState = true;
        RaiseFactoryRevealChanged(null);
    }

    private static BlobSaveList ListOf(List<string> ids)
    {
        var list = new BlobSaveList();
        foreach (var id in ids) list.Add(id);
        return list;
    }

    private static IEnumerable<string> IdsIn(JsonMap data, string key) =>
        (data.GetValueOrDefault(key) as JsonList ?? []).OfType<string>().Where(static id => id.Length > 0).Distinct();
}
