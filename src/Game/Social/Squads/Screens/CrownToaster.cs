using static Stage.Ui;

/// <summary>Crowns that the player has just won rise from where he won them.</summary>
public static class CrownToaster
{
    private const float Up = 70;
    private const float Seconds = 1.4f;

    public static void Show(SceneObject from, int crowns)
    {
        if (crowns < 1 || !from.Parent.Exists()) return;
        var risen = Row(6, Icon("crown", 40), Text("+" + LocaleFormatter.formatNumber(crowns), TextStyle.Figure.Sized(30))).Named("Crowns").Loose().Add<Panel>(static panel => panel.Depth = 5).Build(from.Parent);
        risen.LocalPosition = from.LocalPosition;
        risen.MoveTo(from.LocalPosition + new System.Numerics.Vector3(0, Up, 0), Seconds).With(Ease.OutQuad);
        risen.Get<Panel>()!.FadeTo(0, Seconds / 2).After(Seconds / 2).Then(risen.Destroy);
        JXEngineNotifications.RaiseAudio("CrownEarned");
    }
}
