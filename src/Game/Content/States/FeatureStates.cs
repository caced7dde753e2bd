namespace MarzelMatch.DLC.GameDLCSystems;

// What the features ask for before they open: each state says whose it is. The parameters add nothing, they only belong to their state.

public class EOCDlcGameStateParameters : DlcGameState.DlcGameStateParameters;

public class EOCDlcGameState : DlcGameState
{
    public EOCDlcGameState(EOCDlcGameStateParameters parameters) : base(parameters) => Feature = "EOC";
}

public class AdventureEventDlcGameStateParameters : DlcGameState.DlcGameStateParameters;

public class AdventureEventDlcGameState : DlcGameState
{
    public AdventureEventDlcGameState(AdventureEventDlcGameStateParameters parameters) : base(parameters) => Feature = "AdventureEvent";
}

public class DailyLevelDlcGameStateParameters : DlcGameState.DlcGameStateParameters;

public class DailyLevelDlcGameState : DlcGameState
{
    public DailyLevelDlcGameState(DailyLevelDlcGameStateParameters parameters) : base(parameters) => Feature = "DailyLevel";
}

public class RorevUverDlcGameStateParameters : DlcGameState.DlcGameStateParameters;

public class RorevUverDlcGameState : DlcGameState
{
    public RorevUverDlcGameState(RorevUverDlcGameStateParameters parameters) : base(parameters) => Feature = "RorevUver";
}

public class CollectionDlcGameStateParameters : DlcGameState.DlcGameStateParameters;

public class CollectionDlcGameState : DlcGameState
{
    public CollectionDlcGameState(CollectionDlcGameStateParameters parameters) : base(parameters) => Feature = "Collection";
}

public class DailyBonusV3DlcGameStateParameters : DlcGameState.DlcGameStateParameters;

public class DailyBonusV3DlcGameState : DlcGameState
{
    public DailyBonusV3DlcGameState(DailyBonusV3DlcGameStateParameters parameters) : base(parameters) => Feature = "daily_login_v3";
}

public class ZuzuvevedezUrizivDlcGameStateParameters : DlcGameState.DlcGameStateParameters;

public class ZuzuvevedezUrizivDlcGameState : DlcGameState
{
    public ZuzuvevedezUrizivDlcGameState(ZuzuvevedezUrizivDlcGameStateParameters parameters) : base(parameters) => Feature = "choco_champs_feature";
}

public class SalesRevampThemesDlcGameStateParameters : DlcGameState.DlcGameStateParameters;

public class SalesRevampThemesDlcGameState : DlcGameState
{
    public SalesRevampThemesDlcGameState(SalesRevampThemesDlcGameStateParameters parameters) : base(parameters) => Feature = "IAPSalesHelper";
}

public class TestYourLuckDlcGameStateParameters : DlcGameState.DlcGameStateParameters;

public class TestYourLuckDlcGameState : DlcGameState
{
    public TestYourLuckDlcGameState(TestYourLuckDlcGameStateParameters parameters) : base(parameters) => Feature = "TestYourLuck";
}

public class StarSinkDlcGameStateParameters : DlcGameState.DlcGameStateParameters;

public class StarSinkDlcGameState : DlcGameState
{
    public StarSinkDlcGameState(StarSinkDlcGameStateParameters parameters) : base(parameters) => Feature = "star_sink_feature";
}

public class EmojiTaplcGameStateParameters : DlcGameState.DlcGameStateParameters;

public class EmojiTapDlcGameState : DlcGameState
{
    public EmojiTapDlcGameState(EmojiTaplcGameStateParameters parameters) : base(parameters) => Feature = "EmojiTap_QX";
}

public class StickersDlcGameStateParameters : DlcGameState.DlcGameStateParameters;

public class StickersDlcGameState : DlcGameState
{
    public StickersDlcGameState(StickersDlcGameStateParameters parameters) : base(parameters) => Feature = "EmojiTap_QX";
}
