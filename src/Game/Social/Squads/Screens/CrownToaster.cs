using System.Numerics;
using static Stage.Ui;

/// <summary>Crowns that the player has just won rise from where he won them.</summary>
public static class CrownToaster
{
    private const float Up = 76;
    private const float Seconds = 1.6f;
    private const int InFront = 5;

    public static void Show(SceneObject from, int crowns)
    {
        if (crowns < 1 || !from.Parent.Exists()) return;
        var risen = from.Parent.AddChild("Crowns", static risen => risen.Add<Panel>(static panel => panel.Depth = InFront));
        Row(6, Icon("crown", 42), Text("+" + LocaleFormatter.formatNumber(crowns), TextStyle.Figure.Sized(32))).Build(risen);
        risen.LocalPosition = from.LocalPosition;
        risen.MoveTo(from.LocalPosition + new Vector3(0, Up, 0), Seconds).With(Ease.OutQuad);
        risen.Get<Panel>()!.FadeTo(0, Seconds / 2).After(Seconds / 2).Then(risen.Destroy);
        JXEngineNotifications.RaiseAudio("CrownEarned");
    }
}
