using System.Numerics;
using static Stage.Ui;

/// <summary>What belongs to the jam on the board.</summary>
[TemplateBook]
internal static class CommunityTemplates
{
    /// <summary>Lies on a fruit; which sort it is, its picture says.</summary>
    public const string Spoon = "Events/Community/Spoon";

    private const float ToasterSeconds = 1.1f;
    private const float ToasterRise = 60;
    private const int AboveBoard = 40;

    public static void Register() => Templates.Add(Spoon, static root =>
        root.Add<RackAddon2DSpriteBadge>(badge => badge.badgeIcon = root.AddMark("Badge", "jam-on-fruit-wood", -.27f, -.27f, -.03f, .9f)));

    /// <summary>Rises from where the spoon lay.</summary>
    public static void ShowPoints(int points, Vector2 cell, float delay)
    {
        if (GameSession.RackView.OrNull() is not { } view || JXUIManager.Instance.OrNull() is not { } screens) return;
        view.CallLater(delay, () =>
        {
            var toaster = Chip("white", QLoc.T2("Dialogs", "+Amount", "n", LocaleFormatter.formatNumber(points)), "event-jam", 38)
                .Named("Spoons")
                .Add<Panel>(static panel => panel.Depth = AboveBoard)
                .Build(screens.Object);
            toaster.Position = CameraHelper.AvatarSpaceToUISpace(view._root.ToWorld(new Vector3(cell, 0)));
            toaster.MoveTo(toaster.LocalPosition + new Vector3(0, ToasterRise, 0), ToasterSeconds).With(Ease.OutCubic).Then(toaster.Destroy);
            toaster.Get<Panel>()!.FadeTo(0, ToasterSeconds).With(Ease.InQuint);
            JXEngineNotifications.RaiseAudio("SpoonAdded");
        });
    }
}
