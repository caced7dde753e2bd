namespace CoreRack;

/// <summary>All grass is gone.</summary>
public sealed class ResultDestroyGrassUIArgs : EventArgs;
