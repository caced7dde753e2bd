using static Stage.Ui;

/// <summary>The brook with its three stones, and Marzel as far as he has come.</summary>
public static class BrookCrossing
{
    /// <summary>The near bank and the stones, in the painting.</summary>
    private static readonly Vector2[] _places = [new(150, 506), new(420, 566), new(640, 540), new(858, 568)];

    private const float GiftHeight = 136;

    /// <summary>The near bank, for who hasn't set out.</summary>
    public static Element Bank(float width, float height) => EventView.Layout("brook-crossing", width, height, .2f, static scene =>
    {
        Stones(scene, 2, 0);
        EventView.Thing(scene, "brook-duck", 560, 645, 70);
        EventView.Figure(scene, "marzel", 268, 540, 290, "wave");
    }, 1);

    /// <param name="most">What the crossing brings at best. The gift on the far bank tells it.</param>
    public static Element Layout(float width, float height, int reached, StreakInfo? most) => EventView.Layout("brook-crossing", width, height, .5f, scene =>
    {
        EventView.Thing(scene, "brook-reeds", 318, 575, 144);
        EventView.Thing(scene, "brook-duck", 1000, 632, 66);
        Stones(scene, 3, reached);
        var at = _places[Math.Min(reached, _places.Length - 1)];
        EventView.Figure(scene, "marzel", at.X + (reached == 0 ? 60 : 0), at.Y - 2, 236, reached == 0 ? "wave" : "cheer");
        var gift = EventView.Thing(scene, "brook-gift-4", 1130, 456, GiftHeight);
        gift.Add<HitArea>(static area => area.Size = new(GiftHeight, GiftHeight, 0));
        gift.Add<Button>();
        GiftTip.AddTo(gift, () => Row(
            20, StreakCard.Helpers(most, 72), Text(QLoc.T("Dialogs", "StreakDialog_tooltip"), TextStyle.Body.Sized(30)).Sized(440)));
    }, .8f);

    private static void Stones(SceneObject scene, int count, int reached)
    {
        for (var i = 1; i <= count; i++)
        {
            var (x, y) = (_places[i].X, _places[i].Y);
            EventView.Thing(scene, "brook-ring-2", x, y + 18, 48);
            EventView.Thing(scene, i <= reached ? $"brook-stone-reached-{i}" : $"brook-stone-{i}", x, i <= reached ? y + 2 : y + 12, i <= reached ? 96 : 70);
        }
    }
}
