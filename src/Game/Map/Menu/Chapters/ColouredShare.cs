/// <summary>Colours a room's card as far as the room is furnished.</summary>
internal sealed class ColouredShare : Component
{
    private MapHUDZoneCard? _zone;

    protected override void OnEnabled()
    {
        _zone = Object.GetAbove<MapHUDZoneCard>();
        if (_zone.Exists()) _zone.PropertyChanged += Show;
        Show(null, "");
    }

    protected override void OnDisabled()
    {
        if (_zone.Exists()) _zone.PropertyChanged -= Show;
    }

    private void Show(ViewModelBase? model, string property) => Get<PictureWidget>()!.Amount = _zone.OrNull()?.Share ?? 0;
}
