using System.Collections;

/// <summary>A secret of the house as its three dialogs show it: while its levels are won, when they are, and when it is opened.</summary>
public class FactoryRevealDialogViewModel : ViewModelBase
{
    private const string Texts = "Dialogs";

    /// <summary>Flies from the dialog to the thing in the room.</summary>
    public SceneObject? CompleteItem;

    private ProtoLootDrop[] _rewards = [];
    private string _kingdom = "";
    private Dictionary<string, object?> _replacements = [];

    public ProtoFactoryReveal? FactoryReveal { get; private set; }

    public ProtoRegion? RegionData { get; private set; }

    public bool IsComplete { get; private set; }

    public string Title => Own("_title");
    public string CompleteTitle => OwnOr("_complete_title");
    public string CollectTitle => OwnOr("_collect_title");
    public string CompleteDescription => Own("_complete_description");
    public string CollectDescription => Own("_collect_description");

    /// <summary>The key, not the text.</summary>
    public string Description => FactoryReveal == null ? "" : FactoryReveal.id + "_description";

    public string CompleteItemIcon => FactoryReveal?.completeIcon ?? "";
    public ILocalizerToken? CompleteItemLocToken => Count(FactoryReveal?.completeItemLocKey);
    public ILocalizerToken? LevelsToken => Count("factoryReveal_level");
    public string ItemCount =>
        FactoryReveal == null ? "" : FormattableString.Invariant($"{QLoc.T(Texts, "factoryReveal_goal")} {CompletedLevels}/{TotalLevels}");
    public string Difficulty => FactoryReveal?.difficulty.ToString() ?? "";
    public ProtoArcadeLevel[] Levels => RegionData?.levels ?? [];
    public int TotalLevels => Levels.Length;
    public int CompletedLevels => GameProgressManager.Instance.OrNull() is { } progress ? Levels.Count(level => progress.GetLevelStars(level.name) > 0) : 0;
    public ProtoLootDrop[] Rewards => _rewards;
    public string PlayerName => FactoryRevealManager.Instance.OrNull()?.PlayerName ?? "";

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (models is not [string revealId] || FactoryRevealManager.Instance.OrNull() is not { } manager) return;
        _replacements = new() { ["playerName"] = manager.PlayerNameToken };
        FactoryReveal = JXProtoDatabase.GetDataByTypeAndId<ProtoFactoryReveal>(revealId);
        if (FactoryReveal == null) return;
        _kingdom = Get<FactoryRevealDialog>() != null ? "marzel_reveal_intro"
            : Get<FactoryRevealCompleteDialog>() != null ? "marzel_reveal_complete"
            : "marzel_reveal_rewards";
        Track("view");
        RegionData = FactoryRevealManager.GetFactoryRevealRegion(revealId);
        FactoryRevealManager.UnlockFactoryRevealFirstLevel(revealId);
        _rewards = [.. FactoryRevealManager.GetFactoryRevealRewards(revealId)];
        if (Get<FactoryRevealCompleteDialog>() != null) StartRoutine(ShowComplete());
        NotifyAllPropertiesChanged();
    }

    /// <summary>The level that the row has chosen, or the one whose turn it is if that is still locked.</summary>
    public void OnPlayLevel()
    {
        if (FactoryReveal == null || FactoryRevealManager.Instance.OrNull() is not { } manager || Object.GetAbove<LevelNodesBarDialog>() is not { } row
            || !FactoryRevealManager.GetFactoryRevealSideLevel(FactoryReveal.id, out var next)) return;
        if (row.SelectedLevel is not { } chosen || GameProgressManager.Instance.OrNull()?.GetLevelUnlocked(chosen) != true)
        {
            row.OnLevelNodePressed(next!, false);
            return;
        }

        Track("click");
        manager.PlayFactoryRevealLevel(FactoryReveal, chosen);
        row.OnStartLevel();
    }

    /// <summary>First they are the player's, then they fly: whatever happens meanwhile, he gets them once.</summary>
    public void OnCollectRewards()
    {
        if (FactoryReveal == null || FactoryRevealManager.Instance.OrNull()?.CompleteFactoryReveal(FactoryReveal.id) != true) return;
        Track("click");
        foreach (var reward in _rewards) LootTableManager.Instance.OrNull()?.GrantReward(reward, "factory_reveal_reward", FactoryReveal.id, "");
        JXGameManager.SaveUserBlobImmediate(true);
        if (Object.GetBelow<DooberParams>(true) is not { } flight || !JXUIManager.HasLoaded) return;
        foreach (var cell in Object.AllBelow<FactoryRevealDialogRewardCell>()) Send(cell, flight);
    }

    protected override void OnFirstRun()
    {
        if (!IsInitialized) Initialize(null, null);
    }

    protected override void OnDestroyed()
    {
        if (!IsComplete || FTUEManager.AnyFTUEActive) RoomCameraManager.Instance.OrNull()?.PopUntil(OrvCameraGyro.GetGyroCamera());
        if (IsComplete && FactoryReveal != null && FactoryRevealManager.Instance.OrNull() is { } manager)
        {
            Track("click");
            FactoryRevealViewModel.Find(FactoryReveal.id, SendItem);
            manager.StartRoutine(manager.StartAfterLesson(FactoryReveal));
        }

        base.OnDestroyed();
    }

    private static void Send(FactoryRevealDialogRewardCell cell, DooberParams flight)
    {
        (flight.CloneParams, flight.StartTarget, flight.EndTarget) = (true, cell.Object, JXDoober.GetDooberTarget(cell.Reward?.currencyItem ?? ""));
        JXUIManager.Instance!.StartRoutine(JXDoober.SpawnDoobers(flight, null, null, (doober, _, _) =>
        {
            if (doober.GetBelow<PictureWidget>(true) is { } picture) picture.Picture = PictureAtlas.Find(cell.Icon);
            cell.Object.IsActive = false;
        }));
    }

    private IEnumerator ShowComplete()
    {
        yield return null;
        IsComplete = true;
        NotifyPropertyChanged(nameof(IsComplete));
    }

    private void SendItem(FactoryRevealViewModel emblem)
    {
        if (!CompleteItem.Exists() || emblem.Object.GetBelow<FactoryRevealDoober>() is not { } flight) return;
        CompleteItem.SetParent(JXUIManager.Instance.OrNull()?.Object, true); // it outlives the dialog
        CompleteItem.GetBelow<Animator>()?.SetTrigger("go");
        flight.Setup(CompleteItem, null);
    }

    private ILocalizerToken? Count(string? key) => FactoryReveal == null || string.IsNullOrEmpty(key) ? null : QLoc.TK(Texts, key, "", TotalLevels);

    private string Own(string what) => FactoryReveal == null ? "" : QLoc.T(Texts, FactoryReveal.id + what, _replacements);

    private string OwnOr(string what) => FactoryReveal != null && QLoc.Exists(Texts, FactoryReveal.id + what) ? Own(what) : Title;

    private void Track(string phylum) => StatManager.TrackCount(
        "dialog", _kingdom, phylum, "", "", FactoryRevealManager.GetFactoryRevealSideLevel(FactoryReveal!.id, out var level) ? level!.name : "", 1);
}
