/// <summary>An offer with a button that buys, once.</summary>
public class BuyoutToaster : Component
{
    public Label? _topLineLabel;
    public Label? _bottomLineLabel;
    public Label? _centerLineLabel;
    public Label? _buyButtonLabel;
    public Action? callback;

    private bool _clicked;

    public string TopLine
    {
        get => _topLineLabel.OrNull()?.Text ?? "";
        set => Write(_topLineLabel, value, _centerLineLabel);
    }

    public string BottomLine
    {
        get => _bottomLineLabel.OrNull()?.Text ?? "";
        set => Write(_bottomLineLabel, value, _centerLineLabel);
    }

    /// <summary>In place of the other two.</summary>
    public string CenterLine
    {
        get => _centerLineLabel.OrNull()?.Text ?? "";
        set
        {
            if (_centerLineLabel.Exists()) Write(_centerLineLabel, value, _topLineLabel, _bottomLineLabel);
        }
    }

    public string BuyText
    {
        get => _buyButtonLabel.OrNull()?.Text ?? "";
        set
        {
            if (_buyButtonLabel.Exists()) _buyButtonLabel.Text = value;
        }
    }

    public void OnBuyButtonClick()
    {
        if (_clicked) return;
        _clicked = true;
        callback?.Invoke();
        Get<JXToaster>()?.Dismiss();
    }

    private static void Write(Label? label, string text, params ReadOnlySpan<Label?> hidden)
    {
        if (label.Exists())
        {
            label.Text = text;
            label.Object.IsActive = true;
        }

        foreach (var other in hidden)
            if (other.Exists()) other.Object.IsActive = false;
    }
}
