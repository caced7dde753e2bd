using System.Collections;
using static Stage.Ui;

/// <summary>A sentence about something on a sheet. It stands over it until it has been read.</summary>
public static class SheetTip
{
    private const float Above = 80;
    private const float Width = 330;
    private const int InFront = 20;

    public static IEnumerator Tell(SceneObject sheet, SceneObject about, string words)
    {
        var isRead = false;
        var tip = Tip(words, Width).AsButton().Named("Tip").OnClick(() => isRead = true).Add<Panel>(static panel => panel.Depth = InFront).Build(sheet);
        tip.Position = about.Position;
        tip.LocalPosition += new Vector3(0, Above, 0);
        yield return Wait.Until(() => isRead);
        tip.Destroy();
    }
}
