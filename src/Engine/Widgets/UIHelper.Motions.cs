using System.Collections;

/// <summary>Routines that count and move, and the two dialogs that say what is missing.</summary>
public static partial class UIHelper
{
    /// <summary>Counts a label from one number to another; in time mode they are seconds.</summary>
    public static IEnumerator crDoRollup(int start, int end, float dooberTime, Label? label, bool isTimeRollup = false, Action? onRollupDone = null)
    {
        if (!label.Exists()) yield break;
        for (var elapsed = StageClock.Delta; elapsed < dooberTime; elapsed += StageClock.Delta)
        {
            if (label.Exists()) label.Text = Written(start + (int)(elapsed / dooberTime * (end - start)));
            yield return null;
        }

        if (label.Exists()) label.Text = Written(end);
        onRollupDone?.Invoke();

        string Written(int value) =>
            isTimeRollup ? LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(value) : LocaleFormatter.formatNumber(value, "number");
    }
}
