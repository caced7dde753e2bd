namespace CoreRack;

/// <summary>The small number on a piece. Pieces borrow it from a pool.</summary>
public sealed class RackPieceCounter : RackPicture
{
    private const int PoolSize = 5;

    public SpriteRenderer? Renderer;

    /// <summary>What the number stands on.</summary>
    public SpriteRenderer? Plate;

    /// <summary>The pictures of the digits, from 0 on.</summary>
    public List<Picture?> Digits = [];

    public string PoolType = "";
    private int currentValue;

    /// <summary>"PotCounters" are copies of the template "CounterPot", "FrogCountersStealMoves" of "CounterFrogsStealMoves".</summary>
    public static RackPieceCounter? GetFromPool(Rack rack, string poolType, SceneObject parent)
    {
        if (rack.DisableGraphics) return null;
        var template = poolType.Replace("Counters", poolType.EndsWith("Counters", StringComparison.Ordinal) ? "" : "s");
        GameObjectPoolManager.CreatePool(poolType, "RackArt/Counter" + template, PoolSize, false, true, JXAssetManager.CachePolicy.EvictManually, false);
        if (GameObjectPoolManager.GetGameObject(poolType, false).OrNull() is not { } thing) return null;
        thing.Name = poolType;
        thing.SetParent(parent);
        Xform.Reset(thing);
        if (thing.Get<RackPieceCounter>() is { } counter)
        {
            counter.PoolType = poolType;
            if (counter.Renderer.Exists()) counter.Renderer.Picture = null;
        }

        thing.IsActive = true;
        return thing.Get<RackPieceCounter>();
    }

    public void ReturnToPool() => GameObjectPoolManager.ReturnGameObject(PoolType, Object);

    public void SetSortingOrder(int order)
    {
        if (Renderer.Exists()) Renderer.SortingOrder = order;
        if (Plate.Exists()) Plate.SortingOrder = order;
    }

    /// <summary>One digit: what is higher shows as the highest.</summary>
    public void SetValue(int value)
    {
        if (!Renderer.Exists() || Digits.Count == 0) return;
        currentValue = value;
        Show(Renderer, value);
    }

    private void Show(SpriteRenderer renderer, int digit)
    {
        var picture = Digits[Math.Clamp(digit, 0, Digits.Count - 1)];
        if (picture != null) renderer.Picture = picture;
        renderer.IsEnabled = picture != null;
    }
}
