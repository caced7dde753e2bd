using System.Collections;
using static Stage.Ui;

/// <summary>Thanks for watching, and what it has paid: a reward, which flies to where it is counted, or a life when none is given.</summary>
[Dialog(ViewModel = typeof(WatchToEarnCongratsViewModel), Results = ["OK"])]
public class WatchToEarnCongratsDialog : ModalDialog, IHidesHud, IHasLayout
{
    private const float IconHeight = 128;
    private const float TimeToLook = .8f;

    private PictureWidget rewardIcon = null!;

    public Element Layout() => Notice(
        "gold", Say("WatchToEarnCongratsDialog_Title"), Icon("heart", IconHeight).With<PictureWidget>(icon => rewardIcon = icon),
        Text("", TextStyle.Lead).Shows(nameof(WatchToEarnCongratsViewModel.Description)),
        Button("green", Say("OK"), 220, 72).OnEnter().Answers("OK", true));

    /// <summary>What the player gets, in words.</summary>
    public static string Describe(GameReward? reward)
    {
        var (id, amount) = (reward?.RewardId ?? "", reward?.Quantity ?? 1);
        var isTime =
            !id.Contains("Gold", StringComparison.Ordinal) && !id.Contains("Sugar", StringComparison.Ordinal) && id.Contains("Life", StringComparison.Ordinal);
        var item = id.Contains("Gold", StringComparison.Ordinal) ? "gold_name" : id.Contains("Sugar", StringComparison.Ordinal) ? "sugar_name" : "lives_name";
        return Say(
            isTime ? "WatchToEarnCongratsDialog_UnlimitedLife" : "WatchToEarnCongratsDialog_Subtext", "num", amount,
            "itemName", QLoc.TK("Item", item, "", amount), "min", QLoc.TK("Dialogs", "WatchToEarnCongratsDialog_Min", "", amount));
    }

    /// <summary>Gives it, and thanks for watching. Null when nothing can open now; it is his all the same.</summary>
    public static WatchToEarnCongratsDialog? Pay(GameReward reward)
    {
        GameRewardManager.Instance.OrNull()?.GrantRewardImmediate(reward);
        return DoModal<WatchToEarnCongratsDialog>(reward);
    }

    /// <summary>The argument is the reward.</summary>
    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        var reward = setupArgs.ElementAtOrDefault(0) as GameReward;
        if (reward != null) StartRoutine(Fly(reward));
        if (!string.IsNullOrEmpty(reward?.IconName)) rewardIcon.PictureName = reward.IconName;
        Get<WatchToEarnCongratsViewModel>()?.Initialize(
            null, [Say("WatchToEarnCongratsDialog_Title"), reward != null, LocaleFormatter.formatNumber(reward?.Quantity ?? 1, "number"), Describe(reward)]);
    }

    /// <summary>Its picture stays on the sheet. What lies below, like the store, shows by itself what the player has.</summary>
    private IEnumerator Fly(GameReward reward)
    {
        yield return Wait.Seconds(TimeToLook);
        if (JXUIManager.Instance.OrNull()?.OpenDialogs.Any(dialog => dialog.Exists() && dialog.Object != Object) != false) yield break;
        var prize = Icon(reward.IconName ?? "", IconHeight).Add<Panel>(static panel => panel.Depth = 10).Build(rewardIcon.Object);
        yield return RewardFlights.FlyFromOpenSheet(Object, [reward], [prize]);
    }
}

public class WatchToEarnCongratsViewModel : ViewModelBase
{
    public string Title { get; private set; } = "";

    /// <summary>It was a reward, not a life.</summary>
    public bool HC { get; private set; } = true;

    public string Amount { get; private set; } = "";
    public string Description { get; private set; } = "";

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (models is not [string title, bool isReward, string amount, string description, ..]) return;
        (Title, HC, Amount, Description) = (title, isReward, amount, description);
        NotifyAllPropertiesChanged();
    }
}
