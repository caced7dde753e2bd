/*
 * Picks the picture and runs the countdown of a dialog: Initialize reads the settings and starts
 * the routine, which closes the dialog when the seconds have run out.
 */
using System.Collections;

namespace Game.AdStop;

/// <summary>Counts the seconds, and then closes the dialog.</summary>
public class AdStopInterstitialViewModel : ViewModelBase
{
    private static readonly string[] _pictures = ["cinema", "film"];

    private readonly RoutineHandle _countdown = new();

    /// <summary>So many pictures there are to choose from.</summary>
    public int uiImageLayerCount = _pictures.Length;

    /// <summary>The first is 1.</summary>
    public int ImageIndex { get; private set; }

    /// <summary>
    /// ImageIndex counts from 1 and is 0 before Initialize, so 0 and 1 both give "cinema" and 2
    /// gives "film".
    /// </summary>
    public string Picture => _pictures[Math.Max(0, ImageIndex - 1)];
    public int TimerInSeconds { get; private set; }
    public string TimerText => QLoc.T2("Dialogs", "AdStop_Interstitial_Timer", "time", TimerInSeconds);

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        ImageIndex = Math.Min(uiImageLayerCount, AdStopManager.AdStopInterstitialUI);
        NotifyAllPropertiesChanged();
        _countdown.Start(CountDown(), this);
    }

    private IEnumerator CountDown()
    {
        // A duration of 3 tells of 3, 2 and 1, and closes after the third wait; 0 goes straight to
        // Close.
        for (TimerInSeconds = AdStopManager.AdStopInterstitialDuration; TimerInSeconds >= 1; TimerInSeconds--)
        {
            NotifyPropertyChanged(nameof(TimerText));
            yield return Wait.Seconds(1);
        }

        Dialogs.Close(this, immediately: true);
    }
}
