using System.Reflection;
using System.Runtime.CompilerServices;

namespace CoreRack;

public sealed partial class RackDef
{
    /// <summary>One of each kind; the order is also that of their turns.</summary>
    public List<RackFeature> Features { get; } = new(CoreRackSettings.FeatureList.Count);

    /// <summary>Those whose pieces take several cells.</summary>
    public List<IBigPieceCreatorFeature> BigPieceCreators { get; } = [];

    /// <summary>Some pieces take several cells.</summary>
    public bool HasBigPieces { get; private set; }

    /// <summary>These are asked about each piece and each cell, again and again.</summary>
    public RackFeatureMud? Mud { get; private set; }
    public RackFeatureRope? Ropes { get; private set; }

    /// <summary>The level's feature of this class or of one derived from it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public T? GetFeature<T>() where T : RackFeature
    {
        var place = PlaceOf<T>.Index;
        return place < 0 ? null : (T)Features[place];
    }

    /// <summary>The level's feature whose class has exactly this name.</summary>
    public RackFeature? GetFeature(string name) => Features.Find(feature => feature.GetType().Name == name);

    /// <summary>Whether the level uses the feature.</summary>
    public bool FeatureEnabled<T>() where T : RackFeature => GetFeature<T>() is { IsEnabled: true };

    public bool FeatureEnabled(string name) => GetFeature(name) is { IsEnabled: true };

    private void CreateFeatures()
    {
        foreach (var maker in Makers.OfAll)
        {
            var feature = (RackFeature)maker.Invoke(this);
            Features.Add(feature);
            if (feature is IBigPieceCreatorFeature creator) BigPieceCreators.Add(creator);
        }

        (Mud, Ropes) = (GetFeature<RackFeatureMud>(), GetFeature<RackFeatureRope>());
    }

    /// <summary>What makes the features of a level, found once.</summary>
    private static class Makers
    {
        public static readonly ConstructorInvoker[] OfAll =
            [.. CoreRackSettings.FeatureList.Select(static type => ConstructorInvoker.Create(type.GetConstructor([typeof(RackDef)])!))];
    }

    /// <summary>Where a kind stands in the list of features: the same for all levels, and asked for all the time.</summary>
    private static class PlaceOf<T>
    {
        public static readonly int Index = CoreRackSettings.FeatureList.FindIndex(static type => type.IsAssignableTo(typeof(T)));
    }
}
