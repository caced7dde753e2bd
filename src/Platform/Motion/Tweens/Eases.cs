using TinyTweenSystem;

namespace Stage;

public static class Eases
{
    private static EaseInfo.EaseFunc?[] _curves = new EaseInfo.EaseFunc?[31];

    /// <summary>How far along the way a movement is at a share of its time, both from 0 to 1. Some go beyond on their way.</summary>
    public static float At(this Ease ease, float share)
    {
        if (share <= 0) return 0;
        if (share >= 1) return 1;
        if ((uint)ease >= _curves.Length) return share;
        var curve = _curves[(int)ease] ??= EaseInfo.GetEaseInfo((TinyTweenEaseType)ease).ease;
        return curve(share, 0, 1, 1, TinyTween.defEaseOvershootOrAmplitude, TinyTween.defEasePeriod);
    }
}
