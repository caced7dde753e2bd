using static Stage.Ui;

/// <summary>Beside the hill: the chest with a lock for each way, how far he is on them, and the way on.</summary>
public sealed partial class AdventureEventViewModelDialog
{
    private void Refresh()
    {
        _title.Text = Manager.OrNull()?.CurrentAdventurePath is { } chosen ? chosen.PathHumanName : Say("CYOA_001_Header");
        _side.DestroyChildren();
        if (Manager.OrNull() is not { } manager) return;
        var paths = manager.GetAllPaths() ?? [];
        Chest(paths).AsButton().Named("Chest").OnClick(OnPrizeButton).Build(_side);
        Text(Say("CYOA_001_Locks", "num", paths.Count(static path => path.IsComplete)), TextStyle.Lead.Sized(20)).Build(_side);
        foreach (var path in paths) Way(path, manager).Build(_side);
        Space(0, 2).Build(_side);
        if (manager.HasSelectedAPath && !manager.InRewardState && !_isBusy)
            Button("green", Say("CYOA_001_Play"), 250, 70).Named("Play").OnEnter().OnClick(OnPlayButton).Build(_side);
        else Space(0, 70).Build(_side);
    }

    /// <summary>The locks of the ways that he hasn't walked yet hang on it.</summary>
    private static Element Chest(List<AdventurePath> paths)
    {
        var chest = Icon("way-chest", 168);
        for (var i = 0; i < paths.Count; i++)
            if (!paths[i].IsComplete) chest.Over(.5f, .63f, Icon("way-lock-" + paths[i].Id, 44), -41 + 35 * i);
        return chest;
    }

    private Element Way(AdventurePath path, AdventureEventFeatureManager manager)
    {
        var canChoose = manager.SeenDialogFTUE && !manager.HasSelectedAPath && !path.IsComplete;
        var end = path.IsComplete
            ? Mark("tick", 24, TextStyle.Ink)
            : Text(Say("CYOA_001_Steps", "num", path.CurrentLevelIndex, "total", path.TotalLevels), TextStyle.Figure.Sized(18));
        var row = Frame(
            path.IsActiveAdventure ? "row-own" : "row",
            14, 5,
            Row(10, Icon("way-sign-" + path.Id, 38), Line(path.PathHumanName, TextStyle.Body.Sized(18)), end).Sized(Side - 30, 42)).Named("Way_" + path.Id);
        return canChoose ? row.AsButton().OnClick(() => OfferPath(path)) : row;
    }

    private void OnPlayButton()
    {
        if (_isBusy || Manager.OrNull() is not { CurrentAdventurePath: { } path } manager) return;
        AdventureEventFeatureManager.LogDialogStats("cya_choose_path", "play", path.Id);
        manager.OpenPreLevelDialog();
    }

    private void OnInfoButton()
    {
        if (_isBusy || Manager.OrNull() is not { SeenDialogFTUE: true }) return;
        AdventureEventFeatureManager.LogDialogStats(KINGDOM_STAT, "click_info");
        StartRoutine(Explain());
    }

    private void OnPrizeButton()
    {
        if (_isBusy || Manager.OrNull() is not { SeenDialogFTUE: true }) return;
        AdventureEventFeatureManager.LogDialogStats(KINGDOM_STAT, "click_grandprize");
        Dialogs.OpenOnce(new AdventureEventFinalRewardInfoDialog());
    }

    /// <summary>None is chosen by accident: the others wait until he is at the top.</summary>
    private async void OfferPath(AdventurePath path)
    {
        if (_isBusy
            || Manager.OrNull() is not { SeenDialogFTUE: true, HasSelectedAPath: false } manager
            || JXUIManager.Instance.OrNull()?.IsDialogOpen<AdventureEventPathConfirmViewModel>() == true)
            return;
        AdventureEventFeatureManager.LogDialogStats("cya_choose_path", "ui_nav", path.Id);
        var answer = Dialogs.Open(new AdventureEventPathConfirmViewModel(path));
        await answer;
        if (!answer.Value || !this.Exists() || manager.HasSelectedAPath) return;
        JXEngineNotifications.RaiseAudio("PathChosen");
        manager.SelectAdventure(path.Id);
        StatManager.TrackMilestone("06_ftue_CYA_choose_path_choice", $"{path.Id}--{path.StickerId}");
        _hill.Refresh();
        StartRoutine(WalkOn());
    }
}
