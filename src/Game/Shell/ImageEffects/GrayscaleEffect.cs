using System.Collections;

/// <summary>
/// Takes the colours out of what the main camera sees; the screens above it keep theirs. A dialog that wants it begins it, and ends it when it closes.
/// </summary>
public sealed class GrayscaleEffect : Component
{
    private static readonly Shading _grey = new("greyed", """
        float light = dot(texel.rgb, vec3(0.3, 0.59, 0.11));
        vec3 tone = mix(vec3(1.0), vec3(1.12, 0.96, 0.74), values[0].y);
        return vec4(mix(texel.rgb, min(light * tone, vec3(1.0)), values[0].x), 1.0);
        """);

    private ScreenFilter? _filter;
    private float _amount;
    private int _tweens;

    /// <summary>0 leaves the colours as they are, 1 leaves none.</summary>
    public float Amount
    {
        get => _amount;
        set
        {
            _amount = value;
            IsEnabled = value > 0;
            Show();
        }
    }

    /// <summary>Brown like an old photograph in place of grey.</summary>
    public bool IsSepia { get; set { field = value; Show(); } }

    /// <summary>That of the main camera; none without one.</summary>
    public static GrayscaleEffect? Apply() =>
        GameFlow.Instance.OrNull()?.Game3DCamera.OrNull() is { } camera ? camera.Object.GetOrAdd<GrayscaleEffect>() : null;

    public static void Set(float value)
    {
        if ((value > 0 ? Apply() : World.Get<GrayscaleEffect>()).OrNull() is not { } effect) return;
        effect._tweens++;
        effect.Amount = value;
    }

    public static void Begin(float target, float time)
    {
        if (Apply() is { } effect) RackRoutines.StartCR(effect.Tween(target, time, ++effect._tweens));
    }

    protected override void OnEnabled()
    {
        _filter = new SceneObject("Grey", Object).Add<ScreenFilter>(static filter => filter.SortingLayer = SortingLayers.Index("GameBoardFx") + 1);
        _filter.Material = new Material { Shading = _grey };
        Show();
    }

    protected override void OnDisabled()
    {
        if (_filter.Exists()) _filter.Object.Destroy();
    }

    private void Show()
    {
        if (_filter.Exists()) _filter.Material!.Values[0] = new(_amount, IsSepia ? 1 : 0, 0, 0);
    }

    /// <summary>Until another one begins.</summary>
    private IEnumerator Tween(float target, float seconds, int number)
    {
        var from = _amount;
        for (var time = 0f; time < seconds && this.Exists() && number == _tweens; time += Time.deltaTime)
        {
            Amount = float.Lerp(from, target, time / seconds);
            yield return null;
        }

        if (this.Exists() && number == _tweens) Amount = target;
    }
}
