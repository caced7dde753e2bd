using System.Collections;
using System.Globalization;

/// <summary>
/// Stands over the board while the bonus round after a win plays, and counts what it brings. It goes when the dialog of the win comes, or when
/// the player has seen enough.
/// </summary>
public partial class HeroModeBanner : Component
{
    private const string TAP_TO_SKIP_SETTING = "tap_to_skip_hero_mode";
    private const string TAP_TO_SKIP_LEVEL_LOCK_SETTING = "tap_to_skip_hero_mode_level_lock";
    private const string KETTLE_PREFAB_NAME = "UITemplateFolder/MarzelWithBasket";

    /// <summary>The coins that every win begins with.</summary>
    public SceneObject[] HCDoobers = [];

    /// <summary>Where they are gathered.</summary>
    public SceneObject? CollectionContainer;

    public Label[] HCCounters = [];
    public Label[] SugarCounters = [];
    public SceneObject[] WithSugar = [];
    public SceneObject[] WithoutSugar = [];
    public SceneObject? SkipHeroModeSubSection;

    private Animator? _animator;
    private SceneObject? kettleGO;
    private float _kettleDestructionDelay = 1;

    public bool OutroTriggered { get; private set; }

    // The motions say how far they are.

    public bool IntroComplete { get; set; }
    public bool PhaseTwoDone { get; set; }
    public bool SpawnKettle { get; set; }

    /// <summary>Who knows the bonus round already may cut it short.</summary>
    public static bool IsTapToSkipEnabled =>
        GameSession.Rack.OrNull()?.RackDef.Kind.CanSkipBonusRound != false && JXProtoDatabase.GetSetting(TAP_TO_SKIP_SETTING)
        && GameProgressManager.Instance.OrNull()?.GetMaxLevelUnlocked() >= (int)JXProtoDatabase.GetSetting(TAP_TO_SKIP_LEVEL_LOCK_SETTING);

    /// <summary>The middle of the board's width, where the screens are.</summary>
    public static Vector3 RackCenterPos() => JXUIManager.Instance.OrNull()?.Object.ToWorld(OverBoard.Middle) ?? Vector3.Zero;

    /// <summary>Steps for the HUD to run, right after it has made the banner.</summary>
    public IEnumerator Setup()
    {
        if (SkipHeroModeSubSection.Exists()) SkipHeroModeSubSection.IsActive = IsTapToSkipEnabled;
        var isSugarLevel = GameSession.Rack.OrNull()?.IsSugarLevel() == true;
        foreach (var part in WithSugar) part.IsActive = isSugarLevel;
        foreach (var part in WithoutSugar) part.IsActive = !isSugarLevel;
        foreach (var counter in HCCounters) counter.Text = "0";
        foreach (var counter in SugarCounters)
            counter.Text = (SugarCollectorWidget.Instance.OrNull()?.SugarBagsCollected ?? 0).ToString(CultureInfo.InvariantCulture);
        GameNotifications.RaiseBannerReady();
        GameNotifications.OnWinSequenceHCCollected += AddToHCCounter;
        GameNotifications.OnWinSequenceSugarCollected += AddToSugarCounter;
        OutroTriggered = false;
        _animator = Get<Animator>();
        if (_animator.Exists())
        {
            _animator.SetTrigger("Intro");
            while (!IntroComplete) yield return null;
            GameNotifications.RaiseBannerPhaseOneDone();
            LoadKettleAnim();
            while (!SpawnKettle) yield return null;
            KettleAnim("enter");
            while (!PhaseTwoDone) yield return null;
        }

        GameNotifications.OnBannerFullyDone += OnBannerDone;
        UIGameNotifications.PostLevelWinDialogOpened += SelfDestruct;
    }

    public void SkipHeroMode()
    {
        if (!IsTapToSkipEnabled) return;
        RackNotifications.Shown.RaiseSkipHeroMode();
        _kettleDestructionDelay = 0;
        SelfDestruct();
    }

    public void AddToHCCounter(int total) => Count(HCCounters, total);

    public void AddToSugarCounter(int total) => Count(SugarCounters, total);

    public void SelfDestruct() => Object.Destroy();

    protected override void OnDestroyed()
    {
        if (kettleGO.Exists()) kettleGO.DestroyAfter(_kettleDestructionDelay);
        GameNotifications.OnBannerFullyDone -= OnBannerDone;
        GameNotifications.OnWinSequenceHCCollected -= AddToHCCounter;
        GameNotifications.OnWinSequenceSugarCollected -= AddToSugarCounter;
        UIGameNotifications.PostLevelWinDialogOpened -= SelfDestruct;
    }

    private void Count(Label[] counters, int total)
    {
        if (OutroTriggered) return;
        foreach (var counter in counters)
        {
            counter.Text = total.ToString(CultureInfo.InvariantCulture);
            _animator.OrNull()?.SetTrigger("Collect_Start");
        }
    }

    private void OnBannerDone()
    {
        GameNotifications.OnBannerFullyDone -= OnBannerDone;
        if (SkipHeroModeSubSection.Exists()) SkipHeroModeSubSection.IsActive = false;
        KettleAnim("playFX");
        if (!_animator.Exists()) return;
        _animator.SetTrigger("Collect_Stop");
        OutroTriggered = true;
    }

    private void LoadKettleAnim() =>
        kettleGO = JXAssetManager.LoadPrefab(KETTLE_PREFAB_NAME, JXAssetManager.CachePolicy.EvictOnLevelEntryAndExit)?.Copy(Object.Parent);

    private void KettleAnim(string trigger) => kettleGO.OrNull()?.Get<Animator>()?.SetTrigger(trigger);
}
