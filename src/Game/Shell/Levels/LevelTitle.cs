/// <summary>What stands over a level wherever it is named: "Level 12", "Stall 3".</summary>
public static class LevelTitle
{
    /// <summary>The picture of what it is about, where that isn't its score.</summary>
    public static string EmblemOf(RackDef rackDef) => FactoryRevealManager.GetFactoryRevealFromLevelName(rackDef.LevelName)?.completeIcon
        ?? (rackDef.Level is { } level ? rackDef.Kind.EmblemOf?.Invoke(level) : null) ?? rackDef.Kind.Emblem;

    public static string Of(RackDef rackDef) => rackDef is { IsBonusLevel: true, NameOverride: null or "" }
        ? QLoc.T("Dialogs", "PauseDialog_BonusLevel")
        : rackDef.GetFeature<RackFeatureDailyLevel>() is { LevelType: DailyLevelType.Badge } ? QLoc.T("Dialogs", "DailyLevel_Title-b")
        : Of(rackDef.Level, rackDef.ShownName);

    /// <param name="level">Null for a script from a file.</param>
    /// <param name="name">For most a number.</param>
    public static string Of(ProtoArcadeLevel? level, object? name)
    {
        var kind = level?.Kind ?? LevelKind.Journey;
        return QLoc.T2("Dialogs", kind.TitleText, "levelName", name, "place", level == null ? null : kind.PlaceOf?.Invoke(level));
    }
}
