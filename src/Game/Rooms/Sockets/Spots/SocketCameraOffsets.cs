/// <summary>
/// How the camera looks at each spot: while its designs are shown, and when it is done. In this game they all look alike, and no spot has its own.
/// </summary>
public sealed class SocketCameraOffsets
{
    public sealed class SocketCameraOffset(string id)
    {
        public string Id = id;
        public Vector3 MarketFocusOffset = new(-.5f, 0, -.5f);
        public float MarketFocusZoom = .3f;
        public Vector3 CompleteOffset = new(-1.5f, 0, -1.5f);
        public float CompleteZoom = .6f;

        public SocketCameraOffset(string id, bool marketCamera, Vector3 offset, float cameraDistance) : this(id) => Set(marketCamera, offset, cameraDistance);

        public void Set(bool marketCamera, Vector3 offset, float cameraDistance)
        {
            if (marketCamera) (MarketFocusOffset, MarketFocusZoom) = (offset, cameraDistance);
            else (CompleteOffset, CompleteZoom) = (offset, cameraDistance);
        }
    }

    public List<SocketCameraOffset> Settings = [];

    public SocketCameraOffset? GetSettings(string? id) => Settings.Find(entry => entry.Id == id);

    public void SaveSetting(SocketCameraOffset entry)
    {
        if (GetSettings(entry.Id) == null) Settings.Add(entry);
    }

    public void SaveSetting(string id, bool marketCamera, Vector3 offset, float cameraDistance)
    {
        if (GetSettings(id) is { } known) known.Set(marketCamera, offset, cameraDistance);
        else Settings.Add(new(id, marketCamera, offset, cameraDistance));
    }
}
