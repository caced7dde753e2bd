using System.Collections;

/// <summary>
/// The bonus round after a win. Coins fly out of the banner and out of each special piece that goes off, into the banner's kettle, where they
/// are counted. Here they are only shown and noted on the board; whoever pays out the level reads that note.
/// </summary>
public partial class GameHudClass
{
    private const float CoinInterval = 0.08f;
    private const float DispersalTime = 0.01f;
    private const float HudReturnDelay = 2;
    private const string CoinArrives = "sfx_coin_clang_01";
    private const string SugarArrives = "sfx_sugar_collect_01";

    private float _rotationDelay = 1;
    private float _dynamicRotationDelay = 0.5f;
    private float _rotationRate = 0.2f;
    private float _dooberCollectionTime = 2;
    private float _dooberFinalScale = 0.5f;
    private float _dooberPauseTime = 0.1f;
    private float _dooberSuppressChance;
    private int _splitterRewardAmount = 1;
    private int _prizedFruitRewardAmount = 1;
    private int _seekerRewardAmount = 1;
    private int _barrelRewardAmount = 1;
    private int _paintRewardAmount = 1;
    private int _hatCounter;
    private int _hatCounterSugar;
    private SceneObject? _winSequenceCollectionTarget;

    /// <summary>Counted on the banner and noted on the board, which knows no upper limit.</summary>
    public void GrantHCAndUpdateHatCounter(int amount)
    {
        JustUpdateHatCounter(amount);
        Note(amount);
    }

    public void JustUpdateHatCounter(int amount)
    {
        _hatCounter = Math.Min(_hatCounter + amount, PendingLevelRewards.VarioMaxHCWinBonusGrant(GameSession.Rack.OrNull()?.RackDef.Level));
        GameNotifications.RaiseWinSequenceHCCollected(_hatCounter);
    }

    /// <summary>Goes on from what the level had brought, and never above what was gathered.</summary>
    public void JustUpdateHatCounterSugar(int amount)
    {
        if (SugarCollectorWidget.Instance.OrNull() is not { SugarBagsCollected: var gathered }) return;
        _hatCounterSugar = Math.Min((_hatCounterSugar == 0 ? gathered : _hatCounterSugar) + amount, gathered);
        GameNotifications.RaiseWinSequenceSugarCollected(_hatCounterSugar);
    }

    /// <summary>Everything else gives way, the small counter of the moves comes in.</summary>
    public void SetCollectorForHardCurrency()
    {
        if (_winSequenceMovesHUD.Exists())
        {
            SetMovesUI(moves);
            RackNotifications.Shown.RaisePointsChanged(GameSession.Rack!.Score, true);
            _winSequenceMovesHUDAnim.OrNull()?.SetTrigger("In");
            _winSequenceMovesHUDActive = true;
            GameNotifications.RaiseHeroModeHUDActivated();
        }

        HUDTween.RaiseTween(HUDTweenType.disperse);
        if (!TesselSimulator.IsSimulating) _ = PostLevelWinDialogTemplate;
        if (!IsEligibleForWinSequence() || GameSession.Rack.OrNull() is not { HeroModeEnabled: true }) return;
        (_hatCounter, _hatCounterSugar) = (0, 0);
        GameNotifications.OnBannerPhaseOneDone -= StartInitialWinRewards;
        GameNotifications.OnBannerPhaseOneDone += StartInitialWinRewards;
    }

    public void StartInitialWinRewards() => StartRoutine(InitialWinRewards());

    public void AnimOutWinSeqMovesHud()
    {
        if (_winSequenceMovesHUDActive)
        {
            _winSequenceMovesHUDActive = false;
            _winSequenceMovesHUDAnim.OrNull()?.SetTrigger("Out");
        }

        StartRoutine(DelayedTweenIn());
    }

