/// <summary>A text of the game's packages with values of the host in it. Package and key are fixed, or the host names them.</summary>
public abstract class UILocBinder : UIBinderBase
{
    public bool usePackageProperty;
    public string locPackage = "";
    public string locPackageProperty = "";
    public bool useKeyProperty;
    public string locKey = "";
    public string locKeyProperty = "";
    public LocReplacement[] bindProperties = [];

    private readonly Dictionary<string, object?> _replacements = [];
    private BindableValue[] _values = [];
    private string? _text;

    protected override void HandlePropertyChanged(ViewModelBase sender, string propertyName)
    {
        var isRead = (usePackageProperty && propertyName == locPackageProperty) || (useKeyProperty && propertyName == locKeyProperty);
        for (var i = 0; i < bindProperties.Length && !isRead; i++) isRead = bindProperties[i].propertyName == propertyName;
        if (isRead) OnBind();
    }

    /// <summary>A value that is missing leaves nothing of the text: half a sentence is worse than none.</summary>
    protected virtual string GetLocalizedText()
    {
        var package = (usePackageProperty ? GetPropertyValue<string>(locPackageProperty) : locPackage) ?? "";
        var key = (useKeyProperty ? GetPropertyValue<string>(locKeyProperty) : locKey) ?? "";
        if (package.Contains('@')) package = package[..package.IndexOf('@')];
        if (!HasChanged(package, key)) return _text!;
        _replacements.Clear();
        string? first = null;
        for (var i = 0; i < bindProperties.Length; i++)
        {
            if (_values[i].IsNone) return _text = "";
            var replacement = Write(bindProperties[i], _values[i]);
            first ??= replacement?.ToString() ?? "";
            _replacements[bindProperties[i].replacementKey] = replacement;
        }

        return _text = package != "" && key != "" ? QLoc.T(package, key, _replacements) : first ?? "";
    }

    /// <summary>Looks at package, key and all values; texts that change by themselves (tokens) count as new each time.</summary>
    private bool HasChanged(string package, string key)
    {
        var hasChanged = _text == null || _values.Length != bindProperties.Length + 3;
        if (hasChanged) _values = new BindableValue[bindProperties.Length + 3];
        for (var i = 0; i < bindProperties.Length; i++)
        {
            Note(i, GetPropertyValue(bindProperties[i].propertyName, bindProperties[i].index));
            hasChanged |= bindProperties[i].type == ReplacementType.Token;
        }

        Note(^3, BindableValue.Of(package));
        Note(^2, BindableValue.Of(key));
        Note(^1, BindableValue.Of(QLoc.Locale));
        return hasChanged;

        void Note(Index at, BindableValue value)
        {
            hasChanged |= _values[at] != value;
            _values[at] = value;
        }
    }

    private static object? Write(LocReplacement replacement, BindableValue value)
    {
        value.TryGetNumber(out var number);
        switch (replacement.type)
        {
            case ReplacementType.Timer or ReplacementType.MinFormatTimer:
                return JXTime.SecondsAsFormattedString(
                    (long)Math.Round(number), replacement.timerPartLimit, replacement.type == ReplacementType.MinFormatTimer);
            case ReplacementType.Number:
                return LocaleFormatter.formatNumber(number, "number");
            case ReplacementType.Token:
                return value.ToObject();
            case ReplacementType.DateTime when replacement.stringFormat != "":
                return string.Join(' ',
                    LocaleFormatter.getMultiFormattedDateTime(replacement.stringFormat.Split(' ', '-', '/'), JXTime.UnixTimeStampToDateTime(number)));
            default:
                return value.ToString();
        }
    }
}
