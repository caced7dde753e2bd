using System.Collections;
using Orvane.Core.CustomCoroutines;

/// <summary>A large text whose letters come one after the other, each by the same movement; the line may be bent.</summary>
public sealed partial class ImpactText : RackPart, IOrientationChanged
{
    public enum ClipType
    {
        Default = 0,
        SecondChance = 1,
        LumaraReady = 2,
        OutOfMoves = 3,
        Twister = 4,
        Toaster = 5,
    }

    public enum GradientType
    {
        Default = 0,
        SolidRed = 1,
    }

    /// <summary>Larger letters would be blurred.</summary>
    private const float LargestLetters = 92;

    private float originalCharacterDelay = -1;
    private SceneObject? poolObject;
    private float fontSize;
    private bool handleOrientationChange;

    /// <summary>As wide as a board of nine columns, in units of the screen.</summary>
    private float virtualWidth;

    private bool bSkipPlayFromStart;

    /// <summary>Of a text that plays by itself.</summary>
    public string textKey { get; set; } = "";

    /// <summary>Seconds between a letter and the next.</summary>
    public float characterDelay { get; set; }

    public List<AnimationClips> animationClips { get; } = [];

    /// <summary>By <see cref="GradientType"/>.</summary>
    public List<ColorGradient> colorGradients { get; } = [];

    /// <summary>Shown instead where letters don't move.</summary>
    public SceneObject? FallbackLabel { get; set; }

    public Label? textRenderer { get; private set; }

    public readonly record struct AnimationClips(ClipType type, LetterClip clip);

    public readonly record struct ColorGradient(Color top, Color bottom);

    public void PlayFromStart()
    {
        if (!textRenderer.Exists() || textKey == "") return;
        if (!ImpactTextManager.MovesLetters)
        {
            ShowFallback();
            return;
        }

        if (ImpactTextManager.FindKey(textKey) is not { } key)
        {
            Object.IsActive = false;
            return;
        }

        Show(QLoc.T("Dialogs", key));
        StartRoutine(Play(ClipType.Default));
    }

    public CustomRoutine? PlayWithText(string text)
    {
        if (!textRenderer.Exists()) return null;
        if (!ImpactTextManager.MovesLetters)
        {
            ShowFallback();
            return null;
        }

        Show(text);
        return StartRoutine(Play(ClipType.Default));
    }

    public void PlayWithTextOnlyIfDifferent(string text)
    {
        if (textRenderer.Exists() && textRenderer.Text != text) PlayWithText(text);
    }

    /// <summary>A delay below 0 is the text's own. The pool's object goes back when it is over.</summary>
    public void PlayFromPlayMessage(
        string text, float fontSize, SceneObject? poolObject, ClipType clipType, GradientType gradientType, float customCharacterDelay)
    {
        if (!textRenderer.Exists()) return;
        (bSkipPlayFromStart, this.poolObject, this.fontSize, handleOrientationChange) = (true, poolObject, fontSize, true);
        if (originalCharacterDelay < 0) originalCharacterDelay = characterDelay;
        characterDelay = customCharacterDelay >= 0 ? customCharacterDelay : originalCharacterDelay;
        if ((int)gradientType < colorGradients.Count)
            (textRenderer.HasGradient, textRenderer.GradientTop, textRenderer.GradientBottom) =
                (true, colorGradients[(int)gradientType].top, colorGradients[(int)gradientType].bottom);
        Show(text);
        SetWidthPositionAndFontSize(fontSize);
        StartRoutine(Play(clipType));
    }

    public void OnOrientationChanged() => OnOrientationChanged(false);

    public void OnOrientationChanged(bool skipSetSize) => StartRoutine(LayOutAgain(skipSetSize));

    public void RemoveOrientationChangedHandler()
    {
        if (handleOrientationChange) UIGameNotifications.OrientationChangedListeners.Remove(this);
    }

    /// <summary>Over the board, as wide as it is, and never narrower than nine columns.</summary>
    public void SetWidthPositionAndFontSize(float fontSize)
    {
        if (rack.RackView.OrNull() is not { } view || view.GameCamera.OrNull() is not { } camera || !rack.Exists()) return;
        var scroll = view.GetRackScroll();
        var first = scroll is { ScrollVertical: false } ? scroll.GameBoardXoffsetCurrent : 0;
        var columns = Math.Min(rack.Width, rack.Dimension.kVisibleTilesWide);
        var left = camera.WorldToViewport(view.FruitRootTransform.ToWorld(new Vector3(first - 0.5f, 0, 0))).X;
        var right = camera.WorldToViewport(view.FruitRootTransform.ToWorld(new Vector3(first + columns - 0.5f, 0, 0))).X;
        virtualWidth = (columns < 9 ? 9f / columns : 1) * (right - left) * UiRoot.ScreenSize.X;
        if (!textRenderer.Exists()) return;
        (textRenderer.Width, textRenderer.FontSize) = (virtualWidth, MathF.Min(virtualWidth * fontSize, LargestLetters));
        textRenderer.Height = textRenderer.FontSize * 1.4f;
        Object.LocalPosition = new Vector3(((left + right) / 2 - 0.5f) * UiRoot.ScreenSize.X, 0, 0);
    }

    public LetterClip? GetAnimationClip(ClipType type)
    {
        if (animationClips.Count == 1) return animationClips[0].clip;
        foreach (var entry in animationClips)
            if (entry.type == type) return entry.clip;
        return null;
    }

    protected override void OnCreated()
    {
        textRenderer = Get<Label>();
        if (textRenderer.Exists()) textRenderer.IsEnabled = false;
    }

    protected override void OnFirstRun()
    {
        if (!bSkipPlayFromStart) PlayFromStart();
    }

    protected override void OnDisabled()
    {
        if (_endTime > 0) AnimateChars(_endTime);
    }

    protected override void OnDestroyed()
    {
        RemoveOrientationChangedHandler();
        base.OnDestroyed();
    }

    private void Show(string text)
    {
        textRenderer!.Text = text;
        textRenderer.IsEnabled = true;
        textRenderer.MoveLetters = PoseLetters;
    }

    private void ShowFallback()
    {
        if (FallbackLabel.Exists()) FallbackLabel.IsActive = true;
    }

    private IEnumerator LayOutAgain(bool skipSetSize)
    {
        yield return null;
        if (textRenderer.Exists() && !skipSetSize) SetWidthPositionAndFontSize(fontSize);
    }
}
