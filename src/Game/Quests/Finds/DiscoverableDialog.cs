using static Stage.Ui;

/// <summary>What was found: what is written there, what Marzel says about it, and what was with it.</summary>
[Dialog(Results = ["Take"])]
public sealed class DiscoverableDialog : PrizeDialog, IHasLayout
{
    private const float Width = 400;
    private const float PerLetter = 17; // milliseconds
    private const float Pause = 25; // letters, before he answers

    private ProtoDiscoverable? _discoverable;
    private IDisposable? _savePause;
    private SceneObject _body = null!;

    public static void OpenExample() => DoModal<DiscoverableDialog>(JXProtoDatabase.GetDataByType<ProtoDiscoverable>(false)?.Values.First());

    public Element Layout() => Dialog("teal", Say("Discoverable_Title"), Row(26, DialogWords.Marzel(), Column(16).Named("Body").Do(body => _body = body)), 720);

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (setupArgs is not [ProtoDiscoverable discoverable, ..]) return;
        (_discoverable, _savePause) = (discoverable, setupArgs.ElementAtOrDefault(1) as IDisposable);
        Space(Width, 4).Build(_body);
        var slip = Write(discoverable.locString);
        Frame("row", 26, 22, Written(slip, TextStyle.Lead, 0)).Shape(static paper => paper.FixedWidth = Width).Build(_body);
        Written(Write(discoverable.locString2), TextStyle.Body, (slip.Length + Pause) * PerLetter).Shape(static words => words.MostWidth = Width).Build(_body);
        Prizes = [QuestTaskRow.Reward(discoverable.rewardId, discoverable.GetModifiedRewardAmount()).Build(_body)];
        Button("green", Say("Quest_TakeReward"), 220, 64).Named("Take").OnEnter().Answers("Take").Build(_body);
    }

    protected override IReadOnlyList<GameReward> Grant() =>
        DiscoverablesManager.Instance.OrNull()?.ExchangeDiscoverable(_discoverable, _savePause) is { } found ? [found] : [];

    private static string Write(string? key) => string.IsNullOrEmpty(key) ? "" : QLoc.T2("Dialogs", key, "playerName", PlayerNames.Own);

    /// <summary>It appears letter by letter.</summary>
    private static Element Written(string text, TextStyle style, float after) =>
        Text(text, style).Add<UILabelAnimate>(letters => (letters.Animator, letters.AnimateOnStart) = (new() { InitialDelayMilliseconds = after }, true));
}
