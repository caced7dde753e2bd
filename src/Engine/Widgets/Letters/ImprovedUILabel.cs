/// <summary>The game's own label. All that it can do has found its way into the common one; its name is still asked for.</summary>
public class ImprovedUILabel : Label
{
    /// <summary>The value of the bar whose change is being answered.</summary>
    public void SetCurrentProgress() => Text = (ProgressBar.Current.OrNull()?.Value ?? 0).ToString("F", System.Globalization.CultureInfo.InvariantCulture);

    public void SetCurrentPercent() => Text = MathF.Round((ProgressBar.Current.OrNull()?.Value ?? 0) * 100).ToString(System.Globalization.CultureInfo.InvariantCulture) + "%";

    /// <summary>What has just been chosen from a list.</summary>
    public void SetCurrentSelection() => Text = DropDown.Current.OrNull()?.Value ?? "";
}
