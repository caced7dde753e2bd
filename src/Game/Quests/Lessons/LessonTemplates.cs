using static Stage.Ui;

/// <summary>What lessons show.</summary>
[TemplateBook]
internal static class LessonTemplates
{
    private const float PawSize = 104;

    /// <summary>The paw lies so that the tip of its finger points at the place.</summary>
    private static readonly Vector3 _fingertip = new(28, -42, 0);

    public static void Register()
    {
        Templates.Add("UITemplateFolder/Spotlight", static root => root.Add<Spotlight>().Build());
        Templates.Add("UITemplateFolder/FTUENotif", static root =>
        {
            LessonLayer.Add(root, LessonDepths.Words);
            root.Add<FTUENotifDialog>();
        });
        Templates.Add("UITemplateFolder/FtueSkipButton", static root =>
        {
            LessonLayer.Add(root, LessonDepths.Skip);
            var skip = root.Add<FtueSkipButton>();
            root.Add<ScreenCorner>(corner => (corner.Corner, skip.anchor) = (Vector2.One, corner));
            Button("white", QLoc.T("Dialogs", "Lesson_Skip"), 110)
                .Named("Skip")
                .OnClick(skip.OnClicked)
                .Shape(static box => box.Pivot = Pivot.TopRight)
                .Build(root);
        });
        Templates.Add("UITemplateFolder/FTUEFingerMobile", static root =>
        {
            LessonLayer.Add(root, LessonDepths.Paw);
            root.Add<Paw>();
            root.AddChild("Ring").Add<PictureWidget>(static ring => (ring.PictureName, ring.Width, ring.Height) = ("tap", 92, 92));
            root.AddChild("Trail").Add<PictureWidget>(static trail => (trail.PictureName, trail.Height) = ("way", 26));
            root.AddChild("Sprite", static sprite =>
            {
                sprite.AddChild("Paw", static paw => paw.LocalPosition = _fingertip)
                    .Add<PictureWidget>(static paw => (paw.PictureName, paw.Width, paw.Height) = ("paw", PawSize, PawSize));
                sprite.Add<ClipPlayer>(static clips => clips.Clips.AddRange(
                [
                    new Clip("FTUEFingerMobile_Fadein", .25f).Fade("Paw", (0, 0), (.25f, 1)),
                    new Clip("FTUEFingerMobile_Fadeout", .25f).Fade("Paw", (0, 1), (.25f, 0)),
                ]));
            });
        });
    }
}
