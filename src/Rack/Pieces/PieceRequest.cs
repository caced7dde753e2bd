namespace CoreRack;

/// <summary>What a piece is made from. Most kinds take the level of their goal; some only the one that was asked for.</summary>
public readonly record struct PieceRequest(Rack Rack, int X, int Y, RackTarget? Target, int Level, int RequestedLevel, int FoodIndex);
