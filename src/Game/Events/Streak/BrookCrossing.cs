using System.Collections;
using static Stage.Ui;

/// <summary>The brook with its three stones, and Marzel as far as he has come.</summary>
public static class BrookCrossing
{
    /// <summary>The near bank and the stones, in the painting.</summary>
    private static readonly Vector2[] _places = [new(150, 506), new(420, 566), new(640, 540), new(858, 568)];

    private const float GiftHeight = 136;
    private const float FirstLook = .6f, HopTime = .45f, HopHeight = 80;

    /// <summary>The near bank, for who hasn't set out.</summary>
    public static Element Bank(float width, float height) => EventView.Layout("brook-crossing", width, height, .2f, static scene =>
    {
        Stones(scene, 2, 0);
        EventView.Thing(scene, "brook-duck", 560, 645, 70);
        EventView.Figure(scene, "marzel", 268, 540, 290, "wave");
    }, 1);

    /// <param name="most">What the crossing brings at best. The gift on the far bank tells it.</param>
    /// <param name="isWet">He has slipped, and isn't in the mood to wave.</param>
    public static Element Layout(float width, float height, int reached, StreakInfo? most, bool isWet = false) =>
        EventView.Layout("brook-crossing", width, height, .5f, scene =>
        {
            EventView.Thing(scene, "brook-reeds", 318, 575, 144);
            EventView.Thing(scene, "brook-duck", 1000, 632, 66);
            Stones(scene, 3, reached);
            EventView.Figure(scene, "marzel", 0, 0, 236, isWet ? "idle" : reached == 0 ? "wave" : "cheer");
            scene.Child("marzel")!.LocalPosition = PlaceOf(reached);
            var gift = EventView.Thing(scene, "brook-gift-4", 1130, 456, GiftHeight);
            gift.Add<HitArea>(static area => area.Size = new(GiftHeight, GiftHeight, 0));
            gift.Add<Button>();
            GiftTip.AddTo(gift, () => Row(
                20, StreakCard.Helpers(most, 72), Text(QLoc.T("Dialogs", "StreakDialog_tooltip"), TextStyle.Body.Sized(30)).Sized(440)));
        }, .8f);

    /// <summary>From the stone before it, or from the bank, onto the one that he has reached.</summary>
    public static IEnumerator Hop(SceneObject marzel, int reached)
    {
        var (from, to) = (PlaceOf(reached - 1), PlaceOf(reached));
        marzel.LocalPosition = from;
        yield return Wait.Seconds(FirstLook);
        for (var share = 0f; share < 1 && marzel.Exists(); share += StageClock.Delta / HopTime)
        {
            marzel.LocalPosition = Vector3.Lerp(from, to, share) + new Vector3(0, HopHeight * 4 * share * (1 - share), 0);
            yield return null;
        }

        if (!marzel.Exists()) yield break;
        marzel.LocalPosition = to;
        JXEngineNotifications.RaiseAudio($"BrookStone_{Math.Min(reached, _places.Length - 1)}");
    }

    /// <summary>Of his feet; 0 is the near bank.</summary>
    private static Vector3 PlaceOf(int stone)
    {
        var at = _places[Math.Min(stone, _places.Length - 1)];
        return EventView.At(at.X + (stone == 0 ? 60 : 0), at.Y - 2);
    }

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
