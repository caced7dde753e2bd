namespace CoreRack;

/// <summary>Marks the picture of a basket.</summary>
public sealed class RackItem_Dragger : RackBehaviour;
