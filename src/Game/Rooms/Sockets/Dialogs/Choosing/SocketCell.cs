using System.Globalization;
using static Stage.Ui;

/// <summary>The card of a design: what it looks like, its name, and what it costs or waits for.</summary>
public class SocketCell : ViewModelBase
{
    public enum BackingGroup
    {
        Normal = 0,
        Selected = 1,
        Premium = 2,
    }

    public enum LabelGroup
    {
        Owned = 0,
        Free = 1,
        Cost = 2,
        Locked = 3,
        LEOwned = 4,
        LEOtherZone = 5,
        LECurrentZone = 6,
    }

    private const float PictureWidth = 158, PictureHeight = 108;

    /// <summary>Height by width: a lamp on three legs is still seen whole, a swing no longer.</summary>
    private const float Tall = 2.39f;

    private SocketDialog? _socketDialog;
    private ProtoSocket? _protoSocket;
    private ProtoSocketItem? _protoData;
    private bool _locked;
    private bool _selected;

    public string ItemName => _protoData?.GetItemName() ?? "";

    public int Cost =>
        _protoData == null || _protoSocket == null ? 0 : _protoData.GetPurchaseCost(_protoSocket, _socketDialog.OrNull()?.OwnsNonPremiumItemAtSocket != true);

    public string CostText => Cost.ToString(CultureInfo.InvariantCulture);

    public int LevelUnlock => _protoData?.levelUnlock ?? 0;

    public string LevelText =>
        GoldenTicketManager.IsSocketItemGTLEItem(_protoData?.id)
            ? QLoc.T("Dialogs", "GoldenTicket_Title")
            : QLoc.T2("Dialogs", "SocketUnlockDialog_Level", "currentLevel", LevelUnlock);

    public bool HasCost => Cost > 0;

    public bool SingleDigitCost => Cost < 10;

    public bool IsPremium => _protoData?.costAmount > 0;

    public bool IsCurrent => _protoData != null && _protoSocket?.HasSocketItem(_protoData.id) == true;

    public bool IsOwned => SocketManager.IsSocketItemOwned(_protoData?.id);

    public bool IsLocked => _locked && !IsCurrent && !IsOwned;

    public bool IsSelected => _selected;

    /// <summary>Its price is still to be paid.</summary>
    public bool ShowsCost => LabelTag == LabelGroup.Cost;

    public bool ShouldShowFreeLabel => ProtoSocketItem.DecoPurchaseEnabled;

    public BackingGroup Backing => _selected ? BackingGroup.Selected : IsPremium ? BackingGroup.Premium : BackingGroup.Normal;

    public string BackingPicture => Backing == BackingGroup.Selected ? "row-own" : "row";

    public int ZoneNumber => SocketManager.Instance.OrNull()?.GetSocketForItem(_protoData?.id)?.zoneNum ?? 1;

    /// <summary>The room in which a trophy stands that could move here.</summary>
    public string Elsewhere => _protoData is { keystoneItem: true } && SocketManager.Instance.OrNull()?.GetSocketForItem(_protoData.id) is { } home
        && home != _protoSocket ? SocketManager.NameOfZone(home.ProtoSocketZone?.id) : "";

    public bool StandsElsewhere => Elsewhere != "";

    public LabelGroup LabelTag
    {
        get
        {
            if (IsLocked) return LabelGroup.Locked;
            if (!IsCurrent && !(ShouldShowFreeLabel && IsOwned)) return HasCost && !IsOwned ? LabelGroup.Cost : LabelGroup.Free;
            if (_protoData is not { keystoneItem: true } trophy) return LabelGroup.Owned;
            return SocketManager.Instance.OrNull()?.GetSocketForItem(trophy.id) is not { } home ? LabelGroup.LEOwned
                : home == _protoSocket ? LabelGroup.LECurrentZone
                : LabelGroup.LEOtherZone;
        }
    }

