/// <summary>What stands over a level wherever it is named: "Level 12", "Stall 3".</summary>
public static class LevelTitle
{
    /// <summary>The picture of what it is about, where that isn't its score.</summary>
    public static string EmblemOf(RackDef rackDef) => FactoryRevealManager.GetFactoryRevealFromLevelName(rackDef.LevelName)?.completeIcon ?? rackDef.Kind.Emblem;

    public static string Of(RackDef rackDef) => rackDef is { IsBonusLevel: true, NameOverride: null or "" }
        ? QLoc.T("Dialogs", "PauseDialog_BonusLevel")
        : rackDef.GetFeature<RackFeatureDailyLevel>() is { LevelType: DailyLevelType.Badge } ? QLoc.T("Dialogs", "DailyLevel_Title-b")
        : QLoc.T2("Dialogs", rackDef.Kind.TitleText, "levelName", rackDef.ShownName);
}
