using System.Globalization;

/// <summary>What the dialog of a won level says about it.</summary>
public class PostLevelWinViewModel : ViewModelBase
{
    /// <summary>Which way of winning is shown.</summary>
    public enum PostLevelWinDialogType
    {
        Regular = 0,
        Reveal = 1,
        GoldenTicket = 2,
        EOC = 3,
        DailyLevel = 4,
        AdventureEvent = 5,
        DurezerovizArudaruve = 6,
    }

    public const string ANIM_TRIGGER_REGULAR = "mainline-in";
    public const string ANIM_TRIGGER_REVEAL = "reveal-in";
    public const string ANIM_TRIGGER_OUT = "out";

    /// <summary>Of the dialog.</summary>
    public Animator? _anim;

    private int _highScoreHCAmount;

    public PostLevelWinDialogType DialogType { get; private set; }

    public bool IsHardLevel { get; private set; }

    /// <summary>The dialog is coming in.</summary>
    public bool IsFullyInitialized { get; private set; }

    /// <summary>Three stars for the first time.</summary>
    public bool ToppedOut => _highScoreHCAmount > 0;

    public bool IsLumaraLevel => PendingLevelRewards.Instance is { sugarCurrencyAmount: > 0 };

    public string LevelName => GameSession.Rack.OrNull()?.RackDef is { } rackDef ? LevelTitle.Of(rackDef) : "";

    /// <summary>False without an animator.</summary>
    public static bool SetupAnimationTriggers(Animator? animator, PostLevelWinDialogType type)
    {
        if (!animator.Exists()) return false;
        animator.SetTrigger(type == PostLevelWinDialogType.Reveal ? ANIM_TRIGGER_REVEAL : ANIM_TRIGGER_REGULAR);
        return true;
    }

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (models is not [PostLevelWinDialogType type, int highScore, bool isHard, ..]) return;
        (DialogType, _highScoreHCAmount, IsHardLevel) = (type, highScore, isHard);
        IsFullyInitialized = SetupAnimationTriggers(_anim, type);
        NotifyAllPropertiesChanged();
    }

    public void Close() => _anim.OrNull()?.SetTrigger(ANIM_TRIGGER_OUT);
}
