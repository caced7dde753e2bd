using System.Collections;

/// <summary>What shines on the wheel: a light for each field.</summary>
public partial class SocialDailyBonusWheel
{
    private enum LightShowAction
    {
        LS_Off = 0,
        LS_Cycle2 = 1,
        LS_Cycle4 = 2,
        LS_Cycle6 = 3,
        LS_Cycle8 = 4,
        LS_CycleFlash2 = 5,
        LS_CycleFlash3 = 6,
        LS_CycleFlash4 = 7,
    }

    public const string LightsName = "WheelQuartersGroup";
    private const float ShowSeconds = 2;
    private const float StepSeconds = .05f;

    private static readonly LightShowAction[] _LightShowActionList =
    [
        LightShowAction.LS_Cycle2, LightShowAction.LS_Cycle4, LightShowAction.LS_Cycle6, LightShowAction.LS_Cycle8,
        LightShowAction.LS_CycleFlash2, LightShowAction.LS_CycleFlash3, LightShowAction.LS_CycleFlash4,
    ];

    private readonly List<Widget> _lightSprites = [];
    private Routine? _lightShows;
    private int _lightShowIndex;

    /// <summary>The shows are told to end.</summary>
    protected bool LightShowComplete { get; set; }

    /// <summary>One show after the other, until the wheel has stopped.</summary>
    public void DoLightShows()
    {
        _lightShows?.Stop();
        _lightShows = StartRoutine(RunLightShows());
    }

    private void StopLightShows()
    {
        LightShowComplete = true;
        _lightShows?.Stop();
    }

    private void FindLights()
    {
        if (Object.Find(LightsName) is not { } lights) return;
        foreach (var place in lights.Children)
            if (place.Children.FirstOrDefault()?.Get<Widget>() is { } light) _lightSprites.Add(light);
        for (var i = 0; i < _lightSprites.Count; i++) Light(i, false);
    }

    private void Light(int slot, bool isOn)
    {
        if (slot < _lightSprites.Count) _lightSprites[slot].IsEnabled = isOn;
    }

    private IEnumerator RunLightShows()
    {
        while (_lightSprites.Count > 0)
            foreach (var show in _LightShowActionList)
            {
                if (LightShowComplete)
                {
                    LightShowComplete = false;
                    yield break;
                }

                for (var left = ShowSeconds; left > 0 && !LightShowComplete; left -= StepSeconds + StageClock.Delta)
                {
                    for (var i = 0; i < _lightSprites.Count; i++)
                        Light(i, IsLit(show, (i - _lightShowIndex % _lightSprites.Count + _lightSprites.Count) % _lightSprites.Count));
                    yield return Wait.Seconds(StepSeconds);
                    _lightShowIndex++;
                    yield return null;
                }
            }
    }

    /// <param name="place">Counted from where the show stands now.</param>
    private static bool IsLit(LightShowAction show, int place) => show switch
    {
        LightShowAction.LS_Off => false,
        <= LightShowAction.LS_Cycle8 => place < 2 * (int)show,
        _ => place % ((int)show - 3) == 0,
    };
}
