using System.Numerics;
using static Stage.Ui;

/// <summary>The wind that a piece has brought rises from it, before the points of that place; from their middle when there were several.</summary>
public static class LeaguesPointsToaster
{
    private const float Seconds = 1.1f;
    private const float Rise = 60;

    public static void Show(int points, List<Vector2> cells, LeaguesBooster? booster, float delay)
    {
        if (cells.Count == 0 || GameSession.RackView.OrNull() is not { } view) return;
        var middle = cells.Aggregate(Vector2.Zero, static (sum, cell) => sum + cell) / cells.Count;
        if (delay > 0) view.CallLater(delay, () => Show(view, points, middle, booster));
        else Show(view, points, middle, booster);
    }

    private static void Show(RackView view, int points, Vector2 middle, LeaguesBooster? booster)
    {
        if (JXUIManager.Instance.OrNull() is not { } screens) return;
        var toast = Chip("white", QLoc.T2("Dialogs", "Leagues_Toaster", "num", points), booster?.Icon ?? "kite-wind", 38)
            .Named("Wind")
            .Add<Panel>(static panel => panel.Depth = BoardTexts.Foremost + 1)
            .Build(screens.Object);
        toast.Position = CameraHelper.AvatarSpaceToUISpace(view._root.ToWorld(new Vector3(middle, 0)));
        toast.MoveTo(toast.LocalPosition + new Vector3(0, Rise, 0), Seconds).With(Ease.OutCubic).Then(toast.Destroy);
        toast.Get<Panel>()!.FadeTo(0, Seconds).With(Ease.InQuint);
        JXEngineNotifications.RaiseAudio("KiteWind");
    }
}
