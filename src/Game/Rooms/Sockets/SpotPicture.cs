/// <summary>What one sees at a spot: the thing that stands there, or the pencil drawing of one. It can be touched where it is painted.</summary>
public sealed class SpotPicture : Component
{
    private SocketObject _socket = null!;
    private SpriteRenderer _sprite = null!;
    private HitArea _area = null!;

    protected override void OnCreated()
    {
        _socket = Get<SocketObject>()!;
        _sprite = Object.Add<SpriteRenderer>(static sprite => sprite.SortingOrder = RoomSpace.ThingOrder);
        _area = Object.Add<HitArea>();
        _socket.PropertyChanged += OnChanged;
        Show();
    }

    protected override void OnDestroyed() => _socket.PropertyChanged -= OnChanged;

    private void OnChanged(ViewModelBase model, string property) => Show();

    private void Show()
    {
        var record = _socket.ProtoSocketData;
        var item = _socket.PreviewSocketItem ?? record?.SocketItem;
        var name = item?.itemTemplateName ?? record?.SocketItemsList?.FirstOrDefault()?.itemTemplateName + "-pencil";
        _sprite.Picture = PictureAtlas.Find(name);
        var bounds = _sprite.Bounds;
        (_area.Center, _area.Size) = (new(bounds.Center, 0), new(bounds.Size, .0001f));
    }
}
