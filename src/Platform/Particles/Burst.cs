namespace Stage;

/// <summary>So many particles at once, that many seconds after the start (of each round, if it loops).</summary>
public readonly record struct Burst(float Time, FloatRange Count);
