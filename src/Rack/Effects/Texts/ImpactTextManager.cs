/// <summary>Sweeps large words over the board: praise, a shuffle, the end of the moves. It can be told to be silent for a while.</summary>
public sealed class ImpactTextManager : Component
{
    public const int POOL_SIZE = 2;
    public const string IMPACT_TEXT_TEMPLATE = "UITemplateFolder/BoardTexts/ImpactText";
    public const string IMPACT_TEXT_POOL = "ImpactTextPool";
    public const string FALLBACK_SUFFIX = "_untranslated";

    private static ImpactTextManager? _instance;

    private float _disabledTime;

    public static ImpactTextManager? Instance => _instance.OrNull();

    /// <summary>Whether it speaks now.</summary>
    public new bool IsEnabled => StageClock.Now >= _disabledTime;

    /// <summary>What was shown last, as long as it is seen.</summary>
    public SceneObject? CurrentImpactTextObject { get; set; }

    /// <summary>Strong machines move each letter by itself; others show a plain text.</summary>
    internal static bool MovesLetters => CoreRackSettings.DisableLowResImpact || JXPerformanceManager.Instance.OrNull() is not { } performance
        || performance.GetDevicePerformanceLevel() == JXPerformanceManager.DevicePerformanceLevel.DPL_High && !performance.ShouldUseLowResImpactText;

    /// <summary>The key of a text of the dialogs. The offset doesn't move it.</summary>
    public void PlayMessage(
        Rack rack, string textKey, Vector2 offset, float fontSize, ImpactText.ClipType clipType = ImpactText.ClipType.Default,
        ImpactText.GradientType gradientType = ImpactText.GradientType.Default)
    {
        if (FindKey(textKey) is { } key && IsEnabled) PlayLocalizedMessage(rack, QLoc.T("Dialogs", key), offset, fontSize, clipType, gradientType);
    }

    public void PlayLocalizedMessage(
        Rack rack, string text, Vector2 offset, float fontSize, ImpactText.ClipType clipType = ImpactText.ClipType.Default,
        ImpactText.GradientType gradientType = ImpactText.GradientType.Default)
    {
        if (!IsEnabled) return;
        if (!MovesLetters)
        {
            JXFlyOffTextManager.Instance.OrNull()?.SpawnCenteredHeroText(rack, text);
            return;
        }

        if (FindRoot() is not { } root || GetTextObject() is not { } thing) return;
        thing.IsActive = true;
        thing.SetParent(root);
        thing.SetLayerBelow(root.Layer);
        (thing.LocalScale, thing.Rotation, thing.Position) = (Vector3.One, Quaternion.Identity, Vector3.Zero);
        var isFirst = true;
        foreach (var impact in thing.AllBelow<ImpactText>())
        {
            impact.PlayFromPlayMessage(text, fontSize, isFirst ? thing : null, clipType, gradientType, -1);
            isFirst = false;
        }

        CurrentImpactTextObject = thing;
    }

    public void Disable(float duration) => _disabledTime = StageClock.Now + duration;

    public void Enable() => _disabledTime = 0;

    public static SceneObject? GetTextObject() => GameObjectPoolManager.GetGameObject(IMPACT_TEXT_POOL);

    public void ReturnTextObject(SceneObject thing)
    {
        if (CurrentImpactTextObject == thing) CurrentImpactTextObject = null;
        GameObjectPoolManager.ReturnGameObject(IMPACT_TEXT_POOL, thing);
    }

    /// <summary>Where the letters of a language are missing, only some texts can be shown, in others: null says that this one can't.</summary>
    internal static string? FindKey(string key)
    {
        if (QLocManager.Instance.OrNull() is not { CurrentLocaleFontAssetIsMissing: true }) return key;
        key += FALLBACK_SUFFIX;
        return QLoc.Exists("Dialogs", key) ? key : null;
    }

    protected override void OnCreated()
    {
        _instance = this;
        if (JXPerformanceManager.Instance.OrNull() is { ShouldUseLowResImpactText: true } && !CoreRackSettings.DisableLowResImpact) return;
        GameObjectPoolManager.CreatePool(IMPACT_TEXT_POOL, IMPACT_TEXT_TEMPLATE, POOL_SIZE, false, true, JXAssetManager.CachePolicy.EvictManually, false);
    }

    protected override void OnDestroyed()
    {
        if (_instance == this) _instance = null;
    }

    private static SceneObject? FindRoot()
    {
        var root = JXUIManager.Instance.OrNull()?.Object.GetAbove<UiRoot>();
        if (!root.Exists()) root = UiCamera.OfScreens.OrNull()?.Object.GetAbove<UiRoot>();
        return root.Exists() ? root.Object : null;
    }
}
