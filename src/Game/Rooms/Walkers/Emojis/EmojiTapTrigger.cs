using MarzelMatch.DLC;
using MarzelMatch.DLC.GameDLCSystems;

/// <summary>Somebody in a room who answers when he is tapped. What he says goes with what he is doing.</summary>
public sealed class EmojiTapTrigger : RoomTouchDelegate
{
    public const string ENABLED_SETTING = "emoji_tap_enabled";

    /// <summary>He says nothing while this is what he does.</summary>
    public const string Disabled = "disable";

    private const string Usual = "moving", Met = "met_";

    public string EmojiConfig = "EmojiConfig_QXF";

    /// <summary>The bubble stays there.</summary>
    public SceneObject? BubbleAttach;

    public Vector2 bubbleOffset;

    private EmojiTapBankConfigData? _bankConfig;
    private EmojiTapBankData? _curBank;

    /// <summary>What he is doing; with nothing he doesn't hear taps.</summary>
    public string? ActionId { get; private set; } = Usual;

    private EmojiTapBubble? _bubble;

    /// <summary>What they say is content of its own, which may still be on its way.</summary>
    public static bool IsEmojiTapAvailable() => JXProtoDatabase.GetSetting(ENABLED_SETTING)
        && (DLCCoordinatorBase.Instance.OrNull()?.GetGameDLCSystem(typeof(EmojiTapDLCSystem)) is not EmojiTapDLCSystem content || content.IsDLCLoaded());

    public void Init() => ActionId = Usual;

    public void SetEmojiBank(string? actionId) => ActionId = EmojiTapBankData.Format(actionId);

    public override bool OnTouch(JXGestureEvent? gesture, SceneObject thing)
    {
        _bankConfig ??= JXAssetManager.LoadScriptableObject<EmojiTapBankConfigData>(EmojiConfig);
        if (_bankConfig == null || !IsRunning || ActionId == null) return false;
        return gesture is JXFingerHoverEvent hover ? LightUp(hover) : gesture is JXTapEvent && AnimateEmoji(_bankConfig, ActionId);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Init();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        RemoveBubble();
    }

    private bool AnimateEmoji(EmojiTapBankConfigData config, string actionId)
    {
        if (!BubbleAttach.Exists()) return LogErrorAndSplunk($"AnimateEmoji has no emoji bubble attachment point has been defined for {Object.Path}");
        if (config.EmojiBubblePrefab is not { } template) return LogErrorAndSplunk($"AnimateEmoji no EmojiBubblePrefab from config:{EmojiConfig}");
        if (!IsEmojiTapAvailable()) return false;
        if (actionId == Disabled)
        {
            _curBank = null;
            RemoveBubble();
            return false;
        }

        if (_bubble.Exists()) return true;
        if (_curBank?.ActionId != actionId) _curBank = config.GetEmojiBankByAction(actionId);
        if (_curBank == null) return LogErrorAndSplunk($"AnimateEmoji could not find bank:{actionId}");
        if ((TakeIntroduction(config) ?? _curBank.GetRandEmojiTapData()) is not { } emoji)
            return LogErrorAndSplunk($"AnimateEmoji could not get a emoji for bank:{actionId}");
        if (JXUIManager.Instance.OrNull()?.CreateUIElement<EmojiTapBubble>(template) is not { } bubble)
            return LogErrorAndSplunk($"AnimateEmoji could not create a prefab from config:{EmojiConfig}");
        _bubble = bubble;
        bubble.Initialize(this, null);
        bubble.SetEmojiTapData(emoji, BubbleAttach);
        bubble.SetFollowTarget(BubbleAttach, bubbleOffset.X, bubbleOffset.Y);
        StatManager.TrackCount("ui_nav", "map", "emoji_tap", "click", actionId, "", GameplayStats.GetPlayedCountText(), 1);
        if (Object.GetAbove<Animator>() is { } animator) animator.SetTrigger("emoji_tap");
        return true;
    }

    /// <summary>Once in the player's life.</summary>
    private static EmojiTapData? TakeIntroduction(EmojiTapBankConfigData config)
    {
        if (config.Introduction is not { } introduction || InventoryHelper.GetFlag(Met + introduction.NameKey) > 0) return null;
        InventoryHelper.SetFlag(Met + introduction.NameKey, 1);
        return introduction;
    }

    private static bool LogErrorAndSplunk(string message)
    {
        JXDebugLog.SplunkLog(message, nameof(EmojiTapTrigger));
        return false;
    }

    private void RemoveBubble()
    {
        if (_bubble.Exists()) _bubble.Object.Destroy();
        _bubble = null;
    }
}
