using static Stage.Ui;

/// <summary>The street with its stalls in the evening light: won ones shine, the next one is open, the others are still shut.</summary>
public static class FairStreet
{
    private const float SceneWidth = 1280, SceneHeight = 720;
    private const float First = 142, Between = 249, Foot = 600, Size = 1.3f;

    /// <summary>A piece of it, as large as its box; without an evening that runs, all stalls are shut.</summary>
    public static Element Layout(GoldenTicketRush? rush) => new Element("Street").Do(
        static street => street.Get<Box>()!.Placed = Fit).Do(
        street =>
        {
            street.AddChild("View", view =>
            {
                view.Add<Panel>(static panel => panel.Clips = true);
                view.AddChild("Scene", scene =>
                {
                    scene.AddChild("Ground")
                        .Add<PictureWidget>(static ground =>
                            (ground.PictureName, ground.Width, ground.Height, ground.Depth) = ("fair-street", SceneWidth, SceneHeight, -9));
                    for (var i = 0; i < GoldenTicketManager.NumberOfLevelsInStage; i++) scene.AddChild($"Stall{i + 1}", stall =>
                    {
                        (stall.LocalPosition, stall.LocalScale) = (new(First + i * Between - SceneWidth / 2, SceneHeight / 2 - Foot, 0), new(Size));
                        Stand(stall, StallOf(rush, i));
                    });
                    if (rush == null) return;
                    scene.AddChild("Marzel", marzel =>
                    {
                        marzel.LocalPosition = new(First + (Math.Min(rush.LastLevelBeat, 4) + .48f) * Between - SceneWidth / 2, SceneHeight / 2 - Foot - 34, 0);
                        marzel.Add<FigureWidget>(static widget =>
                            (widget.Figure, widget.Pivot, widget.Height, widget.Depth) = ("marzel", Pivot.Bottom, 175, -3));
                    });
                });
            });
        })
        .Over(.5f, 1, Timer(rush == null ? FairGoal.TimeLeft : rush.GetFormattedTimeToEnd(), 32).Add<FairClock>().Add<Panel>(static above => above.Depth = 1));

    private static void Fit(Box street)
    {
        var (view, scale) = (street.Object.Child("View")!, street.Size.X / SceneWidth);
        view.Get<Panel>()!.BaseClip = Rect.Around(default, street.Size);
        var scene = view.Child("Scene")!;
        (scene.LocalScale, scene.LocalPosition) = (new(scale), new(0, (Foot + 40 - SceneHeight / 2) * scale - street.Size.Y / 2, 0));
    }

    /// <summary>A picture whose foot stands where its object is.</summary>
    public static PictureWidget Stand(SceneObject place, string picture)
    {
        var look = place.Child("Look") ?? place.AddChild("Look");
        var widget = look.GetOrAdd<PictureWidget>();
        (widget.PictureName, widget.Depth) = (picture, -5);
        widget.MakePixelPerfect();
        if (widget.Picture is { } painted) look.LocalPosition = new(painted.Width / 2 - painted.PivotX, painted.PivotY - painted.Height / 2, 0);
        return widget;
    }

    /// <summary>How the stall at that place looks, from 0.</summary>
    public static string StallOf(GoldenTicketRush? rush, int index) =>
        FormattableString.Invariant($"fair-stall-{index + 1}")
            + (rush == null || index > rush.LastLevelBeat ? "-shut" : index < rush.LastLevelBeat ? "-won" : "");
}
