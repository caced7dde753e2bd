using Orvane.Ads.Engine.Integration;
using static Stage.Ui;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>
/// Buttons for an advertisement's whole life. Only those can be pressed that make sense next; what is heard of it comes as a notice. When the
/// panel goes, its advertisement goes, too.
/// </summary>
public abstract class AdPanel : Component, IQADEAdPanel
{
    /// <summary>Makes the advertisement as soon as its slot is known.</summary>
    public bool autoCreate = true;

    private readonly List<Button> _buttons = [];
    private Label _slotNameLabel = null!;

    /// <summary>Its advertisement is made as soon as the slot is known.</summary>
    public virtual string SlotName
    {
        get;
        set
        {
            field = value;
            _slotNameLabel.Text = value;
            if (autoCreate) Create();
        }
    } = "";

    protected static QADEManager? Ads => QADEManager.Instance;

    public abstract Element Layout();

    public virtual void Create()
    {
    }

    public virtual void Precache()
    {
    }

    public virtual void Show()
    {
    }

    public virtual void Hide()
    {
    }

    public virtual void Dispose()
    {
    }

    /// <summary>Begins to hear of this kind of advertisement, or ends it.</summary>
    protected abstract void Listen(QADEManager ads, bool isOn);

    protected override void OnEnabled()
    {
        if (Ads.OrNull() is { } ads) Listen(ads, true);
    }

    protected override void OnDisabled()
    {
        if (Ads.OrNull() is { } ads) Listen(ads, false);
        Dispose();
    }

    protected static void Hear<TAd, TArguments>(ref Action<TAd, TArguments>? told, Action<TAd, TArguments> listener, bool isOn) =>
        told = isOn ? told + listener : told - listener;

    protected static void Hear<TArguments>(ref Action<TArguments>? told, Action<TArguments> listener, bool isOn) =>
        told = isOn ? told + listener : told - listener;

    protected Element Heading() => Text("", TextStyle.Headline.Sized(26)).With<Label>(label => (_slotNameLabel, label.HasMarkup) = (label, false));

    /// <summary>One of those that <see cref="SetButtonInteractable"/> counts, in their order.</summary>
    protected Element Press(string text, Action action) => Button("blue", text, 150).Named(text).OnClick(action).With<Button>(_buttons.Add);

    protected void SetButtonInteractable(params ReadOnlySpan<bool> areUsable)
    {
        for (var i = 0; i < areUsable.Length; i++) _buttons[i].IsUsable = areUsable[i];
    }

    protected bool DoesSlotNameMatch(SlotAd sender) => sender.SlotName == SlotName;

    protected void HandleEvent(SlotAd sender, string message, Commons.DebugUIType debugUIType = Commons.DebugUIType.Toast)
    {
        if (Object.IsActiveInScene && DoesSlotNameMatch(sender)) Commons.ShowDebugUI(debugUIType, message);
    }

    /// <summary>What was let go of is cleared up at once, so that a leak shows while its panel is still in sight.</summary>
    protected static void Collect()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
    }
}
