using System.Collections;
using static Stage.Ui;

/// <summary>A sentence about something on a sheet. It stands over it until the next click, wherever that is.</summary>
public static class SheetTip
{
    public const float Above = 80;
    private const float Width = 330;
    private const int InFront = 20;

    /// <param name="isKnown">The player has done what it says: then he needn't read it.</param>
    /// <param name="above">So far over its place.</param>
    public static IEnumerator Tell(SceneObject sheet, SceneObject about, string words, Func<bool>? isKnown = null, float above = Above)
    {
        var isRead = false;
        var tip = Tip(words, Width, .5f).AsButton().Named("Tip").Add<OnClickOutside>(click => click.OnClick = [() => isRead = true]).Add<Panel>(static panel => panel.Depth = InFront).Build(sheet);
        while (!isRead && isKnown?.Invoke() != true)
        {
            tip.Position = about.Position; // the sheet may still be coming, or be laid out anew
            tip.LocalPosition += new Vector3(0, above, 0);
            yield return null;
        }

        tip.Destroy();
    }
}