    private void ReadWinSequenceSettings()
    {
        _rotationDelay = JXProtoDatabase.GetPause("HeroMode_Doober_RotationDelay");
        _rotationRate = JXProtoDatabase.GetSetting("HeroMode_Doober_RotationRate");
        _dooberCollectionTime = JXProtoDatabase.GetPause("HeroMode_Doober_CollectionTime");
        _dooberFinalScale = JXProtoDatabase.GetSetting("HeroMode_Doober_FinalScale");
        _dooberPauseTime = JXProtoDatabase.GetPause("HeroMode_Doober_PauseTime");
        _splitterRewardAmount = JXProtoDatabase.GetSetting("HeroMode_Splitter_RewardAmount");
        _prizedFruitRewardAmount = JXProtoDatabase.GetSetting("HeroMode_Prized_Fruit_RewardAmount");
        _seekerRewardAmount = JXProtoDatabase.GetSetting("HeroMode_Seeker_RewardAmount");
        _barrelRewardAmount = JXProtoDatabase.GetSetting("HeroMode_Barrel_RewardAmount");
        _paintRewardAmount = JXProtoDatabase.GetSetting("HeroMode_Paint_RewardAmount");
        _dooberSuppressChance = JXProtoDatabase.GetSetting("HeroMode_Doober_Suppress");
    }

    /// <summary>The banner's own coins; the number begins to rise when the first one lands.</summary>
    private IEnumerator InitialWinRewards()
    {
        var amount = PendingLevelRewards.VarioBaseHCWinBonusGrant(GameSession.Rack.OrNull()?.RackDef.Level);
        yield return null;
        if (GameSession.GetGameHudControl()?.HeroModeBannerInstance.OrNull() is not { CollectionContainer: { } container } banner || !container.Exists())
            yield break;
        _winSequenceCollectionTarget = container;
        var interval = amount > 0 ? CoinInterval * banner.HCDoobers.Length / amount : 0;
        StartRoutine(GrantHC(amount, interval, _dooberCollectionTime + _dooberPauseTime));
        foreach (var coin in banner.HCDoobers)
        {
            if (!coin.Exists()) continue;
            if (!container.Exists()) yield break;
            Fly(coin, container, _rotationDelay, CoinArrives);
            yield return new WaitForSeconds(CoinInterval);
        }
    }

    /// <summary>A coin is the player's as soon as it flies: the level may be paid out before it lands.</summary>
    private static void Note(int amount)
    {
        if (GameSession.Rack.Exists()) GameSession.Rack.SupersAfterWin += amount;
    }

    private IEnumerator GrantHC(int amount, float delayInterval, float initialDelay)
    {
        Note(amount);
        yield return new WaitForSeconds(initialDelay);
        for (var i = 0; i < amount; i++)
        {
            JustUpdateHatCounter(1);
            yield return new WaitForSeconds(delayInterval);
        }
    }

    private void OnDynamicSuperRewards(RackPiece? piece)
    {
        if (piece != null && IsEligibleForWinSequence() && GameSession.Rack.OrNull() is { HeroModeEnabled: true }) StartRoutine(DynamicSuperRewards(piece));
    }

    /// <summary>What a special piece pays flies out of it, and counts when it lands.</summary>
    private IEnumerator DynamicSuperRewards(RackPiece piece)
    {
        var reward = piece.HasSplitter ? _splitterRewardAmount
            : piece.isPiecePrizedFruit ? _prizedFruitRewardAmount
            : piece.isPieceSeeker ? _seekerRewardAmount
            : piece.isPieceBarrel ? _barrelRewardAmount
            : piece.isPiecePaintFruit ? _paintRewardAmount
            : 1;
        if (_dooberSuppressChance > 0 && Random.Shared.NextSingle() < _dooberSuppressChance)
        {
            GrantHCAndUpdateHatCounter(reward);
            yield break;
        }

        Note(reward);
        var start = Rack.RackToUI(GameSession.Rack!, piece.Position);
        if (GetHCObject(_winSequenceHCTemplate, null) is { } coin)
        {
            coin.Position = start;
            yield return null;
            if (TargetOfPickups() is { } target)
            {
                Fly(coin, target, _dynamicRotationDelay, CoinArrives);
                yield return new WaitForSeconds(_dooberCollectionTime + _dooberPauseTime);
            }
            else
            {
                coin.Destroy();
            }
        }

        JustUpdateHatCounter(reward); // also where none could fly
    }

