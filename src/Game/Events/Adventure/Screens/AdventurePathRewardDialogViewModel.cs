using System.Collections;
using static Stage.Ui;

/// <summary>The end of a way, and what lay there. When it was the last one, the chest opens behind it. What he takes is his before it flies.</summary>
public sealed class AdventurePathRewardDialogViewModel(AdventurePath path, List<AdventureEventReward> found, List<AdventureEventReward> chest)
    : ModalDialog, IHasLayout, IHardwareBackButtonHandler
{
    private SceneObject _body = null!;
    private Label _title = null!;
    private bool _isTaking;

    public static AdventurePathRewardDialogViewModel Example => new(AdventurePath.Example, [], []);

    private bool ShowsChest => found.Count == 0 && chest.Count > 0;

    public Element Layout() => Dialog("green", " ", Column(14).Named("Body").Do(body => _body = body), 760).Title(title => _title = title);

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        GameNotifications.RaiseStartCelebration(chest.Count > 0 ? CelebrationIntensity.Large : CelebrationIntensity.Small);
        foreach (var reward in found) AdventureEventFeatureManager.LogDialogStats("cya_path_reward", "view", path.Id, reward.ToString());
        Show();
    }

    /// <summary>Nobody leaves without what is his.</summary>
    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        flags.CloseDialogInEngine = false;
        Collect();
    }

    private void Show()
    {
        _body.DestroyChildren();
        var rewards = ShowsChest ? chest : found;
        _title.Text = Say(ShowsChest ? "CYOA_001_PathReward_EventComplete_Title" : "CYOA_001_PathReward_Title");
        Space(560, 12).Build(_body);
        (ShowsChest
            ? AdventureHillView.Layout(620, 250).With<AdventureHillView>(static hill => hill.ShowTop())
            : Icon($"way-lock-{path.Id}", 120)).Build(_body);
        Text(ShowsChest ? Say("CYOA_001_PathReward_Event_Complete_Desc") : Say("CYOA_001_PathReward_Desc", "path", path.PathHumanName), TextStyle.Lead)
            .Shape(static box => box.MostWidth = 540)
            .Build(_body);
        RewardCards.Row(rewards).Named("Rewards").Build(_body);
        Button("green", Say("CYOA_001_Take"), 250, 70).Named("Take").OnEnter().OnClick(Collect).Build(_body);
        if (ShowsChest) StatManager.TrackMilestone("adventure_complete", chest.Find(static reward => reward.RewardType == GameRewardType.Sticker)?.Extra ?? "");
        JXEngineNotifications.RaiseAudio(ShowsChest ? "chest_open" : "LockOpened");
        _isTaking = false;
    }

    private void Collect()
    {
        if (_isTaking) return;
        _isTaking = true;
        StartRoutine(Take());
    }

    private IEnumerator Take()
    {
        var isChest = ShowsChest;
        var taken = isChest ? chest : found;
        foreach (var reward in taken)
            AdventureEventFeatureManager.LogDialogStats(isChest ? "cya_adventure_reward" : "cya_path_reward", "click_collect", path.Id, reward.ToString());
        AdventureEventFeatureManager.Instance.OrNull()?.TakeRewards([.. taken], isChest ? "cya_final_reward" : "cya_path_reward");
        if (!isChest) StatManager.TrackMilestone("path_complete", $"{path.Id}--{path.StickerId}");
        yield return RewardFlights.FlyFromOpenSheet(Object, taken, [.. _body.Child("Rewards")!.Children]);
        taken.Clear();
        if (chest.Count > 0) Show();
        else Dialogs.Close(this);
    }
}
