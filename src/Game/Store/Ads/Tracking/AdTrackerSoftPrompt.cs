using System.Globalization;
using static Stage.Ui;

/// <summary>The game's own question, in two wordings. Either answer is as good as the other.</summary>
[Dialog(ViewModel = typeof(IdfaWatchToEarnViewModel), Results = [Accept])]
public class AdTrackerSoftPrompt : ModalDialog, IHidesHud, IHasLayout
{
    public const string Accept = "accept";

    private SceneObject _v1 = null!;
    private SceneObject _v2 = null!;
    private int _seenCount;

    public Element Layout() => Notice(
        "teal", Say("AdTracking_Title"),
        Icon("hedgehog", 120),
        Text(Say("AdTracking_Body"), TextStyle.Lead).Sized(470).Do(words => _v1 = words),
        Text("", TextStyle.Lead).Sized(470).Shows(nameof(IdfaWatchToEarnViewModel.QuestionAfterOthers)).Do(words => _v2 = words),
        Row(16, Button("white", Say("AdTracking_Deny"), 210, 72).Named("Deny").OnClick(OnCancel).Answers("Close", true),
            Button("green", Say("AdTracking_Allow"), 210, 72).Named("Allow").OnClick(OnAccept).Answers(Accept)),
        Text(Say("AdTracking_Note"), TextStyle.Note));

    public override void Setup(object?[] setupArgs)
    {
        Get<IdfaWatchToEarnViewModel>()?.Initialize(null, null);
        base.Setup(setupArgs);
        _seenCount = setupArgs is [int count, ..] ? count : 0;
        if (!AdTrackerManager.Instance.Exists()) return;
        var isFirst = AdTrackerManager.Variant == "v1";
        (_v1.IsActive, _v2.IsActive) = (isFirst, !isFirst);
        (Kingdom, ClassValue) = ("idfa_soft_prompt", _seenCount > 0 ? "post_w2e" : "first_soft_prompt");
        TrackStat("view");
    }

    public void OnAccept() => TrackStat("click_allow");

    public void OnCancel() => TrackStat("click_dont_allow");

    private void TrackStat(string phylum) =>
        StatManager.TrackCount(AdTrackerManager.Counter, "soft_prompt", phylum, _seenCount.ToString(CultureInfo.InvariantCulture), _seenCount);
}
