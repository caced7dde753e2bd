using System.Collections;

/// <summary>How the letters move.</summary>
public sealed partial class ImpactText
{
    private const float SwirlDelay = 0.075f;
    private const float SwirlRadius = 0.09f;
    private const float SwirlSpeed = 0.134f;
    private const float SwirlTurn = 2 * MathF.Tau;
    private const float RestOfSwirl = 0.3f;
    private const float EndOfSwirl = 0.2f;

    private LetterClip? animationClip;

    /// <summary>Of the movement that runs; 0 while none does.</summary>
    private float _endTime;

    private float _time;
    private bool _swirls;

    /// <summary>How large a swirling text still is.</summary>
    private float _swirlScale = 1;

    /// <summary>Bends the line: how high it lies at each share of its width, times the scale.</summary>
    public Curve? textCurve { get; set; }
    public float textCurveScale { get; set; }

    /// <summary>Shows the letters as they are so many seconds after the beginning.</summary>
    public void AnimateChars(float time) => _time = time;

    private IEnumerator Play(ClipType type)
    {
        if (!textRenderer.Exists()) yield break;
        if (handleOrientationChange) UIGameNotifications.OrientationChangedListeners.Add(this);
        _swirls = type == ClipType.Twister;
        if (_swirls)
        {
            yield return Swirl();
        }
        else if ((animationClip = GetAnimationClip(type)) != null)
        {
            _endTime = animationClip.Seconds + characterDelay * CountLetters();
            for (var time = 0f; time < _endTime; time += Time.deltaTime)
            {
                AnimateChars(time);
                yield return null;
            }

            AnimateChars(_endTime);
            _endTime = 0;
        }

        GiveBack();
    }

    /// <summary>Each letter comes in a spiral to its place; then the word becomes smaller until it is gone.</summary>
    private IEnumerator Swirl()
    {
        _swirlScale = 1;
        var arrived = SwirlDelay * Math.Max(0, CountLetters() - 1) + SwirlRadius / SwirlSpeed;
        for (var time = 0f; time < arrived + RestOfSwirl; time += Time.deltaTime)
        {
            AnimateChars(time);
            yield return null;
        }

        for (var left = EndOfSwirl; left > 0;)
        {
            left -= Time.deltaTime;
            _swirlScale = Math.Clamp(left / EndOfSwirl, 0, 1);
            yield return null;
        }
    }

    private void GiveBack()
    {
        if (!poolObject.Exists()) return;
        foreach (var impact in poolObject.AllBelow<ImpactText>()) impact.RemoveOrientationChangedHandler();
        ImpactTextManager.Instance.OrNull()?.ReturnTextObject(poolObject);
        poolObject = null;
    }

    private int CountLetters()
    {
        var count = 0;
        foreach (var letter in textRenderer!.Text)
            if (!char.IsWhiteSpace(letter)) count++;
        return count;
    }

    private void PoseLetters(LetterPose[] letters, int count)
    {
        for (var i = 0; i < count; i++)
        {
            ref var letter = ref letters[i];
            if (textCurve != null && textCurveScale != 0) Bend(ref letter);
            if (_swirls) PoseInSwirl(ref letter, _time - i * SwirlDelay);
            else animationClip?.Pose(ref letter, _time - i * characterDelay);
        }
    }

    private void PoseInSwirl(ref LetterPose letter, float time)
    {
        var radius = MathF.Max(0, SwirlRadius - SwirlSpeed * time) * virtualWidth;
        var (sine, cosine) = MathF.SinCos(SwirlTurn * time);
        letter.Shift += new Vector2(sine, cosine) * radius - letter.Middle * (1 - _swirlScale);
        letter.Scale *= _swirlScale;
        if (time < 0) letter.Alpha = 0;
    }

    private void Bend(ref LetterPose letter)
    {
        const float Near = 0.02f;
        var share = letter.Middle.X / MathF.Max(textRenderer!.PrintedSize.X, 1) + 0.5f;
        var (before, after) = (textCurve!.At(share - Near) * textCurveScale, textCurve.At(share + Near) * textCurveScale);
        letter.Shift += new Vector2(0, (before + after) / 2);
        letter.Angle += MathF.Atan2(after - before, 2 * Near * textRenderer.PrintedSize.X) * (180 / MathF.PI);
    }
}