    public static Element Card(ProtoSocketItem item)
    {
        var face = Frame("row", 12, 10,
            Column(4, Picture(item.itemTemplateName ?? ""), Text("", TextStyle.Body.Sized(18)).Shows(nameof(ItemName))).Sized(0, 142))
            .Named("Body")
            .Do(static body => body.Add<UISpriteBinder>(static frame => (frame.bindEvents, frame.bindProperty) = (BindEvents.Start, nameof(BackingPicture))));
        var front = new Element("Front", null, face)
            .Add<HitArea>()
            .Add<Button>(static button => (button.Body, button.Face) = (button.Object.Child("Body"), button.Object.Child("Body")!.Get<Widget>()))
            .Over(1, 0, Icon("choice-on", 36).ShownIf(nameof(IsSelected)), -8, 8)
            .Over(.5f, 0, Price("").Shows(nameof(CostText)).ShownIf(nameof(ShowsCost)), 0, -4)
            .Over(.5f, 0, Chip("white", "").Shows(nameof(Elsewhere)).ShownIf(nameof(StandsElsewhere)), 0, -4)
            .Over(.5f, .55f, Chip("white", "", "padlock").Shows(nameof(LevelText)).ShownIf(nameof(IsLocked)));
        return new Element("Card", null, front)
            .Add<SocketCell>()
            .With<Button>(static button => button.Clicked += button.Object.Parent!.Get<SocketCell>()!.OnActionButtonClick);
    }

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (models is not [SocketDialog dialog, ProtoSocket socket, ProtoSocketItem item, bool isLocked]) return;
        (_socketDialog, _protoSocket, _protoData, _locked, _selected) = (dialog, socket, item, isLocked, socket.HasSocketItem(item.id));
        NotifyAllPropertiesChanged();
    }

    public void OnActionButtonClick()
    {
        if (_protoData == null) return;
        _socketDialog.OrNull()?.OnSelectSocketItem(_protoData);
        if (!_locked) Select(true);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SocketDialog.SocketCardSelected += OnSocketCardSelected;
    }

    protected override void OnDisabled()
    {
        SocketDialog.SocketCardSelected -= OnSocketCardSelected;
        base.OnDisabled();
    }

    /// <summary>
    /// As large as its drawing allows, which has the thing's own outline: a lamp's light may shine beyond the card's picture. Of what reaches up to
    /// the ceiling, only the lower part is shown.
    /// </summary>
    private static Element Picture(string name)
    {
        var (thing, drawing) = (PictureAtlas.Find(name), PictureAtlas.Find(name + "-pencil"));
        var isTall = drawing.Height > Tall * drawing.Width;
        var height = isTall ? drawing.Width * 1.3f : drawing.Height;
        var scale = MathF.Min(PictureWidth / drawing.Width, PictureHeight / height);
        var right = drawing.Width / 2 - drawing.PivotX - thing.Width / 2 + thing.PivotX;
        var down = drawing.Height - height / 2 - drawing.PivotY - thing.Height / 2 + thing.PivotY;
        return new Element("Picture", static box => (box.FixedWidth, box.FixedHeight) = (PictureWidth + 8, PictureHeight))
            .Over(.5f, .5f, Icon(name, thing.Height * scale), -right * scale, -down * scale)
            .Do(place =>
            {
                if (isTall)
                    place.Add<ClipArea>(static clip => (clip.Area, clip.Softness) = (Rect.Around(default, new(PictureWidth, PictureHeight + 6)), new(0, 8)));
            });
    }

    private void OnSocketCardSelected(ProtoSocketItem item)
    {
        if (item != _protoData) Select(false);
    }

    private void Select(bool isSelected)
    {
        _selected = isSelected;
        NotifyPropertyChanged(nameof(Backing));
        NotifyPropertyChanged(nameof(BackingPicture));
        NotifyPropertyChanged(nameof(IsSelected));
    }
}
