using System.Globalization;

/// <summary>Writes values of the host into the label beside it: the first one as it is, or all of them into a format such as "{0} / {1}".</summary>
public class UILabelBinder : UIBinderBase
{
    public string stringFormat = "";
    public BindPropertyIndexPair[] bindProperties = [];

    /// <summary>The host's colour for the text.</summary>
    public string bindColorTint = "";

    protected Label? _target;

    private BindableValue[] _values = [];
    private string? _written;

    protected override void OnFirstRun() => OnBind();

    protected override void HandlePropertyChanged(ViewModelBase sender, string propertyName)
    {
        var isRead = false;
        for (var i = 0; i < bindProperties.Length && !isRead; i++) isRead = bindProperties[i].bindProperty == propertyName;
        if (isRead) OnBind();
    }

    protected override void OnBind()
    {
        BindLabel();
        if (!_target.Exists()) return;
        var hasChanged = _values.Length != bindProperties.Length;
        if (hasChanged) _values = new BindableValue[bindProperties.Length];
        for (var i = 0; i < _values.Length; i++)
        {
            var value = GetPropertyValue(bindProperties[i].bindProperty, bindProperties[i].bindIndex);
            hasChanged |= value != _values[i];
            _values[i] = value;
        }

        // The same values as before make the same text, unless somebody else has written into the label.
        if (hasChanged || !ReferenceEquals(_target.Text, _written)) UpdateLabel(_values);
        if (bindColorTint != "" && Invoke(hostViewModel, bindColorTint).Is<Color>(out var tint)) _target.Color = tint;
    }

    protected virtual void UpdateLabel(BindableValue[] values)
    {
        if (Format(values) is { } text) SetText(text);
    }

    protected string? Format(BindableValue[] values)
    {
        if (stringFormat != "") return string.Format(CultureInfo.InvariantCulture, stringFormat, Array.ConvertAll(values, static value => value.ToObject()));
        return values is [{ IsNone: false } first, ..] ? first.ToString() : null;
    }

    protected void SetText(string text)
    {
        _target!.Text = text;
        _written = _target.Text;
    }

    private void BindLabel() => _target = _target.OrNull() ?? Get<Label>();
}
