/// <summary>
/// What the lessons of a new player share: what has just happened and a step may wait for, which cells of the board may be touched, whether
/// the whole game is led by the hand. The lessons themselves are scripts in the data.
/// </summary>
public partial class FTUEManager : Component, ILessons
{
    public const string IS_FTUE_ON_RAILS = "is_ftue_on_rails";
    public const string FTUE_HAS_SEEN_VIGNETTE = "ftue_has_seen_vignette";
    public const string FTUE_VIGNETTE_COMPLETE = "ftue_vignette_complete";
    public const string FTUE_VARIANT_FAMILIARITY = "Familiarity";
    public const string FTUE_VARIANT_INNOVATION = "Innovation";
    public const int INVALID_COORD = -1;

    private const string kHasClaimedInitialGrant = "hasClaimedInitialGrant";
    private const string SkipButtonTemplate = "UITemplateFolder/FtueSkipButton";
    private const string FingerTemplate = "UITemplateFolder/FTUEFingerMobile";

    private SceneObject? _skipButton;

    public static FTUEManager? Instance => JXGlobals.GetManager<FTUEManager>();

    /// <summary>The lesson leads the player by the hand; others keep quiet meanwhile.</summary>
    public static bool IsFTUEActive => InventoryHelper.GetFlag(IS_FTUE_ON_RAILS) != 0;

    /// <summary>A player who knows the game may still meet a new lesson.</summary>
    public static bool IsFTUEComplete => false;

    public static bool AnyFTUEActive => JXQuestManager.Instance.OrNull()?.IsFTUEActive() == true;

    // What a step can wait for. It takes the mark away when it has seen it.

    public bool JustCompletedSwap { get; set; }
    public bool JustCompletedSwipe { get; set; }
    public bool JustCompletedDoubleTap { get; set; }
    public bool JustCompletedLevel { get; set; }
    public bool JustOpenedPreLevelDialog { get; set; }
    public bool JustOpenedPostLevelWinDialog { get; set; }
    public bool JustOpenedMarzelBar { get; set; }
    public bool JustPressedNextVignetteButton { get; set; }
    public bool JustPressedVignettePlayButton { get; set; }
    public bool JustPressedPrizeWheelButton { get; set; }
    public bool JustPressedQuickAddButton { get; set; }
    public bool JustPressedFindFriendsButton { get; set; }
    public bool JustPlacedDraggerCrate { get; set; }
    public bool JustTapped { get; set; }
    public bool JustClosedLoadingTransition { get; set; }
    public bool JustOpenedLoadingTransition { get; set; }
    public bool YourTurnStarted { get; set; }
    public bool RackSetup { get; set; }
    public bool LegendMeterFull { get; set; }
    public bool LumaraWheelReady { get; set; }
    public bool TileDoubleCaptured { get; set; }

    // What a lesson changes

    public bool SplittersOn { get; set; } = true;
    public bool PrizedFruitsOn { get; set; } = true;
    public bool BarrelsOn { get; set; } = true;
    public bool CratesOn { get; set; } = true;
    public bool AllowSelection { get; set; } = true;
    public bool DisableTurnEnd { get; set; }
    public bool ForceLumaraBonanza { get; set; }
    public bool ForceDisableMinimap { get; set; }
    public bool PlayerProgressionPaused { get; set; }
    public bool BonusSentBarFinished { get; set; }
    public bool BonusRewardBarFinished { get; set; }
    public bool IsVignetteShowing { get; set; }
    public bool IsRackScrimShowing { get; set; }
    public bool RackVignette { get; set; }
    public int NumDragPoints { get; set; } = -1;
    public Vector2 StartCoordinate { get; set; } = new(INVALID_COORD);

    /// <summary>The only cells that may be touched; none means all.</summary>
    public List<Vector2> Whitelist { get; } = [];

    /// <summary>Cells that are lit while the others are dimmed.</summary>
    public List<Vector2> ScrimList { get; } = [];

    /// <summary>Where the next bubble speaks.</summary>
    public SceneObject? TempBubbleAnchor { get; set; }

    /// <summary>The paw that shows a move.</summary>
    public SceneObject? Finger { get; private set; }

    // Where the way leads after the win of this level

    public string? RegionToSkipTo { get; set; }
    public int LevelToSkipTo { get; set; } = -1;
    public bool AutoReturnToVignette { get; set; }

    /// <summary>A lesson has a region's story told on the map, and the player hasn't gone on from it yet.</summary>
    public bool CanShowInteractiveVignette => IsVignetteShowing && InventoryHelper.GetFlag(FTUE_HAS_SEEN_VIGNETTE) == 0;

    public static void SetOnRails(bool enabled)
    {
        if (enabled == IsFTUEActive) return;
        InventoryHelper.SetFlag(IS_FTUE_ON_RAILS, enabled ? 1 : 0);
        JXGameNotifications.RaiseFTUEOnRails(enabled);
    }

    /// <summary>Whatever the player was limited to: he is free.</summary>
    public static void ResetGameState()
    {
        if (JXGameStateManager.Instance.OrNull() is { CurrentState: ForcedQuestFlowState } states) states.PopGameState();
    }

