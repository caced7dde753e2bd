namespace CoreRack;

public sealed partial class RackDef
{
    public bool IsOrderBoardFeatureEnabled => throw new NotImplementedException();

    /// <summary>The level's feature of this class or of one derived from it.</summary>
    public T? GetFeature<T>() where T : RackFeature => throw new NotImplementedException();

    public RackFeature? GetFeature(string name) => throw new NotImplementedException();

    /// <summary>Whether the running board uses the feature.</summary>
    public static bool FeatureEnabled<T>() where T : RackFeature => throw new NotImplementedException();

    public static bool FeatureEnabled(string name) => throw new NotImplementedException();
}
