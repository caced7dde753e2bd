/// <summary>The black bars of a film, above and below.</summary>
public sealed class CinematicShowHideBars(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        var hud = JXUIManager.HasLoaded ? JXUIManager.Instance!.CurrentHud : null;
        if (!hud.Exists() || hud.GetBelow<CinematicBarsAndFade>(true) is not { } bars) return;
        if (GetBool(1)) bars.ShowBars(GetBool(2, true));
        else bars.HideBars();
    }
}
