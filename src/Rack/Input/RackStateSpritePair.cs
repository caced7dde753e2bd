namespace CoreRack;

public sealed record RackStateSpritePair(string state, Picture? sprite);
