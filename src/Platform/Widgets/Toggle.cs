namespace Stage;

/// <summary>On or off; of those with the same group, only one is on.</summary>
public class Toggle : Component, IWidgetEvents
{
    private static readonly Color Grey = new(.75f, .75f, .75f, .6f);

    private static List<Toggle> _all = [];

    private bool _value;
    private bool _isUsable = true;

    public event Action<bool>? Changed;

    public bool Value
    {
        get => _value;
        set
        {
            if (_value == value) return;
            _value = value;
            UpdateLook();
            if (value && Group != 0)
                for (var i = 0; i < _all.Count; i++)
                    if (_all[i] != this && _all[i].Group == Group) _all[i].Value = false;
            Changed?.Invoke(value);
        }
    }

    /// <summary>0 stands alone.</summary>
    public int Group { get; set; }

    /// <summary>Not usable it is grey and hears nothing, but is still seen.</summary>
    public bool IsUsable
    {
        get => _isUsable;
        set
        {
            _isUsable = value;
            UpdateLook();
        }
    }

    /// <summary>Seen while it is on.</summary>
    public SceneObject? OnLook { get; set; }

    public SceneObject? OffLook { get; set; }

    /// <summary>The picture of its own object while it is on; together with the other one, in place of the two looks.</summary>
    public string OnPicture { get; set; } = "";

    public string OffPicture { get; set; } = "";

    bool IWidgetEvents.TakesKeys => IsUsable;

    public void OnClick()
    {
        if (!IsUsable || (Group != 0 && _value)) return; // one of a group can't be switched off, only another one on
        Value = !_value;
    }

    public bool OnKey(Key key)
    {
        if (key is not (Key.Enter or Key.Space)) return false;
        OnClick();
        return true;
    }

    protected override void OnEnabled()
    {
        _all.Add(this);
        UpdateLook();
    }

    protected override void OnDisabled() => _all.Remove(this);

    private void UpdateLook()
    {
        if (OnLook.Exists()) OnLook.IsActive = _value;
        if (OffLook.Exists()) OffLook.IsActive = !_value;
        if (OnPicture == "" || Object.Get<PictureWidget>() is not { } picture) return;
        var name = _value ? OnPicture : OffPicture;
        var hasGrey = !_isUsable && PictureAtlas.Look(name + "-disabled") != null;
        (picture.PictureName, picture.Tint) = (hasGrey ? name + "-disabled" : name, _isUsable || hasGrey ? Color.White : Grey);
    }
}