    private void OnDynamicSugarRewards(Vector2 pos)
    {
        if (IsEligibleForWinSequence() && GameSession.Rack.OrNull() is { HeroModeEnabled: true }) StartRoutine(DynamicSugarRewards(pos));
    }

    private IEnumerator DynamicSugarRewards(Vector2 pos)
    {
        var start = Rack.RackToUI(GameSession.Rack!, pos);
        if (GetSugarObject(null, null) is not { } sugar) yield break;
        sugar.Position = start;
        yield return null;
        if (TargetOfPickups() is not { } target)
        {
            sugar.Destroy();
            yield break;
        }

        Fly(sugar, target, -1, SugarArrives);
        yield return new WaitForSeconds(_dooberCollectionTime + _dooberPauseTime);
        JustUpdateHatCounterSugar(1);
    }

    /// <summary>The banner's kettle, or the small HUD while there is no banner.</summary>
    private SceneObject? TargetOfPickups() => _winSequenceCollectionTarget.OrNull() ?? _winSequenceMovesHUD.OrNull();

    private void Fly(SceneObject pickup, SceneObject target, float rotationDelay, string arrivalSound)
    {
        var doober = pickup.GetOrAdd<JXDoober>();
        (doober.CollectionTime, doober.DispersalTime) = (_dooberCollectionTime, DispersalTime);
        (doober.CollectScale, doober.PauseTime) = (_dooberFinalScale, _dooberPauseTime);
        if (rotationDelay >= 0)
            StartRoutine(Rotate(pickup, RotationCalculation(pickup.Position, target.Position), _dooberCollectionTime, rotationDelay, _rotationRate));
        pickup.Get<Animator>()?.SetTrigger("Spin");
        doober.Collect(target.Position, () => JXEngineNotifications.RaiseAudio(arrivalSound), curveUp: true);
    }

    private static Quaternion RotationCalculation(Vector3 start, Vector3 target) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(target.Y - start.Y, target.X - start.X));

    private static IEnumerator Rotate(SceneObject thing, Quaternion final, float time, float delay, float speed)
    {
        yield return new WaitForSeconds(delay);
        for (var progress = 0f; progress <= 1 && thing.Exists() && speed > 0;)
        {
            progress += Time.deltaTime * speed * time;
            thing.Rotation = Quaternion.Lerp(thing.Rotation, final, Math.Clamp(progress, 0, 1));
            yield return null;
        }
    }

    /// <summary>A coin as large as an icon; without a parent it stands on the screen's own stage.</summary>
    private static SceneObject? GetHCObject(Template? template, SceneObject? parent) =>
        Make(template ?? Load("Sprites/" + JXProtoDatabase.GetDataByTypeAndId<ProtoInventoryItem>(GameProtoDatabase.GetHardCostCurrencyName())?.icon), parent);

    private static SceneObject? GetSugarObject(Template? template, SceneObject? parent) => Make(template ?? Load(FruitMan.GetTemplateName("Sugar2")), parent);

    private static SceneObject? Make(Template? template, SceneObject? parent) =>
        template?.Copy(parent.OrNull() ?? JXDoober.GetDefaultParent());

    private static Template? Load(string path) => JXAssetManager.LoadPrefab(path, JXAssetManager.CachePolicy.EvictOnLevelEntryAndExit);

    private void OnBannerDone()
    {
        if (moves == 0) AnimOutWinSeqMovesHud();
    }

    private void OnSkipHeroMode() => AnimOutWinSeqMovesHud();

    private static IEnumerator DelayedTweenIn()
    {
        yield return new WaitForSeconds(HudReturnDelay);
        HUDTween.RaiseReset(HUDTweenType.disperse);
    }
}