    public void ShowSkipButton()
    {
        HideSkipButton();
        if (JXUIManager.HasLoaded && JXAssetManager.LoadPrefab(SkipButtonTemplate, JXAssetManager.CachePolicy.EvictOnLevelEntryAndExit) is { } template)
            _skipButton = JXUIManager.Instance!.CreateUIElement(template);
    }

    public void HideSkipButton()
    {
        _skipButton.OrNull()?.Destroy();
        _skipButton = null;
    }

    /// <summary>A board is about to be shown.</summary>
    public void InitializeLevel()
    {
        RackSetup = false;
        BringFinger();
    }

    /// <summary>Marzel's paw taps the thing, and light falls on it.</summary>
    public void PointAt(SceneObject thing, bool withPaw = true)
    {
        Spotlight.Show(SheetOf(thing) ?? thing);
        BringFinger();
        if (withPaw && Finger.Exists()) Finger.Get<Paw>()!.Tap(() => Spotlight.IsShown && thing.Exists() ? Spotlight.PlaceOf(thing) : null);
    }

    /// <summary>What a button does is read on the sheet it lies on.</summary>
    private static SceneObject? SheetOf(SceneObject thing)
    {
        if (!thing.GetAbove<JXDialog>().Exists()) return null;
        for (var sheet = thing.Parent; sheet.Exists(); sheet = sheet.Parent)
            if (sheet.Get<HitArea>().Exists()) return Spotlight.PlaceOf(sheet) is { } place && place.Width < UiRoot.ScreenSize.X / 2 ? sheet : null;
        return null;
    }

    /// <summary>Nobody points at anything any more.</summary>
    public void StopPointing()
    {
        HideFinger();
        Spotlight.Hide();
    }

    /// <summary>The paw waits, unseen.</summary>
    private void BringFinger()
    {
        if (Finger.Exists()
            || !JXUIManager.HasLoaded
            || JXAssetManager.LoadPrefab(FingerTemplate, JXAssetManager.CachePolicy.EvictOnLevelEntryAndExit) is not { } template)
            return;
        Finger = JXUIManager.Instance!.CreateUIElement(template);
        Finger.IsActive = false;
    }

    public void ClearLevel()
    {
        Finger.OrNull()?.Destroy();
        Finger = null;
    }

    /// <summary>Every cell may be touched again, and none is lifted above the dark.</summary>
    public void ResetWhitelist(bool ignoreNullMessage = false)
    {
        if (!GameSession.RackView.Exists()) return;
        Whitelist.Clear();
        ScrimList.Clear();
        var height = GetScrimHeight();
        foreach (var (_, fruit) in PiecesOnBoard())
        {
            fruit.SetDim(false);
            if (height != 0 && fruit.Object.LocalPosition.Z <= height) fruit.Object.LocalPosition -= new Vector3(0, 0, height);
        }

        RackNotifications.Shown.RaiseRackScrimChanged();
    }

    /// <summary>Those that are seen, with their cells.</summary>
    public static IEnumerable<(Vector2 Cell, Fruit Fruit)> PiecesOnBoard() =>
        from piece in GameSession.RackView.OrNull()?.Rack.PanelPieceList ?? []
        where piece != null
        let fruit = GameSession.RackView!.getFruitFromPosition((int)piece.Position.X, (int)piece.Position.Y)
        where fruit.Exists()
        select (piece.Position, fruit);

    /// <summary>How far a lit piece is lifted to stand before the dark; 0 when there is none.</summary>
    public float GetScrimHeight() => GameSession.RackView.OrNull()?.RackScrimEffect.OrNull() is { } scrim ? scrim.Object.LocalPosition.Z - 2.4f : 0;

    /// <summary>Everything lies in the dark but the cells of <see cref="ScrimList"/>.</summary>
    public void ShowRackScrim()
    {
        if (GameSession.RackView.OrNull() is not { } view || ScrimList.Count == 0) return;
        IsRackScrimShowing = true;
        foreach (var (_, fruit) in PiecesOnBoard()) fruit.SetDim(false);
        Spotlight.Show(() => view.Exists() && ScrimList.Count > 0 ? BoardCells.PlaceOf(view, ScrimList) : null);
    }

    public void HideRackScrim()
    {
        IsRackScrimShowing = false;
        Spotlight.Hide();
    }

    public void HideFinger() => Finger.OrNull()?.Get<Paw>()?.Hide();

    public void TurnSpecialsOnOff(bool splittersOn, bool prizedFruitsOn, bool barrelsOn, bool cratesOn) =>
        (SplittersOn, PrizedFruitsOn, BarrelsOn, CratesOn) = (splittersOn, prizedFruitsOn, barrelsOn, cratesOn);

    /// <summary>Never takes more than the player has.</summary>
    public void AdjustCurrency(string name, int amount)
    {
        if (JXInventoryManager.Instance.OrNull() is not { } inventories || !JXPlayer.Instance.Exists()) return;
        const string inventory = JXInventoryManager.CurrencyInventoryName;
        if (amount < 0) inventories.Remove(inventory, name, Math.Min(-amount, inventories.GetCount(inventory, name)), "FTUE adjustment");
        else inventories.Add(inventory, name, amount, "FTUE adjustment");
    }
}
