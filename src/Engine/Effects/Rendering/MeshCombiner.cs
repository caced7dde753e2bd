/// <summary>
/// A decoration of many small surfaces becomes a single one when it first runs: the stage then puts one thing in its place among the others, not hundreds.
/// Only what is of one material and does nothing else can join; the rest stays as it is.
/// </summary>
public sealed class MeshCombiner : Component
{
    protected override void OnFirstRun() => CombineChildren.Combine(Object, isOfOneMaterial: true);
}
