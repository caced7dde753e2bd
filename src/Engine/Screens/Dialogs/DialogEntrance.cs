/// <summary>The parts of a dialog come one after another: first the paper, then its ribbon, then what can be pressed.</summary>
internal static class DialogEntrance
{
    private const float First = .08f;
    private const float Apart = .03f;
    private const float Duration = .24f;
    private const int MostParts = 12;

    public static void Play(SceneObject dialog)
    {
        var number = 0;
        if (dialog.Find("Title") is { } ribbon && ribbon.Get<Widget>() is not null) Pop(ribbon, First);
        foreach (var button in dialog.AllBelow<Button>())
        {
            if (number == MostParts) break;
            if (button.Object.GetAbove<ScrollView>() is null) Pop(button.Object, First + Apart * ++number); // a list moves as one thing
        }
    }

    private static void Pop(SceneObject part, float delay)
    {
        var size = part.LocalScale;
        part.LocalScale = size * .01f;
        part.ScaleTo(size, Duration).With(Ease.OutBack).After(delay);
    }
}
