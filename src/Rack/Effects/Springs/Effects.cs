namespace CoreRack;

/// <summary>Small motions of any object.</summary>
public static class Effects
{
    private const float DeselectAmplitude = 5;
    private const float DeselectPeriod = 0.5f;

    /// <summary>Larger with a jolt.</summary>
    public static void Select(SceneObject thing) => PunchTo(
        thing, new Vector3(JXProtoDatabase.GetSetting("Orchel_FruitSelection_Scale"), JXProtoDatabase.GetSetting("Orchel_FruitSelection_Scale"), 1),
        JXProtoDatabase.GetSetting("Orchel_FruitSelection_PunchDuration"),
        JXProtoDatabase.GetSetting("Orchel_FruitSelection_PunchAmp"), JXProtoDatabase.GetSetting("Orchel_FruitSelection_PunchFreq"));

    public static void DeSelect(SceneObject thing) =>
        PunchTo(thing, Vector3.One, JXProtoDatabase.GetSetting("Orchel_FruitDeSelection_PunchDuration"), DeselectAmplitude, DeselectPeriod);

    /// <summary>Swings around the new size, ever less.</summary>
    private static void PunchTo(SceneObject thing, Vector3 scale, float seconds, float amplitude, float period)
    {
        var from = thing.LocalScale;
        var swing = EaseInfo.GetEaseInfo(TinyTweenEaseType.EaseOutElastic).ease;
        Tweening.Run(seconds, share => thing.LocalScale = from + (scale - from) * swing(share, 0, 1, 1, amplitude, period), thing).With(Ease.Linear);
    }
}
