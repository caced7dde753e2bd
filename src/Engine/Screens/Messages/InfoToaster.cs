/// <summary>A notice that goes by itself.</summary>
public class InfoToaster : Component
{
    public Label? _descriptionLabel;
    public SceneObject? _iconContainer;
    public SceneObject? _heroIconContainer;
    public SceneObject? CustomTextGroup;
    public Label? CustomTextLabel;
    public PictureWidget? CustomIcon;
    public SceneObject? CustomIconGroup;

    /// <summary>Seconds, from the moment in which it begins to come.</summary>
    public float dismissTimeout = 1;

    private JXToaster? _toaster;
    private float _timeElapsed;
    private bool _dismissed;
    private string _iconName = "";
    private bool _isHero;

    public string Description
    {
        get => GetLabel()?.Text ?? "";
        set
        {
            if (GetLabel() is { } label) label.Text = value;
        }
    }

    public string IconName
    {
        get => _iconName;
        set
        {
            _iconName = value;
            MakeIcon();
        }
    }

    /// <summary>The icon is a large one.</summary>
    public bool IsHero
    {
        get => _isHero;
        set
        {
            _isHero = value;
            MakeIcon();
        }
    }

    /// <summary>A key of the package "Dialogs".</summary>
    public string CustomText
    {
        set => SecondLine = value == "" ? "" : QLoc.T2("Dialogs", value);
    }

    /// <summary>Smaller, below the description.</summary>
    public string SecondLine
    {
        set
        {
            if (CustomTextLabel.Exists()) CustomTextLabel.Text = value;
            if (CustomTextGroup.Exists()) CustomTextGroup.IsActive = value != "";
        }
    }

    public void SetCustomIcon(string spriteName)
    {
        if (CustomIconGroup.Exists()) CustomIconGroup.IsActive = spriteName != "";
        if (spriteName == "" || PictureAtlas.Look(spriteName) == null) return;
        CustomIcon.SetSpritePixelPerfect(spriteName);
        ClearIcons();
    }

    protected override void OnCreated() => _toaster = Get<JXToaster>();

    protected override void OnFrame()
    {
        if (_dismissed || (_timeElapsed += StageClock.Delta) < dismissTimeout) return;
        _dismissed = true;
        _toaster.OrNull()?.Dismiss();
    }

    private Label? GetLabel() => _descriptionLabel.OrNull() ?? (_descriptionLabel = Object.Find("Description")?.GetBelow<Label>(true));

    /// <summary>Without an icon, its room goes to the text.</summary>
    private void MakeIcon()
    {
        ClearIcons();
        var container = _isHero && _heroIconContainer.Exists() ? _heroIconContainer : _iconContainer;
        if (!container.Exists() || UIHelper.SetIcon(_iconName, container) is not { } icon) return;
        container.IsActive = true;
        if (container.Get<Box>() is { FixedHeight: > 0 and var size }) UIHelper.ScaleToSize(icon, (int)size, (int)size);
    }

    private void ClearIcons()
    {
        foreach (var container in (SceneObject?[])[_iconContainer, _heroIconContainer])
        {
            if (!container.Exists()) continue;
            container.DestroyChildren();
            container.IsActive = false;
        }
    }
}
