using System.Globalization;

namespace CoreRack;

/// <summary>The stock: copies are made when the level begins, so that none has to be made while it is played.</summary>
public sealed partial class FruitMan
{
    private const string StockName = "FruitCache";

    private readonly Dictionary<string, SceneObject> _fruitCachedTransforms = [];
    private SceneObject? _fruitParentCacheObject;

    public void PreStart(RackView rackView)
    {
        _rackView = rackView;
        _fruitParentCacheObject = new SceneObject(StockName, Host.Stage?.Object);
        if (DisableGraphics || rack.OrNull()?.RackDef is not { } rackDef) return;
        if (!rackDef.IsPanelLevel) PreloadAndCacheFruitTemplates(rackDef.ColorSet);
        else foreach (var colors in rackDef.PanelColorSets) PreloadAndCacheFruitTemplates(colors);
    }

    /// <summary>
    /// A ready copy for a piece, or none. The bucket is where it goes when its piece is gone, also when the copy had to be made anew.
    /// </summary>
    public SceneObject? GetCachedFruitObject(int foodIndex, RackPiece.SpecialType type, out SceneObject? bucket)
    {
        if (!_fruitCachedTransforms.TryGetValue(GetBucketName(foodIndex, type), out bucket) || bucket.Children.Count == 0) return null;
        var item = bucket.Children[^1];
        item.SetParent(null);
        item.IsActive = true;
        if (item.Get<SpriteRenderer>() is not { } sprite) return item;
        sprite.IsEnabled = true;
        sprite.SortingOrder = 0;
        if (GetFruitSpriteRenderer(foodIndex, type) is { } model) (sprite.Picture, sprite.Color, sprite.Tint) = (model.Picture, model.Color, model.Tint);
        return item;
    }

    private static string GetBucketName(int foodIndex, RackPiece.SpecialType type) =>
        GetSpecialTypeName(type) + foodIndex.ToString(CultureInfo.InvariantCulture);

    private int GetCacheSize(RackPiece.SpecialType type)
    {
        var isScrolling = rack.OrNull() is { IsScrollingEnabled: true };
        return type switch
        {
            RackPiece.SpecialType.PrizedFruit or RackPiece.SpecialType.Horseshoe => 15,
            RackPiece.SpecialType.PaintFruit => isScrolling ? 10 : 5,
            RackPiece.SpecialType.Seeker => isScrolling ? 30 : 20,
            RackPiece.SpecialType.Frog => isScrolling ? 15 : 30,
            _ => isScrolling ? 50 : 20,
        };
    }

    private void PreloadAndCacheFruitTemplates(RackColorSet colors)
    {
        foreach (var foodIndex in colors.GetAllDefinedIndexed())
        {
            if (colors.GetColorHintName(foodIndex) is not { Length: > 0 } hint) continue;
            hint = char.ToUpperInvariant(hint[0]) + hint[1..];
            PreloadFruitTemplate(foodIndex, RackPiece.SpecialType.NA, hint);
            if (!colors.IsExcluded(foodIndex))
            {
                if (rack.RackDef.FeatureEnabled<RackFeaturePrizedFruit>()) PreloadFruitTemplate(foodIndex, RackPiece.SpecialType.PrizedFruit, hint);
                if (rack.RackDef.FeatureEnabled<RackFeaturePaintedFruit>()) PreloadFruitTemplate(foodIndex, RackPiece.SpecialType.PaintFruit, hint);
                if (rack.RackDef.FeatureEnabled<RackFeatureSeekers>()) PreloadFruitTemplate(foodIndex, RackPiece.SpecialType.Seeker, hint);
                if (rack.RackDef.FeatureEnabled<RackFeatureFrogs>()) PreloadFruitTemplate(foodIndex, RackPiece.SpecialType.Frog, hint);
            }

            if (rack.RackDef.FeatureEnabled<RackFeatureHorseshoes>()) PreloadFruitTemplate(foodIndex, RackPiece.SpecialType.Horseshoe, hint);
            foreach (var type in (ReadOnlySpan<RackPiece.SpecialType>)
                     [
                         RackPiece.SpecialType.NA, RackPiece.SpecialType.PrizedFruit, RackPiece.SpecialType.PaintFruit, RackPiece.SpecialType.Seeker,
                         RackPiece.SpecialType.Frog,
                         RackPiece.SpecialType.Horseshoe,
                     ]) CreateFruitCacheObjects(foodIndex, type);
        }
    }

    private void PreloadFruitTemplate(int foodIndex, RackPiece.SpecialType type, string hint)
    {
        if (_templates.ContainsKey((type, foodIndex))) return;
        if (JXAssetManager.LoadPrefab(GetTemplateName(GetSpecialTypeName(type) + hint)) is { } template) _templates[(type, foodIndex)] = template;
    }

    private void CreateFruitCacheObjects(int foodIndex, RackPiece.SpecialType type)
    {
        if (GetFruitTemplate(foodIndex, type) is not { } template) return;
        var name = GetBucketName(foodIndex, type);
        if (!_fruitCachedTransforms.TryGetValue(name, out var bucket)) _fruitCachedTransforms[name] = bucket = new SceneObject(name, _fruitParentCacheObject);
        for (var i = GetCacheSize(type); i > 0; i--) template.Copy(bucket).IsActive = false;
    }
}
