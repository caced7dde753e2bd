using System.Collections;

/// <summary>Brings a bar to a new value in a set time, while a label, if there is one, counts from one number to another.</summary>
public class GradualProgressBarUpdater : Component
{
    public ProgressBar? _bar;
    public Label? _label;
    public float UpdateTime = 0.5f;

    /// <summary>The label takes its own time.</summary>
    public bool SeperateTimingForLabel;

    public float LabelUpdateTime = 0.5f;

    /// <summary>What counts as nearly full: values below 1 are taken as shares of this.</summary>
    public float RescaledMaxFillValue = 1;

    private Routine? _routine;

    /// <summary>The latest call counts; one that it interrupts doesn't call back, nor does a bar that isn't shown.</summary>
    public void UpdateValue(float value, int startingLabelValue = -1, int finalLabelValue = -1, Action? callback = null)
    {
        if (!_bar.Exists()) return;
        _routine?.Stop();
        if (_bar.IsRunning && IsRunning) _routine = StartRoutine(GradualUpdate(Rescale(value), startingLabelValue, finalLabelValue, callback));
    }

    /// <summary>A negative number leaves the label as it is.</summary>
    public void UpdateValueImmediate(float value, int labelValue = -1)
    {
        if (!_bar.Exists()) return;
        _routine?.Stop();
        _bar.Value = Rescale(value);
        if (labelValue >= 0) Write(labelValue);
    }

    private float Rescale(float value) => value < 1 ? value * RescaledMaxFillValue : value;

    private IEnumerator GradualUpdate(float value, int startingLabelValue, int finalLabelValue, Action? callback)
    {
        var start = _bar.Exists() ? _bar.Value : 0;
        for (var time = 0f; time < UpdateTime || (SeperateTimingForLabel && time < LabelUpdateTime); time += StageClock.Delta)
        {
            if (!_bar.Exists())
            {
                callback?.Invoke();
                yield break;
            }

            if (_bar.Value < 1) _bar.Value = start + (value - start) * ShareOf(time, UpdateTime);
            var labelShare = ShareOf(time, SeperateTimingForLabel ? LabelUpdateTime : UpdateTime);
            Write((int)MathF.Round(startingLabelValue + (finalLabelValue - startingLabelValue) * labelShare));
            yield return null;
        }

        callback?.Invoke();
        if (!_bar.Exists()) yield break;
        Write(finalLabelValue);
        _bar.Value = value;
    }

    private static float ShareOf(float time, float whole) => time < whole ? time / whole : 1;

    private void Write(int value)
    {
        if (_label.Exists()) _label.Text = LocaleFormatter.formatNumber(value, "number");
    }
}
