/// <summary>After a won level the player sees his kite climb.</summary>
[TemplateBook]
public sealed class LeaguesPostLevelWinWidget : EventPostLevelWinWidget
{
    public const string Path = "UITemplateFolder/Leagues_PostLevelWin";

    /// <summary>Its sheet closes by itself, unless the player is watching a clip.</summary>
    public override float LongestWait => float.PositiveInfinity;

    public static void Register() => Templates.Add(Path, static widget => widget.Add<LeaguesPostLevelWinWidget>());

    public override void Initialize(IEventTypeContext context)
    {
        if (context is LeaguesEventContext { InLevelEventItemAmount: > 0 } leagues) Dialogs.Open(new LeaguesWinDialog(leagues.Owner)).OnCompleted(Close);
        else Close();
    }

    public override void Close()
    {
        base.Close();
        LeaguesEventFeatureManager.Instance.OrNull()?.EventContext.ResetInLevelEventItemAmount();
    }
}
