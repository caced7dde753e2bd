using static Stage.Ui;

/// <summary>All nine hills, from the molehill up to the moon. The player's kite flies over his.</summary>
/// <param name="before">The hill from which he comes when a week has just been settled: before his eyes his kite flies on from there.</param>
public sealed class LeaguesHelpDialog(LeaguesEventFeatureManager manager, int? before = null) : ModalDialog, IHasLayout
{
    private const string Range = "kite-range";
    private const float SecondsToFly = 1.6f;

    /// <summary>Where their signs stand in the painting.</summary>
    private static readonly Vector2[] _places =
        [new(112, 566), new(262, 596), new(398, 516), new(544, 574), new(672, 470), new(812, 528), new(920, 390), new(1060, 436), new(1168, 262)];

    public static LeaguesHelpDialog Example => new(LeaguesEventFeatureManager.Example);

    public Element Layout()
    {
        var context = manager.EventContext;
        var hill = Say(context.CurrentTierData?.tierNameLocKey ?? "");
        var text = Say("Leagues_YouFlyFrom", "name", hill);
        if (context is { CurrentTierData: { promotionMaxRank: > 0 and var count }, NextTierData: { } next })
            text += " " + Say("Leagues_Zone_Up", "num", count, "name", Say(next.tierNameLocKey ?? ""));
        return Dialog("blue", Say("Leagues_AllHills"), Column(
            12, Space(10, 12),
            WideSheet.View(
                new(860, 430), new(620, 349),
                (width, height) => EventView.Layout(Range, width, height, .5f, scene => Build(scene, context.Tier, before ?? context.Tier))),
            Text(text, TextStyle.Lead.Sized(21)).Turning(static (box, _) => box.MostWidth = WideSheet.IsNarrow ? 620 : 860),
            Text(Say($"lg_tier_{context.Tier}_description"), TextStyle.Note),
            Button("green", Say(before == null ? "Leagues_BackToKites" : "OK"), 300, 66).OnEnter().Answers("Close")), 980).CanClose();
    }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (before == null) StatManager.TrackCount("leagues", "info_dialog", "view", 1);
    }

    public override void OnClose()
    {
        base.OnClose();
        if (before == null) StatManager.TrackCount("leagues", "info_dialog", "click_close", 1);
    }

    private static void Build(SceneObject scene, int tier, int before)
    {
        foreach (var hill in LeaguesEventContext.AllTierData)
        {
            if (hill.tier >= _places.Length) continue;
            var (x, y) = (_places[hill.tier].X, _places[hill.tier].Y);
            if (hill.tier == tier) Fly(scene, _places[tier], _places[Math.Min(before, _places.Length - 1)]);
            var sign = EventView.Thing(scene, hill.tierIcon ?? "", x, y, hill.tier == tier ? 130 : 96, 3);
            if (hill.tier > tier + 1) sign.Get<PictureWidget>()!.Alpha = .82f;
        }
    }

    private static void Fly(SceneObject scene, Vector2 to, Vector2 from)
    {
        var own = scene.AddChild("Own");
        KiteSky.Fly(own, "red", to.X + 40, to.Y - 260, 1.2f, new(to.X + 24, to.Y - 40));
        if (from == to) return;
        own.LocalPosition = new(from.X - to.X, to.Y - from.Y, 0);
        own.MoveTo(Vector3.Zero, SecondsToFly).After(.8f).With(Ease.InOutSine);
    }
}
